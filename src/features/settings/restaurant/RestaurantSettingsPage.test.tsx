import { answer, refusal } from '@dev/testing/answers';
import { hearAlerts } from '@dev/testing/hearAlerts';
import { pressText, renderSettingsPage, settle } from '@dev/testing/renderSettingsPage';
import { fireEvent, screen } from '@testing-library/react-native';
import { queryClient } from '@/core/query/queryClient';
import { type Branch, useBTMStore } from '@/core/session/btmStore';
import { TAB } from '../store/restaurant/restaurantFields';
import { useRestaurantSettingsStore } from '../store/restaurant/restaurantSettingsStore';
import { RestaurantSettingsPageInner } from './RestaurantSettingsPage';

const SETTINGS = { generalSettings: { restaurantName: 'Lokanta' } };
const TILL = { id: 'till', name: 'Kasa', branchId: 'a' };

let settingsResponse: () => ReturnType<typeof refusal>;
const respond = () => answer({ settings: SETTINGS } as never);

beforeEach(() => {
  settingsResponse = respond;
});

function openPage(activeTab: number) {
  useRestaurantSettingsStore.getState().resetRestaurantSettingsState();
  useRestaurantSettingsStore.getState().setRestSettActiveTabIndex(activeTab);
  useBTMStore.setState({ selectedBranch: { id: 'a' } as Branch });
  return renderSettingsPage(<RestaurantSettingsPageInner />, {
    'GET branches/settings': () => settingsResponse(),
    'GET terminal/all-terminal/a': () => answer([TILL] as never),
  });
}

afterEach(() => queryClient.clear());

// No field loses its focus here, as on Android, where a press on a button leaves it in the field.
test.each(['Kaydet', 'Genel Ayarlar'])(
  'a terminal renamed before a press on "%s" keeps its name',
  async (button) => {
    hearAlerts();
    const writes = openPage(TAB.terminals);
    fireEvent.changeText(await screen.findByDisplayValue('Kasa'), 'Teras');
    await pressText(button);
    expect(writes).toEqual([[expect.stringContaining('PUT'), expect.objectContaining({ name: 'Teras' })]]);
  },
);

test('settings that could not be read can be read again', async () => {
  settingsResponse = refusal;
  openPage(TAB.general);
  await screen.findByText('Tekrar Dene');
  settingsResponse = respond;
  await pressText('Tekrar Dene');
  await settle();
  screen.getByDisplayValue('Lokanta');
});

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
