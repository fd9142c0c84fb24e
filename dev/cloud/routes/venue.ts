/*
 * Serves the layout of a restaurant and its definitions: departments, ticket tag groups, areas
 * with their tables, and reasons. Most routes come from collectionRoutes, which is given the array
 * to work on and hooks for defaults, stored form, response form and checks before a delete. Tables
 * are stored inside their area, and tag groups are linked to departments by id. An area or table
 * cannot be deleted while an open ticket uses it.
 */
import { activeOf, collectionRoutes, withIds } from '../collection';
import { Refusal } from '../refusal';
import { departmentOf, recordOf, restaurantOf } from '../restaurants';
import { type Context, get, page, route } from '../route';
import type { Reason, TagGroup } from '../seed/definitions';
import { tablePlan } from '../tablePlan';
import { isOpen } from '../tickets';
import type { Area, Department, Table } from '../types';

const LOOKUPS = 'backoffice/v1/definitions/lookups';

export const venueRoutes = [
  get('transactions/v1/departments', (context) => activeOf(restaurantOf(context).departments)),
  ...collectionRoutes<Department>({
    path: 'backoffice/v1/departments',
    name: 'Departman',
    records: (context) => restaurantOf(context).departments,
    // A new department starts with an empty list of links, which the tag group route below reads
    // without a check.
    defaults: () => ({ departmentTicketTags: [] }),
    idKey: 'departmentId',
  }),

  get('transactions/v1/departments/:id/ticket-tag-groups', (context) => {
    // The department holds only links, so the groups themselves come from the restaurant, in the
    // order stored there. A link to an inactive or missing group yields nothing.
    const links = departmentOf(context, context.param('id')).departmentTicketTags;
    return activeOf(restaurantOf(context).tagGroups).filter(({ id }) =>
      links.some(({ ticketTagGroupId }) => ticketTagGroupId === id),
    );
  }),
  route<Pick<Department, 'departmentTicketTags'> & { departmentId: string }>(
    'POST',
    'backoffice/v1/tags/ticket-tags/:branchId/ticket-tags',
    (context) => {
      // Replaces the whole list: a group left out of the body is no longer linked to the
      // department.
      departmentOf(context, context.body.departmentId).departmentTicketTags =
        context.body.departmentTicketTags;
      return true;
    },
  ),
  ...collectionRoutes<TagGroup>({
    path: 'backoffice/v1/tags/ticket-tags',
    name: 'Etiket grubu',
    records: (context) => restaurantOf(context).tagGroups,
    // Tags are records nested in their group, so they go through withIds separately whenever a
    // group is stored.
    toStored: (group) => ({ ...group, ticketTags: withIds(group.ticketTags) }),
  }),

  get('transactions/v1/definitions/regions/tables', (context) => tablePlan(restaurantOf(context))),
  ...collectionRoutes<Area>({
    path: 'backoffice/v1/layout/regions',
    name: 'Alan',
    records: (context) => restaurantOf(context).areas,
    // The table routes and the check before a delete work on this array, so an area needs it from
    // the start.
    defaults: () => ({ tables: [] }),
    // Leaves the tables out of the answer; they have their own routes below the path of the area.
    toResponse: ({ tables, ...area }) => area,
    batchKey: 'regions',
    idKey: 'regionId',
    // Tables live inside the area and would vanish with it, so one occupied table blocks the
    // delete.
    beforeDelete: ({ tables }, context) => refuseIfOccupied(tables, context),
  }),
  ...collectionRoutes<Table>({
    path: 'backoffice/v1/layout/regions/:regionId/tables',
    name: 'Masa',
    // Returns the array inside the area, so changes to the tables are made directly on the stored
    // area.
    records: (context) => recordOf(restaurantOf(context).areas, context.param('regionId'), 'Alan').tables,
    // A table does not store its area; the id is added to the answer from the path.
    toResponse: (table, { param }) => ({ ...table, regionId: param('regionId') }),
    batchKey: 'tables',
    idKey: 'tableId',
    beforeDelete: (table, context) => refuseIfOccupied([table], context),
  }),

  get('transactions/v1/definitions/lookups', reasonsOfType),
  get(LOOKUPS, reasonsOfType),
  ...['GiftReason', 'ReturnReason'].flatMap((type) => reasonRoutes(`${LOOKUPS}/${type}`, type)),
  ...reasonRoutes(LOOKUPS),
];

/** Reasons are written at the path of their type and deleted at the common one. */
function reasonRoutes(path: string, type?: string) {
  return collectionRoutes<Reason>({
    path,
    name: 'Sebep',
    // All reasons share one array whatever the path, so a delete at the common path can reach a
    // reason of any type.
    records: (context) => restaurantOf(context).reasons,
    // The type comes from the path: one posted under GiftReason gets that type without sending it.
    // At the common path it is undefined.
    defaults: () => ({ type }),
  });
}

/**
 * Type 'All' returns every reason; without the parameter, wanted is null and matches no reason
 * that has a type.
 */
function reasonsOfType(context: Context) {
  const wanted = context.query.get('Type');
  return page(restaurantOf(context).reasons.filter(({ type }) => wanted === 'All' || type === wanted));
}

function refuseIfOccupied(tables: Table[], context: Context) {
  // Closed and cancelled tickets may still name the table and do not block its removal. An area
  // without tables passes as well.
  const open = restaurantOf(context).tickets.filter(isOpen);
  if (open.some(({ tableId }) => tables.some(({ id }) => id === tableId))) {
    throw new Refusal('Açık adisyonu olan masa silinemez');
  }
}
