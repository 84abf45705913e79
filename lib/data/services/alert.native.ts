import { Alert } from 'react-native';
import type { AlertContent } from './alert';

/** The phone draws its alerts itself. */
export const setAlertPresenter = (): void => undefined;

export const showAlert = ({ title, message, buttons }: AlertContent): void =>
  Alert.alert(title, message, buttons, { cancelable: true });
