/*
 * Shows a branch's customer screen settings as a preview and opens the dialog that edits them. The
 * query result is completed with defaults and passed to both, so they work from the same record.
 * Whether the dialog is open is kept in a shared store, which the button sets after making sure
 * the settings have been read.
 */
import { memo, useMemo } from 'react';
import { View } from 'react-native';
import { getAlertService } from '@/core/ports/alertService';
import { useBTMStore } from '@/core/session/btmStore';
import { useCustomerScreenSettingsQuery } from '@/data/customerScreen/customerScreenQueries';
import { AppText } from '@/ui/controls/AppText';
import { Button } from '@/ui/controls/Button';
import { Icon } from '@/ui/icons/Icon';
import { SettingsCustomerScreenSkeleton } from '@/ui/skeletons/cardSkeletons';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { useBusyAction } from '@/ui/useBusyAction';
import { useIsMounted } from '@/ui/useIsMounted';
import { useSettingsUI1Store } from '../store/ui1/settingsUI1Store';
import { DisplayPreview } from './DisplayPreview';
import { withDefaults } from './displayRules';
import EditCustomerScreenModal from './EditCustomerScreenModal';

/**
 * Reads the state at the moment of the call without subscribing, which suits callbacks.
 */
const store = useSettingsUI1Store.getState;

export function CustomerScreenSettingsPageInner() {
  const theme = useThemeTokens();
  const branchId = useBTMStore((btm) => btm.selectedBranch?.id ?? '');
  const query = useCustomerScreenSettingsQuery(branchId);
  const isEditing = useSettingsUI1Store((state) => state.su1CustomerScreen.editModalVisible);
  const isMounted = useIsMounted();
  // `withDefaults` builds a new object on each call; the memo keeps `stored` the same object until
  // the data or the branch changes.
  const stored = useMemo(() => withDefaults(query.data, branchId), [query.data, branchId]);

  const opening = useBusyAction(async () => {
    // The save sends the list of campaign images, so it must not start from a missing one.
    const isMissing = query.data === undefined;
    // With `cancelRefetch: false` a read already under way is joined, not restarted.
    const { data, error } = isMissing ? await query.refetch({ cancelRefetch: false }) : query;
    if (!isMounted()) return;
    // `refetch` resolves with its error instead of throwing it, so missing data is the sign of
    // failure.
    if (data === undefined) return getAlertService().error(error?.message ?? '');
    // The user may have switched branches during the read. `branchId` is the one from the press,
    // and the dialog must not open for another.
    if ((useBTMStore.getState().selectedBranch?.id ?? '') !== branchId) return;
    store().setCustScreenSettEditModalVisible(true);
  });

  // After a failed read this is false again, so the page appears with default values and its
  // button can try once more.
  if (query.isLoading) return <SettingsCustomerScreenSkeleton />;
  return (
    <View style={[ns.flex1, ns.gap3]}>
      <View style={[ns.rowCenter, ns.gap2]}>
        <Icon name="Monitor" size={20} color={theme.textAccentSecondary.color} />
        <AppText variant="subtitle" isHeading style={ns.flex1}>
          Müşteri Ekranı
        </AppText>
        <Button icon="Edit2" text="Düzenle" isBusy={opening.isBusy} onPress={opening.run} />
      </View>
      <DisplayPreview settings={stored} />
      <EditCustomerScreenModal visible={isEditing} stored={stored} onHide={closeEditor} />
    </View>
  );
}

export default memo(CustomerScreenSettingsPageInner);

const closeEditor = () => store().setCustScreenSettEditModalVisible(false);
