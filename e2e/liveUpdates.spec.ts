/*
 * Checks what the till does with messages pushed by the hubs: losing its terminal to another
 * device, and starting without a connection that comes back later.
 */
import { test } from './fixtures';
import { control, enterTill, hubsConnect, press, says, showsPage, signIn } from './steps/till';

test('a terminal taken over sends the other page back to the setup', async ({ page, otherPage }) => {
  await enterTill(page);
  // The first page must be connected before the terminal is taken, or it could miss the message.
  await hubsConnect(page);

  await signIn(otherPage, 'mudur');
  await press(otherPage, 'Kadıköy Şubesi');
  await press(otherPage, 'POS');
  await press(otherPage, /Kasa.*Ana Terminal/);
  await press(otherPage, 'Devam Et');

  await says(page, /^Kullandiginiz terminal baska cihaz tarafindan secildi/);
  await press(page, /Kadıköy Şubesi/);
  await press(page, 'POS');
  // It picks a different terminal, so both pages can end on the home screen.
  await press(page, 'Üst Kat');
  await showsPage(page, 'Ana Sayfa');
  await showsPage(otherPage, 'Ana Sayfa');
});

test('the till opens while the hubs are unreachable and connects when they are back', async ({ page }) => {
  await control(page, 'cut-hubs');
  await enterTill(page);
  await control(page, 'restore-hubs');
  await hubsConnect(page);
  // The malformed message goes first: it must neither raise an uncaught error nor stop the valid
  // one after it from being shown.
  await control(page, 'push', { hub: 'versionHub', message: { malformed: true } });
  await control(page, 'push', { hub: 'versionHub', message: '9.9.9' });
  await says(page, /^Yeni bir uygulama güncellemesi mevcut \(v9\.9\.9\)/);
});
