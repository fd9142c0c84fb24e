import { type ParamListBase, useNavigation } from '@react-navigation/native';
import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import { useEffect, useState } from 'react';
import { Platform } from 'react-native';

const LONGEST_TRANSITION = 400;

/**
 * True once the screen's transition has ended. Render heavy content after it to keep the animation smooth.
 * Tabs and lazily loaded screens get no event, so a timer is the fallback. The browser has no transitions.
 */
export function useAfterTransition(): boolean {
  const navigation = useNavigation<NativeStackNavigationProp<ParamListBase>>();
  const [hasEnded, setEnded] = useState(Platform.OS === 'web');

  useEffect(() => {
    const end = () => setEnded(true);
    const timer = setTimeout(end, LONGEST_TRANSITION);
    const stopListening = navigation.addListener('transitionEnd', end);
    return () => {
      clearTimeout(timer);
      stopListening();
    };
  }, [navigation]);
  return hasEnded;
}
