import { type ParamListBase, useNavigation } from '@react-navigation/native';
import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import { useEffect, useState } from 'react';

const LONGEST_TRANSITION = 400;

/**
 * True once the screen has slid in. What is heavy waits for it, so that the slide stays smooth.
 * Tabs and screens whose code came late get no event: for them a short time is enough.
 */
export function useAfterTransition(): boolean {
  const navigation = useNavigation<NativeStackNavigationProp<ParamListBase>>();
  const [hasArrived, setArrived] = useState(false);

  useEffect(() => {
    const arrive = () => setArrived(true);
    const timer = setTimeout(arrive, LONGEST_TRANSITION);
    const stopListening = navigation.addListener('transitionEnd', arrive);
    return () => {
      clearTimeout(timer);
      stopListening();
    };
  }, [navigation]);
  return hasArrived;
}
