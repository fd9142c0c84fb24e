import { expect, type Page, test } from '@playwright/test';

const CLOUD = `http://127.0.0.1:${process.env.CLOUD_PORT}`;

/** Every test has a restaurant of its own, so that they can run side by side. */
export const userOf = (name: string) => `${name}@${restaurant()}`;
const restaurant = () => `${test.info().testId}.test`;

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
  await page.goto('/');
  await typeLogin(page, userOf(name));
  await press(page, 'Giriş Yap');
}

/** Asks the stand-in for the cloud about the test's restaurant, or changes what it does there. */
export async function control(page: Page, what: string, body = {}) {
  const answer = await page.request.post(`${CLOUD}/control/${what}`, {
    data: { world: restaurant(), ...body },
  });
  return answer.json();
}
