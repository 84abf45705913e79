/*
 * Works out the payment addresses once, when the module is loaded; each address without a variable
 * of its own falls back to a path under `standIn`.
 */
import { Platform } from 'react-native';

const ownServices = Platform.OS === 'web' ? window.location.origin : 'http://10.0.2.2:8080';
/**
 * Expo replaces these variables in the bundle only where `process.env.NAME` is written out in
 * full.
 */
const standIn = `${process.env.EXPO_PUBLIC_SERVICES_URL ?? ownServices}/payments`;
const baseURL = process.env.EXPO_PUBLIC_PAYMENTS_URL ?? standIn;
const linkURL = `${process.env.EXPO_PUBLIC_BANK_LINK_URL ?? standIn}/link/v2/stable`;

/** Where payments go. Set when the app is built; without that, to the local stand-in. */
export const endpoints = {
  baseURL,
  verifyURL: `${baseURL}/stripestatus`,
  customerURL: `${baseURL}/customers`,
  paymentURL: `${baseURL}/processstripepymt`,
  plaidInfoURL: `${baseURL}/plaid`,
  plaidURL: `${baseURL}/strpbankaccounttoken`,
  achPaymentURL: `${baseURL}/processachpymt`,
  customerRedirectURL: `${baseURL}/customerredirecturi`,
  tokenURL: `${process.env.EXPO_PUBLIC_CARD_TOKENS_URL ?? standIn}/v1/tokens`,
  linkPageURL: `${linkURL}/link.html`,
  linkScriptURL: process.env.EXPO_PUBLIC_BANK_LINK_SCRIPT_URL ?? `${linkURL}/link-initialize.js`,
};

export const linkEnvironment = process.env.EXPO_PUBLIC_BANK_LINK_ENV ?? 'development';
