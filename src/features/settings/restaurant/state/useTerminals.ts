/*
 * Keeps the terminal tab's list in step with the server and sends each rename, reset and creation
 * as soon as it is asked for. The list hook merges fetched terminals into the settings store and
 * records the server's names in a Map, which the rename handler uses to detect changes and to undo
 * failures. Writes pass through one reporter that turns the promise into a toast, a log entry and
 * an outcome, and the handlers then adjust the form by that outcome. A separate check drops the
 * device's stored terminal when the fresh list no longer shows it in use.
 */
import { useEffect, useLayoutEffect, useMemo, useState } from 'react';
import { log } from '@/core/log/logService';
import { getAlertService } from '@/core/ports/alertService';
import type { Terminal } from '@/core/session/btmStore';
import { storageService } from '@/core/session/storageService';
import type { FailedRequestError } from '@/data/createMutation';
import {
  type TerminalBody,
  useCreateTerminalMutation,
  useResetTerminalMutation,
  useUpdateTerminalNameMutation,
} from '@/data/terminals/terminalMutations';
import { useTerminalsQuery } from '@/data/terminals/terminalQueries';
import { findStored } from '@/features/settings/shared/findStored';
import { TAB } from '@/features/settings/store/restaurant/restaurantFields';
import { useRestaurantSettingsStore } from '@/features/settings/store/restaurant/restaurantSettingsStore';
import { confirmRepeatedCreation, MAY_BE_DONE } from '@/ui/dialogs/repeatedCreation';
import { formSetters, withChange } from './formOperations';
import type { Visit } from './useVisit';

type Texts = [toast: string, logEntry: string];

/**
 * `satisfies` checks the shape but keeps the literal keys, so `keyof typeof OUTCOMES` accepts just
 * the three kinds written here. The inner keys must match the outcome strings that `report`
 * produces, since it indexes with them.
 */
const OUTCOMES = {
  rename: {
    success: ['Terminal adı güncellendi', 'Terminal adı güncellendi'],
    failure: ['Terminal adı güncellenirken hata oluştu', 'Terminal adı güncellenirken hata'],
  },
  reset: {
    success: ['Terminal başarıyla sıfırlandı', 'Terminal sıfırlandı'],
    failure: ['Terminal sıfırlanırken hata oluştu', 'Terminal sıfırlanırken hata'],
  },
  create: {
    success: ['Terminal başarıyla eklendi', 'Terminal eklendi'],
    failure: ['Terminal eklenirken bir hata oluştu', 'Terminal eklenirken hata'],
  },
} satisfies Record<string, { success: Texts; failure: Texts }>;

/** The terminal list, read while its tab is open, and the writes, each of which is sent at once. */
export function useTerminals(visit: Visit, isTabOpen: boolean) {
  const { savedNames, isLoading } = useTerminalList(isTabOpen ? visit.branchId : undefined);
  const { mutateAsync: rename } = useUpdateTerminalNameMutation(visit.branchId);
  const { mutateAsync: reset } = useResetTerminalMutation(visit.branchId);
  const { mutateAsync: create } = useCreateTerminalMutation(visit.branchId);

  // The memo also keeps `unansweredName` alive between renders. When a dependency changes, as it
  // does for a new visit, the closure is rebuilt and the name starts at null again.
  const operations = useMemo(() => {
    /** The terminal whose creation ended without a response. */
    let unansweredName: string | null = null;

    /** Shows the outcome of a write. Resolves to null once the page has been left. */
    async function report(kind: keyof typeof OUTCOMES, write: Promise<unknown>, logData: object) {
      let mayBeDone = false;
      // Both endings become plain values, so a rejected write does not make `report` reject and
      // the handlers need no try/catch.
      const outcome = await write.then(
        () => 'success' as const,
        (error: FailedRequestError) => {
          // Set in the rejection handler, before the await resumes. Just a creation gets the extra
          // hint, because repeating it could add a second terminal.
          mayBeDone = kind === 'create' && error.isOutcomeUnknown;
          return 'failure' as const;
        },
      );
      // Null matches neither 'success' nor 'failure', so after the page is left the handlers
      // change nothing in the form, and no toast or log entry appears.
      if (!visit.isShown) return null;
      const [toast, logEntry] = OUTCOMES[kind][outcome];
      getAlertService()[outcome === 'success' ? 'success' : 'error'](
        mayBeDone ? `${toast}\n${MAY_BE_DONE}` : toast,
      );
      log('Restaurant', outcome === 'success' ? 'info' : 'error', logEntry, { ...logData });
      return outcome;
    }

    // The update carries the whole record, so the other members are taken from the stored terminal
    // and not from the form. If the read fails, the returned promise rejects and `report` shows it
    // as a failed rename.
    const sendName = async (terminalId: string, name: string) => {
      const stored = findStored(await useTerminalsQuery.read(visit.branchId), terminalId);
      const { id, branchId, useInPackage, useInIntegration, isMain } = stored;
      return rename({ id, branchId, name, useInPackage, useInIntegration, isMain });
    };

    return {
      async handleTerminalNameChange(terminal: Terminal) {
        const { id, name } = terminal;
        // The terminal passed in already carries the typed text, so the name to compare with and
        // to restore comes from the Map.
        const previous = savedNames.get(id) ?? '';
        if (!name?.trim()) {
          getAlertService().warning('Terminal adı boş olamaz');
          return changeTerminal(id, { name: previous });
        }
        // With 'Bar' saved, leaving the field as 'Bar ' trims to the same text and sends nothing.
        if (name.trim() === previous.trim()) return;
        const outcome = await report('rename', sendName(id, name), { terminalId: id, name });
        // Updated at once so that a further edit is compared with, or undone to, the new name even
        // before a refreshed list arrives.
        if (outcome === 'success') savedNames.set(id, name);
        if (outcome === 'failure') changeTerminal(id, { name: previous });
      },
      async handleResetTerminal(terminalId: string) {
        const outcome = await report('reset', reset(terminalId), { terminalId });
        if (outcome === 'success') changeTerminal(terminalId, { isUsed: false });
      },
      async handleTerminalCreated(body: TerminalBody) {
        formSetters.setAddTerminalModalVisible(false);
        if (body.name === unansweredName && !(await confirmRepeatedCreation())) return reopenAddDialog(body);
        // The error is thrown again after the name is noted. Without that, `report` would take the
        // failed creation for a success.
        const creation = create(body).catch((error: FailedRequestError) => {
          if (error.isOutcomeUnknown) unansweredName = body.name;
          throw error;
        });
        const outcome = await report('create', creation, { name: body.name });
        if (outcome === 'failure') reopenAddDialog(body);
      },
    };
  }, [visit, savedNames, rename, reset, create]);

  return { ...operations, isLoadingTerminals: isLoading };
}

