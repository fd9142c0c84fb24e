export interface Printer {
  id: string;
  name: string;
  /** "Nyx Printer" for the printer built into the terminal. */
  ipAddress: string;
  /** 9100 when absent or 0. */
  port?: number;
  /** Only false switches a printer off. */
  isActive?: boolean;
  nyxPrinter?: boolean;
  hasCashDrawer?: boolean;
}

/** A redirection: what a printer prints of a template. An empty scope field means any. */
export interface PrinterMap {
  id: string;
  printerId: string;
  printerTemplateId: string;
  departmentId?: string | null;
  menuCategoryId?: string | null;
  menuProductId?: string | null;
}

/** A redirection as it is written; the printer stands in the address. */
export interface PrinterMapEntry {
  templateId: string;
  departmentId: string | null;
  categoryId: string | null;
  productId: string | null;
}

/** Replaces every redirection that the printer has. */
export interface PrinterMapSaveRequest {
  maps: PrinterMapEntry[];
}

/** The redirections of one template to one printer. */
export interface PrinterRedirectionGroup {
  printerId: string;
  printerName: string;
  printerTemplateId: string;
  templateName: string;
  redirectionCount: number;
  rawData: PrinterMap[];
  otherTemplateRedirections: PrinterMap[];
}
