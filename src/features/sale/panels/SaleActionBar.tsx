/*
 * Draws the actions of the sale screen as a column on a tablet and as a row with a fold-out panel
 * on a phone. useRailActions supplies two lists, actions and navigation. The column shows both in
 * full, while the row keeps the first few actions beside the navigation and moves the rest into
 * the panel above it. Whether that panel is open is held in the sale store.
 */
import { memo } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSaleStore } from '@/features/ticket/saleStore';
import { AppPressable } from '@/ui/controls/AppPressable';
import { Icon } from '@/ui/icons/Icon';
import { ns } from '@/ui/theme/atomicStyles';
import { radius } from '@/ui/theme/radius';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { useDeviceType } from '@/ui/useDeviceType';
import { useSaleActions } from '../saleActions';
import { ActionButton, RailCell, type RailPlace } from './rail/ActionButton';
import type { RailAction } from './rail/railButtons';
import { useRailActions } from './rail/useRailActions';

/**
 * Of seven actions, four stay in the phone's row and three go to the panel. Navigation buttons are
 * not counted.
 */
const PRIMARY_ACTIONS = 4;

/** The actions on the ticket or, while lines are selected, on those lines. */
export const SaleActionBar = memo(SaleActionBarInner);

function SaleActionBarInner() {
  // The rail is chosen as a component, so one call of useRailActions feeds either layout. A change
  // of device type mounts the other rail afresh.
  const Rail = useDeviceType().isTablet ? RailColumn : RailRow;
  return <Rail {...useRailActions()} />;
}

type RailProps = ReturnType<typeof useRailActions>;

/**
 * Navigation and the back button lie outside the scroll view, so they do not scroll away with a
 * long list of actions.
 */
function RailColumn({ actions, navigation }: RailProps) {
  const theme = useThemeTokens();
  const { handleBack } = useSaleActions();
  return (
    <View testID="action-rail" style={[styles.column, theme.borderDefault]}>
      <ScrollView showsVerticalScrollIndicator={false} keyboardShouldPersistTaps="handled">
        {toButtons(actions, 'column')}
      </ScrollView>
      <View style={[ns.borderT, theme.borderDefault]}>
        {toButtons(navigation, 'column')}
        <AppPressable label="Geri" onPress={handleBack} style={styles.backTarget}>
          <View style={[styles.back, theme.bgSurfaceSecondary]}>
            <Icon name="ArrowLeft" size={20} color={theme.textPrimary.color} />
          </View>
        </AppPressable>
      </View>
    </View>
  );
}

function RailRow({ actions, navigation }: RailProps) {
  const theme = useThemeTokens();
  const isPanelOpen = useSaleStore((sale) => sale.saleIsMobileActionPanelOpen);
  const togglePanel = useSaleStore((sale) => sale.toggleSaleMobileActionPanel);
  // With four actions or fewer this is empty, and both the panel and its button disappear even if
  // the store still says open. The flag is not cleared, so the panel shows again once the list is
  // longer.
  const overflow = actions.slice(PRIMARY_ACTIONS);
  return (
    <View testID="action-rail">
      {isPanelOpen && overflow.length ? (
        <ScrollView
          style={[styles.panel, theme.bgSurfaceSubtle]}
          contentContainerStyle={ns.rowWrap}
          keyboardShouldPersistTaps="handled"
        >
          {toButtons(overflow, 'panel')}
        </ScrollView>
      ) : null}
      <View style={[styles.row, theme.borderDefault]}>
        {toButtons([...actions.slice(0, PRIMARY_ACTIONS), ...navigation], 'row')}
        {overflow.length ? (
          <RailCell
            place="row"
            label="Daha Fazla"
            icon="MoreHorizontal"
            tone={isPanelOpen ? 'accent' : 'default'}
            isExpanded={isPanelOpen}
            onPress={togglePanel}
          />
        ) : null}
      </View>
    </View>
  );
}

/**
 * The id serves as the React key. The phone's row joins actions and navigation in one list, so ids
 * must be unique across both. The place comes after the spread, so the rail has the last word on
 * it.
 */
const toButtons = (actions: RailAction[], place: RailPlace) =>
  actions.map((action) => <ActionButton key={action.id} {...action} place={place} />);

/**
 * The back button looks 36 high, but its padding of 12 above and below makes the touch target 60.
 */
const styles = StyleSheet.create({
  column: { width: 90, borderRightWidth: 1 },
  row: { flexDirection: 'row', height: 60, borderTopWidth: 1 },
  // Half of a fourth row stays visible, as a hint that a longer panel scrolls.
  panel: { maxHeight: 196 },
  backTarget: { alignItems: 'center', paddingVertical: 12 },
  back: {
    width: 36,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.control,
  },
});
