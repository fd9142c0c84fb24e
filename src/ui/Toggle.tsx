import type { ComponentProps } from 'react';
import { Switch } from 'react-native';
import { colors } from './themeIndex';
import { useThemeTokens } from './useThemeTokens';

type ToggleProps = Pick<
  ComponentProps<typeof Switch>,
  'value' | 'onValueChange' | 'disabled' | 'accessibilityLabel'
>;

/** The platform's switch in the application's colours. */
export function Toggle(toggle: ToggleProps) {
  const off = useThemeTokens().borderMedium.borderColor;
  return <Switch {...toggle} {...THUMB} trackColor={{ true: colors.primary[500], false: off }} />;
}

// A browser has a property of its own for the thumb of a switch that is on.
const THUMB = { thumbColor: '#ffffff', activeThumbColor: '#ffffff' };
