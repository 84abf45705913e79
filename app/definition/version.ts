/** Names this build in requests and reports. */
export const appVersion = '8a53e84c-f116-420b-b5df-f7d6fe136332';
