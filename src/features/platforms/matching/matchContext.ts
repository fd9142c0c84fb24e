import { newGuid } from '@/core/utils/text';
import {
  getDefaultIntegrationMatches,
  getResetIntegrationMatch,
  type IntegrationMatch,
  type IntegrationMatchesState,
} from '@/data/integrations/integrationMatches';
import type { LinkedRow } from './productMatchTypes';

/** The matching state of one platform's products. The caller owns it; operations return a changed copy. */
export interface MenuMatchContext<Row extends LinkedRow = LinkedRow> {
  integrationMatches: IntegrationMatchesState;
  productMatches: Row[];
  /** The platform's id of the product whose match is saved or removed. */
  selectedIntegrator: string;
  hasChanges: boolean;
}

export interface ChosenPortion {
  portionId: string;
  fullName: string;
  name?: string;
}

export const createMatchContext = <Row extends LinkedRow>(
  fields?: Partial<MenuMatchContext<Row>>,
): MenuMatchContext<Row> => ({
  integrationMatches: getDefaultIntegrationMatches(),
  productMatches: [],
  selectedIntegrator: '',
  hasChanges: false,
  ...fields,
});

/** The stored match of the selected product. */
export const findSelectedMatch = ({ integrationMatches, selectedIntegrator }: MenuMatchContext) =>
  integrationMatches.getAll.find(({ integratorId }) => integratorId === selectedIntegrator);

interface Link<Row> {
  company: string;
  portion: ChosenPortion;
  /** One of the context's `productMatches`. The match is made without it too. */
  row: Row | undefined;
  /** Further members of the match. */
  extra?: Partial<IntegrationMatch>;
}

/** Links the selected product to the portion. Pass the result's `integrationMatches.set` to `saveMatches`. */
export function withMatch<Row extends LinkedRow>(
  context: MenuMatchContext<Row>,
  { company, portion, row, extra }: Link<Row>,
): MenuMatchContext<Row> {
  const { getAll, set, remove } = context.integrationMatches;
  const match: IntegrationMatch = {
    ...(set.integrationMatches[0] ?? getResetIntegrationMatch()),
    name: portion.fullName,
    objectId: portion.portionId,
    integratorItemType: 'Product',
    objectType: 'MenuItems',
    integrationCompany: company,
    integratorId: context.selectedIntegrator,
    ...extra,
  };
  const previous = findSelectedMatch(context);
  const listed = { ...match, id: previous ? previous.id : newGuid() };
  return {
    ...context,
    integrationMatches: {
      getAll: previous ? getAll.map((each) => (each === previous ? listed : each)) : [...getAll, listed],
      set: { integrationMatches: [match] },
      remove: { ...remove },
    },
    productMatches: copyRows(context, row, {
      remoteCode: portion.portionId,
      cloudId: portion.portionId,
      cloudName: portion.fullName,
      isMatched: true,
      id: listed.id,
    }),
    hasChanges: context.hasChanges || row !== undefined,
  };
}

/** Unlinks the row. Pass the result's `integrationMatches.remove` to `deleteMatches`. */
export function withoutMatch<Row extends LinkedRow>(
  context: MenuMatchContext<Row>,
  { company, row }: { company: string; row: Row },
): MenuMatchContext<Row> {
  const { integrationMatches, selectedIntegrator } = context;
  return {
    ...context,
    integrationMatches: {
      getAll: integrationMatches.getAll.filter(({ integratorId }) => integratorId !== selectedIntegrator),
      set: { integrationMatches: [getResetIntegrationMatch()] },
      remove: { integrationCompany: company, matchIds: row.id ? [row.id] : [], deleteAllMatches: false },
    },
    productMatches: copyRows(context, row, {
      remoteCode: '',
      cloudId: '',
      cloudName: '',
      isMatched: false,
      id: '',
    }),
    hasChanges: true,
  };
}

/** An unchanged copy, with exactly one match in `set`. */
export function copyMatchContext<Row extends LinkedRow>(
  context: MenuMatchContext<Row>,
): MenuMatchContext<Row> {
  const { getAll, set, remove } = context.integrationMatches;
  return {
    ...context,
    integrationMatches: {
      getAll: [...getAll],
      set: { integrationMatches: [{ ...(set.integrationMatches[0] ?? getResetIntegrationMatch()) }] },
      remove: { ...remove },
    },
    productMatches: context.productMatches.map((row) => ({ ...row })),
  };
}

const copyRows = <Row extends LinkedRow>(
  { productMatches }: MenuMatchContext<Row>,
  changed: Row | undefined,
  link: LinkedRow,
): Row[] => productMatches.map((row) => ({ ...row, ...(row === changed && link) }));
