import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppText } from '../controls/AppText';
import { IconButton } from '../controls/IconButton';
import { BrandTile } from '../icons/BrandTile';
import { Icon } from '../icons/Icon';
import type { IconName } from '../icons/iconNames';
import { ns } from '../theme/themeIndex';
import { useThemeTokens } from '../theme/useThemeTokens';
import { DialogTitle } from './DialogTitle';

export interface DialogHeaderProps {
  title: string;
  /** Follows the title in the accent colour, such as the name of the edited record. */
  titleAccent?: string;
  titleLines?: number;
  titleSize?: number;
  /** A text, or an `AppText` for another look. */
  subtitle?: ReactNode;
  icon?: IconName;
  /** A brand's colour in place of the accent colour. */
  iconColor?: string;
  /** Shown before the close button, such as a badge or an action. */
  headerExtra?: ReactNode;
  /** Called by the close button, the back key, Escape and a press on the backdrop. */
  onClose: () => void;
  /** While true, nothing calls `onClose`. */
  isBusy?: boolean;
}

export function DialogHeader({
  title,
  titleAccent,
  titleLines,
  titleSize,
  subtitle,
  icon,
  iconColor,
  headerExtra,
  onClose,
  isBusy,
}: DialogHeaderProps) {
  const theme = useThemeTokens();
  return (
    <View style={[styles.header, theme.borderDefault]}>
      {icon && iconColor ? <BrandTile icon={icon} color={iconColor} size={40} alpha="20" /> : null}
      {icon && !iconColor ? (
        <View style={[ns.wh40, ns.center, ns.rounded10, theme.bgPrimary50]}>
          <Icon name={icon} size={20} color={theme.textAccent.color} />
        </View>
      ) : null}
      <View style={[ns.flex1, ns.gap0h]}>
        <DialogTitle text={title} accent={titleAccent} lines={titleLines} size={titleSize} />
        {typeof subtitle === 'string' && subtitle ? <AppText variant="detail">{subtitle}</AppText> : subtitle}
      </View>
      <View style={[ns.rowCenter, ns.gap1]}>
        {headerExtra}
        <IconButton icon="X" label="Kapat" disabled={isBusy} onPress={onClose} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 10,
    paddingLeft: 20,
    paddingRight: 10,
    borderBottomWidth: 1,
  },
});
