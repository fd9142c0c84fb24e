/*
 * Keeps a branch's integration records and its product matches with delivery platforms, and relays
 * platform calls. Both lists hang on the restaurant and are created when first needed. Matches are
 * read through `matchesOf` and compared through `isOfCompany`, so a company's number and its name
 * select the same entries. Order statuses and acknowledgements are recorded in the world rather
 * than on the restaurant.
 */
import { randomUUID } from 'node:crypto';
import { type RelayRequest, relay } from '../platforms/calls';
import { accountOf } from '../platforms/registry';
import { restaurantOf } from '../restaurants';
import { type Context, get, route } from '../route';
import type { IntegrationMatch, IntegrationRecord, Restaurant } from '../types';

type SentRecord = Omit<IntegrationRecord, 'id'>;

/** A match may name its company by number. */
const COMPANY_NAMES: Record<string, string> = { 2: 'Yemeksepeti', 3: 'TrendyolYemek', 7: 'GetirYemek' };

export const integrationRoutes = [
  get(
    'integrations/v1/integrations',
    ({ world, branchId = '' }) => world.restaurants[branchId]?.integrations ?? [],
  ),
  route<SentRecord>('PATCH', 'integrations/v1/integrations', (context) =>
    saveIntegration(restaurantOf(context), context.body),
  ),
  route<RelayRequest>('POST', 'integrations/v1/integrations/post-integration', ({ world, body }) =>
    relay(world, body),
  ),
  get('integrations/v1/integrations/all-integration-matches/:company', (context) =>
    matchesOf(context).filter((match) => isOfCompany(match, context.param('company'))),
  ),
  route('POST', 'integrations/v1/integrations/set-integration-matches', saveMatches),
  route('DELETE', 'integrations/v1/integrations/delete-integration-matches', deleteMatches),
  route('PUT', 'integrations/v1/yemeksepeti/orders/:id/status', ({ world, param, body }) => {
    // The status is logged as a request that the Yemeksepeti account received: id 15 gives the
    // path `/orders/15/status`.
    const path = `/orders/${param('id')}/status`;
    accountOf(world, 'yemeksepeti').received.push({ method: 'PUT', path, query: {}, headers: {}, body });
    return true;
  }),
  get('integrations/v1/integrations/getbranchcounter', () => 0),
  route('PUT', 'integrations/v1/integrations/setintegrationlog', ({ body }) => body),
  route<{ orderTicketMatchIds: unknown[] }>(
    'POST',
    'integrations/v1/integrations/notifications/ack',
    ({ world, body }) => {
      // Ids are appended without a check for duplicates, so one acknowledged twice is listed
      // twice.
      world.acknowledgedOrders = [...(world.acknowledgedOrders ?? []), ...body.orderTicketMatchIds];
    },
  ),
];

/** A branch has one record of each type. */
export function saveIntegration(restaurant: Restaurant, sent: SentRecord) {
  restaurant.integrations ??= [];
  // The company type is the key of a record, so a second save of the same type updates the first
  // one.
  const stored = restaurant.integrations.find(
    ({ integrationCompanyType }) => integrationCompanyType === sent.integrationCompanyType,
  );
  // Sent fields overwrite and absent ones stay. `SentRecord` has no `id`, so by its type the merge
  // keeps the stored one.
  if (stored) Object.assign(stored, sent);
  else restaurant.integrations.push({ ...sent, id: randomUUID() });
  return true;
}

/** A platform product has one match: saving it again replaces it and keeps its id. */
function saveMatches(context: Context<{ integrationMatches: IntegrationMatch[] }>) {
  const matches = matchesOf(context);
  for (const sent of context.body.integrationMatches) {
    // `matches` is the stored array, so an entry pushed in one turn is found in the next: two
    // entries for the same product and company in one request end as one match.
    const stored = matches.find(
      (match) => match.integratorId === sent.integratorId && isOfCompany(match, sent.integrationCompany),
    );
    // The stored id comes last so that an id in the request can't replace it.
    if (stored) Object.assign(stored, sent, { id: stored.id });
    else matches.push({ ...sent, id: randomUUID() });
  }
  return true;
}

function deleteMatches(
  context: Context<{ integrationCompany: string | number; matchIds: unknown[]; deleteAllMatches: boolean }>,
) {
  const { integrationCompany, matchIds, deleteAllMatches } = context.body;
  // A match goes if its company agrees and it is either listed or covered by `deleteAllMatches`.
  // With matches a and b of one company, `matchIds` [a] and the flag false, b stays; other
  // companies' matches stay even with the flag true.
  restaurantOf(context).integrationMatches = matchesOf(context).filter(
    (match) => !(isOfCompany(match, integrationCompany) && (deleteAllMatches || matchIds.includes(match.id))),
  );
  return true;
}

/**
 * Hands out the stored array itself, which `saveMatches` relies on when it pushes.
 */
function matchesOf(context: Context) {
  const restaurant = restaurantOf(context);
  restaurant.integrationMatches ??= [];
  return restaurant.integrationMatches;
}

/** Yemeksepeti is spelled with either case. */
const isOfCompany = (match: IntegrationMatch, company: string | number) =>
  companyName(match.integrationCompany) === companyName(company);

/**
 * Both 3 and "TrendyolYemek" become "trendyolyemek". A number without a name, such as 9, is
 * compared as "9".
 */
const companyName = (company: string | number) => String(COMPANY_NAMES[company] ?? company).toLowerCase();
