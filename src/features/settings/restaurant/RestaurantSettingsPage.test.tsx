/*
 * Tests the restaurant settings page as a whole, with replaced server answers and the real store.
 * Each test opens the page on one tab, acts through visible texts and then checks the recorded
 * writes, the alerts or the store. The store and the query cache outlive a test, so openPage
 * resets the one and a hook clears the other.
 */
import { answer, refusal } from '@dev/testing/answers';
import { hearAlerts } from '@dev/testing/hearAlerts';
import { pressText, renderSettingsPage, settle } from '@dev/testing/renderSettingsPage';
import { fireEvent, screen } from '@testing-library/react-native';
import { httpService } from '@/core/http/httpService';
import { queryClient } from '@/core/query/queryClient';
import { type Branch, useBTMStore } from '@/core/session/btmStore';
import { TAB } from '../store/restaurant/restaurantFields';
import { useRestaurantSettingsStore } from '../store/restaurant/restaurantSettingsStore';
import { RestaurantSettingsPageInner } from './RestaurantSettingsPage';

/**
 * Has nothing but a name, so saving it is refused for the missing fields.
 */
const SETTINGS = { generalSettings: { restaurantName: 'Lokanta' } };
const TILL = { id: 'till', name: 'Kasa', branchId: 'a' };

/**
 * A test may replace this while the page is open: the route calls whichever function is assigned
 * when the request arrives.
 */
let settingsResponse: () => ReturnType<typeof refusal>;
const respond = () => answer({ settings: SETTINGS } as never);

beforeEach(() => {
  settingsResponse = respond;
});

/**
 * Opens the page on the given tab and returns the list of recorded writes. The reset comes first
 * so that it cannot undo the tab chosen after it. The branch id 'a' has to match the one in the
 * terminal route.
 */
function openPage(activeTab: number) {
  useRestaurantSettingsStore.getState().resetRestaurantSettingsState();
  useRestaurantSettingsStore.getState().setRestSettActiveTabIndex(activeTab);
  useBTMStore.setState({ selectedBranch: { id: 'a' } as Branch });
  return renderSettingsPage(<RestaurantSettingsPageInner />, {
    'GET branches/settings': () => settingsResponse(),
    'GET terminal/all-terminal/a': () => answer([TILL] as never),
  });
}

// Without this, the next test could be given the answers cached by the one before.
afterEach(() => queryClient.clear());

// No field loses its focus here, as on Android, where a press on a button leaves it in the field.
test.each(['Kaydet', 'Genel Ayarlar'])(
  'a terminal renamed before a press on "%s" keeps its name',
  async (button) => {
    hearAlerts();
    const writes = openPage(TAB.terminals);
    fireEvent.changeText(await screen.findByDisplayValue('Kasa'), 'Teras');
    await pressText(button);
    // The whole list is compared, so the terminal must be written exactly once and nothing else
    // may be sent, even when the button pressed is the one that saves the settings.
    expect(writes).toEqual([[expect.stringContaining('PUT'), expect.objectContaining({ name: 'Teras' })]]);
  },
);

test('settings that could not be read can be read again', async () => {
  settingsResponse = refusal;
  openPage(TAB.general);
  await screen.findByText('Tekrar Dene');
  // Swapped before the press, so the retry is the first request to get the good answer.
  settingsResponse = respond;
  await pressText('Tekrar Dene');
  await settle();
  screen.getByDisplayValue('Lokanta');
});

// Starts on the automatic tab to show that the refusal changes tabs. Several fields are marked,
// but only the first problem is announced.
test('a refused save shows the general tab and marks every missing field', async () => {
  const alerts = hearAlerts();
  const writes = openPage(TAB.automatic);
  await screen.findByText('Otomatik Gün Başı');
  await pressText('Kaydet');
  const { restSettEmptyError: marks } = useRestaurantSettingsStore.getState();
  expect(marks).toMatchObject({
    restaurantName: false,
    dayStart: true,
    dayFinish: true,
    socketAddress: true,
  });
  screen.getByText('Restoran Bilgileri');
  expect([writes, alerts]).toEqual([[], ['Gün başlangıç saati zorunludur']]);
});

/**
 * Complete enough to pass the checks for required fields, so in the next test only the shortened
 * time can stop the save.
 */
const COMPLETE = {
  generalSettings: {
    restaurantName: 'Lokanta',
    openingTime: '08:00',
    closingTime: '23:00',
    socketAddress: 'x',
    initialTicketNumber: 1,
    initialDailyTicketNumber: 1,
  },
  usedPaymentTypes: [{ id: 'n', name: 'Nakit' }],
  usedCurrencies: [{ id: 't', name: 'TL' }],
  usedVats: [{ id: 'v', name: 'KDV' }],
  automaticOperations: [{ type: 'AutomaticStartDay', isActive: true, startTime: '07:30', endTime: '' }],
};

// Leaves the tab before saving, so the field with '07' has to come back on screen by itself, with
// its unfinished text intact.
test('an incomplete automatic time is marked, and its tab opens', async () => {
  const alerts = hearAlerts();
  settingsResponse = () => answer({ settings: COMPLETE } as never);
  const writes = openPage(TAB.automatic);
  fireEvent.changeText(await screen.findByDisplayValue('07:30'), '07');
  await pressText('Genel Ayarlar');
  await pressText('Kaydet');
  expect([writes, alerts]).toEqual([[], ['Otomatik gün başı saati 08:30 gibi yazılmalıdır']]);
  screen.getByDisplayValue('07');
  expect(useRestaurantSettingsStore.getState().restSettEmptyError.automaticStart).toBe(true);
});

test('an automatic operation that is switched off, saved and on again before the response keeps its time', async () => {
  hearAlerts();
  // What the server holds. The save below replaces it, so a later read returns the operation as
  // switched off.
  let stored: object = COMPLETE;
  settingsResponse = () => answer({ settings: stored } as never);
  openPage(TAB.automatic);
  await screen.findByDisplayValue('07:30');
  const operation = () => useRestaurantSettingsStore.getState().restSettAutomaticStartDay;
  const turn = (isOn: boolean) =>
    settle(() => fireEvent(screen.getByLabelText('Otomatik Gün Başı'), 'valueChange', isOn));

  // Does nothing until the save is sent; then it becomes the function that lets the response
  // through.
  let respondToSave = () => {};
  // Holds the request open, so the test can change the switch between the request and its
  // response.
  jest.mocked(httpService.put).mockImplementation(async (_, body) => {
    await new Promise<void>((resolve) => (respondToSave = resolve));
    stored = body as object;
    return answer({});
  });
  // The order is the point of the test: the request carries the off state, the switch goes back
  // on, and only then does the response arrive. The later choice and the time must both survive
  // it.
  await turn(false);
  await pressText('Kaydet');
  await turn(true);
  await settle(() => respondToSave());
  expect(operation()).toMatchObject({ isActive: true, startTime: '07:30' });
});
