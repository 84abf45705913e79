/** In tests no push message arrives. */
const listen = () => ({ remove: () => undefined });

module.exports = {
  addNotificationReceivedListener: listen,
  addNotificationResponseReceivedListener: listen,
  getDevicePushTokenAsync: async () => ({ data: 'device' }),
  getLastNotificationResponse: () => null,
  getPermissionsAsync: jest.fn(async () => ({ status: 'granted' })),
  PermissionStatus: { UNDETERMINED: 'undetermined' },
  requestPermissionsAsync: jest.fn(async () => ({})),
  setNotificationHandler: () => undefined,
};
