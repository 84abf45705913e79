const { AndroidConfig, withAndroidStyles, withMainApplication } = require('expo/config-plugins');
const { insertCode } = require('./insertCode');

const withStyles = (config) =>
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

const delegate = 'androidx.appcompat.app.AppCompatDelegate';

/** On a phone that is set to dark, the buttons of its navigation bar would be white on white. */
const withDayMode = insertCode(withMainApplication, {
  tag: 'day-mode',
  anchor: /super\.onCreate\(\)/,
  offset: 1,
  code: `    ${delegate}.setDefaultNightMode(${delegate}.MODE_NIGHT_NO)`,
});

/**
 * The app is light, from its first moment and also on a phone that is set to dark. Its colour is that
 * of cursors, and of the buttons in the phone's own dialogs.
 */
module.exports = (config) => withDayMode(withStyles(config));
