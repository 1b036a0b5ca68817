// This package also finds positions without Google's services.
import Geolocation from '@react-native-community/geolocation';

import { permissions } from '../system/permissions';

// It would ask for the user's leave with each question, and Android refuses the second of two at once.
Geolocation.setRNConfiguration({ skipPermissionRequests: true });

export async function geolocation() {
  await permissions.request(['location']);
  return Geolocation;
}
