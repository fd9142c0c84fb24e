/*
 * Shows a sheet in which the user picks one courier for an order and saves the choice as a ticket
 * tag. The selection and the saving flag live in the package store and are reset when the sheet
 * unmounts. Saving sends the tag, reports the result, and on success calls the success handler
 * before the close handler; on failure the sheet stays open with its selection.
 */
import { useLayoutEffect, useState } from 'react';
import { View } from 'react-native';
import { getAlertService } from '@/core/ports/alertService';
import { integrationService } from '@/data/integrations/integrationService';
import { invalidatePackageOrders } from '@/data/invalidations';
import type { TicketTag, TicketTagGroup } from '@/data/tags/tagTypes';
import { ChoiceMark } from '@/ui/controls/choices/ChoiceMark';
import { DialogFrame } from '@/ui/dialogs/DialogFrame';
import { EmptyState } from '@/ui/feedback/EmptyState';
import { showFailure } from '@/ui/feedback/showFailure';
import { Icon } from '@/ui/icons/Icon';
import { ListRow } from '@/ui/layout/ListRow';
import { primaryFill } from '@/ui/theme/primaryFill';
import { ns } from '@/ui/theme/themeIndex';
import { useTones } from '@/ui/theme/tones';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { useIsMounted } from '@/ui/useIsMounted';
import { useOrderPackageStore } from '../store/orderPackageStore';

export interface CourierAssignmentOrder {
  id: string;
  orderNo: string;
  customerName: string;
  courier?: Courier;
  departmentId?: string;
}

type Courier = Pick<TicketTag, 'id' | 'name'>;

interface AssignCourierModalProps {
  isOpen: boolean;
  order: CourierAssignmentOrder | null;
  ticketTagGroups: TicketTagGroup[];
  /** Used when the order names no department. */
  departmentId: string;
  onSuccess: (orderId: string, courierName: string, courierId: string) => void;
  onClose: () => void;
}

type SheetProps = Omit<AssignCourierModalProps, 'isOpen'> & { order: CourierAssignmentOrder };

/**
 * The sheet is mounted only while open with an order, so each opening begins with a new
 * preselection and each closing runs its cleanup.
 */
export const AssignCourierModal = ({ isOpen, order, ...sheet }: AssignCourierModalProps) =>
  isOpen && order ? <OpenSheet {...sheet} order={order} /> : null;

function OpenSheet({ order, ticketTagGroups, departmentId, onSuccess, onClose }: SheetProps) {
  const selected = useOrderPackageStore((pkg) => pkg.pkgAssignCourierSelected);
  const isSaving = useOrderPackageStore((pkg) => pkg.pkgAssignCourierSaving);
  const { pkgSetAssignCourierSelected, pkgSetAssignCourierSaving } = useOrderPackageStore.getState();
  const isMounted = useIsMounted();
  // Couriers are the tags of the first group of the courier type. Without such a group the list is
  // empty and saving does nothing.
  const group = ticketTagGroups.find(({ ticketTagGroupType }) => ticketTagGroupType === 'Courier');
  const couriers = group?.ticketTags ?? [];

  // Computed once per opening, so tag groups that are refreshed while the sheet is open do not
  // undo the user's choice. A courier who is no longer in the group is not preselected.
  const [preselected] = useState(() => couriers.find(({ id }) => id === order.courier?.id) ?? null);
  // A layout effect fills the store before the first paint, so the sheet does not flash without
  // its checked row. The cleanup clears the selection and the saving flag for the next order.
  useLayoutEffect(() => {
    useOrderPackageStore.getState().pkgSetAssignCourierSelected(preselected);
    return () => useOrderPackageStore.getState().pkgClearAssignCourierState();
  }, [preselected]);

  async function save() {
    if (!selected || !group) return;
    // An empty department id on the order also falls through to the screen's department.
    const department = order.departmentId || departmentId;
    if (!department) return getAlertService().error('Departman bilgisi bulunamadı');
    // Disables the rows and marks the dialog busy, so the courier cannot be changed while the
    // request is running.
    pkgSetAssignCourierSaving(true);
    const isAssigned = await assignCourier(order.id, department, group, selected);
    // After the screen lock, the store and the handlers may already serve another order's dialog.
    if (!isMounted()) return;
    pkgSetAssignCourierSaving(false);
    // The failure has already been shown to the user, and the kept selection allows another try.
    if (!isAssigned) return;
    onSuccess(order.id, selected.name, selected.id);
    onClose();
  }

  return (
    <DialogFrame
      form="sheet"
      title="Paketçi Ata"
      subtitle={`Sipariş: ${order.orderNo || order.id}${order.customerName ? ` - ${order.customerName}` : ''}`}
      icon="Bike"
      maxHeightRatio={0.7}
      confirmIcon="Check"
      busyText=""
      canConfirm={selected !== null}
      isBusy={isSaving}
      onConfirm={save}
      onClose={onClose}
    >
      {couriers.length === 0 ? (
        <EmptyState icon="UsersRound" title="Kurye bulunamadı" text="Lütfen kurye tanımlarını kontrol edin" />
      ) : (
        <View>
          {couriers.map((courier) => (
            <CourierRow
              key={courier.id}
              name={courier.name}
              isSelected={courier.id === selected?.id}
              disabled={isSaving}
              onPress={() => pkgSetAssignCourierSelected(courier.id === selected?.id ? null : courier)}
            />
          ))}
        </View>
      )}
    </DialogFrame>
  );
}

/**
 * Resolves to true or false and does not reject for a failed request, so the caller can always
 * clear the saving flag.
 */
async function assignCourier(
  ticketId: string,
  departmentId: string,
  group: TicketTagGroup,
  courier: Courier,
) {
  try {
    const isAssigned = await integrationService.addCourierToTicket(ticketId, departmentId, {
      ticketTagGroupId: group.id,
      ticketTagId: courier.id,
      freeTag: '',
      status: true,
      ticketTagGroupName: group.name,
      ticketTagName: courier.name,
    });
    // A refusal without an exception is turned into one, so both kinds of failure are shown in the
    // same place.
    if (!isAssigned) throw new Error('Kurye ataması yapılamadı');
    getAlertService().toast('Kurye ataması başarıyla gerçekleştirildi', 'success');
    // Invalidated here and not only in the success handler, because that handler is skipped when
    // the sheet was unmounted during the request.
    invalidatePackageOrders();
    return true;
  } catch (error) {
    showFailure(error, 'Kurye ataması sırasında bir hata oluştu');
    return false;
  }
}

interface CourierRowProps {
  name: string;
  isSelected: boolean;
  disabled: boolean;
  onPress: () => void;
}

/**
 * The whole row acts as the checkbox. Selection changes the avatar's fill and icon colour as well
 * as the mark at the end.
 */
function CourierRow({ name, ...row }: CourierRowProps) {
  const theme = useThemeTokens();
  const tones = useTones();
  return (
    <ListRow
      {...row}
      role="checkbox"
      title={name}
      hasDivider={false}
      leading={
        <View style={[ns.wh40, ns.center, ns.roundedFull, row.isSelected ? primaryFill : theme.divider]}>
          <Icon name="User" size={20} color={row.isSelected ? tones.inverse : tones.secondary} />
        </View>
      }
      trailing={<ChoiceMark shape="square" isChecked={row.isSelected} />}
      style={ns.rounded10}
    />
  );
}
