/*
 * Lets the user choose the branch to work in, then moves on to module selection. On mount it loads
 * the branches and applies the initial selection; if that yields a single branch, it is confirmed
 * without a tap. Both ways go through the same confirm handler, and search text and progress flags
 * are shared with the cards through the setup store.
 */
import { useCallback, useLayoutEffect, useMemo } from 'react';
import { logout } from '@/core/session/auth/logout';
import { type Branch, useBTMStore } from '@/core/session/btmStore';
import { useBranch } from '@/core/session/facadeHooks';
import { useSetupStore } from '@/core/session/setupStore';
import { Button } from '@/ui/controls/Button';
import { SearchField } from '@/ui/controls/fields/SearchField';
import { EmptyState } from '@/ui/feedback/EmptyState';
import { ErrorState } from '@/ui/feedback/ErrorState';
import { applyInitialSelection, confirmBranch, findBranches, loadBranches } from './branchSelection';
import { CardLine, SetupCard } from './SetupCard';
import { SetupPage } from './SetupPage';
import { BranchListSkeleton } from './SetupSkeletons';
import { useSetupNavigation } from './setupRoutes';

const setup = useSetupStore.getState();

export function SelectBranchScreen() {
  const navigation = useSetupNavigation();
  const { authorizedBranches, loading, error } = useBranch();
  const { searchText, initializing } = useSetupStore((state) => state.setupSelectBranch);
  // Filters again when the branches or the search text change, not on renders caused by the
  // progress flags.
  const shown = useMemo(() => findBranches(authorizedBranches, searchText), [authorizedBranches, searchText]);

  const handleConfirmSelection = useCallback(
    async (branch: Branch) => {
      // Navigation happens after `confirmBranch` has resolved; if it throws, the user stays here.
      // The flag is cleared in both cases, since a leftover flag would keep the cards disabled.
      try {
        await confirmBranch(branch);
        navigation.navigate('SelectModule');
      } finally {
        setup.setSetupBranchIsSelecting(false);
      }
    },
    [navigation],
  );
  // Runs on mount and again as the retry and refresh action. The branches must be loaded before
  // the initial selection is applied.
  const initialize = useCallback(async () => {
    setup.setSetupBranchInitializing(true);
    try {
      await loadBranches();
      // The automatic confirmation is awaited inside the `try`, so the placeholder stays up and
      // the list does not flash before the screen changes.
      const onlyBranch = await applyInitialSelection();
      if (onlyBranch) await handleConfirmSelection(onlyBranch);
    } finally {
      setup.setSetupBranchInitializing(false);
    }
  }, [handleConfirmSelection]);
  // A layout effect, so that the first frame already shows the placeholder.
  useLayoutEffect(() => void initialize(), [initialize]);

  // The search field appears as soon as there are authorized branches, even if the search matches
  // none of them, so the user can still change the text.
  return (
    <SetupPage
      icon="Building2"
      title="Şube Seçimi"
      text="İşlemlerinize devam etmek için bir şube seçin"
      maxWidth={640}
      placeholder={(initializing || loading) && <BranchListSkeleton />}
      tools={authorizedBranches.length ? <BranchSearch /> : undefined}
      items={shown}
      card={(branch) => <BranchCard branch={branch} onChoose={handleConfirmSelection} />}
      empty={<NoBranches isSearching={authorizedBranches.length > 0} error={error} onRetry={initialize} />}
      footer={
        <Button kind="quiet" icon="LogOut" text="Çıkış Yap" onPress={() => logout().catch(console.error)} />
      }
    />
  );
}

function BranchSearch() {
  const searchText = useSetupStore((state) => state.setupSelectBranch.searchText);
  return (
    <SearchField placeholder="Şube ara..." value={searchText} onChangeText={setup.setSetupBranchSearchText} />
  );
}

function BranchCard({ branch, onChoose }: { branch: Branch; onChoose: (branch: Branch) => void }) {
  const isSelected = useBTMStore((btm) => btm.selectedBranch?.id === branch.id);
  const isSelecting = useSetupStore((state) => state.setupSelectBranch.isSelecting);
  const { name, isMasterBranch, address, phoneNumber, email } = branch;
  const handleSelectBranch = () => {
    // Reads the current flag rather than the rendered one: a second tap can arrive before the card
    // has been redrawn as disabled.
    if (!useSetupStore.getState().setupSelectBranch.isSelecting) onChoose(branch);
  };
  return (
    <SetupCard
      icon="Building2"
      title={name}
      mark={isMasterBranch ? 'Ana Şube' : undefined}
      isSelected={isSelected}
      disabled={isSelecting}
      onPress={handleSelectBranch}
    >
      {address ? <CardLine icon="MapPin" text={address} /> : null}
      {phoneNumber ? <CardLine icon="Phone" text={phoneNumber} /> : null}
      {email ? <CardLine icon="Mail" text={email} /> : null}
    </SetupCard>
  );
}

interface NoBranchesProps {
  /**
   * True when there are authorized branches. The list can then be empty just because the search
   * filtered them out.
   */
  isSearching: boolean;
  error: string | null;
  onRetry: () => Promise<void>;
}

/**
 * The order of the checks matters. A search without matches comes first, so an error does not hide
 * the fact that branches are there; a failed load comes next, so it is not mistaken for a user
 * without branches.
 */
function NoBranches({ isSearching, error, onRetry }: NoBranchesProps) {
  if (isSearching) return <EmptyState icon="Search" title="Arama kriterinize uygun şube bulunamadı." />;
  if (error) return <ErrorState text={`Şubeler yüklenemedi. ${error}`} onRetry={onRetry} />;
  return (
    <EmptyState
      icon="Building2"
      title="Size tanımlı bir şube yok"
      text="Yöneticinizden sizi bir şubeye eklemesini isteyin, sonra listeyi yenileyin."
    >
      <Button kind="secondary" icon="RefreshCw" text="Yenile" onPress={onRetry} />
    </EmptyState>
  );
}
