import { memo, useEffect, useState } from 'react';
import type { StyleProp, TextStyle } from 'react-native';
import { formatTime } from '@/ui/clockTexts';
import { AppText } from '@/ui/controls/AppText';

const now = () => formatTime(new Date());

/** Renders once a minute: setting an unchanged text does not render. */
function ClockInner({ style }: { style?: StyleProp<TextStyle> }) {
  const [time, setTime] = useState(now);
  useEffect(() => {
    const timer = setInterval(() => setTime(now()), 1000);
    return () => clearInterval(timer);
  }, []);
  return <AppText style={style}>{time}</AppText>;
}

export default memo(ClockInner);
