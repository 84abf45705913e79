import { Platform } from 'react-native';

/** The local services: where the page comes from, or this computer as an Android emulator sees it. */
function getLocalServices(): string {
  return Platform.OS === 'web' ? window.location.origin : 'http://10.0.2.2:8080';
}

const services = process.env.EXPO_PUBLIC_SERVICES_URL ?? getLocalServices();

/** The addresses of the platform's services. Set when the app is built. */
export const settings = {
  baseURL: process.env.EXPO_PUBLIC_DATABASE_URL ?? `${services}/api`,
  baseAPIURL: process.env.EXPO_PUBLIC_DATABASE_API_URL ?? `${services}/api`,
  fileUploadsBaseURL: process.env.EXPO_PUBLIC_FILES_URL ?? `${services}/uploads`,
  imageUploadsBaseURL: process.env.EXPO_PUBLIC_IMAGES_URL ?? `${services}/images`,
  notificationsURL: process.env.EXPO_PUBLIC_NOTIFICATIONS_URL ?? `${services}/notifications`,
  analyticsURL: process.env.EXPO_PUBLIC_ANALYTICS_URL ?? `${services}/analytics`,
  resourceURL: process.env.EXPO_PUBLIC_RESOURCES_URL ?? `${services}/images`,
  /** Where crashes and traces are reported; nowhere without it. */
  tracingEndpoint: process.env.EXPO_PUBLIC_SENTRY_DSN,
};
