import { expect, type Page, test } from '@playwright/test';

const CLOUD = `http://127.0.0.1:${process.env.CLOUD_PORT}`;

/** Each test has its own company in the stand-in cloud, so tests can run in parallel. */
export const userOf = (name: string) => `${name}@${restaurant()}`;
const restaurant = () => `${test.info().testId}-${test.info().retry}.test`;

export const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });
export const press = (page: Page, name: string | RegExp) => button(page, name).click();
export const says = (page: Page, text: string | RegExp) =>
  expect(page.getByText(text, { exact: true })).toBeVisible();
export const showsPage = (page: Page, heading: string) =>
  expect(page.getByRole('heading', { name: heading })).toBeVisible();

export async function typeLogin(page: Page, username: string, password = 'sifre123') {
  await page.getByPlaceholder('email').fill(username);
  await page.getByPlaceholder('sifre').fill(password);
}

export async function signIn(page: Page, name: string) {
  // Lets the stand-in cloud assign this page's hub connections to the test's company.
  await page.context().addCookies([{ name: 'world', value: restaurant(), url: CLOUD }]);
  await page.goto('/');
  await typeLogin(page, userOf(name));
  await press(page, 'Giriş Yap');
}

/** Signs in and passes the device setup. The manager works in Kadıköy, the waiter in Beşiktaş. */
export async function enterTill(
  page: Page,
  user: 'mudur' | 'garson' = 'mudur',
  terminal: string | RegExp = /Kasa.*Ana Terminal/,
) {
  await signIn(page, user);
  if (user === 'mudur') await press(page, 'Kadıköy Şubesi');
  await press(page, 'POS');
  // The waiter's only branch and terminal are selected automatically.
  if (user === 'mudur') await press(page, terminal);
  await showsPage(page, 'Ana Sayfa');
}

/** Presses the back button of each screen until the home screen shows. */
export async function goHome(page: Page) {
  const home = page.getByRole('heading', { name: 'Ana Sayfa' });
  const back = button(page, /^(Geri|Ana Sayfa)$/).first();
  await expect(async () => {
    if (!(await home.isVisible())) await back.click({ timeout: 2000 });
    await expect(home).toBeVisible({ timeout: 500 });
  }).toPass({ timeout: 15_000, intervals: [0] });
}

/** Reads or changes the state of the test's company in the stand-in cloud. */
export async function control(page: Page, what: string, body = {}) {
  const response = await page.request.post(`${CLOUD}/control/${what}`, {
    data: { world: restaurant(), ...body },
  });
  return response.json();
}

/** Waits until all eight hubs of each page are connected; a message pushed earlier would be lost. */
export const hubsConnect = (page: Page, pageCount = 1) =>
  expect
    .poll(async () => (await control(page, 'hubs')).connected, { timeout: 20_000 })
    .toHaveLength(8 * pageCount);
