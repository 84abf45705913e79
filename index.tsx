import MaterialIcons from '@expo/vector-icons/MaterialIcons';
import { registerRootComponent } from 'expo';
import { AppRegistry } from 'react-native';
import { app } from './app/index';
import { registryName } from './app/definition/app';
import { assets } from './app/definition/assets';
import { flags } from './app/definition/flags';
import { appVersion } from './app/definition/version';
import { settings } from './app/settings';
import { libraries } from './component-libraries';
import { Root } from './lib/shell/Root';
import { startRuntime } from './lib/shell/startRuntime';
import { initTracing } from './lib/data/services/tracing';

startRuntime();
void initTracing(settings.tracingEndpoint);
// The first icon may be wanted when there is no connection any more.
MaterialIcons.loadFont().catch(() => undefined);

/** Packed pictures are numbers on a phone, and records with an address in a browser. */
function getAssetURL(name: string, { preferRemoteAsset }: Record<string, unknown>) {
  const asset = preferRemoteAsset === true ? undefined : assets[name];
  if (!asset) return `${settings.resourceURL}/${name}`;
  return typeof asset === 'object' ? asset.uri : asset;
}

const App = () => (
  <Root
    {...settings}
    app={app}
    appVersion={appVersion}
    flags={flags}
    libraries={libraries}
    getAssetURL={getAssetURL}
  />
);

AppRegistry.registerComponent(registryName.name, () => App);
registerRootComponent(App);
