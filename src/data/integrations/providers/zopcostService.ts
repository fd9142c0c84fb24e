/*
 * Copies the branch's menu products to the external cost service. The full run reads the list
 * first and posts it afterwards; a failed read throws, so it can never be sent as an empty menu.
 */
import { sendDirect } from '@/core/http/sendDirect';
import { toList } from '@/core/http/toList';
import { menuService } from '@/data/catalogue/menuService';
import type { BranchMenuProduct } from '../integrationTypes';

/** The settings of the cost and inventory service. */
export interface ZopCOSTSettings {
  isEnable: boolean;
  isLogEnable: boolean;
  apiAddress: string;
  posCompanyKey: string;
  restaurantAppKey: string;
}

interface MenuPush {
  posCompanyKey: string;
  branchPOSCompanyKey: string;
  posMenuItems: BranchMenuProduct[];
}

const REFUSALS: Record<number, string> = { 400: 'Gecersiz istek', 401: 'Yetkilendirme hatasi' };

/** Every operation throws on failure. */
export const zopcostService = {
  async getAllBranchProducts(): Promise<BranchMenuProduct[]> {
    const result = await menuService.getAllBranchMenuProducts(true, true);
    if (!result.success) throw new Error(result.error || 'Sube urunleri alinamadi');
    return toList(result.data);
  },

  async sendProductsToZopCOST(apiAddress: string, body: MenuPush): Promise<void> {
    // Drops one trailing slash, so `/api/` and `/api` both lead to
    // `/api/POSEntegration/SavePOSMenuItems`.
    const { ok, status, statusText } = await sendDirect({
      method: 'POST',
      url: `${apiAddress.replace(/\/$/, '')}/POSEntegration/SavePOSMenuItems`,
      headers: { 'Content-Type': 'application/json' },
      body,
    });
    // Known statuses have fixed texts: 401 gives 'Yetkilendirme hatasi'. Others use the server's
    // reason phrase; it can be an empty string, hence `||` and not `??` before the general text.
    if (!ok) throw new Error(REFUSALS[status] ?? (statusText || 'ZopCOST API hatasi'));
  },

  /** Returns the number of products sent. */
  async sendAllBranchProducts(settings: ZopCOSTSettings): Promise<number> {
    const posMenuItems = await zopcostService.getAllBranchProducts();
    await zopcostService.sendProductsToZopCOST(settings.apiAddress, {
      posCompanyKey: settings.posCompanyKey,
      branchPOSCompanyKey: settings.restaurantAppKey,
      posMenuItems,
    });
    return posMenuItems.length;
  },
};
