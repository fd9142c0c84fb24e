import { Platform } from 'react-native';
import { askChoice } from './askChoice';
import { showAlert } from './showAlert';

/** Shows a message with one button and resolves when it is dismissed. */
export const showMessage = (title: string, message: string): Promise<void> =>
  Platform.OS === 'web' ? showInBrowser(title, message) : showOnDevice(title, message);

const showOnDevice = (title: string, message: string) =>
  new Promise<void>((resolve) => {
    // A later alert replaces this one, which only dismisses it.
    showAlert(title, message, [{ text: 'Tamam', onPress: () => resolve() }], { onDismiss: () => resolve() });
  });

/** The platform's alert shows nothing in a browser. */
const showInBrowser = async (title: string, message: string) => {
  await askChoice({ title, message, choices: [], cancelText: 'Tamam' });
};
