/*
 * Lets the user pick one of the authorised branches and switch the session to it. Pressing a row
 * only stores a pending id in the home store; confirm then hands the matching branch to
 * switchBranch. The search text and the changing flag live in the same slice of the store, which
 * is reset when the sheet unmounts. While a switch runs, a spinner replaces the list and the
 * search field is locked.
 */
import { useEffect } from 'react';
import { useWindowDimensions, View } from 'react-native';
import { getAlertService } from '@/core/ports/alertService';
import { type Branch, useBTMStore } from '@/core/session/btmStore';
import { useBranch } from '@/core/session/facadeHooks';
import { foldForSearch } from '@/core/utils/text';
import { useHomeStore } from '@/data/home/homeStore';
import { useBranchSwitch } from '@/features/session/setup/useBranchSwitch';
import { AppText } from '@/ui/controls/AppText';
import { SearchField } from '@/ui/controls/fields/SearchField';
import { DialogFrame } from '@/ui/dialogs/DialogFrame';
import { EmptyState } from '@/ui/feedback/EmptyState';
import { Spinner } from '@/ui/feedback/Spinner';
import { showFailure } from '@/ui/feedback/showFailure';
import { ns } from '@/ui/theme/themeIndex';
import { useDeviceType } from '@/ui/useDeviceType';
import { BranchRow } from './BranchRow';

/**
 * Taken from the store once, outside the components, so BranchSheet and BranchList share them
 * without props and the effects need not list them as dependencies. This relies on the store
 * keeping the same functions.
 */
const {
  setHomeBranchSelectSearchText: setSearchText,
  setHomeBranchSelectPendingBranchId: setPendingBranchId,
  setHomeBranchSelectIsChanging: setIsChanging,
  resetHomeBranchSelect,
} = useHomeStore.getState();

/**
 * Mounting BranchSheet only while visible ties its effects to one opening: the current branch is
 * preselected on opening and the slice is reset on closing.
 */
export default function BranchSelectModal({ visible, onClose }: { visible: boolean; onClose: () => void }) {
  return visible ? <BranchSheet onClose={onClose} /> : null;
}

function BranchSheet({ onClose }: { onClose: () => void }) {
  const { authorizedBranches, selectedBranch, isSingleBranch } = useBranch();
  const { searchText, pendingBranchId, isChanging } = useHomeStore((home) => home.homeBranchSelect);
  // A switch goes on when the sheet is closed; reopening it must not start a second one.
  const isBusy = useBTMStore((btm) => btm.isChangingBranch) || isChanging;
  const { switchBranch } = useBranchSwitch();
  const { isTablet } = useDeviceType();
  const { width } = useWindowDimensions();
  const currentId = selectedBranch?.id;
  // Looked up in the full list, not in the search result, so a choice that the search hides can
  // still be confirmed.
  const pending = authorizedBranches.find(({ id }) => id === pendingBranchId);
  // An empty list does not count as unlisted, so the choice is kept while there are no branches to
  // compare it with.
  const isPendingUnlisted = pendingBranchId !== null && authorizedBranches.length > 0 && !pending;

  // Runs on mount and whenever the selected branch changes; a choice made before such a change is
  // replaced.
  useEffect(() => {
    if (currentId) setPendingBranchId(currentId);
  }, [currentId]);
  // Drops a choice that is no longer authorised. If the current branch itself is not listed, it is
  // cleared once: the effect above does not run again until currentId changes, so the two cannot
  // loop.
  useEffect(() => {
    if (isPendingUnlisted) setPendingBranchId(null);
  }, [isPendingUnlisted]);
  useEffect(() => resetHomeBranchSelect, []);

  async function confirm() {
    if (!pending) return;
    const alerts = getAlertService();
    setIsChanging(true);
    // onClose is one of the callbacks, so the sheet can be gone before the switch ends. The later
    // callbacks therefore use only the store and the alert service, not component state.
    await switchBranch(pending, {
      onBeforeRoleFetch: onClose,
      onSuccess: () => alerts.success('Şube değiştirildi'),
      onError: (error) => showFailure(error, 'Şube değiştirilemedi. Lütfen tekrar deneyin.'),
      onFinally: () => {
        setIsChanging(false);
        setSearchText('');
      },
    });
  }

  return (
    <DialogFrame
      form="sheet"
      icon="Building2"
      title="Şube Seç"
      subtitle="Çalışmak istediğiniz şubeyi seçin"
      maxWidth={width}
      heightRatio={isTablet ? 0.75 : 0.8}
      toolbar={
        <SearchField
          placeholder="Şube ara..."
          value={searchText}
          onChangeText={setSearchText}
          editable={!isBusy}
        />
      }
      confirmText="Şube Değiştir"
      canConfirm={pending !== undefined && pending.id !== currentId && !isSingleBranch}
      isBusy={isBusy}
      closesWhileBusy
      onConfirm={confirm}
      onClose={onClose}
    >
      {isBusy ? (
        <View style={[ns.flex1Center, ns.gap3]}>
          <Spinner size="large" />
          <AppText tone="secondary">Şube değiştiriliyor...</AppText>
        </View>
      ) : (
        <BranchList branches={searchBranches(authorizedBranches, searchText)} pendingId={pendingBranchId} />
      )}
    </DialogFrame>
  );
}

function BranchList({ branches, pendingId }: { branches: Branch[]; pendingId: string | null }) {
  if (branches.length === 0) {
    return <EmptyState icon="Search" title="Arama kriterinize uygun şube bulunamadı." />;
  }
  return (
    <View role="radiogroup" aria-label="Şubeler" style={ns.gap2}>
      {branches.map((branch) => (
        <BranchRow
          key={branch.id}
          branch={branch}
          isSelected={branch.id === pendingId}
          onPress={() => setPendingBranchId(branch.id)}
        />
      ))}
    </View>
  );
}

/**
 * A branch stays if one of the four fields contains the folded text, so "KIZIL" finds the address
 * "Kızılay". Blank text returns the list unchanged.
 */
function searchBranches(branches: Branch[], searchText: string): Branch[] {
  if (!searchText.trim()) return branches;
  const wanted = foldForSearch(searchText);
  return branches.filter(({ name, address, email, phoneNumber }) =>
    [name, address, email, phoneNumber].some((text) => foldForSearch(text).includes(wanted)),
  );
}
