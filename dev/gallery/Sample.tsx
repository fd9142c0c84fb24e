import type { ReactNode } from 'react';
import { type StyleProp, Text, View, type ViewStyle } from 'react-native';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';

interface SampleProps {
  name: string;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** A piece of the kit under its name. */
export function Sample({ name, style, children }: SampleProps) {
  const theme = useThemeTokens();
  return (
    <View style={[ns.gap2, ns.mb6]}>
      <Text style={[ns.textXs, ns.fontSemibold, theme.textSecondary]}>{name}</Text>
      <View style={style}>{children}</View>
    </View>
  );
}
