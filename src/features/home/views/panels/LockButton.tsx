import { StyleSheet, View } from 'react-native';
import { AppText } from '@/ui/controls/AppText';
import { Icon } from '@/ui/icons/Icon';
import { Card } from '@/ui/layout/Card';
import { primaryFill } from '@/ui/theme/primaryFill';
import { ns } from '@/ui/theme/themeIndex';
import { useTones } from '@/ui/theme/tones';

interface LockButtonProps {
  /** The number of notices. */
  count: number;
  countAs: 'badge' | 'text';
  onPress: () => void;
}

export function LockButton({ count, countAs, onPress }: LockButtonProps) {
  const tones = useTones();
  const shown = count > 0 ? countAs : null;
  return (
    <Card onPress={onPress} style={[ns.rowCenter, ns.justifyCenter, ns.gap3, ns.p3, styles.button]}>
      <View>
        <Icon name="Lock" size={20} color={tones.secondary} />
        {shown === 'badge' && (
          <View aria-hidden style={[ns.center, primaryFill, styles.badge]}>
            <AppText tone="inverse" weight="bold" size={10} allowFontScaling={false}>
              {count}
            </AppText>
          </View>
        )}
      </View>
      <AppText weight="medium">{shown === 'text' ? `Kilitle (${count})` : 'Kilitle'}</AppText>
    </Card>
  );
}

const styles = StyleSheet.create({
  button: { minHeight: 48 },
  badge: { position: 'absolute', top: -7, right: -8, width: 16, height: 16, borderRadius: 8 },
});
