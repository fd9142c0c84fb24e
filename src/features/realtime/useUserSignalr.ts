import { useEffect } from 'react';
import { getAlertService } from '@/core/ports/alertService';
import { useAuthCoreStore } from '@/core/session/auth/authCoreStore';
import { logout } from '@/core/session/auth/logout';
import { type Branch, useBTMStore } from '@/core/session/btmStore';
import { useBranchSwitch } from '@/features/session/setup/useBranchSwitch';
import { userSignalrService } from './hubs/userSignalrService';

/** Follows the branches the user may work in: losing the current one switches branch, losing all signs out. */
export function useUserSignalr(branchId: string | undefined): void {
  const userId = useAuthCoreStore((auth) => auth.authUser?.id);
  const { switchBranch } = useBranchSwitch();

  useEffect(() => {
    if (!userId || !branchId) return;
    void userSignalrService.initialize(userId, branchId);
    userSignalrService.setCallbacks({
      onBranchesUpdate: useBTMStore.getState().setAuthorizedBranchIds,
      onNoAuthorization: () => {
        getAlertService().error('Sube yetkiniz kaldirildi. Lutfen yoneticinizle iletisime gecin.');
        logout().catch(console.error);
      },
      onBranchAutoChanged: (id) => {
        getAlertService().info('Sube yetkiniz degisti. Uygulama guncelleniyor...');
        // The hub sends only the id; the setup screens that follow select the full record.
        void switchBranch({ id } as Branch);
      },
    });
    return () => userSignalrService.clearCallbacks();
  }, [userId, branchId, switchBranch]);
}
