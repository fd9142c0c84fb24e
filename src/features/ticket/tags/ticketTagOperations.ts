/*
 * Runs the dialog that sets, replaces and removes a ticket's tag values, including the courier.
 * The handlers read the current options through latest() and pass them to change with one of three
 * operations. change finds the held value, supplies `store` and runs the operation's step, one at
 * a time per ticket. A step checks the form in the sale store, awaits `store` and tells the screen
 * through the callbacks only if that returns true. A ticket without an id skips the server, so the
 * callbacks alone carry its change.
 */
import { log } from '@/core/log/logService';
import { getAlertService } from '@/core/ports/alertService';
import { errorText } from '@/core/utils/errors';
import { type TicketTag, type TicketTagGroup, TicketTagGroupType } from '@/data/tags/tagTypes';
import type { Ticket, TicketTagEntry } from '@/data/tickets/ticketTypes';
import { joinRunning } from '@/data/tickets/writes/runningRequests';
import { useSaleStore } from '../saleStore';
import { changeTagOnCloud } from './changeTagOnCloud';
import {
  findMissingTagGroup,
  findTag,
  refusalOfRemoval,
  refusalOfTag,
  toStoredValue,
  toTagEntry,
  withTag,
} from './tagRules';

export interface TicketTagOptions {
  /**
   * Without a ticket or a selected group, saving and removing do nothing.
   */
  ticket?: Ticket | null;
  /** Mandatory groups are asked for in this order. */
  ticketTagGroups: TicketTagGroup[];
  selectedTagGroup: TicketTagGroup | null;
  /**
   * Saving a courier has no effect unless this is set.
   */
  isPackSaleScreen?: boolean;
  isNewPackOrder?: boolean;
  callbacks: {
    /** Reloads a saved ticket. */
    onSuccess: () => void;
    onClose: () => void;
    setSelectedTagGroup: (group: TicketTagGroup | null) => void;
    onTagAdded?: (entry: TicketTagEntry) => void;
    onTagRemoved?: (groupName: string) => void;
    onCourierSelected?: (tagId: string, tagName: string) => void;
    /** Called once every mandatory group has a value. */
    onForceTagComplete?: () => void;
  };
}

/** Groups whose value may be typed. */
export const TYPED_GROUPS: string[] = [TicketTagGroupType.Person, TicketTagGroupType.ServiceFree];

/**
 * `latest` is called on every action, so the handlers can be created once and still see the
 * current ticket. `isOpen` is asked after the server has answered, when the dialog may be gone.
 */
export const createTagOperations = (latest: () => TicketTagOptions, isOpen: () => boolean) => ({
  setSelectedTags: sale().setTicketTagSelectedTags,
  setFreeTagValue: sale().setTicketTagFreeTagValue,
  resetState: sale().resetTicketTagForm,
  /** Choosing a tag replaces the previous choice and clears the typed value. */
  handleTagSelect: (tag: TicketTag): void => {
    // Selecting the chosen tag again clears the choice and leaves a typed value alone.
    const isChosen = form().selectedTags.some(({ id }) => id === tag.id);
    sale().setTicketTagSelectedTags(isChosen ? [] : [{ ...tag, selected: true }]);
    if (!isChosen) sale().setTicketTagFreeTagValue('');
  },
  handleSave: () => change(latest(), isOpen, SAVE),
  handleSaveCourier: () => change(latest(), isOpen, SAVE_COURIER),
  handleCancel: () => change(latest(), isOpen, REMOVE),
  /** A new ticket's dialog does not close before a mandatory group has its value. */
  handleClose: (): void => {
    const { ticket, selectedTagGroup: group, callbacks } = latest();
    // The form is emptied even if the dialog then stays open for the mandatory value.
    sale().resetTicketTagForm();
    if (ticket && !ticket.id && group && findMissingTagGroup([group], ticket.tags)) {
      askForMissing();
    } else {
      callbacks.onClose();
      callbacks.setSelectedTagGroup(null);
    }
  },
  // Returns true if nothing is missing. Otherwise it selects the first missing group and returns
  // false, so the caller can stop what it was about to do.
  forceTicketTagGroupControl: (showToast = false): boolean => {
    const { ticket, ticketTagGroups, callbacks } = latest();
    const missing = findMissingTagGroup(ticketTagGroups, ticket?.tags);
    if (!missing) return true;
    callbacks.setSelectedTagGroup(missing);
    if (showToast) askForMissing();
    return false;
  },
});

interface Change extends TicketTagOptions {
  ticket: Ticket;
  group: TicketTagGroup;
  held?: TicketTagEntry;
  /** Saves the wanted value on the server. Returns false if the dialog should do nothing further. */
  store: (wanted?: TicketTagEntry) => Promise<boolean>;
}

/**
 * What differs between saving, saving a courier and removing; change does the rest.
 */
interface Operation {
  step: (change: Change) => Promise<void>;
  /** `failure` is logged, `text` is shown. */
  failure: string;
  text: string;
}
/**
 * The steps are function declarations, which are hoisted, so these constants can refer to them
 * before they appear.
 */
const SAVE: Operation = {
  step: saveTag,
  failure: 'Ticket tag save failed',
  text: 'Etiket kaydedilirken hata oluştu',
};
const SAVE_COURIER: Operation = {
  step: saveCourier,
  failure: 'Courier save failed',
  text: 'Kurye kaydedilirken hata oluştu',
};
const REMOVE: Operation = {
  step: removeTag,
  failure: 'Ticket tag cancel failed',
  text: 'Etiket iptal edilirken hata oluştu',
};

