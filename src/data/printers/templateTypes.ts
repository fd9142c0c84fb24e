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
  /** Printed on an editable line; elsewhere a sample for the editor. */
  value: string | null;
  /** The kind of line, or "productInfos" for the product section. */
  key: string;
  location?: 'start' | 'center' | 'end' | 'spacebetween';
  /** Both multiply the size of the characters, 1 to 8. */
  textWidth?: number;
  textHeight?: number;
  color?: string;
  includeTitle?: boolean;
  editableLine?: boolean;
  /** 2 shares the row with the neighbouring line. */
  columnCount?: number;
  /** Only the product section has them. */
  details?: PrinterProductDetails | null;
}

export interface PrinterTemplateSettings {
  /** The first two act on the ticket after a print by hand. */
  lockTicket?: boolean;
  closeTicket?: boolean;
  printContent?: PrintContent;
  printTrigger?: PrintTrigger;
  /** Also prints lines that were returned, or whose return was undone, since the last send. */
  printReturnedProduct?: boolean;
  /** Only false switches the beep off. */
  enableBeepSound?: boolean;
  /** Prints the orders of delivery platforms, whatever the trigger. */
  printOnlineTicket?: boolean;
  enableCashDrawer?: boolean;
}

/** What a template prints, as its `settings` text holds it. */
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
  /** The content, read from `settings`; never sent. */
  object?: PrinterTemplateObject;
}

/** An entry of a choice list. */
export interface PrintOption {
  id: number;
  value: string;
  selected: boolean;
}

/** A kind of line that a template can hold. */
export interface TemplateItem {
  name: string;
  sampleValue: string;
  color: string;
  /** Lines of this kind carry a text of their own. */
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

export const isManualTemplate = (template: PrinterTemplate): boolean =>
  template.object?.templateSettings?.printTrigger === PrintTrigger.Manual;
