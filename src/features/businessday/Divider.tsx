/*
 * Draws a divider whose height of 1 overrides the theme's.
 */
import { View } from 'react-native';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';

export const Divider = () => <View style={[useThemeTokens().divider, { height: 1 }]} />;
