// Settings of a build for the map providers. The defaults lead to the sandbox.
import { settings } from './settings';

const env = {
  serviceHost: process.env.EXPO_PUBLIC_MAP_SERVICE_HOST,
  baiduHost: process.env.EXPO_PUBLIC_BAIDU_MAP_HOST,
  amapHost: process.env.EXPO_PUBLIC_AMAP_HOST,
};

export const mapSettings = {
  /** Searches for places and names positions. */
  serviceHost: env.serviceHost || settings.apiHost,
  /** Pages for those who have no map app. */
  webHost: {
    baidu: env.baiduHost || `${settings.apiHost}/baidu-map`,
    amap: env.amapHost || `${settings.apiHost}/amap`,
  },
};
