/*
 * Asks the needed questions and then signs out or locks the app. Both paths first check for unsent
 * lines in other browser tabs; signing out asks a second question and reports a failure to the
 * user.
 */
import { getAlertService } from '@/core/ports/alertService';
import { invalidateAll } from '@/core/query/queryClient';
import { logout } from '@/core/session/auth/logout';
import { useBTMStore } from '@/core/session/btmStore';
import { hasTabWithUnsentLines } from '@/core/session/otherTabs';
import { facade } from '@/core/store/facade';
import { lockApp } from '@/features/session/lock/lockActions';
import { showFailure } from '@/ui/feedback/showFailure';

export const useLogout = facade(useBTMStore, ({ isLoggingOut }) => ({ handleLogout, isLoggingOut }));

export async function handleLogout(): Promise<void> {
  // A tap during a running sign-out is ignored, so it neither asks nor signs out twice.
  if (useBTMStore.getState().isLoggingOut) return;
  // Either question can end it here, before anything has been changed.
  if (!(await confirmClosingSales())) return;
  const alerts = getAlertService();
  const question = 'Çıkış yapmak istediğinize emin misiniz?';
  if (!(await alerts.confirm(question, 'Çıkış Yap', 'Evet, Çıkış Yap', 'İptal'))) return;
  try {
    invalidateAll();
    await logout();
  } catch (error) {
    showFailure(error, 'Çıkış yapılırken bir hata oluştu');
  }
}

export async function handleLock(): Promise<void> {
  // Without unsent lines in another tab it locks at once, with no question.
  if (await confirmClosingSales()) lockApp();
}

/** In a browser, a lock and a sign-out also close the sale screens of the other tabs. */
const confirmClosingSales = async (): Promise<boolean> =>
  !(await hasTabWithUnsentLines()) ||
  getAlertService().confirm('Başka bir sekmede gönderilmemiş ürünleriniz var, devam etmek istiyor musunuz?');
