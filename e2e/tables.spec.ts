/*
 * Checks the table plan against tickets that `control` adds on the cloud: colours on two tills,
 * recovery after a lost connection, the choice between two tickets, and splitting a bill. Tickets
 * consist of teas at 25,00, so the amount on a table's button tells how many teas it holds. Where
 * a change has to arrive as a pushed message, the test opens the plan and waits for the hubs
 * before it adds the ticket. The other tests add their tickets before entering the till.
 */
import type { Page } from '@playwright/test';
import { checkAccessibility, expect, test } from './fixtures';
import { button, control, enterTill, hubsConnect, press, says, showsPage, signIn } from './steps/till';

/**
 * Written in the rgb() form in which browsers report computed colours, because `toHaveCSS`
 * compares with that.
 */
const OCCUPIED = 'rgb(238, 64, 60)';
const RETURNED = 'Salon 1: Bölünen ürünler adisyona geri eklendi.';

/**
 * Starts on the home screen. It waits for a table as well as the heading, so callers can press
 * tables or read colours at once.
 */
async function openPlan(page: Page) {
  await press(page, /^Satış/);
  await showsPage(page, 'MASA LİSTESİ');
  await expect(button(page, 'Salon 1')).toBeVisible();
}

test('a ticket created in the cloud colours its table on two tills', async ({ page, otherPage }) => {
  await enterTill(page);
  await signIn(otherPage, 'mudur');
  await press(otherPage, 'Kadıköy Şubesi');
  await press(otherPage, 'POS');
  await press(otherPage, 'Üst Kat');
  for (const till of [page, otherPage]) await openPlan(till);
  // Two tills with eight hubs each make 16 connections. `page` merely carries the request, and the
  // count covers the whole company.
  await hubsConnect(page, 2);

  // 50 teas at 25,00 give the 1250,00 that both tills must show.
  await control(page, 'add-ticket', { tableId: 'salon-2', teas: 50 });
  for (const till of [page, otherPage]) {
    await expect(button(till, /^Salon 2.*1250,00/)).toHaveCSS('background-color', OCCUPIED);
    await expect(button(till, 'Salon 1')).not.toHaveCSS('background-color', OCCUPIED);
    await says(till, '● Dolu Masa (1)');
  }
});

test('after the hub connection is cut and restored, the next message updates the plan', async ({ page }) => {
  await enterTill(page);
  await openPlan(page);
  await page.getByRole('tab', { name: 'Bahçe' }).click();
  await hubsConnect(page);
  await control(page, 'cut-hubs');
  // Added while the hubs are cut, so no message about this ticket reaches the till.
  await control(page, 'add-ticket', { tableId: 'bahce-1' });
  await control(page, 'restore-hubs');
  await hubsConnect(page);

  // This message concerns Bahçe 2 alone, yet Bahçe 1 must be coloured too: the till has to catch
  // up on what it missed, not just apply the latest change.
  await control(page, 'add-ticket', { tableId: 'bahce-2' });
  for (const name of ['Bahçe 1', 'Bahçe 2'])
    await expect(button(page, name)).toHaveCSS('background-color', OCCUPIED);
});

test('a table with two tickets offers both and opens the chosen one', async ({ page }) => {
  await control(page, 'add-ticket', { tableId: 'salon-1', teas: 2 });
  await control(page, 'add-ticket', { tableId: 'salon-1', teas: 7 });
  await enterTill(page);
  await openPlan(page);
  await press(page, 'Salon 1');
  await says(page, '2 açık adisyon bulunuyor');
  await expect(button(page, /1001.*ANA.*50,00/)).toBeVisible();
  await checkAccessibility(page);

  const { restaurants } = await control(page, 'world');
  // Skips the first ticket. Tickets come oldest first, so `extra` is the one with 7 teas, which
  // shows as 1002 with 175,00.
  const [, extra] = Object.values<{ tickets: { id: string }[] }>(restaurants).flatMap(
    ({ tickets }) => tickets,
  );
  const ticketRead = page.waitForRequest(new RegExp(`tickets/${extra?.id}`));
  await press(page, /1002.*175,00/);
  await ticketRead;
  await expect(page.getByRole('heading', { name: 'MASA LİSTESİ' })).toBeHidden();
});

test('split lines return after a cancel and a restart, and reach the chosen table', async ({ page }) => {
  // Needs five teas on Salon 1. The 125,00 in the button's name also proves, on the second and
  // third run, that the earlier split went back in full. Splitting off two teas leaves three,
  // hence 75,00 at the end.
  const splitTwoTeas = async () => {
    await openPlan(page);
    await press(page, /^Salon 1.*125,00/);
    if (test.info().project.name !== 'tablet') await press(page, /Sepete Git/);
    await page.getByText('Çay', { exact: true }).first().click();
    for (let tea = 0; tea < 2; tea++) await press(page, '(+)');
    if (!(await button(page, /^Bol$/).isVisible())) await press(page, 'Daha Fazla');
    await press(page, /^Bol$/);
    await says(page, /^1 ürün bölünecek/);
    await expect(button(page, /^Salon 1.*75,00/)).toBeVisible();
  };
  await control(page, 'add-ticket', { tableId: 'salon-1', teas: 5 });
  await enterTill(page);

  await splitTwoTeas();
  await checkAccessibility(page);
  await press(page, /İptal/);
  await says(page, RETURNED);
  await splitTwoTeas();
  // Reloads while the two teas belong to no table; the till must put them back by itself once it
  // has started again.
  await page.reload();
  await says(page, RETURNED);

  await splitTwoTeas();
  // Choosing a table completes the split: two teas arrive there as 50,00.
  await press(page, 'Salon 4');
  await expect(button(page, /^Salon 4.*50,00/)).toBeVisible();
  await expect(page.getByText(/ürün bölünecek/)).toBeHidden();
});
