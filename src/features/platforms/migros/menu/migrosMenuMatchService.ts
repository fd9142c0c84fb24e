/*
 * Links Migros products to menu portions and removes such links. Confirm and remove find the
 * product's row, let `withMatch` or `withoutMatch` build a changed context, then send that
 * context's `set` or `remove` part to the cloud. They log a rejected call and go on, whereas
 * storing a sale status throws. The caller's context is left as it was, so the returned one must
 * be kept.
 */
import { integrationCalls } from '@/data/integrations/integrationCalls';
import { getResetIntegrationMatch, type IntegrationMatch } from '@/data/integrations/integrationMatches';
import {
  type ChosenPortion,
  copyMatchContext,
  createMatchContext,
  findSelectedMatch,
  type MenuMatchContext,
  withMatch,
  withoutMatch,
} from '../../matching/matchContext';
import type { MigrosProductMatch } from '../../matching/productMatchTypes';
import {
  type MigrosSaleStatus,
  mergeEntitySyncWithProductId,
  mergeMigrosEntitySyncWithPanelStatus,
} from './matchSyncInfo';

type Context = MenuMatchContext<MigrosProductMatch>;

const company = 'MigrosYemek';

export const createEmptyMigrosIntegrationMatch = getResetIntegrationMatch;
export const createInitialMigrosMenuMatchContext = createMatchContext<MigrosProductMatch>;

/**
 * The two constants must be defined above this object; the functions are hoisted and may follow
 * it.
 */
export const migrosMenuMatchService = {
  confirmMigrosProductMatch,
  removeMigrosProductMatch,
  createEmptyMigrosIntegrationMatch,
  createInitialMigrosMenuMatchContext,
};

/** Returns the changed context even if the save fails: reload the matches to see what is stored. */
export async function confirmMigrosProductMatch(
  productName: string,
  portion: ChosenPortion | null | undefined,
  branchKey: string,
  context: Context,
  onComplete?: () => void,
): Promise<Context> {
  // Without a portion nothing is saved, `onComplete` does not run and the same context comes back.
  if (!portion) return context;
  // The selected id decides; the name is a fallback for when no row carries that id.
  const row =
    context.productMatches.find(({ migrosJunctionId }) => migrosJunctionId === context.selectedIntegrator) ??
    findRowByName(context, productName);
  // Read before `withMatch` builds the new match, so the sync details already stored are the base
  // for the merge. It goes in as `extra`, which is spread last and so wins over the value in
  // `set`.
  const entitySyncInfo = mergeEntitySyncWithProductId(
    findSelectedMatch(context)?.entitySyncInfo,
    row?.migrosProductId,
  );
  const changed = withMatch(context, { company, portion, row, extra: { entitySyncInfo } });
  await integrationCalls
    .saveMatches(changed.integrationMatches.set, branchKey)
    .catch(trace('saveIntegrationMatches'));
  // Reached after a rejected save as well, since the catch above has already handled the error.
  onComplete?.();
  return changed;
}

/** Returns the changed context even if the delete fails. */
export async function removeMigrosProductMatch(
  productName: string,
  branchKey: string,
  context: Context,
  onComplete?: () => void,
): Promise<Context> {
  // Names are not unique; without this the link of another product of the same name would be deleted.
  const row =
    context.productMatches.find(
      (each) =>
        each.migrosProductName === productName && each.migrosJunctionId === context.selectedIntegrator,
    ) ?? findRowByName(context, productName);
  // No row means nothing to delete: no call is made and `onComplete` does not run.
  if (!row) return copyMatchContext(context);
  const changed = withoutMatch(context, { company, row });
  await integrationCalls
    .deleteMatches(changed.integrationMatches.remove, branchKey)
    .catch(trace('deleteIntegrationMatches'));
  onComplete?.();
  return changed;
}

/** Stores the product's sale status in its match. Throws on failure. */
export async function persistMigrosMatchPanelSaleStatus(
  branchKey: string,
  match: IntegrationMatch,
  productId: number,
  status: MigrosSaleStatus,
): Promise<void> {
  // The rest of the match is sent back unchanged with the new sync details.
  const entitySyncInfo = mergeMigrosEntitySyncWithPanelStatus(match.entitySyncInfo, productId, status);
  const result = await integrationCalls.saveMatches(
    { integrationMatches: [{ ...match, entitySyncInfo }] },
    branchKey,
  );
  // A refusal can arrive as a normal result, so waiting for the call is not enough to detect it.
  if (!result.success) throw new Error(result.error || 'Migros eslestirme kaydi guncellenemedi');
}

const findRowByName = ({ productMatches }: Context, name: string) =>
  productMatches.find(({ migrosProductName }) => migrosProductName === name);

const trace = (operation: string) => (error: unknown) =>
  console.error(`[MigrosMenuMatchService] ${operation} hatası:`, error);
