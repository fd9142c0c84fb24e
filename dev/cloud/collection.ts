import { randomUUID } from 'node:crypto';
import { recordOf } from './restaurants';
import { type Context, get, page, type Route, route } from './route';

interface Stored {
  id: string;
  order?: number;
  isActive?: boolean;
}

export interface Collection<Item extends Stored, Sent> {
  /** May name a parent, such as `:regionId`. */
  path: string;
  /** The record's kind in Turkish, for the 404 message. */
  name: string;
  /** The stored list itself; the routes change it in place. */
  records(context: Context): Item[];
  /** The members of a new record that the request does not set. */
  defaults?(context: Context): Partial<Item>;
  /** Converts a sent record to stored members. `stored` is the record being updated. */
  toStored?(sent: Sent, stored: Item | undefined, context: Context): Partial<Item>;
  toResponse?(item: Item, context: Context): unknown;
  /** Writes may wrap a list of records under this key. */
  batchKey?: string;
  /** The member that names a record in a sort request, or in an update without `id`. */
  idKey?: string;
  /** Responds with a bare list instead of a page. */
  unpaged?: boolean;
  /** May throw a `Refusal`. */
  beforeDelete?(item: Item, context: Context): void;
}

/**
 * The routes of a regular back-office resource: list, read, create, update, sort, switch and delete. They match any
 * `path/<id>`, so list more specific routes first.
 */
export function collectionRoutes<Item extends Stored, Sent = Partial<Item>>(
  collection: Collection<Item, Sent>,
): Route[] {
  const { path, name, records, batchKey, idKey = 'id', toResponse = (item: Item) => item } = collection;
  const find = (context: Context, id = context.param('id')) => recordOf(records(context), id, name);
  const idOf = (sent: unknown) => String(memberOf(sent, 'id') ?? memberOf(sent, idKey));

  const update = (context: Context, sent: Sent, id: string) => {
    const stored = find(context, id);
    return Object.assign(stored, collection.toStored?.(sent, stored, context) ?? sent, { id });
  };
  const write = (save: (context: Context, sent: Sent) => Item) => (context: Context<Sent>) => {
    const batch = batchKey ? (memberOf(context.body, batchKey) as Sent[] | undefined) : undefined;
    const saved = (batch ?? [context.body]).map((sent) => toResponse(save(context, sent), context));
    return batch ? saved : saved[0];
  };

  return [
    get(path, (context) => {
      const list = listed(records(context), context).map((item) => toResponse(item, context));
      return collection.unpaged ? list : page(list);
    }),
    get(`${path}/:id`, (context) => toResponse(find(context), context)),
    route(
      'POST',
      path,
      write((context, sent) => addRecord(collection, context, sent)),
    ),
    route(
      'PUT',
      path,
      write((context, sent) => update(context, sent, idOf(sent))),
    ),
    route(
      'PUT',
      `${path}/:id`,
      write((context, sent) => update(context, sent, context.param('id'))),
    ),
    route<{ order: number }[]>('PATCH', `${path}/orders`, (context) => {
      for (const entry of context.body) find(context, idOf(entry)).order = entry.order;
      return true;
    }),
    route('PATCH', `${path}/:id/status/:status`, (context) => {
      find(context).isActive = context.param('status') === 'true';
      return true;
    }),
    route('DELETE', `${path}/:id`, (context) => {
      const item = find(context);
      collection.beforeDelete?.(item, context);
      removeWhere(records(context), (other) => other === item);
      return true;
    }),
  ];
}

/** A new record is active and comes last, unless the request says otherwise. */
export function addRecord<Item extends Stored, Sent>(
  collection: Collection<Item, Sent>,
  context: Context,
  sent: Sent,
): Item {
  const records = collection.records(context);
  const item = {
    isActive: true,
    order: records.reduce((last, { order = 0 }) => Math.max(last, order), 0) + 1,
    ...collection.defaults?.(context),
    ...(collection.toStored?.(sent, undefined, context) ?? sent),
    id: randomUUID(),
  } as unknown as Item;
  records.push(item);
  return item;
}

/** The records that the request's status filter selects, in order. */
export const listed = <Item extends Stored>(records: Item[], { query }: Context) =>
  query.get('StatusType') === 'IsActive' ? activeOf(records) : inOrder(records);

/** The active records, in order. */
export const activeOf = <Item extends Stored>(records: Item[]) =>
  inOrder(records.filter(({ isActive }) => isActive !== false));

/** Gives an id to each nested record that was sent without one. */
export const withIds = <Item extends { id?: string }>(items: Item[] = []) =>
  items.map((item) => ({ ...item, id: item.id || randomUUID() }));

export function removeWhere<Item>(records: Item[], matches: (item: Item) => boolean): void {
  records.splice(0, records.length, ...records.filter((item) => !matches(item)));
}

const inOrder = <Item extends Stored>(records: Item[]) =>
  [...records].sort((a, b) => (a.order ?? 0) - (b.order ?? 0));

const memberOf = (record: unknown, key: string) => (record as Record<string, unknown>)[key];
