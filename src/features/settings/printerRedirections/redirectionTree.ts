/*
 * Turns the flat list of printer maps into a tree of printers, templates, departments, categories
 * and products, with display names looked up on the way. Each level groups its maps by one field
 * and hands every group to the next converter, so the lists get smaller on the way down. Each node
 * above the products keeps its own maps in rawData. The input lists are not changed.
 */
import type { PrinterMap } from '@/data/printers/printerTypes';

interface Group {
  /** The maps of this node. */
  rawData: PrinterMap[];
}

export interface PrinterGroup extends Group {
  printerId: string;
  printerName: string;
  templates: TemplateGroup[];
}

/**
 * A null templateId gathers the maps without a template. Deletion in useTemplateMenu.ts turns
 * empty ids into null in the same way before it compares, so the two must stay in step.
 */
export interface TemplateGroup extends Group {
  templateId: string | null;
  templateName: string;
  departments: DepartmentGroup[];
}

export interface DepartmentGroup extends Group {
  departmentId: string | null;
  departmentName: string;
  categories: CategoryGroup[];
}

export interface CategoryGroup extends Group {
  categoryId: string | null;
  categoryName: string;
  products: ProductEntry[];
}

interface ProductEntry {
  /** Null means all products. */
  productId: string | null;
  productName: string;
  /**
   * The id of the map itself. It serves as the list key, as productId can be null or occur twice.
   */
  redirectionId: string;
}

/**
 * Null and undefined are allowed so that the tree can be built before a list has arrived; its
 * names then fall back to the fixed texts.
 */
type List<Item> = readonly Item[] | null | undefined;
type Named = { id?: string; name?: string };

interface NameLists {
  printers: List<Named>;
  templates: List<Named>;
  departments: List<Named>;
  categories: List<{ id: string; category?: Named }>;
  products: List<{ productId?: string; productName?: string }>;
}

/** Groups by printer, template, department and category, each in the order of its first map. */
export function buildRedirectionTree(maps: readonly PrinterMap[], lists: NameLists): PrinterGroup[] {
  // Built once, so that each map finds its product without a search through the list. If a product
  // id occurs twice, the first name stays.
  const productNames = new Map<string | undefined, string | undefined>();
  for (const { productId, productName } of lists.products ?? []) {
    if (!productNames.has(productId)) productNames.set(productId, productName);
  }

  // No product id means all products, while an id without a known name is shown as an unknown
  // product.
  const toProduct = ({ id, menuProductId }: PrinterMap): ProductEntry => ({
    productId: menuProductId || null,
    productName: menuProductId ? productNames.get(menuProductId) || 'Bilinmeyen Ürün' : 'Tüm Ürünler',
    redirectionId: id,
  });
  const toCategory = ([categoryId, rawData]: Grouped): CategoryGroup => ({
    categoryId,
    categoryName: findById(lists.categories, categoryId)?.category?.name || 'Tüm Kategoriler',
    products: rawData.map(toProduct),
    rawData,
  });
  const toDepartment = ([departmentId, rawData]: Grouped): DepartmentGroup => ({
    departmentId,
    departmentName: findById(lists.departments, departmentId)?.name || 'Tüm Departmanlar',
    categories: groupBy(rawData, 'menuCategoryId').map(toCategory),
    rawData,
  });
  const toTemplate = ([templateId, rawData]: Grouped): TemplateGroup => ({
    templateId,
    templateName: findById(lists.templates, templateId)?.name || 'Bilinmeyen Şablon',
    departments: groupBy(rawData, 'departmentId').map(toDepartment),
    rawData,
  });
  return groupBy(maps, 'printerId').map(([printerId, rawData]) => ({
    printerId: printerId ?? '',
    printerName: findById(lists.printers, printerId)?.name || 'Bilinmeyen Yazıcı',
    templates: groupBy(rawData, 'printerTemplateId').map(toTemplate),
    rawData,
  }));
}

type Grouped = [id: string | null, maps: PrinterMap[]];

/**
 * Undefined, null and an empty string all fall into the null group. A Map keeps the order of
 * insertion, so ids b, a, b and '' give b with two maps, then a, then null.
 */
function groupBy(maps: readonly PrinterMap[], field: keyof PrinterMap): Grouped[] {
  const groups = new Map<string | null, PrinterMap[]>();
  for (const map of maps) {
    const id = map[field] || null;
    const group = groups.get(id) ?? [];
    group.push(map);
    groups.set(id, group);
  }
  return [...groups];
}

/**
 * A null id finds nothing, not even an item without an id, because undefined === null is false.
 */
const findById = <Item extends { id?: string }>(list: List<Item>, id: string | null) =>
  list?.find((item) => item.id === id);
