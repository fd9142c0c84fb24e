import { Alert, AppState } from 'react-native';

/** Waits for the foreground first: an alert requested in the background never appears and never calls back. */
export function showAlert(...alert: Parameters<typeof Alert.alert>): void {
  if (AppState.currentState !== 'background') {
    Alert.alert(...alert);
    return;
  }
  const subscription = AppState.addEventListener('change', (state) => {
    if (state !== 'active') return;
    subscription.remove();
    Alert.alert(...alert);
  });
}
