import { StyleSheet, View } from 'react-native';
import { BILL_CHANGES } from '@/features/ticket/sending/sameBill';
import { AppText } from '@/ui/controls/AppText';
import { Icon } from '@/ui/icons/Icon';
import { ns } from '@/ui/theme/atomicStyles';
import { radius } from '@/ui/theme/radius';
import { colors } from '@/ui/theme/tokens';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';

/** Covers the menu and takes its touches while the ticket is locked, as it may be after its bill was printed. */
export function LockedOverlay() {
  const theme = useThemeTokens();
  return (
    <View style={[StyleSheet.absoluteFill, ns.center, ns.p6, ns.z10]}>
      <View style={[StyleSheet.absoluteFill, theme.bgBase, ns.opacity70]} />
      <View style={[styles.notice, ns.border, theme.bgBase, theme.borderDefault]}>
        <Icon name="Lock" size={32} color={colors.gray[400]} />
        <AppText tone="subtle" align="center">
          {BILL_CHANGES.locked}
        </AppText>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  notice: { alignItems: 'center', gap: 8, padding: 16, borderRadius: radius.card },
});
