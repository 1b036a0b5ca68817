const { withAppBuildGradle, withEntitlementsPlist } = require('expo/config-plugins');

// Phones speak plain http only to a server that the build itself names so, as the sandbox is.
const isPlain = !process.env.EXPO_PUBLIC_API_HOST?.startsWith('https:');

/** The phone's own notifications need no push service, which free developer accounts don't have. */
const withoutPush = (config) =>
  withEntitlementsPlist(config, (entitlements) => {
    delete entitlements.modResults['aps-environment'];
    return entitlements;
  });

/** `tools/android.gradle` keeps screen sharing out and names the key of a release. */
const withOwnGradle = (config) =>
  withAppBuildGradle(config, (gradle) => {
    const line = "apply from: '../../tools/android.gradle'\n";
    // An `android` folder that is there already has it.
    const { contents } = gradle.modResults;
    if (!contents.includes(line)) gradle.modResults.contents = `${contents}\n${line}`;
    return gradle;
  });

/** The stores take a build only with a higher number than the one before it: version 2.2.2 has 20202. */
const buildNumber = (version) =>
  version.split('.').reduce((number, part) => number * 100 + Number(part), 0);

/** By these commands Gradle and Xcode bundle it. What `expo export` writes, as in the tests, gets onto no phone. */
const isRelease =
  process.env.NODE_ENV === 'production' &&
  /^(run:|export:embed$)/.test(process.argv[2]) &&
  !process.argv.includes('web');

function checkSettings() {
  const { needed } = require('tsx/cjs/api').require('./src/platform/settings.ts', module.filename);
  const missing = Object.keys(needed).filter((name) => !needed[name]);
  if (missing.length === 0) return;
  const names = missing.map((name) => `EXPO_PUBLIC_${name}`).join(', ');
  throw new Error(`A release needs further settings: ${names}`);
}

if (isRelease) checkSettings();

module.exports = ({ config }) => ({
  ...config,
  android: { ...config.android, versionCode: buildNumber(config.version) },
  ios: { ...config.ios, buildNumber: String(buildNumber(config.version)) },
  plugins: [
    withoutPush,
    withOwnGradle,
    'expo-notifications',
    ...config.plugins,
    ['expo-build-properties', { android: { usesCleartextTraffic: isPlain } }],
  ],
});
