import type { HttpResult } from '@/core/http/httpTypes';
import { log } from '@/core/log/logService';
import { integrationCalls } from '@/data/integrations/integrationCalls';
import {
  getDefaultIntegrationMatches,
  getResetIntegrationMatch,
  type IntegrationMatch,
} from '@/data/integrations/integrationMatches';
import {
  type ChosenPortion,
  copyMatchContext,
  createMatchContext,
  type MenuMatchContext,
  withMatch,
  withoutMatch,
} from '../matching/matchContext';
import type { GetirProductMatch, SheetRow } from '../matching/productMatchTypes';
import { IntegrationCompanyType } from '../orderStates';

export type GetirMenuMatchContext = MenuMatchContext<GetirProductMatch>;

const company = IntegrationCompanyType.Getir;

/** Links the selected Getir product to the portion. Throws the cloud's error if the match is not saved. */
export async function confirmGetirProductMatch(
  productName: string,
  portion: ChosenPortion | null | undefined,
  branchKey: string,
  context: GetirMenuMatchContext,
  onComplete?: () => void,
): Promise<GetirMenuMatchContext> {
  if (!portion) return context;
  const linked = withMatch(context, { company, portion, row: findRow(context, productName) });
  await requireSuccess(
    integrationCalls.saveMatches(linked.integrationMatches.set, branchKey),
    'saveIntegrationMatches: Eslestirmeler kaydedilemedi',
  );
  onComplete?.();
  return linked;
}

/** Also clears the product's code in `sheetRows`. Throws the cloud's error if the match is not deleted. */
export async function removeGetirProductMatch(
  productName: string,
  branchKey: string,
  context: GetirMenuMatchContext,
  sheetRows?: SheetRow[],
  onComplete?: () => void,
): Promise<GetirMenuMatchContext> {
  const row = findRow(context, productName);
  if (!row) return copyMatchContext(context);
  const unlinked = withoutMatch(context, { company, row });
  await requireSuccess(
    integrationCalls.deleteMatches(unlinked.integrationMatches.remove, branchKey),
    'deleteIntegrationMatches: Eslestirmeler silinemedi',
  );
  const sheetRow = sheetRows?.find(({ Title_tr_TR }) => Title_tr_TR === productName);
  if (sheetRow) sheetRow.Remote_Code = '';
  onComplete?.();
  return unlinked;
}

export function findMatchingProduct<Portion extends { portionId?: string }>(
  getirId: string,
  portions: readonly Portion[],
  matches: readonly IntegrationMatch[],
): Portion | null {
  const match = matches.find((each) => each.integratorId === getirId && each.integrationCompany === company);
  return (match && portions.find(({ portionId }) => portionId === match.objectId)) ?? null;
}

export function findAndSelectMatchingProduct<Portion extends { portionId?: string }>(
  productName: string,
  portions: readonly Portion[],
  rows: readonly GetirProductMatch[],
): Portion | null {
  const row = rows.find(({ getirName }) => getirName === productName);
  if (!row?.getirId) return null;
  return portions.find(({ portionId }) => portionId === row.cloudId) ?? null;
}

export const createInitialGetirMenuMatchContext = createMatchContext<GetirProductMatch>;
export const createEmptyIntegrationMatch = getResetIntegrationMatch;

const ignore = (_value: unknown): void => undefined;

export const getirMenuMatchService = {
  confirmGetirProductMatch,
  findAndSelectMatchingProduct,
  removeGetirProductMatch,
  findMatchingProduct,
  createInitialGetirMenuMatchContext,
  createEmptyIntegrationMatch,
  // The matching state lives in the caller's context, so these hold nothing.
  getIntegrationMatches: getDefaultIntegrationMatches,
  getProductMatches: (): GetirProductMatch[] => [],
  getSelectedIntegrator: () => '',
  getHasChanges: () => false,
  setIntegrationMatches: ignore,
  setProductMatches: ignore,
  setSelectedIntegrator: ignore,
  setHasChanges: ignore,
};

/** Products may share a name; the selected one wins. */
function findRow({ productMatches, selectedIntegrator }: GetirMenuMatchContext, productName: string) {
  const rows = productMatches.filter(({ getirName }) => getirName === productName);
  return rows.find(({ getirId }) => getirId === selectedIntegrator) ?? rows[0];
}

async function requireSuccess(request: Promise<HttpResult>, logMessage: string): Promise<void> {
  try {
    const result = await request;
    if (!result.success) throw new Error(result.error);
  } catch (error) {
    log('Getir', 'error', logMessage, { error });
    throw error;
  }
}
