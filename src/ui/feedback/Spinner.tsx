/*
 * Wraps the platform's activity indicator with a default colour and a default accessible name; the
 * remaining props pass through unchanged.
 */
import { ActivityIndicator, type StyleProp, type ViewStyle } from 'react-native';
import { colors } from '../theme/tokens';

interface SpinnerProps {
  /** The accessible name. */
  label?: string;
  size?: 'small' | 'large';
  color?: string;
  style?: StyleProp<ViewStyle>;
}

export const Spinner = ({
  label = 'Yükleniyor',
  color = colors.primary[500],
  ...indicator
}: SpinnerProps) => <ActivityIndicator {...indicator} color={color} aria-label={label} />;
