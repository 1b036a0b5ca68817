// The phone's position in WGS-84, without the name of the place.
import { geolocation } from './geolocation';

export interface Fix {
  latitude: number;
  longitude: number;
  accuracy: number;
  altitude: number | null;
  speed: number | null;
}

const TIME_LIMIT = 8000;
/** In ms: how long to wait for the satellites after the network has answered. */
const GRACE = 1000;

type Device = Awaited<ReturnType<typeof geolocation>>;

const ask = (device: Device, enableHighAccuracy: boolean) =>
  new Promise<Fix>((resolve, reject) => {
    device.getCurrentPosition(({ coords }) => resolve(coords), reject, {
      enableHighAccuracy,
      timeout: TIME_LIMIT,
      maximumAge: 0,
    });
  });

export const position = {
  /** Satellites are more exact, but often do not answer indoors, so the network is asked as well. */
  async once(): Promise<Fix> {
    const device = await geolocation();
    const exact = ask(device, true);
    const rough = ask(device, false);
    const first = await Promise.race([exact.catch(() => rough), rough.catch(() => exact)]);
    const grace = new Promise<Fix>((resolve) => setTimeout(resolve, GRACE, first));
    return Promise.race([exact.catch(() => first), grace]);
  },

  watch(onFix: (fix: Fix) => void, onFault: () => void) {
    let isEnded = false;
    let end = () => {};
    const start = (device: Device) => {
      if (isEnded) return;
      const id = device.watchPosition(({ coords }) => onFix(coords), onFault, {
        enableHighAccuracy: true,
        timeout: TIME_LIMIT,
        maximumAge: 0,
      });
      end = () => device.clearWatch(id);
    };
    geolocation().then(start, onFault);
    return () => {
      isEnded = true;
      end();
    };
  },
};
