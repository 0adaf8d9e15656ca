import Geolocation from '@react-native-community/geolocation';
import { readPosition } from './position';
import type { Location } from './types';

export type * from './types';

// "auto" also allows the system's own location provider: many phones in China have no Google services.
Geolocation.setRNConfiguration({ skipPermissionRequests: true, locationProvider: 'auto' });

export const location: Location = { current: () => readPosition(Geolocation) };
