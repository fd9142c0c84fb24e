/** The address of the printer built into the terminal. */
export const NYX_ADDRESS = 'Nyx Printer';

export interface Printer {
  id: string;
  name: string;
  ipAddress: string;
  /** 9100 when absent or 0. */
  port?: number;
  /** Active unless false. */
  isActive?: boolean;
  nyxPrinter?: boolean;
  hasCashDrawer?: boolean;
}

/** Routes a template to a printer. An empty scope field matches everything. */
export interface PrinterMap {
  id: string;
  printerId: string;
  printerTemplateId: string;
  departmentId?: string | null;
  menuCategoryId?: string | null;
  menuProductId?: string | null;
}

/** A map in a save request; the printer id is in the URL. */
export interface PrinterMapEntry {
  templateId: string;
  departmentId?: string | null;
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
