// Phones speak plain http only to a server that the build itself names so, as the sandbox is.
const isPlain = !process.env.EXPO_PUBLIC_API_HOST?.startsWith('https:');

module.exports = ({ config }) => ({
  ...config,
  plugins: [
    ...config.plugins,
    ['expo-build-properties', { android: { usesCleartextTraffic: isPlain } }],
  ],
});