async function change(
  options: TicketTagOptions,
  isOpen: () => boolean,
  { step, failure, text }: Operation,
): Promise<void> {
  // The options are a snapshot from the moment of the tap and stay the same until the step ends.
  const { ticket, selectedTagGroup: group, callbacks } = options;
  if (!ticket || !group) return;

  const store: Change['store'] = async (wanted) => {
    const { id } = ticket;
    // Nothing is on the server yet, so the step goes straight on to its callbacks.
    if (!id) return true;
    const outcome = await changeTagOnCloud({ ...ticket, id }, group, wanted);
    if (outcome === 'failed') getAlertService().error(text);
    // If the dialog was closed in the meantime, a finished change goes on to onSuccess below, so
    // the ticket is still reloaded but no dialog is moved or closed.
    if (outcome === 'done' && isOpen()) return true;
    // The bill has been closed elsewhere, and without its mandatory value the screen could not be left.
    if (outcome === 'outdated' && wanted && group.forceValue) callbacks.onTagAdded?.(wanted);
    else if (outcome !== 'refused') callbacks.onSuccess();
    // Ends the step in all remaining cases. After "refused" nothing has changed, so there is no
    // reload either.
    return false;
  };

  // The dialog may be closed and reopened while a change is running; a second one would be booked twice.
  await joinRunning(`tags ${ticket.id}`, async () => {
    sale().setTicketTagSaving(true);
    try {
      await step({ ...options, ticket, group, held: findTag(ticket.tags, group.name), store });
    } catch (error) {
      log('TicketTag', 'error', failure, { error: errorText(error) });
      // For a courier the fixed text is shown, whatever the error says.
      getAlertService().error(step === saveCourier ? text : errorText(error, text));
    }
    // Reached after an error as well, since the catch above does not rethrow; the dialog would
    // otherwise stay in its saving state.
    sale().setTicketTagSaving(false);
  });
}

async function saveTag({ ticket, group, held, store, ticketTagGroups, callbacks }: Change): Promise<void> {
  // handleTagSelect keeps at most one tag, so the first is the whole choice.
  const [chosen] = form().selectedTags;
  const typed = toStoredValue(group, form().freeTagValue.trim());
  const entry = toTagEntry(ticket, group, typed, chosen);
  // Nothing was typed or chosen, so the dialog stays open without a message.
  if (!entry.tagName) return;
  if (isListed(group, typed)) return warn('Aynı değerle daha önce kayıt oluşturulmuştur');
  // The ticket already has this value, so no request is sent.
  if (held?.tagName === entry.tagName) return;
  const refusal = refusalOfTag(ticket, entry);
  if (refusal) return warn(refusal);
  if (!(await store(entry))) return;

  const { tagGroupName, tagName } = entry;
  log('TicketTag', 'info', 'Ticket tag saved successfully', { tagGroupName, tagName });
  callbacks.onTagAdded?.(entry);
  // `ticket` is still the copy from before the save. Without adding the entry here, the group just
  // saved would count as missing and be asked for again.
  const missing = findMissingTagGroup(ticketTagGroups, withTag(ticket.tags, entry));
  if (missing) {
    // Keeps the dialog open and moves it to the next mandatory group; onSuccess still runs, so a
    // saved ticket shows the new value.
    askForMissing();
    callbacks.setSelectedTagGroup(missing);
    return callbacks.onSuccess();
  }
  finish(callbacks);
  callbacks.onForceTagComplete?.();
}

async function removeTag({ ticket, group, held, store, callbacks }: Change): Promise<void> {
  if (!held) return;
  // The payment check applies to saved tickets only. For a new one the empty or absent id ends the
  // expression, and the removal goes ahead.
  const refusal = ticket.id && refusalOfRemoval(ticket, group, held, form().freeTagValue);
  if (refusal) return warn(refusal);
  // Calling `store` without a value asks for a removal.
  if (!(await store())) return;
  sale().resetTicketTagForm();
  log('TicketTag', 'info', 'Ticket tag cancelled successfully', { tagGroupName: group.name });
  callbacks.onTagRemoved?.(group.name);
  finish(callbacks);
}

async function saveCourier({ ticket, group, store, callbacks, isPackSaleScreen }: Change): Promise<void> {
  if (!isPackSaleScreen) return;
  const [courier] = form().selectedTags;
  if (!courier) return warn('Lütfen bir kurye seçiniz');
  // The typed text is passed as empty because it would take precedence over the chosen courier.
  const entry = toTagEntry(ticket, group, '', courier);
  if (!(await store(entry))) return;
  const { id: courierId, name: courierName } = courier;
  log('TicketTag', 'info', 'Courier saved successfully', { courierId, courierName });
  callbacks.onCourierSelected?.(courierId, courierName);
  // Unlike saveTag, this asks for no further mandatory group and leaves the selected group as it
  // is.
  callbacks.onSuccess();
  callbacks.onClose();
}

/**
 * The reload is started before the dialog closes and its group is cleared.
 */
function finish({ onSuccess, onClose, setSelectedTagGroup }: TicketTagOptions['callbacks']): void {
  onSuccess();
  onClose();
  setSelectedTagGroup(null);
}

/** True if the typed value already exists among the group's tags. */
const isListed = (
  { freeTagging, saveFreeTags, ticketTagGroupType, ticketTags }: TicketTagGroup,
  typed: string,
) =>
  freeTagging &&
  saveFreeTags &&
  TYPED_GROUPS.includes(ticketTagGroupType) &&
  ticketTags.some(({ name }) => name.toLowerCase() === typed.toLowerCase());

/**
 * Reads the state on each call, so a step sees the form as it is at that moment.
 */
const sale = useSaleStore.getState;
const form = () => sale().saleTicketTagForm;

const warn = (text: string) => getAlertService().toast(text, 'warning');
const askForMissing = () => warn('Lütfen zorunlu seçimi yapınız');
