/*
 * Runs the tag dialog's hook against a fake server held in `onCloud`, and compares what the server
 * has booked with what the till's `ticket` shows. `open` sets up both sides and renders the hook.
 * A test then queues `faults`, chooses or types a value and calls a handler. Messages and
 * callbacks all append to `events`, so one list proves their order as well as their presence. The
 * state is shared at module level, so a test changes `ticket` only after `open` has created it.
 */
import { answer, noAnswer, refusal } from '@dev/testing/answers';
import { makeTicket } from '@dev/testing/tickets';
import { act, renderHook } from '@testing-library/react-native';
import { httpService } from '@/core/http/httpService';
import { type AlertService, setAlertService } from '@/core/ports/alertService';
import { isReceiptDue } from '@/data/payments/ownPayments';
import type { TicketTagGroup } from '@/data/tags/tagTypes';
import type { Ticket, TicketTagEntry } from '@/data/tickets/ticketTypes';
import { fetchTicket } from '@/data/tickets/writes/fetchTicket';
import { withoutTag, withTag } from './tagRules';
import { useTicketTagOperations } from './useTicketTagOperations';

const five = { id: '5', name: '5' };
const ten = { id: '10', name: '10' };
const ticketTags = [five, ten];
const fee: TicketTagGroup = { id: 'f', name: 'Servis', ticketTagGroupType: 'ServiceFree', ticketTags };
const guests: TicketTagGroup = { id: 'g', name: 'Kişi', ticketTagGroupType: 'Person', ticketTags };
const courier: TicketTagGroup = { id: 'c', name: 'Kurye', ticketTagGroupType: 'Courier', ticketTags };

/** The fake server appends every value, so duplicates are visible. */
let onCloud: TicketTagEntry[];
/**
 * A refusal is an explicit answer and leaves `onCloud` alone. The other two both end in
 * `noAnswer`, so the code under test can tell them apart only by reading the ticket again.
 */
type Fault = 'refused' | 'lost' | 'dropped';
/** Applied to the next tag requests: "lost" is carried out, "dropped" never arrives. */
let faults: (Fault | undefined)[];
/**
 * Affects reads only; tag requests still follow `faults`. Together with "lost" it gives a tag that
 * is booked but cannot be confirmed.
 */
let isOffline: boolean;

/**
 * The callbacks replace this object instead of changing it, and the hook receives the new one at
 * its next render.
 */
let ticket: Ticket;
let events: string[];

beforeAll(() => {
  jest.spyOn(httpService, 'post').mockImplementation(async (_url, body) => {
    const {
      status,
      ticketTagGroupName: tagGroupName,
      ticketTagName: tagName,
    } = body as Record<string, string>;
    // An empty queue yields undefined, which means success. An explicit undefined in the list lets
    // one request through, so that a later one can fail.
    const fault = faults.shift();
    if (fault === 'refused') return refusal();
    if (fault !== 'dropped') {
      onCloud = status
        ? [...onCloud, { tagGroupName, tagName }]
        : onCloud.filter((tag) => tag.tagName !== tagName);
    }
    return fault ? noAnswer : answer();
  });
  // A read combines the current `ticket` with the server's own tags, so a tag that was booked
  // without an answer becomes visible here.
  jest
    .spyOn(httpService, 'get')
    .mockImplementation(async () => (isOffline ? noAnswer : answer({ ...ticket, tags: onCloud })));
  // Toasts and errors go into the same list as the callbacks, so a test also sees whether a
  // message came before or after a reload.
  const record = (text: string) => void events.push(text);
  setAlertService({ toast: record, error: record } as unknown as AlertService);
});

// The spies are installed once and stay. `onCloud` and `ticket` are missing here because `open`
// sets them.
beforeEach(() => {
  faults = [];
  isOffline = false;
  events = [];
});

