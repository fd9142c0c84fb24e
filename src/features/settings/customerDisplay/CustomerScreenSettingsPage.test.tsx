/*
 * Drives the customer screen settings page through its visible texts and labels, with prepared
 * server answers and a mocked photo picker. The tests that render the page begin with
 * `openEditor`, which selects a branch, serves `STORED` and opens the dialog; they then check
 * alerts, writes or what is on screen. The query cache and the dialog's store outlive a rendered
 * page, so both are reset after each test. The last table checks image addresses without
 * rendering.
 */
import { answer, refusal } from '@dev/testing/answers';
import { hearAlerts } from '@dev/testing/hearAlerts';
import { pressText, renderSettingsPage, settle } from '@dev/testing/renderSettingsPage';
import { fireEvent, screen } from '@testing-library/react-native';
import { pickPhotos } from '@/core/native/media/mediaPicker';
import { queryClient } from '@/core/query/queryClient';
import { type Branch, useBTMStore } from '@/core/session/btmStore';
import { useSettingsUI1Store } from '../store/ui1/settingsUI1Store';
import CustomerScreenSettingsPage from './CustomerScreenSettingsPage';
import { resolveScreenImageUri } from './displayRules';

// The bare mock returns undefined, which `pickPicture` cannot destructure, so a test calls `pick`
// before it presses a button that opens the picker.
jest.mock('@/core/native/media/mediaPicker', () => ({ pickPhotos: jest.fn() }));

/**
 * Equals 5 * 1024 * 1024, the largest size `pickPicture` accepts: LIMIT itself passes and LIMIT +
 * 1 is refused.
 */
const LIMIT = 5242880;
const image = (id: string, imageOrder: number) => ({ id, imageUrl: `/${id}.png`, imageOrder });
const IMAGES = ['a', 'b', 'c'].map((id, at) => ({ ...image(id, at + 1), imageName: id }));
/**
 * The general font size is 0 and the product font size is absent, so the sizes 14 and 12 in the
 * expected save come from `withDefaults`. The missing subtitle likewise leads to the fallback in
 * `toLayoutRequest`.
 */
const STORED = { id: 's', businessName: 'Deniz', logo: '/logo.png', generalFontSize: 0, images: IMAGES };

async function openEditor(more: Parameters<typeof renderSettingsPage>[1] = {}) {
  useBTMStore.setState({ selectedBranch: { id: 'moda' } as Branch });
  // Entries in `more` replace the default answer. The object is also returned, because some tests
  // swap an answer after rendering and count on the next request seeing it.
  const responses: typeof more = { 'GET branches/screen': () => answer(STORED), ...more };
  // Properties are evaluated in order, so alerts are being collected before the page renders and
  // starts its first read.
  const page = {
    alerts: hearAlerts(),
    responses,
    writes: renderSettingsPage(<CustomerScreenSettingsPage />, responses),
  };
  await pressText('Düzenle');
  return page;
}

const type = (label: string, text: string) => fireEvent.changeText(screen.getByLabelText(label), text);
const pressLabel = (label: string) => settle(() => void fireEvent.press(screen.getByLabelText(label)));
/**
 * `base64` and `fileSize` are absent unless a test gives them, so `pick({})` stands for a picture
 * whose content could not be read.
 */
const pick = (picture: object) => jest.mocked(pickPhotos).mockResolvedValue([{ uri: '', ...picture }]);

afterEach(() => {
  queryClient.clear();
  useSettingsUI1Store.getState().resetCustScreenSettState();
});

test('settings that could not be read are not edited until a read succeeds', async () => {
  const { alerts, responses } = await openEditor({ 'GET branches/screen': () => refusal('Okunamadı') });
  await settle();
  // The page reports a failed read when 'Düzenle' is pressed, not while rendering, hence one
  // message.
  expect(alerts).toEqual(['Okunamadı']);
  expect(screen.queryByText('Güncelle')).toBeNull();
  responses['GET branches/screen'] = () => answer(STORED);
  await pressText('Düzenle');
  expect(await screen.findByText('Kampanya Resimleri (3/10)')).toBeTruthy();
});

test('a dialog that is reopened right after an upload lists the new image', async () => {
  const added = { ...image('d', 4), imageName: 'd' };
  const { responses } = await openEditor({ 'POST branches/screen/images': () => answer(added) });
  let respond = (_: ReturnType<typeof answer>) => {};
  // Reads of the settings made from here on stay pending until `respond` is called, so the dialog
  // is closed and reopened before the server's new list arrives.
  responses['GET branches/screen'] = () => new Promise((resolve) => (respond = resolve));
  pick({ base64: 'QUJD' });
  await pressLabel('Ekle');
  await pressText('İptal');
  await pressLabel('Düzenle');
  await settle(() => respond(answer({ ...STORED, images: [...IMAGES, added] })));
  expect(await screen.findByText('Kampanya Resimleri (4/10)')).toBeTruthy();
});

