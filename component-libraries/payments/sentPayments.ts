import AsyncStorage from '@react-native-async-storage/async-storage';
import { logFailure } from './protocol';

/** A payment as it has been sent. No card is in it, only the token that stands for one and pays once. */
export interface SentPayment {
  /** The server makes one payment of all requests with the same id. */
  id: string;
  /** Who pays for what. */
  purpose: string;
  fields: object;
}

const getKey = (purpose: string) => `UNCONFIRMED_PAYMENT-${purpose}`;

const logProblem = (failure: unknown) => logFailure('PROBLEM KEEPING A PAYMENT:', failure);

/** The payment for a purpose that has got no answer yet, even if the app was closed since. */
export async function findPayment(purpose: string): Promise<SentPayment | undefined> {
  try {
    return JSON.parse((await AsyncStorage.getItem(getKey(purpose))) ?? 'null') ?? undefined;
  } catch (failure) {
    logProblem(failure);
    return undefined;
  }
}

export const keepPayment = (payment: SentPayment): Promise<void> =>
  AsyncStorage.setItem(getKey(payment.purpose), JSON.stringify(payment)).catch(logProblem);

export const forgetPayment = (purpose: string): Promise<void> =>
  AsyncStorage.removeItem(getKey(purpose)).catch(logProblem);
