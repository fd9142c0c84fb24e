/*
 * Lets the user choose the terminal this device will work as, or add a new one. The terminals of
 * the selected branch are fetched into the branch store, filtered again by branch, and shown as
 * cards. A press, or the automatic choice of a sole free terminal, leads to `takeTerminal`, one
 * call at a time. While that call runs, leaving the screen is blocked.
 */
import { usePreventRemove } from '@react-navigation/native';
import { useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { getAlertService } from '@/core/ports/alertService';
import { type Terminal, useBTMStore } from '@/core/session/btmStore';
import { useSelectedBranchId } from '@/core/session/selectedBranch';
import { useSetupStore } from '@/core/session/setupStore';
import { AppText } from '@/ui/controls/AppText';
import { EmptyState } from '@/ui/feedback/EmptyState';
import { ErrorState } from '@/ui/feedback/ErrorState';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { useDeviceType } from '@/ui/useDeviceType';
import { BackLink } from '../TextLink';
import { AddTerminalModal } from './AddTerminalModal';
import { CardLine, SetupCard } from './SetupCard';
import { SetupPage } from './SetupPage';
import { TerminalListSkeleton } from './SetupSkeletons';
import { useReturnWithoutBranch, useSetupNavigation } from './setupRoutes';
import { takeTerminal, trace } from './takeTerminal';

const setup = useSetupStore.getState();
const { fetchTerminals } = useBTMStore.getState();

export function SelectTerminalScreen() {
  const navigation = useSetupNavigation();
  const { isTablet } = useDeviceType();
  const branchId = useSelectedBranchId();
  const isLoading = useBTMStore((btm) => btm.terminalLoading);
  const error = useBTMStore((btm) => btm.terminalError);
  const terminals = useTerminalsOf(branchId);
  const { handleSelectTerminal, isTaking } = useTerminalChoice(terminals);
  const isAdding = useSetupStore((state) => state.setupSelectTerminal.showAddModal);
  // `terminalLoading` is not enough: a late response for another branch also clears it.
  const [isLoaded, setLoaded] = useState(false);

  // Used for the first load and for the retry button. Without a branch it returns early and leaves
  // `isLoaded` false, so an empty list still shows the placeholder and not the message that there
  // are no terminals.
  const loadTerminals = useCallback(async () => {
    if (!branchId) return;
    await fetchTerminals(branchId);
    setLoaded(true);
  }, [branchId]);

  useReturnWithoutBranch();
  // Must stay above the error effect: React runs effects in the order they are declared, and the
  // error check relies on the load having started.
  useEffect(() => {
    void loadTerminals();
  }, [loadTerminals]);
  useEffect(() => {
    // Skips an error of an earlier visit, which the load above has just cleared.
    if (error && error === useBTMStore.getState().terminalError) getAlertService().error(error);
  }, [error]);
  // Returns the close action as cleanup. The flag lives in the store, so a dialog left open would
  // otherwise be open again on the next visit.
  useEffect(() => closeAddModal, []);
  // Otherwise the device could end up in one branch with a terminal of another.
  usePreventRemove(isTaking, () => {});

  // The placeholder is limited to an empty list, so a reload, such as the one after adding a
  // terminal, keeps the existing cards in view.
  return (
    <>
      <SetupPage
        icon="Monitor"
        title="Terminal Seçimi"
        text="İşlemlerinize devam etmek için bir terminal seçin"
        columns={isTablet ? 3 : 1}
        gap={12}
        maxWidth={900}
        placeholder={(isLoading || !isLoaded) && !terminals.length && <TerminalListSkeleton />}
        tools={<AddTerminalCard />}
        items={terminals}
        card={(terminal) => <TerminalCard terminal={terminal} onPress={handleSelectTerminal} />}
        empty={
          error ? (
            <ErrorState text={`Terminaller yüklenemedi. ${error}`} onRetry={loadTerminals} />
          ) : (
            <EmptyState
              icon="Monitor"
              title="Henüz terminal yok"
              text="Bu şubede tanımlı terminal bulunmuyor"
            />
          )
        }
        footer={
          <BackLink text="Geri Dön" disabled={isTaking} onPress={() => navigation.popTo('SelectModule')} />
        }
      />
      {isAdding && <AddTerminalModal onClose={closeAddModal} />}
    </>
  );
}

const closeAddModal = () => setup.setSetupTerminalShowAddModal(false);

/** Filters out a late response for a previously selected branch. */
function useTerminalsOf(branchId?: string): Terminal[] {
  const terminals = useBTMStore((btm) => btm.terminals);
  // Terminals without a branch id are kept, since they cannot be matched. The memo matters beyond
  // speed: `filter` returns a new array, and without it the effect in `useTerminalChoice` would
  // run after each render.
  return useMemo(
    () => terminals.filter((terminal) => !terminal.branchId || terminal.branchId === branchId),
    [terminals, branchId],
  );
}

/** Takes one terminal at a time. A branch's only terminal is taken automatically if it is free. */
function useTerminalChoice(terminals: Terminal[]) {
  // The ref changes at once, the state not until the next render. The ref therefore stops a second
  // tap that arrives in between, and the state drives what the screen shows and blocks.
  const isSelectingRef = useRef(false);
  const [isTaking, setTaking] = useState(false);
  const selectedId = useBTMStore((btm) => btm.selectedTerminal?.id);

  const handleSelectTerminal = useCallback(async (terminal: Terminal) => {
    if (isSelectingRef.current) return trace('SKIP: isSelectingRef is true');
    isSelectingRef.current = true;
    setTaking(true);
    await takeTerminal(terminal);
    isSelectingRef.current = false;
    setTaking(false);
  }, []);
  // Acts on a list of exactly one terminal that is neither in use nor already selected. It runs
  // again when the list or the selection changes; the comparison with `selectedId` keeps it from
  // taking the same terminal twice.
  useEffect(() => {
    const [only, ...others] = terminals;
    if (!only || others.length || only.isUsed || only.id === selectedId) return;
    void handleSelectTerminal(only);
  }, [terminals, selectedId, handleSelectTerminal]);

  return { handleSelectTerminal, isTaking };
}

interface TerminalCardProps {
  terminal: Terminal;
  onPress: (terminal: Terminal) => void;
}

function TerminalCard({ terminal, onPress }: TerminalCardProps) {
  const { id, name, isUsed, useInIntegration, isMain } = terminal;
  const theme = useThemeTokens();
  const isLoading = useBTMStore((btm) => btm.terminalLoading);
  const isTakenHere = useBTMStore((btm) => btm.selectedTerminal?.id === id);
  const isChosen = useSetupStore((state) => state.setupSelectTerminal.selectedId === id);
  const isHighlighted = isTakenHere || isChosen;
  // A terminal this device holds may itself be reported as used. With `isUsed` true and
  // `isTakenHere` true, the result is false, so the card shows it as available and not as locked
  // by somebody else.
  const isBusy = isUsed && !isTakenHere;
  // A busy terminal is marked but can still be pressed; what happens then is up to `takeTerminal`.
  // Loading disables the cards, while the busy indicator is limited to the chosen one.
  return (
    <SetupCard
      icon="Monitor"
      title={name}
      badge={isBusy ? { icon: 'Lock', text: 'Kullanımda' } : { text: 'Müsait' }}
      isSelected={isHighlighted}
      isDimmed={isBusy && !isHighlighted}
      isBusy={isChosen && isLoading}
      disabled={isLoading}
      onPress={() => onPress(terminal)}
    >
      {isBusy ? (
        <CardLine text="Meşgul" dotColor={theme.textWarning.color} />
      ) : (
        <CardLine text="Çevrimiçi" dotColor={theme.textSuccess.color} />
      )}
      <CardLine icon="Plug" text={useInIntegration ? 'Entegrasyon Aktif' : 'Entegrasyon Pasif'} />
      {isMain && <CardLine icon="Star" text="Ana Terminal" />}
    </SetupCard>
  );
}

/**
 * Does not open the dialog itself: it sets a flag in the setup store, and the screen renders
 * `AddTerminalModal` while that is true.
 */
function AddTerminalCard() {
  return (
    <SetupCard
      icon="Plus"
      title="Yeni Terminal Ekle"
      isDashed
      onPress={() => setup.setSetupTerminalShowAddModal(true)}
    >
      <AppText variant="detail">Bu şubeye yeni bir terminal tanımlayın</AppText>
    </SetupCard>
  );
}
