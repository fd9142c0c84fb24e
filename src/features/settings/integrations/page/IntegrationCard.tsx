/*
 * Draws one integration as a pressable card with its brand tile, name and status. The company type
 * picks the label, icon and colour through kindOf, and isIntegrationActive picks one of two fixed
 * status sets. The card keeps no state and leaves the menu to onPress.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/controls/AppText';
import { BrandTile } from '@/ui/icons/BrandTile';
import { Icon } from '@/ui/icons/Icon';
import { Card } from '@/ui/layout/Card';
import { ns } from '@/ui/theme/themeIndex';
import { useTones } from '@/ui/theme/tones';
import { useDeviceType } from '@/ui/useDeviceType';
import { kindOf } from '../integrationKinds';
import { type IntegrationSummary, isIntegrationActive } from '../integrationSummary';

/** The whole card is the menu button. */
export function IntegrationCard({ summary, onPress }: { summary: IntegrationSummary; onPress: () => void }) {
  const tones = useTones();
  // Three cards fit in a row on a tablet (93%) and two elsewhere (96%); the rest is left for gaps.
  const { isTablet } = useDeviceType();
  const { label, icon, color } = kindOf(summary.integrationCompanyType);
  const state = isIntegrationActive(summary) ? ACTIVE : PASSIVE;
  return (
    <Card
      testID="settings-card"
      label={`${label} işlemleri`}
      onPress={onPress}
      style={[styles.card, { width: isTablet ? '31%' : '48%' }]}
    >
      <View style={[ns.row, ns.justifyBetween, ns.itemsStart]}>
        <BrandTile icon={icon} color={color} size={44} alpha="15" />
        <Icon name="MoreVertical" size={18} color={tones.secondary} />
      </View>
      <AppText weight="semibold" lines={2} style={ns.mt3}>
        {label}
      </AppText>
      <View style={[ns.rowCenter, ns.gap1, ns.mt1]}>
        <Icon name={state.icon} size={13} color={tones[state.tone]} />
        <AppText variant="caption" tone={state.tone}>
          {state.text}
        </AppText>
      </View>
    </Card>
  );
}

/**
 * Can stand below the component because it is read at render, after the module has loaded. The
 * const assertion keeps icon and tone as literal types, so tone can index tones.
 */
const ACTIVE = { text: 'Aktif', icon: 'CheckCircle', tone: 'success' } as const;
const PASSIVE = { text: 'Pasif', icon: 'XCircle', tone: 'subtle' } as const;

const styles = StyleSheet.create({ card: { minHeight: 120, padding: 14, borderRadius: 14 } });
