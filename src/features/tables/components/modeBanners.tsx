/*
 * Draws a coloured banner for two modes of the table list, moving a table and splitting off items.
 * The mode flags, the table's name and the number of items come from the table store, and the
 * loading flag from the UI store. Both banners share one layout and differ in icon, colour and
 * wording. Cancelling only calls the parent, which has to end the mode, since nothing here writes
 * to a store.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { Spinner } from '@/ui/feedback/Spinner';
import { Icon } from '@/ui/icons/Icon';
import type { IconName } from '@/ui/icons/iconNames';
import { useUiStore } from '@/ui/store/uiStore';
import { radius } from '@/ui/theme/radius';
import { ns } from '@/ui/theme/themeIndex';
import { colors } from '@/ui/theme/tokens';
import { useTones } from '@/ui/theme/tones';
import { useDeviceType } from '@/ui/useDeviceType';
import { useTableStore } from '../tableStore';

interface ModeBannerProps {
  onCancel: () => void;
}

/** Explains what the next tap on a table does; nothing in the normal mode. */
export const ModeBanner = memo(function ModeBanner({ onCancel }: ModeBannerProps) {
  const isChangeTableMode = useTableStore((state) => state.tblIsChangeTableMode);
  const isSplitMode = useTableStore((state) => state.tblIsSplitMode);
  // Moving a table wins if both flags are set, so two banners never appear together.
  if (isChangeTableMode) return <ChangeTableBanner onCancel={onCancel} />;
  return isSplitMode ? <SplitModeBanner onCancel={onCancel} /> : null;
});

/**
 * Does not look at the mode flag itself, so whoever mounts it directly must check the mode first.
 */
export const ChangeTableBanner = memo(function ChangeTableBannerInner({ onCancel }: ModeBannerProps) {
  // Searches all regions, because the user may have switched to another one to pick the target.
  // The selector returns just the name, so other changes to the tables do not redraw the banner. A
  // missing or empty name falls back to a general wording.
  const name = useTableStore(
    ({ tblRegions, tblCurrentTableId }) =>
      tblRegions.flatMap(({ tables }) => tables).find(({ id }) => id === tblCurrentTableId)?.name,
  );
  return (
    <Banner
      icon="ArrowLeftRight"
      backgroundColor={colors.info[500]}
      subject={name || 'Mevcut Masa'}
      text=" Masasının taşınacağı yeni masayı seçiniz."
      onCancel={onCancel}
    />
  );
});

export const SplitModeBanner = memo(function SplitModeBannerInner({ onCancel }: ModeBannerProps) {
  const count = useTableStore((state) => state.tblSplitItemsCount);
  return (
    <Banner
      icon="Scissors"
      backgroundColor={colors.primary[500]}
      subject={String(count)}
      text=" ürün bölünecek. Aktarmak istediğiniz masayı seçin."
      onCancel={onCancel}
    />
  );
});

interface BannerProps extends ModeBannerProps {
  icon: IconName;
  backgroundColor: string;
  subject: string;
  /**
   * Follows the bold subject directly in the same line of text, so it has to begin with a space.
   */
  text: string;
}

function Banner({ icon, backgroundColor, subject, text, onCancel }: BannerProps) {
  const { isTablet } = useDeviceType();
  const { inverse } = useTones();
  // While this is set, a spinner takes the place of the icon. The box around them has a fixed
  // width of 20, so the text beside it does not shift.
  const isLoading = useUiStore((ui) => ui.uiLoading);
  return (
    <View role="status" style={[styles.banner, { backgroundColor }]}>
      <View style={styles.sign}>
        {isLoading ? (
          <Spinner color={inverse} />
        ) : (
          <Icon name={icon} size={isTablet ? 18 : 16} color={inverse} />
        )}
      </View>
      <AppText tone="inverse" size={isTablet ? 14 : 12} lines={2} style={ns.flex1}>
        <AppText variant="inherit" weight="bold">
          {subject}
        </AppText>
        {text}
      </AppText>
      <AppPressable onPress={onCancel} style={styles.cancel}>
        <Icon name="X" size={14} color={inverse} />
        <AppText tone="inverse" size={isTablet ? 13 : 12} weight="semibold">
          İptal
        </AppText>
      </AppPressable>
    </View>
  );
}

/**
 * The cancel button is filled with translucent white, which lets it suit either banner colour.
 */
const styles = StyleSheet.create({
  banner: { flexDirection: 'row', alignItems: 'center', gap: 10, paddingVertical: 6, paddingHorizontal: 14 },
  sign: { width: 20, alignItems: 'center' },
  cancel: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    minHeight: 40,
    paddingHorizontal: 12,
    borderRadius: radius.control,
    backgroundColor: 'rgba(255,255,255,0.2)',
  },
});
