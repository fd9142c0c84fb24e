import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { ns } from '@/ui/theme/themeIndex';
import { AppText } from '../AppText';

interface FormSectionProps {
  label?: string;
  required?: boolean;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** A label above content that has none of its own, spaced like the label of a `TextField`. */
export const FormSection = ({ label, required = false, style, children }: FormSectionProps) => (
  <View style={[ns.gap1h, style]}>
    {label ? <AppText variant="label">{required ? `${label} *` : label}</AppText> : null}
    {children}
  </View>
);