/** Opens the dialog of a group for a ticket, saved if it has an id. */
function open(group: TicketTagGroup, id?: string, tags: TicketTagEntry[] = [], ticketTagGroups = [group]) {
  onCloud = tags;
  ticket = makeTicket({ id, tags, totalAmount: 100, remainingAmount: 100 });
  const { result, unmount } = renderHook(() =>
    useTicketTagOperations({
      ticket,
      ticketTagGroups,
      selectedTagGroup: group,
      isPackSaleScreen: true,
      callbacks: {
        onSuccess: () => void events.push('reload'),
        onClose: () => void events.push('close'),
        setSelectedTagGroup: (next) => void events.push(`group ${next?.name}`),
        // Applies the tag to the till's copy only. `onCloud` changes through requests alone, so
        // the two can differ when a save goes wrong.
        onTagAdded: (entry) => {
          ticket = { ...ticket, tags: withTag(ticket.tags, entry) };
        },
        onTagRemoved: (name) => {
          ticket = { ...ticket, tags: withoutTag(ticket.tags, name) };
        },
        onCourierSelected: (_, name) => void events.push(`courier ${name}`),
        onForceTagComplete: () => void events.push('complete'),
      },
    }),
  );
  // The form values live in the sale store, which outlives a rendered hook, so values of an
  // earlier dialog must be cleared first.
  act(() => result.current.resetState());
  const choose = (tag: typeof five) => act(() => result.current.handleTagSelect(tag));
  return { result, unmount, choose };
}
/**
 * The till's view of the tags; `booked` is the server's.
 */
const shown = () => ticket.tags?.map(({ tagName }) => tagName);
const booked = () => onCloud.map(({ tagName }) => tagName);
const held = (tagName: string): TicketTagEntry => ({ tagGroupName: 'Servis', tagName, note: tagName });
/**
 * The events of a completed save, in order. A removal ends after the first three, without
 * "complete".
 */
const DONE = ['reload', 'close', 'group undefined', 'complete'];
const NOT_SAVED = 'Etiket kaydedilirken hata oluştu';
const NOT_CANCELLED = 'Etiket iptal edilirken hata oluştu';

test('the mandatory groups of a new ticket follow one another, and none can be closed without a value', async () => {
  const groups = [fee, guests].map((group) => ({ ...group, forceValue: true }));
  const first = open(groups[0]!, undefined, [], groups);
  act(() => first.result.current.handleClose());
  first.choose(five);
  await act(first.result.current.handleSave);
  const next = ['Lütfen zorunlu seçimi yapınız', 'group Kişi', 'reload'];
  // The message is expected twice: once for the attempt to close, and once more when the save
  // moves on to the second mandatory group.
  expect(events).toEqual([next[0], ...next]);
  events = [];
  const second = open(groups[1]!, undefined, ticket.tags ?? [], groups);
  second.choose(ten);
  await act(second.result.current.handleSave);
  expect(events).toEqual(DONE);
  expect(shown()).toEqual(['5', '10']);
});

// The faults apply to the removal of the 5 first and to the booking of the 10 second. With
// [undefined, 'refused'] the 5 is gone and the 10 is not booked, so the server ends with no fee
// and the till has to reload. If both are refused, the 5 stays.
test.each<[string, (Fault | undefined)[], string[], string[]]>([
  ['succeeds', [], ['10'], DONE],
  ['is refused', [undefined, 'refused'], [], [NOT_SAVED, 'reload']],
  ['is refused, like the removal of the old one', ['refused', 'refused'], ['5'], []],
  ['succeeds, but its response is lost', [undefined, 'lost'], ['10'], DONE],
  ['never arrives', [undefined, 'dropped'], [], [NOT_SAVED, 'reload']],
])('replacing a fee of 5 by 10 %s', async (_case, given, charged, expected) => {
  const { result, choose } = open(fee, 't1', [held('5')]);
  faults = given;
  choose(ten);
  // Two saves start together, like a double tap. The server appends every value, so a second
  // booking would show as ['10', '10'], and a second run would repeat the events.
  await act(async () => void (await Promise.all([result.current.handleSave(), result.current.handleSave()])));
  expect(booked()).toEqual(charged);
  expect(events).toEqual(expected);
  expect(result.current.saving).toBe(false);
});

test('a tag whose response was lost is not saved twice', async () => {
  const { result, choose } = open(fee, 't1');
  faults = ['lost'];
  isOffline = true;
  choose(ten);
  await act(result.current.handleSave);
  await act(result.current.handleSave);
  // The first save has booked the 10, but neither its answer nor a read can confirm it. Both
  // attempts therefore report an error, and the second must not book again.
  expect(events).toEqual([NOT_SAVED, 'reload', NOT_SAVED, 'reload']);
  isOffline = false;
  events = [];
  await act(result.current.handleSave);
  expect([booked(), shown(), events]).toEqual([['10'], ['10'], DONE]);
});

// `left` is expected on the server and on the till alike: a tag may leave the screen only if it
// has left the server too.
test.each<[string, Fault[], string[], string[]]>([
  ['succeeds', [], [], DONE.slice(0, 3)],
  ['is refused', ['refused'], ['5'], []],
  ['succeeds, but its response is lost', ['lost'], [], DONE.slice(0, 3)],
  ['never arrives', ['dropped'], ['5'], [NOT_CANCELLED, 'reload']],
])('removing a fee %s', async (_case, given, left, expected) => {
  const { result } = open(fee, 't1', [held('5')]);
  faults = given;
  await act(result.current.handleCancel);
  expect([booked(), shown(), events]).toEqual([left, left, expected]);
});

