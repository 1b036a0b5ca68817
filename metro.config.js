const { getDefaultConfig } = require('expo/metro-config');

const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));

module.exports = {
  ...getDefaultConfig(__dirname),
  // Cached files contain the settings of their build, so other settings need another cache.
  cacheVersion: JSON.stringify(settings),
};
