import { useEffect, useState } from 'react';
import { Animated, Platform, StyleSheet } from 'react-native';
import { toastConfig } from './toastConfig';
import { addToastHost, useToasts } from './toasts';

/** Every window has its own. A toast moves on to the window below when the one that showed it closes. */
export function ToastHost() {
  const [host] = useState(() => ({}));
  useEffect(() => addToastHost(host), [host]);
  const toast = useToasts(({ toast, hosts }) => (hosts.at(-1) === host ? toast : null));

  // A toast that goes is drawn until it has left.
  const [drawn, setDrawn] = useState(toast);
  if (toast && toast !== drawn) setDrawn(toast);

  const [presence] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const toValue = toast ? 1 : 0;
    const move = Animated.timing(presence, {
      toValue,
      duration: 200,
      useNativeDriver: Platform.OS !== 'web',
    });
    move.start(({ finished }) => {
      if (finished && !toast) setDrawn(null);
    });
    return () => move.stop();
  }, [toast, presence]);

  if (!drawn) return null;
  const translateY = presence.interpolate({ inputRange: [0, 1], outputRange: [-60, 0] });
  return (
    <Animated.View style={[styles.host, { opacity: presence, transform: [{ translateY }] }]}>
      {toastConfig[drawn.type](drawn)}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  host: { position: 'absolute', top: 50, left: 0, right: 0, alignItems: 'center', pointerEvents: 'box-none' },
});
