import { expect, type Page } from '@playwright/test';
import { cardAction, openSettings } from './settings';

export const activeIntegrations = (page: Page) => page.getByRole('group', { name: 'Aktif Entegrasyonlar' });

export async function openIntegrations(page: Page) {
  await openSettings(page, 'Entegrasyon Yönetimi');
  await expect(activeIntegrations(page)).toBeVisible();
}

/** Runs an action of a card on the open page and returns the dialog that it opens. */
export async function openIntegration(page: Page, label: string, action = 'Düzenle') {
  await cardAction(page, label, action);
  await expect(page.getByRole('alertdialog')).toBeHidden();
  const dialog = page.getByRole('dialog').last();
  await expect(dialog).toBeVisible();
  return dialog;
}
