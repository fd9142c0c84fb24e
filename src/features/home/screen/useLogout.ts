import { getAlertService } from '@/core/ports/alertService';
import { invalidateAll } from '@/core/query/queryClient';
import { logout } from '@/core/session/auth/logout';
import { useBTMStore } from '@/core/session/btmStore';
import { facade } from '@/core/store/facade';
import { textOf } from '@/features/ticket/report';

export const useLogout = facade(useBTMStore, ({ isLoggingOut }) => ({ handleLogout, isLoggingOut }));

export async function handleLogout(): Promise<void> {
  const { isLoggingOut, setIsLoggingOut } = useBTMStore.getState();
  if (isLoggingOut) return;
  const alerts = getAlertService();
  const question = 'Çıkış yapmak istediğinize emin misiniz?';
  if (!(await alerts.confirm(question, 'Çıkış Yap', 'Evet, Çıkış Yap', 'İptal'))) return;
  setIsLoggingOut(true);
  try {
    invalidateAll();
    await logout();
  } catch (error) {
    alerts.error(textOf(error) || 'Çıkış yapılırken bir hata oluştu');
  } finally {
    setIsLoggingOut(false);
  }
}
