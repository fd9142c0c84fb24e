/*
 * Draws the theme's number scales so their steps can be compared by eye. Each scale is walked with
 * Object.entries, so new steps show up by themselves. Sizes, corners and shadows go through
 * Measure, which draws a box beside its name, while font sizes, weights and breakpoints go through
 * Line, which prints text.
 */
import { View, type ViewStyle } from 'react-native';
import { AppText } from '@/ui/controls/AppText';
import { radius } from '@/ui/theme/radius';
import { borderRadius, breakpoints, fontSize, ns, shadows, spacing } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { Sample } from '../Sample';

/**
 * The const assertion keeps the literal names, so ns[weight] is checked against the real keys of
 * ns. A new weight has to be added here by hand.
 */
const WEIGHTS = ['fontNormal', 'fontMedium', 'fontSemibold', 'fontBold'] as const;

/**
 * Spacing steps become the width of a bar, so a step of 0 shows just its name. Corner samples are
 * 48 wide and high, so radii of 24 and above look alike, as a full circle.
 */
export const Scales = () => (
  <>
    <Sample name="spacing">
      {Object.entries(spacing).map(([name, width]) => (
        <Measure key={name} name={`${name} ${width}`} style={{ width, height: 16 }} />
      ))}
    </Sample>
    <Sample name="borderRadius">
      {Object.entries(borderRadius).map(([name, value]) => (
        <Measure
          key={name}
          name={`${name} ${value}`}
          style={{ width: 48, height: 48, borderRadius: value }}
        />
      ))}
    </Sample>
    <Sample name="radius">
      {Object.entries(radius).map(([name, value]) => (
        <Measure
          key={name}
          name={`${name} ${value}`}
          style={{ width: 48, height: 48, borderRadius: value }}
        />
      ))}
    </Sample>
    <Sample name="fontSize">
      {Object.entries(fontSize).map(([name, size]) => (
        <Line key={name} text={`${name} ${size}: 2 Çay, 1 Künefe`} style={{ fontSize: size }} />
      ))}
    </Sample>
    <Sample name="ns, weights">
      {WEIGHTS.map((weight) => (
        <Line key={weight} text={`${weight}: Masa 12, 1.250,00 ₺`} style={[ns.textBase, ns[weight]]} />
      ))}
    </Sample>
    <Sample name="shadows">
      {Object.entries(shadows).map(([name, shadow]) => (
        <Measure key={name} name={name} style={{ width: 96, height: 32, ...shadow }} />
      ))}
    </Sample>
    <Sample name="breakpoints">
      {Object.entries(breakpoints).map(([name, width]) => (
        <Line key={name} text={`${name} ${width}`} style={ns.textSm} />
      ))}
    </Sample>
  </>
);

/**
 * The given style comes after the background, so a sample can override it. The box has no size of
 * its own; callers must pass width and height.
 */
function Measure({ name, style }: { name: string; style: ViewStyle }) {
  const theme = useThemeTokens();
  return (
    <View style={[ns.rowCenter, ns.gap3, ns.mb2]}>
      <View style={[theme.bgPrimary100, style]} />
      <AppText variant="label">{name}</AppText>
    </View>
  );
}

/**
 * The given style comes last and so wins over the margin.
 */
function Line({ text, style }: { text: string; style: object }) {
  return <AppText style={[ns.mb1, style]}>{text}</AppText>;
}
