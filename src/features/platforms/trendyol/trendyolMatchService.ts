/*
 * Saves, removes and finds the links between Trendyol products and menu portions. The writing
 * methods only prepare a request and pass it to `write`, which sends it, logs the outcome and
 * returns a result with a message for the user. Finding works on the lists that the caller passes
 * in and sends nothing. A thrown error is reported with the host's callbacks, while a refusal is
 * only logged and returned.
 */
import { log } from '@/core/log/logService';
import type { IntegrationMatch } from '@/data/integrations/integrationMatches';
import type { ConnectorCallbacks } from '../connectorCallbacks';
import { IntegrationCompanyType } from '../orderStates';
import { reportFailure, type TrendyolOperationResult } from './operationResult';
import { deleteTrendyolIntegrationMatches, setTrendyolIntegrationMatches } from './trendyolMatches';

/**
 * The Trendyol id may be a number or text, and a row may still lack its menu side.
 */
export interface TrendyolMatchRow {
  trendyolId?: string | number;
  objectId?: string | null;
}

/** The log texts of a write that ended and of one that threw, and the messages for the user. */
const TEXTS = {
  confirmProductMatch: {
    ended: 'Eslestirme kaydi',
    threw: 'Eslestirme kaydedilemedi',
    done: 'Eşleştirme kaydedildi',
    refused: 'Eşleştirme kaydedilemedi',
  },
  removeProductMatch: {
    ended: 'Eslestirme kaldirma',
    threw: 'Eslestirme kaldirilamadi',
    done: 'Eşleştirme kaldırıldı',
    refused: 'Eşleştirme kaldırılamadı',
  },
  removeAllMatches: {
    ended: 'Tum eslestirmeler kaldirma',
    threw: 'Tum eslestirmeler kaldirilamadi',
    done: 'Tüm eşleştirmeler kaldırıldı',
    refused: 'Eşleştirmeler kaldırılamadı',
  },
};

/** Links Trendyol products to menu portions. No operation throws. */
export class TrendyolMatchServiceClass {
  callbacks: ConnectorCallbacks = {};

  setCallbacks(callbacks: ConnectorCallbacks): void {
    this.callbacks = { ...this.callbacks, ...callbacks };
  }

  confirmProductMatch(integratorId: string, objectId: string, name: string, branchKey?: string) {
    // `objectId` holds the id of a menu portion, not of a product: the lookup below compares it
    // with `portionId`.
    const match: IntegrationMatch = {
      integratorId,
      integratorItemType: 'Product',
      objectType: 'MenuItems',
      objectId,
      object: null,
      objectSetting: null,
      name,
      integrationCompany: IntegrationCompanyType.TrendyolYemek,
      entitySyncInfo: null,
      transactionId: null,
    };
    return this.write(
      'confirmProductMatch',
      () => setTrendyolIntegrationMatches([match], branchKey),
      { trendyolProductId: integratorId },
      { cloudProductId: objectId, productName: name },
    );
  }

  findAndSelectMatchingProduct<Product extends { portionId?: string }>(
    trendyolProductId: string | number,
    matchRows: readonly TrendyolMatchRow[],
    menuProducts: readonly Product[],
  ): Product | null {
    // Both ids are compared as text, so the number 501 finds '501'. Only the first row with the id
    // counts, even if it has no objectId and a later one does.
    const row = matchRows.find(({ trendyolId }) => String(trendyolId) === String(trendyolProductId));
    // Without this check a row that has no objectId would fit a menu entry that has no portionId,
    // since both are undefined.
    if (!row?.objectId) return null;
    return menuProducts.find(({ portionId }) => portionId === row.objectId) ?? null;
  }

  removeProductMatch(matchIds: string[], branchKey?: string) {
    // Listed ids go with the flag false; `removeAllMatches` passes an empty list with the flag
    // true.
    const remove = () => deleteTrendyolIntegrationMatches(matchIds, false, branchKey);
    return this.write('removeProductMatch', remove, { matchIds });
  }

  removeAllMatches(branchKey?: string) {
    return this.write('removeAllMatches', () => deleteTrendyolIntegrationMatches([], true, branchKey));
  }

  /** `subject` is logged in every case, `details` only when the write ended. */
  private async write(
    operation: keyof typeof TEXTS,
    send: () => Promise<boolean>,
    subject?: Record<string, unknown>,
    details?: Record<string, unknown>,
  ): Promise<TrendyolOperationResult> {
    // The operation name selects the texts and also appears in the log, so a new operation first
    // needs its own entry in `TEXTS`.
    const { ended, threw, done, refused } = TEXTS[operation];
    try {
      // The request starts inside the try, which is why `send` is a function and not a promise: an
      // error thrown before the promise exists is caught as well.
      const success = await send();
      // The value false means a refusal. It is logged as a warning and gives the `refused`
      // message, but does not go through `reportFailure`.
      log('Trendyol', success ? 'info' : 'warn', `${operation}: ${ended}`, {
        success,
        ...subject,
        ...details,
      });
      return { success, message: success ? done : refused };
    } catch (error) {
      return reportFailure(this.callbacks, operation, threw, error, subject);
    }
  }
}

export const trendyolMatchService = new TrendyolMatchServiceClass();
