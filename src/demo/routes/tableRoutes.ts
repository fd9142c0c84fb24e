/*
 * Answers requests for regions and tables from two sources. The backoffice layout paths read the
 * settings fixtures, while the transactions paths read the regions from demoState, which the
 * ticket routes also use.
 */
import { echo, noopMutation, ok, okById, okList } from '../demoResponses';
import { type DemoRoute, del, get, patch, post, put } from '../demoRouteTable';
import { demoState } from '../demoState';
import { demoSettingsRegions, getDemoSettingsTablesByRegion } from '../fixtures/tables';

/**
 * This is a function so that getRegions runs on each request; a value computed once here would
 * freeze the plan at load time.
 */
const tablePlan = () => ok(demoState.getRegions());

/**
 * Layout writes go to echo or noopMutation and do not touch demoState here. A GET on
 * layout/regions/r1/tables passes r1 to getDemoSettingsTablesByRegion, so the tables follow the
 * region in the path.
 */
export const tableRoutes: DemoRoute[] = [
  get('backoffice/v1/layout/regions', () => okList(demoSettingsRegions, true)),
  get('backoffice/v1/layout/regions/:id', ({ params }) => okById(demoSettingsRegions, params.id)),
  post('backoffice/v1/layout/regions', echo),
  put('backoffice/v1/layout/regions', echo),
  del('backoffice/v1/layout/regions/:id', noopMutation),
  patch('backoffice/v1/layout/regions/orders', noopMutation),
  get('backoffice/v1/layout/regions/:regionId/tables', ({ params }) =>
    okList(getDemoSettingsTablesByRegion(params.regionId), true),
  ),
  post('backoffice/v1/layout/regions/:regionId/tables', echo),
  put('backoffice/v1/layout/regions/:regionId/tables', echo),
  del('backoffice/v1/layout/regions/:regionId/tables/:tableId', noopMutation),
  patch('backoffice/v1/layout/regions/:regionId/tables/orders', noopMutation),

  get('transactions/v1/definitions/regions/tables', tablePlan),
  get('transactions/v1/regions', tablePlan),
  get('transactions/v1/regions/:id', ({ params }) => okById(demoState.getRegions(), params.id)),
  post('transactions/v1/tables/change', noopMutation),
  put('transactions/v1/tables/:id', echo),
  post('transactions/v1/tables', echo),
];
