/**
 * Ties the Android build to the `EXPO_PUBLIC_` variables of its environment. Gradle code before
 * the `android {` line makes them an input of the bundle task, so a changed value bundles anew,
 * and sets a placeholder for the manifest.
 */
const { AndroidConfig, withAndroidManifest, withAppBuildGradle } = require('expo/config-plugins');
const { insertCode } = require('./insertCode');

const withBuild = insertCode(withAppBuildGradle, {
  tag: 'settings',
  anchor: /^android \{/m,
  code: `\
def settings = providers.environmentVariablesPrefixedBy('EXPO_PUBLIC_')

// They are written into the bundle.
tasks.withType(com.facebook.react.tasks.BundleHermesCTask).configureEach {
    inputs.property('settings', settings)
}

// Android refuses plain HTTP in a release build, and the local services speak nothing else.
android.defaultConfig.manifestPlaceholders.plainHttp =
    settings.get().EXPO_PUBLIC_SERVICES_URL?.startsWith('https:') ? 'false' : 'true'
`,
});

const withManifest = (config) =>
  withAndroidManifest(config, (project) => {
    const application = AndroidConfig.Manifest.getMainApplicationOrThrow(project.modResults);
    // Single quotes keep `${plainHttp}` literal for Gradle to fill in: 'false' for an https
    // address, 'true' for any other or none.
    application.$['android:usesCleartextTraffic'] = '${plainHttp}';
    return project;
  });

/** Has each build follow the settings of its own environment, not those of the first one. */
module.exports = (config) => withManifest(withBuild(config));
