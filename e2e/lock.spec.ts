/*
 * These browser tests check who may use a till after it is locked, reloaded or signed out. Each
 * test enters the till, locks or signs out from one tab, and then looks at what that tab and its
 * neighbours show. Tabs opened in one browser context share local storage but keep separate
 * session storage, so the tests with several tabs check how a change in one reaches another. The
 * helpers build a second tab, a closed and reopened tab, and a table with unsent lines; they
 * expect the first tab to be in the till already.
 */
import type { BrowserContext, Page } from '@playwright/test';
import { checkAccessibility, expect, test } from './fixtures';
import { attachPrinter } from './steps/printer';
import { addProduct, basketLine, dialog, openPlan, openTable, showBasket } from './steps/sale';
import { cardAction, openSettings } from './steps/settings';
import { button, control, enterTill, press, says, showsPage, signIn, typeLogin, userOf } from './steps/till';

/**
 * The stored entry is JSON inside a JSON string: the first parse yields text and the second yields
 * the object with the state. Only three rights are returned, so other fields of the role cannot
 * break the comparisons.
 */
const storedRights = (page: Page) =>
  page.evaluate(() => {
    const { state } = JSON.parse(JSON.parse(localStorage.getItem('zuvori-role') ?? '""'));
    const { isAdmin, cancelProduct, reportPage } = state.roleUserRole;
    return { isAdmin, cancelProduct, reportPage };
  });

// The manager and the waiter both hold cancelProduct, so isAdmin and reportPage are what show that
// the rights were replaced rather than kept.
test('a waiter who unlocks the manager’s till gets the waiter’s rights', async ({ page }) => {
  await signIn(page, 'mudur');
  await press(page, 'Beşiktaş Şubesi');
  await press(page, 'POS');
  await press(page, 'Kilitle');
  await says(page, 'Derya Aksoy');
  await checkAccessibility(page);
  expect(await storedRights(page)).toEqual({ isAdmin: true, cancelProduct: true, reportPage: true });

  // No confirm key follows the PIN; the fourth digit submits it. The wrong PIN is typed on the
  // keyboard and the right one is pressed on the screen, which covers both ways of entry.
  await page.keyboard.type('9999');
  await says(page, 'Hatalı PIN');
  await says(page, 'PIN kodunuzu giriniz');
  for (const digit of '5678') await press(page, digit);
  await press(page, 'Kilitle');
  await says(page, 'Emre Yıldız');
  // Polls because the stored rights may change a moment after the new name is shown.
  await expect
    .poll(() => storedRights(page))
    .toEqual({ isAdmin: false, cancelProduct: true, reportPage: false });

  // Signing out works while a PIN request is pending.
  await page.route('**/login/pincode', () => {});
  // The handler above neither continues nor answers the request, so the check stays pending until
  // the sign-out.
  await page.keyboard.type('5678');
  await says(page, 'Doğrulanıyor...');
  await press(page, 'Çıkış Yap');
  await showsPage(page, 'Giriş Yap');
});

// The first reload happens while locked and the second after a correct PIN; both must end at the
// PIN prompt.
test('neither a restart nor a sign-out gets past the lock with the remembered password', async ({ page }) => {
  await enterTill(page);
  await press(page, 'Kilitle');
  await says(page, 'PIN kodunuzu giriniz');
  await page.reload();
  await says(page, 'PIN kodunuzu giriniz');
  await page.keyboard.type('1234');
  await showsPage(page, 'Ana Sayfa');
  await page.reload();
  await says(page, 'PIN kodunuzu giriniz');

  await press(page, 'Çıkış Yap');
  // After the sign-out the user name is still filled in but the password is not, so it has to be
  // typed again, and the branch has to be chosen again.
  await expect(page.getByPlaceholder('email')).toHaveValue(userOf('mudur'));
  await expect(page.getByPlaceholder('sifre')).toHaveValue('');
  await typeLogin(page, userOf('mudur'));
  await press(page, 'Giriş Yap');
  await expect(button(page, 'Kadıköy Şubesi')).toBeVisible();
});

