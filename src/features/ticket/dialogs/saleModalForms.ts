import type { OpenTicketSummary } from '@/core/types/openTicketSummary';
import type { Department } from '@/data/departments/departmentTypes';
import type { ProductUnit } from '@/data/menu/menuTypes';
import type { Reason } from '@/data/reasons/reasonTypes';
import type { ComboMenuSelection, TicketItem } from '@/data/tickets/ticketTypes';
import type { DiscountOption } from '../discounts/discountOptions';

export const defaultInvoiceModeFormErrors = {
  vknTckn: false,
  taxOffice: false,
  companyName: false,
  firstName: false,
  lastName: false,
  city: false,
  district: false,
};

const EMPTY_INVOICE_PARTY = {
  /** A tax number of 10 digits or an identity number of 11. */
  vknTckn: '',
  invoiceType: 'eArchive',
  taxOffice: '',
  companyName: '',
  firstName: '',
  lastName: '',
  email: '',
  postalCode: '',
  neighborhood: '',
  district: '',
  city: '',
  country: '',
  addressDetail: '',
};

const NO_PING = {
  showModal: false,
  isReachable: false,
  responseTime: 0,
  message: '',
  messageType: 'warning',
};

const EMPTY_OPEN_ACCOUNT = {
  vknTckn: '',
  customerName: '',
  documentNo: '',
  documentDate: new Date().toISOString().slice(0, 10),
  amount: 0,
};

/** Initial state of the sale screen's dialogs, one record each. */
export const EMPTY_FORMS = {
  /** Incremented to re-render the product dialog. */
  smfProductSelectRenderTrigger: 0,
  smfProductSelectForm: {
    quantity: 1,
    unitPrice: 0,
    selectedPortionId: null as string | null,
    productNote: '',
    comboSelections: {} as Record<string, ComboMenuSelection>,
    expandedGroups: [] as string[],
  },
  smfUnitSelectPopover: {
    visible: false,
    productUnits: [] as ProductUnit[],
    productName: '',
    pendingProductId: null as string | null,
  },
  smfChangePriceForm: {
    price: '',
    /** The quantity in the alternative unit. */
    altQuantity: '',
    /** Changing one quantity updates the other by `ratio`. */
    linked: true,
    ratio: 0,
  },
  smfChangeQuantityForm: {
    amount: 0,
    /** The raw keypad input. */
    currentAmount: '0',
    /** 0: the line's own unit ("Ana Birim"), 1: another unit ("Dönüşüm"), 2: an amount ("Fiyattan"). */
    activeTab: 0,
    selectedConversionUnitId: null as string | null,
    convertedAmount: 0,
    priceInput: '',
    unitId: null as string | null,
    unitShortName: null as string | null,
    unitPrice: 0,
    decimalPrecision: 0,
  },
  smfAddTicketNoteForm: { note: '', saving: false },
  smfChangeDepartmentForm: { selectedDepartment: null as Department | null },
  smfFoodCardForm: { isProcessing: false },
  smfCancelTransactionsForm: { deleting: false, removedPaymentIds: [] as string[] },
  smfExtraFeatureForm: { propertyName: '', price: 0, saving: false },
  smfPaymentModalView: { isFoodCardExpanded: false },
  smfTicketTagsModalForm: { numberValue: 0 },
  smfDiscountForm: {
    discountOptions: [] as DiscountOption[],
    selectedOption: null as DiscountOption | null,
    saving: false,
  },
  smfInvoiceModeForm: {
    form: EMPTY_INVOICE_PARTY,
    formErrors: defaultInvoiceModeFormErrors,
    /** The id of the ticket that the entries belong to, or its lines' transaction ids while it has none. */
    ticketKeys: [] as string[],
    queryLoading: false,
    pingStatus: NO_PING,
    activeTab: 0,
    openAccountForm: EMPTY_OPEN_ACCOUNT,
    openAccountLoading: false,
  },
  smfPendingTicketsForm: { pendingTickets: [] as OpenTicketSummary[], isLoading: false },
  smfReasonSelectForm: {
    reasons: [] as Reason[],
    selectedReasonId: null as string | null,
    manualReason: '',
    loading: false,
    saving: false,
  },
  smfEditProductForm: {
    quantity: 1,
    mainPrice: 0,
    selectedPortionId: '',
    saving: false,
    openAccordions: [] as string[],
  },
  smfGetPaymentForm: { selectedItems: [] as TicketItem[], showPrintOverlay: false },
};
export type SaleModalForms = typeof EMPTY_FORMS;
