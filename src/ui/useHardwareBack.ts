import { useEffect } from 'react';
import { BackHandler, Platform } from 'react-native';

/** Runs `onBack` when Android's back key is pressed. Without it, the navigator goes back. */
export function useHardwareBack(onBack: (() => unknown) | undefined): void {
  useEffect(() => {
    if (!onBack || Platform.OS === 'web') return;
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
      onBack();
      return true;
    });
    return () => subscription.remove();
  }, [onBack]);
}
