import type { Position, PositionRequest } from '../ports/position';

/** Android uses the file beside this one. The browser asks for the permission with its own text. */
export const getDevicePosition = ({ timeout, maximumAge }: PositionRequest): Promise<Position | null> =>
  new Promise((resolve) =>
    navigator.geolocation.getCurrentPosition(
      ({ coords }) => resolve(coords),
      () => resolve(null),
      { enableHighAccuracy: false, timeout, maximumAge },
    ),
  );
