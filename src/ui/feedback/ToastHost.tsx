import { useEffect, useState } from 'react';
import { Animated, Platform, StyleSheet, View } from 'react-native';
import { toastConfig } from './toastConfig';
import { addToastHost, hideToast, type ToastRequest, toastKey, useToasts } from './toasts';

/** Every window has a host. When a dialog closes, its toasts move to the host below. */
export function ToastHost() {
  const [host] = useState(() => ({}));
  useEffect(() => addToastHost(host), [host]);
  const toasts = useToasts(({ toasts, hosts }) => (hosts.at(-1) === host ? toasts : null));

  if (!toasts?.length) return null;
  return (
    <View style={styles.host}>
      {toasts.map((toast) => (
        <SlidingToast key={toastKey(toast)} toast={toast} />
      ))}
    </View>
  );
}

function SlidingToast({ toast }: { toast: ToastRequest }) {
  const [translateY] = useState(() => new Animated.Value(-40));
  useEffect(() => {
    const useNativeDriver = Platform.OS !== 'web';
    const slide = Animated.timing(translateY, { toValue: 0, duration: 200, useNativeDriver });
    slide.start();
    return () => slide.stop();
  }, [translateY]);

  return (
    <Animated.View style={[styles.toast, { transform: [{ translateY }] }]}>
      {toastConfig[toast.type]({ ...toast, onPress: () => hideToast(toast) })}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  host: { position: 'absolute', top: 50, left: 0, right: 0, gap: 8, pointerEvents: 'box-none' },
  toast: { alignItems: 'center', pointerEvents: 'box-none' },
});
