/*
 * Lists each palette in colors as a sample and each of its steps as a swatch with the step name
 * and colour value. The palettes are read from the theme at load, so a new palette or step appears
 * without a change here.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/controls/AppText';
import { colors, ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { Sample } from '../Sample';

export const Colors = () =>
  Object.entries(colors).map(([name, steps]) => (
    <Sample key={name} name={name} style={[ns.rowWrap, ns.gap2]}>
      {Object.entries<string>(steps).map(([step, color]) => (
        <Swatch key={step} step={step} color={color} />
      ))}
    </Sample>
  ));

/**
 * The themed border keeps a swatch visible when its colour is close to the page behind it.
 */
function Swatch({ step, color }: { step: string; color: string }) {
  const theme = useThemeTokens();
  return (
    <View style={styles.swatch}>
      <View style={[styles.color, theme.borderDefault, { backgroundColor: color }]} />
      <AppText variant="caption" weight="semibold" tone="default">
        {step}
      </AppText>
      <AppText variant="caption">{color}</AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  swatch: { width: 76 },
  color: { height: 48, marginBottom: 4, borderWidth: 1, borderRadius: 8 },
});
