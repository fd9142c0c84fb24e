import { useCallback, useEffect, useState } from 'react';
import { Animated, Platform, StyleSheet } from 'react-native';
import { toastConfig } from './toastConfig';
import { addToastHost, type ToastRequest, useToasts } from './toasts';

/** Every window has its own. A toast moves on to the window below when the one that showed it closes. */
export function ToastHost() {
  const [host] = useState(() => ({}));
  useEffect(() => addToastHost(host), [host]);
  const toast = useToasts(({ toast, hosts }) => (hosts.at(-1) === host ? toast : null));

  // A toast that goes is drawn until it has left.
  const [drawn, setDrawn] = useState(toast);
  if (toast && toast !== drawn) setDrawn(toast);

  const forget = useCallback(() => setDrawn(null), []);
  return drawn ? <MovingToast toast={drawn} isLeaving={!toast} onLeft={forget} /> : null;
}

interface MovingToastProps {
  toast: ToastRequest;
  isLeaving: boolean;
  onLeft: () => void;
}

function MovingToast({ toast, isLeaving, onLeft }: MovingToastProps) {
  const [presence] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const toValue = isLeaving ? 0 : 1;
    const useNativeDriver = Platform.OS !== 'web';
    const move = Animated.timing(presence, { toValue, duration: 200, useNativeDriver });
    move.start(({ finished }) => {
      if (finished && isLeaving) onLeft();
    });
    return () => move.stop();
  }, [isLeaving, presence, onLeft]);

  const translateY = presence.interpolate({ inputRange: [0, 1], outputRange: [-60, 0] });
  return (
    <Animated.View style={[styles.host, { opacity: presence, transform: [{ translateY }] }]}>
      {toastConfig[toast.type](toast)}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  host: { position: 'absolute', top: 50, left: 0, right: 0, alignItems: 'center', pointerEvents: 'box-none' },
});
