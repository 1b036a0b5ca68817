// Settings of a build for the map providers. The defaults lead to the sandbox.
import { settings } from './settings';

const env = {
  tiles: process.env.EXPO_PUBLIC_MAP_TILES,
  serviceHost: process.env.EXPO_PUBLIC_MAP_SERVICE_HOST,
  baiduHost: process.env.EXPO_PUBLIC_BAIDU_MAP_HOST,
  amapHost: process.env.EXPO_PUBLIC_AMAP_HOST,
};

const ownTiles = ['ground', 'names']
  .map((layer) => `${settings.apiHost}/tiles/${layer}/{z}/{x}/{y}.svg`)
  .join(' ');

export const mapSettings = {
  /** Addresses of the pictures that the map is laid of, one for each layer, the lowest first. */
  tiles: (env.tiles || ownTiles).trim().split(/\s+/),
  /** Searches for places and names positions. */
  serviceHost: env.serviceHost || settings.apiHost,
  /** Pages for those who have no map app. */
  webHost: {
    baidu: env.baiduHost || `${settings.apiHost}/baidu-map`,
    amap: env.amapHost || `${settings.apiHost}/amap`,
  },
};
