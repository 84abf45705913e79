const { existsSync } = require('node:fs');
const { resolve } = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

// The settings are written into the code: what was compiled with other ones is of no use.
const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));
config.cacheVersion += settings.sort().join();

/** Tests and measurements draw definitions of their own: such a folder may also bring its own root. */
const { APP_DEFINITION } = process.env;
if (APP_DEFINITION) {
  const folder = resolve(__dirname, APP_DEFINITION);
  const replaced = { './app/index': resolve(folder, 'index') };
  if (existsSync(resolve(folder, 'Root.tsx'))) {
    replaced['./lib/shell/Root'] = resolve(folder, 'Root');
  }
  config.resolver.resolveRequest = (context, name, platform) =>
    context.resolveRequest(context, replaced[name] ?? name, platform);
}
module.exports = config;
