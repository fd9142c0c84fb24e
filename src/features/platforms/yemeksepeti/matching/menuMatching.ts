/*
 * Finds, sets and removes the link between a platform product, known by its name, and a portion of
 * the branch menu. Each exported function looks the product up by exact name in the connector's
 * `menuMatching.productMatches`, and the two writers change that entry in place before they touch
 * the stored matches. They also share `selectedIntegrator`, the id a link is stored under and by
 * which held links are dropped. A name without an entry changes and stores nothing.
 */
import {
  deleteIntegrationMatches,
  getResetIntegrationMatch,
  setIntegrationMatches,
} from '@/data/integrations/integrationMatches';
import type { BranchMenuProduct } from '@/data/integrations/integrationTypes';
import type { Connector } from '../connectorContext';

const COMPANY = 'Yemeksepeti';

/** The menu portion that the platform product is linked to. */
export function findAndSelectMatchingProduct(
  connector: Connector,
  name: string,
): BranchMenuProduct | undefined {
  const remoteCode = findMatch(connector, name)?.remoteCode;
  if (!remoteCode) return undefined;
  return connector.salesPage?.getBranchMenuProducts?.find(({ portionId }) => portionId === remoteCode);
}

/** The host sets `menuMatching.selectedIntegrator` to the product's id before it confirms or removes a link. */
export async function confirmProductMatch(
  connector: Connector,
  name: string,
  selection: Partial<Pick<BranchMenuProduct, 'portionId' | 'fullName'>> | null | undefined,
): Promise<void> {
  const { menuMatching } = connector;
  const match = findMatch(connector, name);
  if (!selection || !menuMatching || !match) return;

  match.remoteCode = selection.portionId ?? '';
  match.name = selection.fullName ?? '';
  match.cloudName = match.name;
  menuMatching.hasChanges = true;
  // The reset match is spread first, so the fields below it win over its values.
  const link = {
    ...getResetIntegrationMatch(),
    name: match.name,
    objectId: match.remoteCode,
    integratorItemType: 'Product',
    objectType: 'MenuItems',
    integrationCompany: COMPANY,
    integratorId: menuMatching.selectedIntegrator ?? '',
  };
  await setIntegrationMatches([link], COMPANY);
}

export async function removeProductMatch(connector: Connector, name: string): Promise<void> {
  const { menuMatching, integrationMatches } = connector;
  const match = findMatch(connector, name);
  if (!menuMatching || !match) return;

  // Read before `Object.assign` blanks `id` on the same object; afterwards there would be no id to
  // delete by.
  const storedId = match.id;
  // The imported row has to lose its code too, because `downloadMatchingExcel` falls back to the
  // row's `Remote_Code` when the match has none.
  const row = menuMatching.originalExcelData?.find((each) => String(each.Title_tr_TR ?? '') === name);
  if (row) row.Remote_Code = '';
  Object.assign(match, { remoteCode: '', name: '', cloudName: '', id: '' });
  menuMatching.hasChanges = true;
  if (integrationMatches) {
    integrationMatches.getAll = integrationMatches.getAll.filter(
      ({ integratorId }) => integratorId !== menuMatching.selectedIntegrator,
    );
  }
  if (storedId) await deleteIntegrationMatches([storedId], COMPANY, false);
}

const findMatch = ({ menuMatching }: Connector, name: string) =>
  menuMatching?.productMatches.find(({ yemeksepetiName }) => yemeksepetiName === name);
