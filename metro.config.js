const { resolve } = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');

/** Tests and measurements build an app of their own: other files take the place of these. */
const replaced = {
  './app/index': process.env.APP_DEFINITION,
  './lib/shell/Root': process.env.APP_ROOT,
};

const config = getDefaultConfig(__dirname);
config.resolver.resolveRequest = (context, name, platform) => {
  const path = replaced[name];
  return context.resolveRequest(context, path ? resolve(__dirname, path) : name, platform);
};
module.exports = config;
