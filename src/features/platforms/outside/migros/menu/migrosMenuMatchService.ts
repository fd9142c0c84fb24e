/*
 * Links Migros products to cloud portions and removes such links, working on a match context that
 * callers pass in and get back. Confirming and removing first find the product's row, then compute
 * the changed context, send its request part to the cloud and return it only if the call
 * succeeded. The stored sync text is merged and not rebuilt, so a sale status saved in it survives
 * a new link. Storing a sale status works on a single match and needs no context.
 */
import { throwIfFailed } from '@/data/createMutation';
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
} from '@/features/platforms/matching/matchContext';
import type { MigrosProductMatch } from '@/features/platforms/matching/productMatchTypes';
import {
  type MigrosSaleStatus,
  mergeEntitySyncWithProductId,
  mergeMigrosEntitySyncWithPanelStatus,
} from './matchSyncInfo';

type Context = MenuMatchContext<MigrosProductMatch>;

const company = 'MigrosYemek';

export const createEmptyMigrosIntegrationMatch = getResetIntegrationMatch;
export const createInitialMigrosMenuMatchContext = createMatchContext<MigrosProductMatch>;

export const migrosMenuMatchService = {
  confirmMigrosProductMatch,
  removeMigrosProductMatch,
  createEmptyMigrosIntegrationMatch,
  createInitialMigrosMenuMatchContext,
};

/** Links the selected product to the portion. Throws the cloud's error if the match is not saved. */
export async function confirmMigrosProductMatch(
  productName: string,
  portion: ChosenPortion | null | undefined,
  branchKey: string,
  context: Context,
  onComplete?: () => void,
): Promise<Context> {
  // Without a portion the same context comes back, nothing is saved and onComplete is not called.
  if (!portion) return context;
  // The selected integrator decides first, because two products may share a name. The name is a
  // fallback and takes the first row that bears it.
  const row =
    context.productMatches.find(({ migrosJunctionId }) => migrosJunctionId === context.selectedIntegrator) ??
    findRowByName(context, productName);
  // A positive product id of the row replaces the stored one, so 9 over a stored 8 gives 9.
  // Without one the stored id is kept, and null is sent if there is nothing to store.
  const entitySyncInfo = mergeEntitySyncWithProductId(
    findSelectedMatch(context)?.entitySyncInfo,
    row?.migrosProductId,
  );
  const changed = withMatch(context, { company, portion, row, extra: { entitySyncInfo } });
  // throwIfFailed stands before the catch, so a refused answer is logged and rethrown like a call
  // that failed outright. The await then leaves the function before onComplete.
  await integrationCalls
    .saveMatches(changed.integrationMatches.set, branchKey)
    .then(throwIfFailed)
    .catch(traceAndThrow('saveIntegrationMatches'));
  onComplete?.();
  return changed;
}

/** Throws the cloud's error if the match is not deleted. */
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
  // An unknown product is no error: the caller gets a copy of the context, without a cloud call or
  // onComplete.
  if (!row) return copyMatchContext(context);
  const changed = withoutMatch(context, { company, row });
  await integrationCalls
    .deleteMatches(changed.integrationMatches.remove, branchKey)
    .then(throwIfFailed)
    .catch(traceAndThrow('deleteIntegrationMatches'));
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
  // A product id of 0 or less leaves the stored id as it is, while the status is always replaced.
  const entitySyncInfo = mergeMigrosEntitySyncWithPanelStatus(match.entitySyncInfo, productId, status);
  // The whole match is sent with just its sync text changed, so its other members keep their
  // values.
  const result = await integrationCalls.saveMatches(
    { integrationMatches: [{ ...match, entitySyncInfo }] },
    branchKey,
  );
  throwIfFailed(result, 'Migros eslestirme kaydi guncellenemedi');
}

const findRowByName = ({ productMatches }: Context, name: string) =>
  productMatches.find(({ migrosProductName }) => migrosProductName === name);

/**
 * Must rethrow: if it swallowed the error, the caller would receive the changed context as if the
 * cloud had accepted it.
 */
const traceAndThrow = (operation: string) => (error: unknown) => {
  console.error(`[MigrosMenuMatchService] ${operation} hatası:`, error);
  throw error;
};
