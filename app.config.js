const { withEntitlementsPlist } = require('expo/config-plugins');

// Phones speak plain http only to a server that the build itself names so, as the sandbox is.
const isPlain = !process.env.EXPO_PUBLIC_API_HOST?.startsWith('https:');

/** The phone's own notifications need no push service, which free developer accounts don't have. */
const withoutPush = (config) =>
  withEntitlementsPlist(config, (entitlements) => {
    delete entitlements.modResults['aps-environment'];
    return entitlements;
  });

module.exports = ({ config }) => ({
  ...config,
  plugins: [
    withoutPush,
    'expo-notifications',
    ...config.plugins,
    ['expo-build-properties', { android: { usesCleartextTraffic: isPlain } }],
  ],
});
