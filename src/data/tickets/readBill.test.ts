import { answer } from '@dev/testing/answers';
import { httpService } from '@/core/http/httpService';
import { watchListing } from './findOpenTickets';
import { readBill } from './readBill';

test('a bill that is missing from the open ones counts as closed only if it was among them', async () => {
  let listed: string[] = [];
  jest
    .spyOn(httpService, 'get')
    .mockImplementation(async (url) =>
      answer(
        url.includes('get-all-open')
          ? listed.map((id) => ({ id }))
          : { id: 'phone', products: [{ id: 'l' }] },
      ),
    );
  const isOpen = async () => (await readBill('phone'))?.isOpen;
  expect(await isOpen()).toBeUndefined();
  listed = ['phone'];
  expect(await isOpen()).toBe(true);
  listed = [];
  expect(await isOpen()).toBe(false);
  // Opened again from the orders on hold.
  watchListing('phone');
  expect(await isOpen()).toBeUndefined();
});
