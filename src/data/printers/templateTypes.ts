/** Which lines of the ticket a template prints. */
export const PrintContent = { AllProducts: 1, NewProducts: 2 } as const;
export type PrintContent = (typeof PrintContent)[keyof typeof PrintContent];

/** When a template prints. */
export const PrintTrigger = { Manual: 1, NewLineAdded: 2, TicketPaid: 3 } as const;
export type PrintTrigger = (typeof PrintTrigger)[keyof typeof PrintTrigger];

/** What a product line shows; a missing switch counts as off. */
export interface PrinterProductDetails {
  quantity?: boolean;
  name?: boolean;
  portion?: boolean;
  price?: boolean;
  propertyQuantity?: boolean;
  propertyName?: boolean;
  propertyPrice?: boolean;
  void?: boolean;
  gift?: boolean;
  waste?: boolean;
}

export interface PrinterTemplateLine {
  title: string;
  /** The printed text of an editable line; otherwise a sample for the editor. */
  value: string | null;
  /** The kind of line, or "productInfos" for the product section. */
  key: string;
  location?: 'start' | 'center' | 'end' | 'spacebetween';
  /** Width and height are character size multipliers from 1 to 8. */
  textWidth?: number;
  textHeight?: number;
  color?: string;
  includeTitle?: boolean;
  editableLine?: boolean;
  /** 2 shares the row with the neighbouring line. */
  columnCount?: number;
  /** Set only on the product section. */
  details?: PrinterProductDetails | null;
}

export interface PrinterTemplateSettings {
  /** The first two flags apply after a manual print. */
  lockTicket?: boolean;
  closeTicket?: boolean;
  printContent?: PrintContent;
  printTrigger?: PrintTrigger;
  /** Also prints lines that were returned, or whose return was undone, since the last send. */
  printReturnedProduct?: boolean;
  /** On unless false. */
  enableBeepSound?: boolean;
  /** Prints delivery platform orders regardless of the trigger. */
  printOnlineTicket?: boolean;
  enableCashDrawer?: boolean;
}

/** The parsed `settings` of a template. */
export interface PrinterTemplateObject {
  topSection?: PrinterTemplateLine[];
  middleSection?: PrinterTemplateLine;
  bottomSection?: PrinterTemplateLine[];
  templateSettings?: PrinterTemplateSettings;
}

export interface PrinterTemplate {
  id: string;
  branchId?: string;
  name: string;
  /** The content as JSON text. */
  settings?: string | null;
  /** Parsed from `settings`; never sent. */
  object?: PrinterTemplateObject;
}

export interface PrintOption {
  id: number;
  value: string;
  selected: boolean;
}

export interface TemplateItem {
  name: string;
  sampleValue: string;
  color: string;
  /** The user can enter a text for lines of this kind. */
  editable: boolean;
  key: string;
}

export interface TemplateBranchAssignment {
  branchId: string;
  canEdit: boolean;
}

export interface TemplateEditPermission {
  printerTemplateId: string;
  canEdit: boolean;
}

interface AnyTemplate {
  object?: Pick<PrinterTemplateObject, 'templateSettings'>;
}

export const isManualTemplate = (template: PrinterTemplate): boolean =>
  template.object?.templateSettings?.printTrigger === PrintTrigger.Manual;

export const isOrderTemplate = (template: AnyTemplate): boolean =>
  template.object?.templateSettings?.printTrigger === PrintTrigger.NewLineAdded;

/** False for a bill or a receipt. */
export const isForKitchen = (template: AnyTemplate): boolean =>
  isOrderTemplate(template) || isOfNewLines(template.object?.templateSettings);

/** False for a slip that shows the whole ticket. */
export const isOfNewLines = (settings?: PrinterTemplateSettings): boolean =>
  settings?.printContent === PrintContent.NewProducts;
