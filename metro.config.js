const { getDefaultConfig } = require('expo/metro-config');

const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));

module.exports = {
  ...getDefaultConfig(__dirname),
  // The cache keeps files with the settings that they were built with.
  cacheVersion: JSON.stringify(settings),
};
