import { PermissionsAndroid } from 'react-native';
import type { Position, PositionRequest } from '../ports/position';

/** A low-accuracy position; null without the permission or after the timeout. Throws if location is switched off. */
export async function getDevicePosition(request: PositionRequest): Promise<Position | null> {
  const { PERMISSIONS, RESULTS } = PermissionsAndroid;
  // Enough for a low accuracy. From Android 12 on, a request for the precise position alone may be ignored.
  const permission = await PermissionsAndroid.request(PERMISSIONS.ACCESS_COARSE_LOCATION, request.rationale);
  if (permission !== RESULTS.GRANTED) return null;

  const Location = require('expo-location') as typeof import('expo-location');
  const cached = await Location.getLastKnownPositionAsync({ maxAge: request.maximumAge });
  if (cached) return cached.coords;

  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => resolve(null), request.timeout);
    Location.getCurrentPositionAsync({ accuracy: Location.Accuracy.Low, mayShowUserSettingsDialog: false })
      .finally(() => clearTimeout(timer))
      .then(({ coords }) => resolve(coords), reject);
  });
}
