/** In tests no push message arrives. */
const listen = () => ({ remove: () => undefined });

module.exports = {
  addNotificationReceivedListener: listen,
  addNotificationResponseReceivedListener: listen,
  getDevicePushTokenAsync: async () => ({ data: 'device' }),
  getLastNotificationResponse: () => null,
  requestPermissionsAsync: async () => ({}),
  setNotificationHandler: () => undefined,
};
