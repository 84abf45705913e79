/** Whether the app runs as an installed web app: never on the phone. */
export const isPWA = (): boolean => false;
