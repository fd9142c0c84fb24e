/** @jest-environment node */

import { hearAlerts } from '@dev/testing/hearAlerts';
import { setUpCloud } from '@dev/testing/setUpCloud';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { nativeStorageAdapter } from '@/core/native/nativeStorageAdapter';
import { initializeStorage } from '@/core/ports/storageAdapter';
import { executeOpenRestaurantStatus } from '../actions/openRestaurantStatus';
import { readPackageOrderState } from '../store/usePackageOrderState';
import { SelectMarketPlaceModal } from './SelectMarketPlaceModal';

const cloud = setUpCloud();
let world: string;
let companies = 0;
beforeAll(() => {
  initializeStorage(nativeStorageAdapter);
});
beforeEach(async () => {
  world = `marketplace${++companies}.test`;
  await cloud.openBranch(world);
  readPackageOrderState().setTargetDepartmentId('paket');
});

const control = (command: string, platform: string, body = {}) =>
  cloud.control(command, { world, platform, ...body });
const switchOf = (name: string) => screen.getByRole('switch', { name: new RegExp(name) });
const isSettled = () => waitFor(() => expect(screen.queryByLabelText('Yükleniyor')).not.toBeOnTheScreen());

async function openDialog() {
  await executeOpenRestaurantStatus({ ...readPackageOrderState(), getEffectiveBranchId: () => '' });
  const { showMarketPlaceModal, getirSettingsForModal } = readPackageOrderState();
  render(
    <SelectMarketPlaceModal
      visible={showMarketPlaceModal}
      onHide={jest.fn()}
      getirSettings={getirSettingsForModal}
    />,
  );
  await waitFor(() => expect(readPackageOrderState().marketPlaceLoading).toBe(false));
}

test.each([
  ['yemeksepeti', 'Yemeksepeti'],
  ['trendyol', 'Trendyol'],
  ['getir', 'Getir'],
])(
  'a restaurant on %s closes with one request, and stays closed if opening is refused',
  async (platform, label) => {
    const alerts = hearAlerts();
    await control('connect-platform', platform);
    await openDialog();
    const card = switchOf(label);
    expect(card).toBeChecked();
    act(() => {
      fireEvent.press(card);
      fireEvent.press(card);
    });
    await isSettled();
    const calls: { method: string }[] = await control('platform-calls', platform);
    expect(calls.filter(({ method }) => method === 'PUT')).toHaveLength(1);

    screen.unmount();
    await openDialog();
    expect(switchOf(label)).not.toBeChecked();
    await control('platform-fault', platform, { on: 'PUT', refuse: 'Olmaz' });
    fireEvent.press(switchOf(label));
    expect(switchOf(label)).toBeChecked();
    await isSettled();
    expect(switchOf(label)).not.toBeChecked();
    expect(alerts).toEqual([`${label} restoran durumu değiştirilemedi`]);
  },
);

test('two restaurants switched together each end in their own state', async () => {
  hearAlerts();
  const getirYemekRestaurants = ['getir-restaurant-key', 'getir-second-key'].map((restaurantApiKey) => ({
    restaurantApiKey,
  }));
  await control('connect-platform', 'getir', { settings: { getirYemekRestaurants } });
  await openDialog();
  await control('platform-fault', 'getir', { on: 'PUT', refuse: 'Olmaz' });
  fireEvent.press(switchOf('Kadıköy'));
  fireEvent.press(switchOf('Moda'));
  await waitFor(() =>
    expect(readPackageOrderState().getirRestaurants.some((row) => row.toggling)).toBe(false),
  );
  expect(
    readPackageOrderState()
      .getirRestaurants.map(({ status }) => status)
      .sort(),
  ).toEqual([100, 200]);
});

test('platforms of another department, and Getir while it is switched off, are not listed', async () => {
  await control('connect-platform', 'yemeksepeti', { settings: { departmentId: 'other' } });
  await control('connect-platform', 'trendyol', { settings: { departmentId: 'other' } });
  await control('connect-platform', 'getir', { settings: { isEnable: false } });
  await openDialog();
  expect(screen.getByText('Entegrasyon bulunamadı')).toBeVisible();
});
