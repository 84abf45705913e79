const { resolve } = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');

/** Tests and measurements draw definitions of their own: "./app/index" may stand for another file. */
const { APP_DEFINITION } = process.env;

const config = getDefaultConfig(__dirname);
if (APP_DEFINITION) {
  config.resolver.resolveRequest = (context, name, platform) => {
    const wanted = name === './app/index' ? resolve(__dirname, APP_DEFINITION) : name;
    return context.resolveRequest(context, wanted, platform);
  };
}
module.exports = config;