// The first picture is too large and also lacks content. Expecting the size message pins the order
// of the two checks in `pickPicture`.
test.each([
  ['Değiştir', { fileSize: LIMIT + 1 }, 'Dosya çok büyük. Maksimum 5MB olmalıdır'],
  ['Değiştir', {}, 'Logo verisi okunamadı'],
  ['Ekle', {}, 'Resim verisi okunamadı'],
])('"%s" with the picture %p shows its message and keeps the form', async (button, picture, message) => {
  const { alerts, writes } = await openEditor();
  type('Alt Başlık', 'Balık');
  pick(picture);
  await pressText(button);
  expect([alerts, writes]).toEqual([[message], []]);
  await pressText('Güncelle');
  // The subtitle typed before the failed pick is still sent, and the logo is the stored one.
  expect(writes).toMatchObject([['PUT branches/screen', { subTitle: 'Balık', logo: '/logo.png' }]]);
});

test('a slow upload does not undo the typing, move and deletion made meanwhile', async () => {
  let respond = (_: ReturnType<typeof answer>) => {};
  const { writes } = await openEditor({
    'POST branches/screen/images': () => new Promise((resolve) => (respond = resolve)),
  });
  // Exactly the limit, which must still be accepted.
  pick({ base64: 'QUJD', fileSize: LIMIT });
  await pressLabel('Ekle');
  type('İşletme Adı *', 'Derya ');
  await pressLabel('c: yukarı taşı');
  await pressLabel('a: sil');
  // The answer carries no `imageOrder`, yet the save below expects 4, the number sent with the
  // upload.
  await settle(() => respond(answer({ id: 'd', imageUrl: '/d.png' })));
  await pressText('Güncelle');

  // The move is sent while 'a' is still in the list, so the pairs are a 0, c 1 and b 2.
  const order = ['a', 'c', 'b'].map((imageId, order) => ({ imageId, order }));
  // Deleting 'a' renumbers the rest to c 1 and b 2, while 'd' keeps 4 from the time its upload
  // began, which leaves a gap at 3. The business name is sent with its trailing space, and the
  // empty subtitle takes the same text.
  expect(writes).toEqual([
    [
      'POST branches/screen/images',
      { image: 'QUJD', imageName: 'Kampanya 4', imageOrder: 4, isActive: true },
    ],
    ['PUT branches/screen/images/reorder', { branchId: 'moda', images: order }],
    ['DELETE branches/screen/images/a', undefined],
    [
      'PUT branches/screen',
      {
        businessName: 'Derya ',
        subTitle: 'Derya ',
        logo: '/logo.png',
        useCustomerScreen: true,
        generalFontSize: 14,
        productFontSize: 12,
        images: [image('c', 1), image('b', 2), image('d', 4)],
      },
    ],
  ]);
  expect(screen.queryByText('Güncelle')).toBeNull();
});

test('an incomplete form is refused with the first problem', async () => {
  const { alerts, writes } = await openEditor();
  // Each round adds a problem that ranks above the earlier ones, so the newest message is the one
  // expected; the full order is logo, business name, general size, product size. `toFontSize`
  // turns both 'x' and '-4' into 0, which counts as missing, and ' ' is empty once trimmed.
  for (const [label, text] of [
    ['Ürün Yazı Boyutu *', 'x'],
    ['Genel Yazı Boyutu *', '-4'],
    ['İşletme Adı *', ' '],
  ] as const) {
    type(label, text);
    await pressText('Güncelle');
  }
  await pressText('Kaldır');
  await pressText('Güncelle');
  expect(alerts).toEqual([
    'Lütfen ürün yazı boyutunu girin',
    'Lütfen genel yazı boyutunu girin',
    'Lütfen işletme adını girin',
    'Logo başarıyla kaldırıldı',
    'Lütfen bir logo yükleyin',
  ]);
  // Not even the removal of the logo is sent, since it waits in the form for a save that passes
  // the checks.
  expect(writes).toEqual([]);
});

test.each([
  ['', undefined],
  ['/files/a.png', 'https://cloud.test/files/a.png'],
  ['data:image/png;base64,QUJD', 'data:image/png;base64,QUJD'],
])('the image reference %p is loaded from %p', (reference, uri) => {
  // '/backoffice/v1/' is cut off together with its last slash, so the slash that starts the path
  // joins the two parts.
  expect(resolveScreenImageUri(reference, 'https://cloud.test/backoffice/v1/')).toBe(uri);
});