function useTerminalList(branchId: string | undefined) {
  const { data: terminals, isLoading, isFetching, isSuccess } = useTerminalsQuery(branchId);
  // The initializer runs once, so one Map serves all renders, and changing it does not cause a
  // render.
  const [savedNames] = useState(() => new Map<string, string>());

  useLayoutEffect(() => {
    // Without a list the names are forgotten, so leftovers are not taken for edits when the next
    // list arrives.
    if (!terminals) return savedNames.clear();
    // A rename refreshes the list, perhaps while the next name is being typed.
    const shown = useRestaurantSettingsStore.getState().restSettTerminals;
    // An edit is a shown name that differs from the last one received. With 'Bar' saved and 'Bar
    // 2' typed, a refreshed list still holding 'Bar' is shown with 'Bar 2'.
    const edited = shown.filter(({ id, name }) => savedNames.has(id) && savedNames.get(id) !== name);
    formSetters.setTerminals(
      edited.reduce((list, { id, name }) => withChange(list, id, { name }), terminals),
    );
    // Must follow the comparison above. If the new names were stored first, a terminal renamed
    // elsewhere would look like a local edit and its old name would be put back.
    for (const { id, name } of terminals) savedNames.set(id, name);
  }, [terminals, savedNames]);

  // A cached list may be older than this device's choice of terminal.
  const currentList = isSuccess && !isFetching ? terminals : undefined;
  useEffect(() => {
    if (!currentList) return;
    // The storage read is asynchronous, so a result that arrives after the list has changed or the
    // component is gone is dropped.
    let isCurrent = true;
    void storageService.getSelectedTerminal().then(async (stored) => {
      if (isCurrent) await checkStoredTerminal(stored, currentList);
    });
    return () => {
      isCurrent = false;
    };
  }, [currentList]);

  return { savedNames, isLoading };
}

async function checkStoredTerminal(stored: Terminal | null, terminals: Terminal[]) {
  const inUse = terminals.find(({ id, isUsed }) => id === stored?.id && isUsed);
  // The id is saved only for a terminal that is both listed and in use; otherwise it becomes null,
  // also when nothing is stored.
  useRestaurantSettingsStore.getState().setRestSettSavedTerminalId(inUse?.id ?? null);
  if (!stored || inUse) return;
  await storageService.clearSelectedTerminal();
  getAlertService().warning('Terminal verisi temizlendi çünkü terminal artık kullanımda değil.');
}

/** The dialog closes before the response arrives, so a failure brings it back with what was entered. */
function reopenAddDialog({ name, useInPackage, useInIntegration, isMain }: TerminalBody) {
  const store = useRestaurantSettingsStore.getState();
  // The user has moved on to the next terminal or to another tab.
  if (store.restSettAddTerminalModalVisible || store.restSettActiveTabIndex !== TAB.terminals) return;
  // The fields are filled before the dialog is shown. Comparing with true turns a flag that was
  // left out into false.
  store.setRestSettAddTerminalFormField({
    terminalName: name,
    useInPackage: useInPackage === true,
    useInIntegration: useInIntegration === true,
    isMain: isMain === true,
  });
  store.setRestSettAddTerminalModalVisible(true);
}

/**
 * Works on the list as it is when the change is applied, so edits made while a request was running
 * are kept.
 */
const changeTerminal = (id: string, change: Partial<Terminal>) =>
  formSetters.setTerminals((terminals) => withChange(terminals, id, change));
