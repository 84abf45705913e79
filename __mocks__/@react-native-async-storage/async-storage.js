/** In tests the device's storage is a record in memory. */
module.exports = require('@react-native-async-storage/async-storage/jest/async-storage-mock');
