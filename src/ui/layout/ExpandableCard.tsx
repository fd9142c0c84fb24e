import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { AppPressable } from '../controls/AppPressable';
import { Icon } from '../icons/Icon';
import { useIsDark } from '../theme/DarkSchemeContext';
import { colors } from '../theme/tokens';
import { useTones } from '../theme/tones';
import { animateNextLayout } from './animateNextLayout';
import { Card } from './Card';

interface ExpandableCardProps {
  /** The content of the header row; the chevron follows it. */
  header: ReactNode;
  isExpanded: boolean;
  onToggle: () => void;
  /** Rendered only while the card is open. */
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

/** A card whose header opens and closes its body. The caller keeps the open state. */
export function ExpandableCard({ header, isExpanded, onToggle, children, ...card }: ExpandableCardProps) {
  const openFill = useIsDark() ? styles.openDark : styles.openLight;
  const tones = useTones();
  const toggle = () => {
    animateNextLayout();
    onToggle();
  };
  return (
    <Card isPadded={false} {...card}>
      <AppPressable onPress={toggle} isExpanded={isExpanded} style={[styles.header, isExpanded && openFill]}>
        {header}
        <Icon name={isExpanded ? 'ChevronUp' : 'ChevronDown'} size={18} color={tones.subtle} />
      </AppPressable>
      {isExpanded && children ? <View style={styles.body}>{children}</View> : null}
    </Card>
  );
}

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 56, padding: 12 },
  openLight: { backgroundColor: colors.primary[50] },
  openDark: { backgroundColor: 'rgba(238, 64, 60, 0.08)' },
  body: { gap: 8, padding: 8 },
});
