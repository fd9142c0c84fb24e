/*
 * Checks the drawer that lists open tickets: it can be swiped away, searched, and used to go to a
 * ticket's payment. Two tickets are added before the till is entered, so that the search has
 * something to leave out.
 */
import { checkAccessibility, expect, test } from './fixtures';
import { button, control, enterTill, press, says } from './steps/till';

test('finds an open ticket from the table list and opens it', async ({ page }) => {
  await control(page, 'add-ticket', { tableId: 'salon-1', teas: 2 });
  await control(page, 'add-ticket', { tableId: 'bahce-3', teas: 50 });
  await enterTill(page);
  await button(page, /^Satış/)
    .first()
    .click();
  const drawer = page.getByRole('dialog', { name: 'Açık Adisyonlar' });
  const cards = drawer.getByRole('button', { name: /Masa:/ });

  // A swipe that starts on a card closes the drawer without opening the ticket.
  await press(page, 'Açık Adisyonlar');
  await cards.first().hover({ position: { x: 20, y: 20 } });
  const box = await cards.first().boundingBox();
  if (!box) throw new Error('The card is not drawn');
  await page.mouse.down();
  // Moves sideways at the height where the press began, in twelve steps, so that the page sees a
  // drag and not one jump.
  await page.mouse.move(box.x + box.width, box.y + 20, { steps: 12 });
  await page.mouse.up();
  await expect(drawer).toBeHidden();

  await press(page, 'Açık Adisyonlar');
  await says(page, '2 adet açık adisyonunuz bulunmaktadır.');
  await expect(cards).toHaveCount(2);
  await checkAccessibility(page);

  await page.getByPlaceholder('Adisyon ara...').fill('BAHÇE');
  // The list with one pattern also requires exactly one card. Fifty teas at 25 each make 1.250,00,
  // and the capitals in the search still find "Bahçe 3".
  await expect(cards).toHaveText([/1002.*1\.250,00.*Bahçe 3/]);
  await press(page, 'Ödeme Al');
  await expect(drawer).toBeHidden();
  await expect(button(page, 'Açık Adisyonlar')).toBeHidden();
  await expect(page.getByText(/Bahçe 3/).first()).toBeVisible();
  await expect(page.getByText(/1\.?250[,.]00/).first()).toBeVisible();
});
