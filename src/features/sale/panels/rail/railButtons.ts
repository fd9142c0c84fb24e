/*
 * Describes the buttons of the rail as data: what each shows and which sale operation it starts.
 * RAIL_BUTTONS holds the fixed buttons under short keys, and RailAction is the complete form that
 * ActionButton draws, with an id added. Operations are stored by name rather than as functions, so
 * the table can be built without the actions and the name is looked up at the press.
 */
import type { TicketTagGroup } from '@/data/tags/tagTypes';
import type { SaleActions } from '@/features/sale/saleActions';
import type { IconName } from '@/ui/icons/iconNames';
import type { Tone } from '@/ui/theme/tones';

/** The sale operations that need no argument. */
type Operation = {
  /**
   * Keeps the name of each action that can be called with no argument and turns the rest into
   * never, which drops out when the result is indexed by all keys. An action that requires an
   * argument, such as a tag group, therefore fails to compile as an operation name.
   */
  [Name in keyof SaleActions]: SaleActions[Name] extends () => unknown ? Name : never;
}[keyof SaleActions];

export interface RailAction {
  /**
   * Identifies the button in a list. ActionButton also compares it with "pend" to add the badge.
   */
  id: string;
  label: string;
  /** Without an icon, the label is drawn large. */
  icon?: IconName;
  /**
   * RailCell falls back to "default" when this is absent; in the table, undoGift alone sets it.
   */
  tone?: Tone;
  /** The operation to call, or the tag group to open. */
  run: Operation | TicketTagGroup;
  /**
   * Depends on the ticket and the role, so no entry of the table sets it.
   */
  disabled?: boolean;
}

/**
 * Works as a closed list of names because the table is checked with satisfies. A Record annotation
 * would widen the keys to string and let misspelt names through.
 */
export type RailButtonName = keyof typeof RAIL_BUTTONS;

/**
 * Some entries share an operation and differ in what they show: selectTable and table both run
 * onChangeTable, gift and undoGift both run handleGiftItem. The quantity buttons have no icon and
 * so get the large label.
 */
export const RAIL_BUTTONS = {
  dept: { label: 'Departman Degistir', icon: 'RefreshCw', run: 'handleChangeDepartment' },
  selectTable: { label: 'Masa Sec', icon: 'ArrowLeftRight', run: 'onChangeTable' },
  table: { label: 'Masa Degistir', icon: 'ArrowLeftRight', run: 'onChangeTable' },
  pavo: { label: 'Bilgi Fisi Yazdir', icon: 'Smartphone', run: 'handlePrintTicketToPavo' },
  cust: { label: 'Cari Sec', icon: 'User', run: 'onSelectCustomer' },
  custX: { label: 'Cari Iptal', icon: 'UserX', run: 'onCancelCustomer' },
  note: { label: 'Adisyon Notu', icon: 'StickyNote', run: 'handleAddTicketNote' },
  inv: { label: 'Fatura Modu', icon: 'Receipt', run: 'onOpenInvoiceMode' },
  disc: { label: 'Indirim', icon: 'Percent', run: 'handleOpenDiscount' },
  clTx: { label: 'Iptal Islemleri', icon: 'List', run: 'handleCancelTransactions' },
  clTk: { label: 'Adisyon Iptal', icon: 'X', run: 'handleCancelTicket' },
  pend: { label: 'Askida Adisyon', icon: 'Clock', run: 'onOpenPendingTickets' },
  unlock: { label: 'Kilidi Kaldir', icon: 'LockOpen', run: 'handleUnlockTicket' },
  drawer: { label: 'Cekmece Ac', icon: 'Landmark', run: 'handleOpenCashDrawer' },

  inc: { label: '(+)', run: 'handleIncreaseQuantity' },
  dec: { label: '(-)', run: 'handleDecreaseQuantity' },
  gift: { label: 'Ikram', icon: 'Gift', run: 'handleGiftItem' },
  undoGift: { label: 'Ikram Geri Al', icon: 'RotateCcw', tone: 'warning', run: 'handleGiftItem' },
  void: { label: 'Iade', icon: 'RotateCcw', run: 'handleVoidItem' },
  waste: { label: 'Zayi', icon: 'Trash2', run: 'handleWasteItem' },
  cancel: { label: 'Iptal', icon: 'X', run: 'handleCancelItem' },
  edit: { label: 'Urun Duzenle', icon: 'Pen', run: 'handleEditProduct' },
  split: { label: 'Bol', icon: 'GitBranch', run: 'handleSplitItem' },
  extra: { label: 'Ekstra Ozellik', icon: 'Plus', run: 'handleExtraFeature' },
  price: { label: 'Fiyat Degistir', icon: 'ArrowUpDown', run: 'handleChangePrice' },

  pkg: { label: 'Paket', icon: 'Package', run: 'handleNavigateToPackage' },
  back: { label: 'Geri', icon: 'ArrowLeft', run: 'handleBack' },
} satisfies Record<string, Omit<RailAction, 'id'>>;
