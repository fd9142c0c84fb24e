/*
 * Walks a new company through the setup wizard, from branches and departments to business details,
 * and submits it under two failures. The first request is cut off and the next meets an expired
 * session; the final attempt must still send all that was typed. The last check compares the
 * stored result with the input after clean-up.
 */
import { checkAccessibility, expect, test } from './fixtures';
import { button, control, press, says, showsPage, signIn } from './steps/till';

const SUBMIT = '**/companies/onboarding';

test('the wizard keeps its input through a network failure and an expired session', async ({ page }) => {
  const tick = (name: string) => page.getByRole('checkbox', { name }).click();
  const type = (label: string, text: string) => page.getByLabel(label, { exact: true }).fill(text);

  await signIn(page, 'yeni');
  await tick('Çoklu Şube');
  await checkAccessibility(page);
  await press(page, 'Devam Et');
  await press(page, 'Yeni Şube');
  // Two presses make three name fields. The second stays empty and blocks the next step until its
  // row is deleted.
  await press(page, 'Yeni Şube');
  // The surrounding spaces must be gone from the stored branch name.
  await type('Şube 1 Adı', ' Moda ');
  await type('Şube 3 Adı', 'Bebek');
  await expect(button(page, 'Devam Et')).toBeDisabled();
  await checkAccessibility(page);
  await press(page, 'Şube 2 Adı alanını sil');
  await press(page, 'Devam Et');

  await expect(button(page, 'Devam Et')).toBeInViewport({ ratio: 1 });
  await tick('Restaurant');
  await checkAccessibility(page);
  await press(page, 'Devam Et');

  await page.getByRole('radio', { name: 'Cafe' }).click();
  // Typed as four digits and stored as 09:30.
  await type('Açılış Saati', '0930');
  await type('Kapanış Saati', '2200');
  await press(page, 'Şehir: Adana');
  await checkAccessibility(page);
  await page.getByPlaceholder('Şehir ara...').fill('istanbul');
  await page.getByText('34 - İstanbul').click();
  await type('Vergi Numarası', '1234567890');
  // The digit and the space before it are dropped, so "Kadıköy" is stored.
  await type('Kayıtlı Olduğu Vergi Dairesi', 'Kadıköy 3');
  await checkAccessibility(page);
  await press(page, 'Devam Et');

  // Only one request is aborted; later ones pass through.
  await page.route(SUBMIT, (route) => route.abort(), { times: 1 });
  await press(page, 'Hadi Başlayalım!');
  await says(page, 'Bağlantı hatası. Lütfen tekrar deneyin.');
  await checkAccessibility(page);

  // The remembered login signs in again and returns to the last step.
  await control(page, 'expire-tokens', { forGood: true });
  await press(page, 'Hadi Başlayalım!');
  await says(page, /Bilgileriniz duruyor/);
  await press(page, 'Hadi Başlayalım!');
  await says(page, 'Kurulum başarıyla tamamlandı');
  await showsPage(page, 'Şube Seçimi');

  expect((await control(page, 'world')).onboarding).toEqual({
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
