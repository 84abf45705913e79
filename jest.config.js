/** Unit tests run as on the phone; tests that need another environment say so in their first line. */
module.exports = {
  preset: 'jest-expo/android',
  setupFilesAfterEnv: ['<rootDir>/jest.setup.js'],
  // The first test of a file may have to wait until the platform's components are compiled.
  testTimeout: 60_000,
  testPathIgnorePatterns: ['/node_modules/', '<rootDir>/e2e/.*\\.ts$', '<rootDir>/services/'],
  transformIgnorePatterns: [
    'node_modules/(?!((jest-)?react-native|@react-native(-community)?|expo(nent)?|@expo(nent)?/.*|@expo-google-fonts/.*|react-navigation|@formatjs|@gorhom|@sentry/react-native|react-redux|redux-persist|native-base|react-native-svg|yoga-layout))',
  ],
};
