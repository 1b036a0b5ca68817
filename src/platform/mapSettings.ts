import { needed, settings } from './settings';

const ownTiles = ['ground', 'names']
  .map((layer) => `${settings.apiHost}/tiles/${layer}/{z}/{x}/{y}.svg`)
  .join(' ');

export const mapSettings = {
  tiles: (needed.MAP_TILES || ownTiles).trim().split(/\s+/),
  serviceHost: needed.MAP_SERVICE_HOST || settings.apiHost,
  webHost: {
    baidu: needed.BAIDU_MAP_HOST || `${settings.apiHost}/baidu-map`,
    amap: needed.AMAP_HOST || `${settings.apiHost}/amap`,
  },
};
