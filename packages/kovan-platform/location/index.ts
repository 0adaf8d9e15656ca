import Geolocation from '@react-native-community/geolocation';
import { readPosition } from './position';
import type { Location } from './types';

export type * from './types';

// Many phones in China have no Google services, so the system's own provider must do as well.
Geolocation.setRNConfiguration({ skipPermissionRequests: true, locationProvider: 'auto' });

export const location: Location = { current: () => readPosition(Geolocation) };
