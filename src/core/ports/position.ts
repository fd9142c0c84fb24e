import type { Rationale } from 'react-native';

export interface PositionRequest {
  /** Shown by Android when the user has refused the permission before. */
  rationale: Rationale;
  timeout: number;
  maximumAge: number;
}

export interface Position {
  latitude: number;
  longitude: number;
}
