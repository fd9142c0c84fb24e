/*
 * Manages a branch's printers, their templates and the maps that tie a printer and a template to a
 * department, category or product. These three lists sit together in the restaurant's `printing`
 * object. Printers and templates use the shared collection routes, with hooks that clear dependent
 * maps on deletion, while maps are saved as one set for each printer.
 */
import { randomUUID } from 'node:crypto';
import { addRecord, type Collection, collectionRoutes, removeWhere } from '../collection';
import { recordOf, restaurantOf } from '../restaurants';
import { type Context, get, route } from '../route';

/**
 * The request's names differ from the stored ones: `categoryId` is saved as `menuCategoryId` and
 * `productId` as `menuProductId`.
 */
interface SentMap {
  templateId: string;
  departmentId?: string | null;
  categoryId: string | null;
  productId: string | null;
}

const printing = (context: Context) => restaurantOf(context).printing;

const printers: Collection<{ id: string }, object> = {
  path: 'backoffice/v1/printers',
  name: 'Yazıcı',
  records: (context) => printing(context).printers,
  // Without this, maps would go on pointing to a printer that no longer exists.
  beforeDelete: ({ id }, context) => removeWhere(printing(context).maps, (map) => map.printerId === id),
};

export const printerRoutes = [
  ...collectionRoutes({
    path: 'backoffice/v1/printers/templates',
    name: 'Şablon',
    records: (context) => printing(context).templates,
    beforeDelete: ({ id }, context) =>
      removeWhere(printing(context).maps, (map) => map.printerTemplateId === id),
  }),
  get('transactions/v1/printers/maps', (context) => printing(context).maps),
  get('backoffice/v1/printers/:id/maps', (context) =>
    printing(context).maps.filter((map) => map.printerId === context.param('id')),
  ),
  route<{ maps: SentMap[] }>('POST', 'backoffice/v1/printers/:id/maps', (context) => {
    const { id: printerId } = recordOf(printing(context).printers, context.param('id'), printers.name);
    const { maps } = printing(context);
    // Saving replaces the printer's whole set: the old maps go first, then the sent ones are
    // pushed. An empty list therefore leaves the printer without maps, and other printers keep
    // theirs.
    removeWhere(maps, (map) => map.printerId === printerId);
    // A missing `departmentId` is stored as null.
    for (const { templateId, departmentId = null, categoryId, productId } of context.body.maps) {
      maps.push({
        id: randomUUID(),
        printerId,
        printerTemplateId: templateId,
        departmentId,
        menuCategoryId: categoryId,
        menuProductId: productId,
      });
    }
    return true;
  }),
  // Unlike other resources, a new printer is returned as its bare id.
  route<object>('POST', printers.path, (context) => addRecord(printers, context, context.body).id),
  ...collectionRoutes(printers),
];
