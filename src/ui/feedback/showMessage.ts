import { Alert, AppState, Platform } from 'react-native';
import { askChoice } from './askChoice';

/** Shows a message with one button and resolves when it is dismissed. */
export async function showMessage(title: string, message: string): Promise<void> {
  // The platform's alert shows nothing in a browser.
  if (Platform.OS === 'web')
    return void (await askChoice({ title, message, choices: [], cancelText: 'Tamam' }));
  if (AppState.currentState === 'background') await returnToForeground();
  await new Promise<void>((resolve) => {
    // A later alert replaces this one, which only dismisses it.
    Alert.alert(title, message, [{ text: 'Tamam', onPress: () => resolve() }], {
      onDismiss: () => resolve(),
    });
  });
}

/** An alert that is requested in the background never appears and never calls back. */
const returnToForeground = () =>
  new Promise<void>((resolve) => {
    const subscription = AppState.addEventListener('change', (state) => {
      if (state !== 'active') return;
      subscription.remove();
      resolve();
    });
  });
