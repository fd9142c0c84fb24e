/*
 * Checks that switches and questions can be worked by keyboard alone, including where the focus
 * goes when a question opens and closes.
 */
import { expect, test } from './fixtures';
import { button, press, showsPage, signIn } from './steps/till';

test('Space and Enter each toggle a switch once', async ({ page }) => {
  await page.goto('/');
  const toggle = page.getByRole('switch', { name: 'Beni Hatırla' });
  // The starting state is read, not assumed. A key that toggled twice would leave it unchanged and
  // fail the next check.
  const wasChecked = await toggle.isChecked();
  await toggle.press('Space');
  await expect(toggle).toBeChecked({ checked: !wasChecked });
  await toggle.press('Enter');
  await expect(toggle).toBeChecked({ checked: wasChecked });
});

test('a question takes the focus on its title and returns it when it closes', async ({ page }) => {
  await signIn(page, 'mudur');
  await press(page, 'Kadıköy Şubesi');
  await press(page, 'POS');
  const title = page.getByRole('dialog', { name: 'Terminal Kullanimda' }).getByRole('heading');

  await button(page, 'Bahçe').press('Enter');
  await expect(title).toBeFocused();
  // Enter on the focused title must not answer the question.
  await page.keyboard.press('Enter');
  await expect(title).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(button(page, 'Bahçe')).toBeFocused();

  // This works only because the focus came back to "Bahçe", which Enter presses again.
  await page.keyboard.press('Enter');
  await expect(title).toBeFocused();
  // Two Tabs lead from the title to the button that accepts.
  for (const key of ['Tab', 'Tab', 'Enter']) await page.keyboard.press(key);
  await showsPage(page, 'Ana Sayfa');
});
