import { type Page, test } from '@playwright/test';
import { button } from './till';

export const figure = (page: Page, title: string) =>
  page.getByTestId('report-figure').filter({ has: page.getByText(title, { exact: true }) });

/** Starts on the home screen. */
export const openReports = (page: Page) =>
  button(page, /^Raporlar/)
    .first()
    .click();

/** A phone keeps the menu behind a button that names the current report. */
export async function openReport(page: Page, name: string | RegExp) {
  if (test.info().project.name !== 'tablet')
    await button(page, /Rapor|Alacak/)
      .first()
      .click();
  await button(page, name).last().click();
}
