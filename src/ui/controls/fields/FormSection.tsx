import type { ReactNode, Ref } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { ns } from '@/ui/theme/themeIndex';
import { AppText } from '../AppText';

interface FormSectionProps {
  label?: string;
  hasError?: boolean;
  ref?: Ref<View>;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** A label above content that has none of its own, spaced like the label of a `TextField`. */
export const FormSection = ({ label, hasError, ref, style, children }: FormSectionProps) => (
  <View ref={ref} style={[ns.gap1h, style]}>
    {label ? (
      <AppText variant="label" tone={hasError ? 'danger' : undefined}>
        {label}
      </AppText>
    ) : null}
    {children}
  </View>
);
