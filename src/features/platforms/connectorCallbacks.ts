import type { IntegrationMatch } from '@/data/integrations/integrationMatches';
import type { PrinterTemplate } from '@/data/printers/templateTypes';
import type { Ticket } from '@/data/tickets/ticketTypes';

/** What the connectors read of a menu product. */
export interface ProductSummary {
  id: string;
  name: string;
  categoryId?: string;
  vatTemplateId?: string;
  vatRate?: number;
  portions?: { id: string; name: string }[];
}

/** The name is in `category` or, in the sale screen's menu, in `name`. */
export interface CategorySummary {
  id: string;
  name?: string;
  category?: { name?: string } | null;
  products?: ProductSummary[] | null;
}

export interface VatTemplateSummary {
  id: string;
  /** Holds the digits of the rate. */
  name?: string;
}

export interface ProductDraft {
  name: string;
  code: string;
  price: number;
  vatTemplateId: string;
  categoryId: string;
}

type Maybe<Value> = Value | null | undefined;

/** How the Yemeksepeti and Trendyol connectors reach the menu, the tickets and the printers of their host. */
export interface ConnectorCallbacks {
  /** Reloads the menu that `getCategories` and `getAllProducts` return. */
  getAllSalesCategories?: (departmentId?: string) => Promise<unknown>;
  getCategories?: () => Maybe<CategorySummary[]>;
  getAllProducts?: () => Maybe<ProductSummary[]>;
  /** The menu that receives new products. */
  getMenuId?: () => Maybe<string>;
  getFirstCategoryId?: () => Maybe<string>;
  getAllCategoryList?: () => Maybe<CategorySummary[]>;
  addProductToMenu?: (productId: string, menuId: string, categoryId: string) => Promise<unknown>;
  createProduct?: (draft: ProductDraft) => Promise<Maybe<ProductSummary>>;
  getVatTemplates?: () => Maybe<VatTemplateSummary[]>;
  getAllTickets?: (departmentId: string) => Promise<Maybe<Pick<Ticket, 'integrationOrderId'>[]>>;
  /** Returns the new ticket's id, or nothing if it was not saved. */
  saveTicket?: (ticket: Ticket, departmentId: string) => Promise<Maybe<string>>;
  getPrinterTemplates?: () => Maybe<PrinterTemplate[]>;
  /** Yemeksepeti calls it once for each online template, Trendyol once without a template. */
  triggerOnlinePrint?: (ticket: Ticket, template?: PrinterTemplate) => Promise<unknown>;
  onError?: (error: unknown, operation: string) => void;

  // Trendyol only.
  getIntegrationMatches?: () => Promise<Maybe<IntegrationMatch[]>>;
  getBusinessDate?: () => Maybe<string>;
  getBranchId?: () => Maybe<string>;
  updateTicketStatus?: (ticketId: string, status: string) => Promise<unknown>;
  onOrderSaved?: (ticketId: string, order: unknown) => void;
}
