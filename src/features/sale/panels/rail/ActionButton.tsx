/*
 * Draws the buttons of the action rail and connects them to the sale actions. ActionButton takes a
 * RailAction, turns its run value into a press handler and leaves the drawing to RailCell.
 * RailCell knows nothing of actions, so it also suits a button with a handler of its own. The
 * place prop selects the size and borders from CELLS, whose keys also define the type RailPlace.
 */
import { memo, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSaleActions } from '@/features/sale/saleActions';
import { useDepartmentStore } from '@/features/ticket/departmentStore';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { Icon } from '@/ui/icons/Icon';
import { primaryFill } from '@/ui/theme/primaryFill';
import { radius } from '@/ui/theme/radius';
import { useTones } from '@/ui/theme/tones';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import type { RailAction } from './railButtons';

/** The tablet's column, the phone's row or the phone's overflow panel. */
export type RailPlace = keyof typeof CELLS;

export const ActionButton = memo(ActionButtonInner);

function ActionButtonInner({ id, run, ...cell }: RailAction & { place: RailPlace }) {
  const actions = useSaleActions();
  // A string names an operation that is called without arguments; anything else is a tag group and
  // goes to the handler that opens it. RailAction's type keeps operations that need an argument
  // out of the string case.
  const press = () => (typeof run === 'string' ? actions[run]() : actions.onSelectTicketTagGroup(run));
  return (
    <RailCell {...cell} onPress={press}>
      {id === 'pend' ? <PendingCount /> : null}
    </RailCell>
  );
}

interface RailCellProps extends Omit<RailAction, 'id' | 'run'> {
  place: RailPlace;
  onPress: () => void;
  isExpanded?: boolean;
  /** Drawn over the icon. */
  children?: ReactNode;
}

/**
 * The props left in button, among them onPress, disabled and isExpanded, go straight to the
 * pressable. Its own dimming is switched off because the disabled style below sets the opacity.
 */
export function RailCell({ label, icon, tone = 'default', place, children, ...button }: RailCellProps) {
  const theme = useThemeTokens();
  const tones = useTones();
  const isColumn = place === 'column';
  return (
    <AppPressable
      {...button}
      dimsWhenDisabled={false}
      style={[
        styles.cell,
        CELLS[place],
        icon && place === 'row' && styles.topAligned,
        theme.borderDefault,
        button.disabled && styles.disabled,
      ]}
    >
      {icon ? (
        <>
          <View>
            <Icon name={icon} size={isColumn ? 18 : 16} color={tones[tone]} />
            {children}
          </View>
          <AppText size={isColumn ? 11 : 10} weight="medium" tone={tone} align="center" lines={2}>
            {label}
          </AppText>
        </>
      ) : (
        <AppText variant="title" weight="bold">
          {label}
        </AppText>
      )}
    </AppPressable>
  );
}

/**
 * Subscribes to the count by itself, so a change draws the badge again and not the whole button.
 * At zero there is no badge.
 */
function PendingCount() {
  const count = useDepartmentStore((dept) => dept.deptPendingTicketsCount);
  if (count <= 0) return null;
  return (
    <View style={styles.badgeAnchor}>
      <AppText size={10} weight="bold" tone="inverse" align="center" style={styles.badge}>
        {count}
      </AppText>
    </View>
  );
}

/**
 * A new key here becomes a valid place at once. Three panel cells of 33.33% fill one line.
 */
const CELLS = StyleSheet.create({
  column: { height: 70, borderBottomWidth: 1 },
  row: { flex: 1, borderRightWidth: 1 },
  panel: { width: '33.33%', height: 56, borderRightWidth: 1, borderBottomWidth: 1 },
});

/**
 * Top alignment applies to cells with an icon in the row; large labels such as "(+)" stay centred.
 */
const styles = StyleSheet.create({
  cell: { alignItems: 'center', justifyContent: 'center', gap: 4, paddingHorizontal: 2 },
  // Keeps the icons of a row level when some labels take two lines.
  topAligned: { justifyContent: 'flex-start', paddingTop: 10 },
  disabled: { opacity: 0.25 },
  // Wider than the icon, so that a count of several digits does not wrap.
  badgeAnchor: { position: 'absolute', top: -7, left: 11, width: 32, alignItems: 'flex-start' },
  badge: {
    ...primaryFill,
    minWidth: 16,
    paddingHorizontal: 4,
    lineHeight: 16,
    overflow: 'hidden',
    borderRadius: radius.pill,
  },
});
