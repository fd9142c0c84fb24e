/*
 * Draws one branch as a radio card with its name, an optional master badge, its address and its
 * contacts. It keeps no state: the caller decides which branch is selected and what a press does.
 * The optional details go through Detail, which renders nothing when its text is missing.
 */
import { StyleSheet, View } from 'react-native';
import type { Branch } from '@/core/session/btmStore';
import { AppText } from '@/ui/controls/AppText';
import { Badge } from '@/ui/feedback/Badge';
import { Icon } from '@/ui/icons/Icon';
import type { IconName } from '@/ui/icons/iconNames';
import { Card } from '@/ui/layout/Card';
import { primaryFill } from '@/ui/theme/primaryFill';
import { ns } from '@/ui/theme/themeIndex';
import { useTones } from '@/ui/theme/tones';

interface BranchRowProps {
  branch: Branch;
  isSelected: boolean;
  onPress: () => void;
}

export function BranchRow({ branch, isSelected, onPress }: BranchRowProps) {
  const tones = useTones();
  return (
    <Card role="radio" isSelected={isSelected} onPress={onPress} style={[ns.rowCenter, ns.gap3]}>
      <View style={[ns.flex1, ns.gap1]}>
        <View style={[ns.rowCenterWrap, ns.gap2]}>
          <AppText variant="subtitle" style={styles.shrinks}>
            {branch.name}
          </AppText>
          {branch.isMasterBranch && <Badge text="Ana Şube" color={tones.inverse} {...primaryFill} />}
        </View>
        <Detail icon="MapPin" text={branch.address} />
        {branch.phoneNumber || branch.email ? (
          <View style={[ns.rowCenterWrap, styles.contacts]}>
            <Detail icon="Phone" text={branch.phoneNumber} />
            <Detail icon="Mail" text={branch.email} />
          </View>
        ) : null}
      </View>
      {isSelected && <Icon name="CircleCheck" size={24} color={tones.accent} />}
    </Card>
  );
}

/**
 * Accepts undefined, null or empty text and returns null for it, so BranchRow can pass optional
 * fields unchecked. The contacts line still tests both fields itself, because an empty View would
 * remain a child of the column.
 */
function Detail({ icon, text }: { icon: IconName; text?: string | null }) {
  const tones = useTones();
  return text ? (
    <View style={[ns.rowCenter, ns.gap1, styles.shrinks]}>
      <Icon name={icon} size={14} color={tones.secondary} />
      <AppText variant="detail" tone="default" style={styles.shrinks}>
        {text}
      </AppText>
    </View>
  ) : null;
}

/**
 * React Native's default flexShrink is 0. With 1, a long name or address gives way to the badge or
 * icon beside it and wraps inside the card.
 */
const styles = StyleSheet.create({
  shrinks: { flexShrink: 1 },
  contacts: { columnGap: 16, rowGap: 4 },
});
