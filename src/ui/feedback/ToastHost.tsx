import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { DroppingView } from './DroppingView';
import { toastConfig } from './toastConfig';
import { addToastHost, toastKey, useToasts } from './toasts';

/** Every window has a host. When a dialog closes, its toasts move to the host below. */
export function ToastHost() {
  const [host] = useState(() => ({}));
  useEffect(() => addToastHost(host), [host]);
  const toasts = useToasts(({ toasts, hosts }) => (hosts.at(-1) === host ? toasts : null));

  if (!toasts?.length) return null;
  return (
    <View style={styles.host}>
      {toasts.map((toast) => (
        <DroppingView key={toastKey(toast)} style={styles.toast}>
          {toastConfig[toast.type](toast)}
        </DroppingView>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  // Taps pass through a toast to the controls under it.
  host: { position: 'absolute', top: 50, left: 0, right: 0, gap: 8, pointerEvents: 'none' },
  toast: { width: '100%', maxWidth: 480, alignSelf: 'center', alignItems: 'center' },
});
