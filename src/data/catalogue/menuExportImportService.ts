import { apiConfigService } from '@/core/config/apiConfigService';
import { httpService } from '@/core/http/httpService';
import type { HttpBlobResult } from '@/core/http/httpTypes';
import { log } from '@/core/log/logService';
import { loggedWith, restCalls, uri } from '../restCalls';
import type { MenuImportSummary } from './catalogueTypes';

const { call } = restCalls('backoffice', 'Menu');

/** Unlike the other catalogue services, these throw on failure. */
export const menuExportImportService = {
  async exportMenu(menuId: string, includeImages = false): Promise<HttpBlobResult> {
    const path = uri`menus/${menuId}/export?includeImages=${includeImages}`;
    try {
      const file = await httpService.getBlob(apiConfigService.backoffice + path);
      log('Menu', 'info', 'Menü dışa aktarıldı', { menuId, includeImages });
      return file;
    } catch (error) {
      log('Menu', 'error', 'Menü dışa aktarılamadı', {
        menuId,
        error: error instanceof Error ? error.message : error,
      });
      throw error;
    }
  },

  async importMenu(menuId: string, data: unknown): Promise<MenuImportSummary> {
    const texts = loggedWith(
      'Menü içe aktarıldı',
      'Menü içe aktarılamadı',
      { menuId },
      {
        expects: Boolean,
        successData: (summary) => {
          const { categoriesCreated, productsCreated } = summary as MenuImportSummary;
          return { menuId, categoriesCreated, productsCreated };
        },
      },
    );
    const result = await call<MenuImportSummary | null>('post', uri`menus/${menuId}/import`, data, texts);
    if (!result.data) throw new Error(result.error || 'Menü içe aktarma sırasında bir hata oluştu');
    return result.data;
  },
};
