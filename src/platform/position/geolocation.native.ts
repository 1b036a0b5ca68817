// This package also finds positions without Google's services, and asks for the permission itself.
import Geolocation from '@react-native-community/geolocation';

export const geolocation = () => Geolocation;