test('a PIN opens the till after a night in which its session has ended', async ({ page }) => {
  await enterTill(page);
  await press(page, 'Kilitle');
  await says(page, 'PIN kodunuzu giriniz');
  await control(page, 'expire-tokens', { forGood: true });
  await page.keyboard.type('1234');
  // The remembered login opens a new session.
  await expect(page.getByText('PIN kodunuzu giriniz')).toHaveCount(0);
  // The prompt must vanish first, as the step above checks. Otherwise this line would match the
  // old prompt, and the digits could be entered before the new session exists.
  await says(page, 'PIN kodunuzu giriniz');
  for (const digit of '1234') await press(page, digit);
  await showsPage(page, 'Ana Sayfa');
});

/**
 * The new tab has to log in itself, but no branch is chosen here: it goes straight to the home
 * page once the first tab has set up the till.
 */
async function openSecondTab(page: Page) {
  const tab = await page.context().newPage();
  await tab.goto('/');
  await typeLogin(tab, userOf('mudur'));
  await press(tab, 'Giriş Yap');
  await showsPage(tab, 'Ana Sayfa');
  return tab;
}

test('the tabs of a browser lock and sign out together and count wrong PINs together', async ({ page }) => {
  await enterTill(page);
  const otherTab = await openSecondTab(page);

  await press(page, 'Kilitle');
  // Five wrong PINs are split three to two between the tabs. The pattern accepts either message,
  // because the text changes once the limit is reached.
  for (const tab of [page, otherTab, page, otherTab, page]) {
    await says(tab, 'PIN kodunuzu giriniz');
    await tab.keyboard.type('9999');
    await says(tab, /^(Hatalı PIN|Çok fazla hatalı PIN girildi)/);
  }
  // This tab saw only two of the five wrong PINs, yet it must refuse even the correct one, which
  // shows that the count is shared.
  await otherTab.keyboard.type('1234');
  await says(otherTab, /^Çok fazla hatalı PIN girildi/);
  await checkAccessibility(otherTab);

  await press(page, 'Çıkış Yap');
  await showsPage(otherTab, 'Giriş Yap');
});

test('locking and signing out answer an open question with no', async ({ page }) => {
  await enterTill(page);
  const otherTab = await openSecondTab(page);
  const question = page.getByRole('alertdialog');
  await openSettings(page, 'Kategoriler');
  await cardAction(page, 'Tatlılar', 'Sil');
  await expect(question).toBeVisible();
  await press(otherTab, 'Kilitle');
  await says(page, 'PIN kodunuzu giriniz');
  await expect(question).toHaveCount(0);

  await page.keyboard.type('1234');
  // The settings open on their last page.
  await button(page, /^Ayarlar$/)
    .first()
    .click();
  // The category can be picked again only if the lock did not delete it, so this step also proves
  // that the first question was answered with no.
  await cardAction(page, 'Tatlılar', 'Sil');
  await expect(question).toBeVisible();
  await press(otherTab, 'Çıkış Yap');
  await showsPage(page, 'Giriş Yap');
  await expect(question).toHaveCount(0);
});

/** Closes the tab, and returns a function that opens it again as the browser does: with its session storage. */
async function closeTab(tab: Page, context: BrowserContext) {
  // The session storage has to be read before the tab closes, since nothing can be evaluated in a
  // closed page.
  const stored = await tab.evaluate(() => JSON.stringify(sessionStorage));
  await tab.close();
  return async () => {
    const reopened = await context.newPage();
    // An init script runs before the page's own scripts, so the till starts with the stored values
    // already in place. Every call restores the same snapshot, which knows nothing of a lock or
    // sign-out made after the tab was closed.
    await reopened.addInitScript((text) => Object.assign(sessionStorage, JSON.parse(text)), stored);
    await reopened.goto('/');
    return reopened;
  };
}

