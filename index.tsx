import { registerRootComponent } from 'expo';
import { AppRegistry } from 'react-native';
import { app } from './app';
import { registryName } from './app/definition/app';
import { assets } from './app/definition/assets';
import { flags } from './app/definition/flags';
import { appVersion } from './app/definition/version';
import { settings } from './app/settings';
import { libraries } from './component-libraries';
import { installLocale } from './lib/shell/installLocale';
import { Root } from './lib/shell/Root';
import { initTracing } from './lib/shell/tracing';

installLocale();
void initTracing(settings.tracingEndpoint);

const App = () => (
  <Root
    {...settings}
    app={app}
    appVersion={appVersion}
    flags={flags}
    libraries={libraries}
    getAssetURL={(name, options) =>
      (options.preferRemoteAsset !== true && assets[name]) || `${settings.resourceURL}/${name}`
    }
  />
);

AppRegistry.registerComponent(registryName.name, () => App);
registerRootComponent(App);