// `kept` is what the till still shows. The server must have no fee in either case.
test.each([
  ['fee', false, [], ['reload']],
  ['mandatory fee but on the screen, which could not be left without it', true, [ten.name], []],
])('a bill that another till has closed gets no %s', async (_, forceValue, kept, reloads) => {
  const { result, choose } = open({ ...fee, forceValue }, 't1');
  choose(ten);
  // Set after the choice was made, so the next read of the ticket reports it as paid, as if
  // another till had closed it meanwhile.
  ticket = { ...ticket, isPaid: true };
  await act(result.current.handleSave);
  const said = 'Bu adisyon başka bir cihazda ödenmiş.';
  expect([booked(), shown(), events]).toEqual([[], kept, [said, ...reloads]]);
});

test.each<[string, Partial<Ticket>, string[]]>([
  ['another till takes the rest', { payments: [{ id: 'other', amount: 100 }] }, []],
  ['nothing else was left to pay', {}, ['10']],
])('a bill that closes while its old fee is removed, as %s, has a fee of %j', async (_, after, charged) => {
  const { result, choose } = open(fee, 't1', [held('5')]);
  // The total is 100 with the old fee of 5. Without that fee 95 remain, which this payment covers,
  // so removing the fee is enough to close the bill.
  ticket.payments = [{ id: 'p', amount: 95 }];
  choose(ten);
  // Replaces the server for the removal only; the booking of the new fee goes to the regular mock
  // again. Spreading `after` last lets a case swap the payments for those of another till.
  jest.mocked(httpService.post).mockImplementationOnce(async () => {
    onCloud = [];
    ticket = { ...ticket, isPaid: true, ...after };
    return answer();
  });
  await act(result.current.handleSave);
  expect(booked()).toEqual(charged);
});

// Lowering the fee from 10 to 5 turns the total of 100 into 95, exactly the amount paid. The id
// differs from the 't1' of other tests, so nothing kept per ticket can carry over from them.
test('the till that lowers a fee to what has been paid prints the receipt', async () => {
  const { result, choose } = open(fee, 'settled', [held('10')]);
  ticket.payments = [{ id: 'p', amount: 95 }];
  choose(five);
  await act(result.current.handleSave);
  ticket.isPaid = true;
  const { ticket: copy } = await fetchTicket('settled');
  expect(copy && isReceiptDue(copy)).toBe(true);
});

test('a save that ends after the dialog was closed only triggers a reload', async () => {
  const { result, choose, unmount } = open(fee, 't1');
  choose(ten);
  let saving: Promise<void> | undefined;
  // The save is started but not awaited, so that `unmount` happens while its request is still
  // under way.
  act(() => {
    saving = result.current.handleSave();
  });
  unmount();
  await act(async () => saving);
  expect([shown(), events]).toEqual([[], ['reload']]);
});

test('typing a value that the group already lists is refused', async () => {
  const { result, choose } = open({ ...guests, freeTagging: true, saveFreeTags: true });
  // The spaces show that the typed text is trimmed before it is compared with the listed names.
  // Choosing the listed 5 itself is accepted afterwards.
  act(() => result.current.setFreeTagValue(' 5 '));
  await act(result.current.handleSave);
  expect([shown(), events]).toEqual([[], ['Aynı değerle daha önce kayıt oluşturulmuştur']]);
  choose(five);
  await act(result.current.handleSave);
  expect(shown()).toEqual(['5']);
});

// The dot is read as a thousands separator, not as a decimal point. The name loses it as well, and
// `amount` is a number.
test('a fee typed as "1.250" is booked as 1250', async () => {
  const { result } = open({ ...fee, freeTagging: true }, 't1');
  act(() => result.current.setFreeTagValue('1.250'));
  await act(result.current.handleSave);
  expect([booked(), ticket.tags?.[0]?.amount]).toEqual([['1250'], 1250]);
});

test('a courier is reported only once one is chosen', async () => {
  const { result, choose } = open(courier);
  await act(result.current.handleSaveCourier);
  expect(events).toEqual(['Lütfen bir kurye seçiniz']);
  choose(five);
  await act(result.current.handleSaveCourier);
  // The first event is still the message of the attempt without a courier.
  expect(events.slice(1)).toEqual(['courier 5', 'reload', 'close']);
});
