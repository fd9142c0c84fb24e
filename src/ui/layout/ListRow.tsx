import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppPressable } from '../controls/AppPressable';
import { AppText } from '../controls/AppText';
import type { AppPressableProps } from '../controls/pressableProps';
import { Icon } from '../icons/Icon';
import type { IconName } from '../icons/iconNames';
import { ns } from '../theme/atomicStyles';
import { useTones } from '../theme/tones';
import { useThemeTokens } from '../theme/useThemeTokens';

export const LIST_ROW_HEIGHT = 52;

interface ListRowProps extends Partial<Omit<AppPressableProps, 'children'>> {
  title: string;
  detail?: string;
  icon?: IconName;
  /** Shown before the texts, such as an avatar. */
  leading?: ReactNode;
  /** Shown after the texts, such as an amount or a badge. */
  trailing?: ReactNode;
  /** Marks a row that opens something. */
  hasChevron?: boolean;
  hasDivider?: boolean;
}

/** A row of a list or a menu. With `onPress` the whole row is one control. */
export function ListRow({
  title,
  detail,
  icon,
  leading,
  trailing,
  hasChevron = false,
  hasDivider = true,
  onPress,
  style,
  ...row
}: ListRowProps) {
  const theme = useThemeTokens();
  const tones = useTones();
  const { isSelected } = row;
  const rowStyle = [
    styles.row,
    hasDivider && [ns.borderB, theme.borderDefault],
    isSelected && theme.bgPrimary50,
    style,
  ];
  const content = (
    <>
      {leading}
      {icon ? <Icon name={icon} size={20} color={isSelected ? tones.accent : tones.secondary} /> : null}
      <View style={ns.flex1}>
        <AppText weight={isSelected ? 'semibold' : undefined}>{title}</AppText>
        {detail ? <AppText variant="detail">{detail}</AppText> : null}
      </View>
      {trailing}
      {hasChevron ? <Icon name="ChevronRight" size={20} color={tones.subtle} /> : null}
    </>
  );
  return onPress ? (
    <AppPressable {...row} onPress={onPress} style={rowStyle}>
      {content}
    </AppPressable>
  ) : (
    <View style={rowStyle} testID={row.testID}>
      {content}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: LIST_ROW_HEIGHT,
    paddingVertical: 8,
    paddingHorizontal: 16,
  },
});
