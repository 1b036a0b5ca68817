// Where the phone is, as it measures it: WGS-84 and no names.
import { geolocation } from './geolocation';

export interface Fix {
  latitude: number;
  longitude: number;
  accuracy: number;
  altitude: number | null;
  speed: number | null;
}

const PATIENCE = 8000;
const DENIED = 1;

const ask = (enableHighAccuracy: boolean) =>
  new Promise<Fix>((resolve, reject) => {
    geolocation().getCurrentPosition(({ coords }) => resolve(coords), reject, {
      enableHighAccuracy,
      timeout: PATIENCE,
      maximumAge: 0,
    });
  });

export const position = {
  /** Indoors satellites are often silent: then the networks around tell it less exactly. */
  once: () =>
    ask(true).catch((fault?: { code?: number }) => {
      if (fault?.code === DENIED) throw fault;
      return ask(false);
    }),

  watch(onFix: (fix: Fix) => void, onFault: () => void) {
    const device = geolocation();
    const id = device.watchPosition(({ coords }) => onFix(coords), onFault, {
      enableHighAccuracy: true,
      timeout: PATIENCE,
      maximumAge: 0,
    });
    return () => device.clearWatch(id);
  },
};
