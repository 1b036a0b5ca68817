// This package also works without Google's services.
import Geolocation from '@react-native-community/geolocation';

import { permissions } from '../system/permissions';

// Otherwise the package requests the permission each time, and Android refuses the second of two requests at once.
Geolocation.setRNConfiguration({ skipPermissionRequests: true });

export async function geolocation() {
  await permissions.request(['location']);
  return Geolocation;
}