test('a tab that is reopened is as locked and signed out as the others', async ({ page, context }) => {
  await enterTill(page);
  const reopen = await closeTab(await openSecondTab(page), context);
  await showsPage(await reopen(), 'Ana Sayfa');
  await press(page, 'Kilitle');
  await says(await reopen(), 'PIN kodunuzu giriniz');
  await press(page, 'Çıkış Yap');
  await showsPage(await reopen(), 'Giriş Yap');
});

/**
 * Leaves one line in the basket that has not been sent, which is what makes a lock or sign-out
 * from another tab ask first.
 */
async function startOrder(page: Page) {
  await openPlan(page);
  await openTable(page, 'Salon 1');
  await addProduct(page, 'Tatlılar', 'Künefe');
  await showBasket(page);
}

test('a lock asks before it discards the unsent lines of another tab', async ({ page }) => {
  await enterTill(page);
  const otherTab = await openSecondTab(page);
  await startOrder(page);

  // The question appears in the tab that locks, although the unsent line belongs to the other one.
  // Cancelling keeps the line; confirming locks both.
  await press(otherTab, 'Kilitle');
  await dialog(otherTab).getByRole('button', { name: 'İptal' }).click();
  await expect(basketLine(page, 'Künefe')).toBeVisible();
  await press(otherTab, 'Kilitle');
  await dialog(otherTab).getByRole('button', { name: 'Tamam' }).click();
  await says(page, 'PIN kodunuzu giriniz');
});

test('an order that is being sent still prints when another tab signs out', async ({ page }) => {
  const printer = await attachPrinter(page);
  await enterTill(page);
  const otherTab = await openSecondTab(page);
  await startOrder(page);
  // The delay keeps the order on its way for five seconds, long enough for the other tab to sign
  // out meanwhile.
  await control(page, 'fault', { on: 'ticketsv3', delay: 5000 });
  await press(page, 'GÖNDER');

  await press(otherTab, 'Çıkış Yap');
  await dialog(otherTab).getByRole('button', { name: 'Tamam' }).click();
  await dialog(otherTab).getByRole('button', { name: 'Evet, Çıkış Yap' }).click();
  await showsPage(page, 'Giriş Yap');
  // There is no polling here: the kitchen slip must already be printed when the login page
  // appears, and it must be the only one.
  expect(printer.textsOf('Mutfak')).toHaveLength(1);
});

test('a tab that slept through a sign-out leaves the till as it has been set up since', async ({ page }) => {
  await enterTill(page);
  const sleeper = await page.context().newPage();
  // The browser runs nothing in a sleeping tab.
  await sleeper.addInitScript(() =>
    window.addEventListener('storage', (event) => event.stopImmediatePropagation(), true),
  );
  // The init script adds its listener before the page adds any, so it stops storage events from
  // reaching the till's later window listeners.
  await sleeper.goto('/');
  await typeLogin(sleeper, userOf('mudur'));
  await press(sleeper, 'Giriş Yap');
  await startOrder(sleeper);

  await press(page, 'Çıkış Yap');
  await dialog(page).getByRole('button', { name: 'Tamam' }).click();
  await dialog(page).getByRole('button', { name: 'Evet, Çıkış Yap' }).click();
  await typeLogin(page, userOf('mudur'));
  await press(page, 'Giriş Yap');
  for (const choice of ['Kadıköy Şubesi', 'POS', /Üst Kat/]) await press(page, choice);
  await showsPage(page, 'Ana Sayfa');

  // Stands for the tab waking up. Only now does it notice the sign-out that it missed.
  await sleeper.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  await showsPage(sleeper, 'Giriş Yap');
  // The reload makes the first tab read its stored state again. It would land on the login page if
  // the sleeper had wiped the newer login while signing itself out.
  await page.reload();
  await showsPage(page, 'Ana Sayfa');
});
