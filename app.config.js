const { existsSync } = require('node:fs');
const { resolve } = require('node:path');

const googleServicesFile = './google-services.json';

/** Adds to app.json the access to push messages, which each team has of its own. */
module.exports = ({ config }) =>
  existsSync(resolve(__dirname, googleServicesFile))
    ? { ...config, android: { ...config.android, googleServicesFile } }
    : config;
