import { checkAccessibility, expect, test } from './fixtures';
import { button, control, enterTill, press, says, showsPage } from './steps/till';

/**
 * Kept as base64 because the test needs both forms: decoded to bytes for the upload, and as this
 * very text to compare with `fileContent` on the cloud.
 */
const PHOTO =
  'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mP8z8BQDwAEhQGAhKmMIQAAAABJRU5ErkJggg==';

test('opens a support ticket with a photo and finds it in the list', async ({ page }) => {
  const description = 'Mutfak yazıcısı sabahtan beri fiş basmıyor.';
  await enterTill(page);
  await press(page, 'Destek');
  await says(page, 'Aktif destek kaydı bulunmamaktadır.');
  await press(page, 'Yeni Kayıt');
  await page.getByLabel('Konu Başlığı').fill('Yazıcı çalışmıyor');
  // With the title filled and the description still empty, sending must stay impossible.
  await expect(button(page, 'Gönder')).toBeDisabled();
  await page.getByLabel('Detaylı Açıklama').fill(description);

  // The wait starts before the press, since an event that fires before anyone listens for it is
  // missed.
  const chooser = page.waitForEvent('filechooser');
  await press(page, /Görsel/);
  await (await chooser).setFiles({
    name: 'yazici.png',
    mimeType: 'image/png',
    buffer: Buffer.from(PHOTO, 'base64'),
  });
  await says(page, 'Yüklenen Dosyalar (1)');
  await checkAccessibility(page);
  await press(page, 'Gönder');

  await press(page, /#1001.*Talep Alındı.*Yazıcı çalışmıyor/);
  await says(page, description);
  const { tickets, attachments } = await control(page, 'support-desk');
  expect(attachments).toMatchObject([
    { fileName: 'yazici.png', contentType: 'image/png', fileContent: PHOTO },
  ]);
  expect(tickets).toMatchObject([{ description, attachmentIds: [attachments[0].id] }]);

  // The status changes on the cloud alone, so the page is loaded anew before the ticket is looked
  // up among the past ones.
  await control(page, 'support-status', { ticketNo: 1001, status: 'Resolved' });
  await page.reload();
  await press(page, 'Destek');
  await page.getByRole('tab', { name: 'Geçmiş Kayıtlar' }).click();
  await expect(button(page, /#1001.*Tamamlandı/)).toBeVisible();
});

test('pages through the yearly summary while it is offered', async ({ page }) => {
  await page.clock.setFixedTime(new Date('2026-02-06T12:00:00+03:00'));
  await enterTill(page);
  const request = page.waitForRequest(/yearsummary\/.+\?year=2025$/);
  await press(page, /2025 Yılı Özeti/);
  await request;
  await says(page, 'Lezzet Dolu');
  await expect(button(page, 'Önceki')).toBeDisabled();

  for (const [title, text] of [
    ['Sayfa 2 / 4', 'Toplam Ciro'],
    ['Sayfa 3 / 4', "2025'ün Yıldızı"],
    ['Sayfa 4 / 4', 'Zirve Noktası'],
  ] as const) {
    await press(page, 'Sonraki');
    await says(page, title);
    // A ratio of 1 asks for the whole text inside the viewport. Plain visibility would also accept
    // a slide that lies beside the screen.
    await expect(page.getByText(text, { exact: true })).toBeInViewport({ ratio: 1 });
  }
  await checkAccessibility(page);
  await button(page, 'Kapat').last().click();

  // Opened a second time, the summary starts at an overview with tabs, so the third part is
  // reached directly instead of through "Sonraki".
  await press(page, /2025 Yılı Özeti/);
  await showsPage(page, 'Genel Bakış');
  await page.getByRole('tab', { name: '3' }).click();
  await showsPage(page, 'Müşteri İçgörüleri');
});
