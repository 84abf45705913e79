const { AndroidConfig, withAndroidManifest, withMainActivity } = require('expo/config-plugins');
const { insertCode } = require('./insertCode');

/** Texts can grow in the window that is there: the user stays on their screen. */
const withGrowingTexts = (config) =>
  withAndroidManifest(config, (project) => {
    const { $ } = AndroidConfig.Manifest.getMainActivityOrThrow(project.modResults);
    const changes = new Set($['android:configChanges'].split('|')).add('fontScale');
    $['android:configChanges'] = [...changes].join('|');
    return project;
  });

const withNewIntent = insertCode(withMainActivity, {
  tag: 'links-opened-once',
  anchor: /super\.onCreate\(/,
  code: '    if (savedInstanceState != null) intent = android.content.Intent()',
});

/**
 * Android keeps the link or the push message that has opened the app, and hands it over again whenever
 * it makes the window anew: after a change of settings, or when it had ended the app meanwhile.
 */
module.exports = (config) => withNewIntent(withGrowingTexts(config));
