const {
  AndroidConfig,
  CodeGenerator,
  withAndroidManifest,
  withAndroidStyles,
  withMainApplication,
} = require('expo/config-plugins');

/** Android refuses plain HTTP in a release build; the local services speak nothing else. */
const withLocalServices = (config) =>
  withAndroidManifest(config, (project) => {
    const isSecure = process.env.EXPO_PUBLIC_SERVICES_URL?.startsWith('https:');
    const application = AndroidConfig.Manifest.getMainApplicationOrThrow(project.modResults);
    application.$['android:usesCleartextTraffic'] = String(!isSecure);
    return project;
  });

/**
 * The app is light, from its first moment and also on a phone that is set to dark. Its colour is that
 * of cursors, and of the buttons in the phone's own dialogs.
 */
const withLightTheme = (config) =>
  withAndroidStyles(config, (project) => {
    const themes = project.modResults.resources.style;
    const find = (name) => themes.find(({ $ }) => $.name === name);
    find('AppTheme').$.parent = 'Theme.AppCompat.Light.NoActionBar';
    AndroidConfig.Styles.setStylesItem({
      xml: project.modResults,
      parent: { name: 'AppTheme' },
      item: { $: { name: 'colorAccent' }, _: '@color/colorPrimary' },
    });
    find('Theme.App.SplashScreen').item = [
      { $: { name: 'android:windowBackground' }, _: '@android:color/white' },
    ];
    return project;
  });

/** On a phone that is set to dark, the buttons of its navigation bar would be white on white. */
const withDayMode = (config) =>
  withMainApplication(config, (project) => {
    const delegate = 'androidx.appcompat.app.AppCompatDelegate';
    const { contents } = CodeGenerator.mergeContents({
      tag: 'day-mode',
      comment: '    //',
      src: project.modResults.contents,
      anchor: /super\.onCreate\(\)/,
      offset: 1,
      newSrc: `    ${delegate}.setDefaultNightMode(${delegate}.MODE_NIGHT_NO)`,
    });
    project.modResults.contents = contents;
    return project;
  });

/** Adds to app.json what it has no setting for. */
module.exports = ({ config }) => withDayMode(withLightTheme(withLocalServices(config)));
