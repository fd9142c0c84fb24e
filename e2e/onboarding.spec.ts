import { expect, test } from '@playwright/test';

const CLOUD = `http://127.0.0.1:${process.env.CLOUD_PORT ?? 4310}`;
const ANSWERS = '**/companies/onboarding';

test('a new company answers every question, and no failure costs it an answer', async ({ page, request }) => {
  const world = `${test.info().testId}.test`;
  const control = async (what: string, body = {}) =>
    (await request.post(`${CLOUD}/control/${what}`, { data: { world, ...body } })).json();
  const press = (name: string) => page.getByRole('button', { name, exact: true }).click();
  const tick = (name: string) => page.getByRole('checkbox', { name }).click();
  const type = (label: string, text: string) => page.getByLabel(label, { exact: true }).fill(text);

  await page.goto('/');
  await page.getByPlaceholder('email').fill(`yeni@${world}`);
  await page.getByPlaceholder('sifre').fill('sifre123');
  await press('Giriş Yap');

  await tick('Çoklu Şube');
  await press('Devam Et');
  await press('Yeni Şube');
  await press('Yeni Şube');
  await type('Şube 1 Adı', ' Moda ');
  await type('Şube 3 Adı', 'Bebek');
  await expect(page.getByRole('button', { name: 'Devam Et' })).toBeDisabled();
  await press('Şube 2 Adı alanını sil');
  await press('Devam Et');

  await tick('Restaurant');
  await press('Devam Et');

  await page.getByRole('radio', { name: 'Cafe' }).click();
  await type('Açılış Saati', '0930');
  await type('Kapanış Saati', '2200');
  await press('Şehir: Adana');
  await page.getByPlaceholder('Şehir ara...').fill('istanbul');
  await page.getByText('34 - İstanbul').click();
  await type('Vergi Numarası', '1234567890');
  await type('Kayıtlı Olduğu Vergi Dairesi', 'Kadıköy 3');
  await press('Devam Et');

  await page.route(ANSWERS, (route) => route.abort(), { times: 1 });
  await press('Hadi Başlayalım!');
  await expect(page.getByText('Bağlantı hatası. Lütfen tekrar deneyin.')).toBeVisible();

  // The remembered login signs in again and leads back to where the answers are.
  await control('expire-tokens', { forGood: true });
  await press('Hadi Başlayalım!');
  await expect(page.getByText(/Oturumunuzun süresi doldu/)).toBeVisible();
  await press('Hadi Başlayalım!');
  await expect(page.getByText('Kurulum başarıyla tamamlandı')).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Şube Seçimi' })).toBeVisible();

  expect((await control('world')).onboarding).toEqual({
    company: {
      type: 'Cafe',
      openingTime: '09:30',
      closingTime: '22:00',
      regionCode: 'TR',
      plateCode: '34',
      taxNumber: '1234567890',
      taxAdministration: 'Kadıköy',
    },
    branches: [{ name: 'Moda' }, { name: 'Bebek' }],
    departments: [{ name: 'Restaurant', type: 'AlaCarte' }],
  });
});
