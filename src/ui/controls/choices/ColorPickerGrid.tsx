/*
 * Shows the current colour with its code, and below it a grid of colours that acts as a radio
 * group. A press hands the colour's text to the parent unchanged, and the parent passes it back as
 * `selectedColor` to move the mark.
 */
import { StyleSheet, View } from 'react-native';
import { Icon } from '@/ui/icons/Icon';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { AppPressable } from '../AppPressable';
import { AppText } from '../AppText';

interface ColorPickerGridProps {
  label: string;
  colorList: readonly string[];
  /** Marks the cell with exactly this text. It need not be in the list. */
  selectedColor: string;
  onSelectColor: (color: string) => void;
}

export function ColorPickerGridInner({
  label,
  colorList,
  selectedColor,
  onSelectColor,
}: ColorPickerGridProps) {
  const theme = useThemeTokens();
  // The border is drawn inside the circle's fixed 40 by 40, so choosing a colour does not shift
  // the grid.
  const chosenLook = { borderWidth: 2.5, borderColor: theme.textPrimary.color };
  return (
    <View style={[ns.gap2, ns.mb2]}>
      <AppText variant="detail" weight="semibold">
        {label}
      </AppText>
      <View style={[ns.rowCenter, ns.gap2]}>
        <View style={[styles.current, theme.borderMedium, { backgroundColor: selectedColor }]} />
        <AppText variant="label">{selectedColor.toUpperCase()}</AppText>
      </View>
      <View style={styles.grid} role="radiogroup" aria-label={label || 'Renk'}>
        {colorList.map((color, at) => {
          // The texts are compared as they are, so "#ff0000" does not match "#FF0000", although
          // the line above the grid shows both in capitals. A colour that is in the list twice is
          // marked in both cells.
          const isChosen = color === selectedColor;
          return (
            <AppPressable
              // biome-ignore lint/suspicious/noArrayIndexKey: a colour may appear twice
              key={at}
              role="radio"
              label={color}
              isSelected={isChosen}
              onPress={() => onSelectColor(color)}
              style={styles.cell}
            >
              <View style={[styles.circle, { backgroundColor: color }, isChosen && chosenLook]}>
                {isChosen ? <Icon name="Check" size={18} color={theme.textInverse.color} /> : null}
              </View>
            </AppPressable>
          );
        })}
      </View>
    </View>
  );
}

/**
 * Cells of 20% put five in a row. At the full width of 280 each is 56 wide, which leaves 8 on
 * either side of the 40 circle; below a width of 200 a cell would be narrower than its circle.
 */
const styles = StyleSheet.create({
  current: { width: 28, height: 28, borderRadius: 14, borderWidth: 1 },
  grid: { flexDirection: 'row', flexWrap: 'wrap', maxWidth: 280 },
  cell: { width: '20%', paddingVertical: 4 },
  circle: { width: 40, height: 40, borderRadius: 20, alignItems: 'center', justifyContent: 'center' },
});
