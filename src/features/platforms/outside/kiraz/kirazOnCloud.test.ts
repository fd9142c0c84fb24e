/** @jest-environment node */
import { setUpCloud } from '@dev/testing/setUpCloud';
import { logService } from '@/core/log/logService';
import { nativeStorageAdapter } from '@/core/native/nativeStorageAdapter';
import { initializeStorage } from '@/core/ports/storageAdapter';
import { changeKirazOrderStatus, getKirazOrders } from './kirazOrders';
import { KirazOrderStatusType } from './kirazStates';
import { autoCreateKirazOrder, saveKirazTicket } from './tickets/kirazTicketService';

const KEY = 'kiraz-restaurant-key';

const cloud = setUpCloud();
beforeAll(() => {
  initializeStorage(nativeStorageAdapter);
});

test('a pending order is read, saved and accepted, and no key reaches the log', async () => {
  const place = { world: 'kiraz.test', platform: 'kiraz' };
  const branch = await cloud.openBranch(place.world);
  const settings = await cloud.control('connect-platform', place);
  await cloud.control('place-order', { ...place, announce: false });
  const [placed] = await branch.tickets();
  await logService.setEnabled(true);

  const [order] = await getKirazOrders(settings, KEY);
  const { ticket } = await autoCreateKirazOrder(order!, settings, [], [], 'paket', placed!.businessDate!);
  expect(await saveKirazTicket(ticket, 'paket')).toBe(true);
  expect((await branch.tickets()).map(({ totalAmount }) => totalAmount)).toEqual([431, 431]);

  await changeKirazOrderStatus(settings, { orderId: order!.id, status: KirazOrderStatusType.Accepted }, KEY);
  expect(await getKirazOrders(settings, KEY)).toEqual([]);
  await expect(getKirazOrders(settings, 'wrong-key')).rejects.toThrow('Restoran anahtarı geçersiz');

  const logged = JSON.stringify(await logService.getAll());
  await logService.setEnabled(false);
  await logService.flush();
  expect(logged).toContain('getKirazOrders: Siparisler alinamadi');
  expect(logged).not.toMatch(/(company|restaurant|wrong)-key/);
});
