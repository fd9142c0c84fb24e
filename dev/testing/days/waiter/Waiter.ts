import type { TicketItem } from '@/data/tickets/ticketTypes';
import { kurus } from '../../../terminal/sale';
import { type Book, markOf, type Order } from '../book';
import type { Deed } from '../deeds';
import { type Button, buttonsOf, fieldOf, inFront, textOf, titleOf } from '../place/drawn';
import type { Till } from '../place/Till';
import { tapAhead } from './hurry';

interface TapOptions {
  /** For how long to wait until the button can be pressed. */
  patience?: number;
  pause?: number;
  isTwice?: boolean;
  /** Taps nothing ahead. */
  isCareful?: boolean;
}

const PLAN = 'TableListScreen';
const SALE = 'SaleScreen';
const HALL = 1;
const COUNTER = 3;

/** Looks at one till and presses its buttons. */
export class Waiter {
  /** Called when the waiter has arrived at the ticket. */
  onArrival: (() => void) | undefined;
  /** Called when the waiter is back at the table plan. */
  onLeaving: (() => void) | undefined;
  /** Sometimes taps the next thing before the till has answered. */
  isImpatient = false;
  /** Of each type, where new bills begin: the one that was last chosen on this till. */
  private readonly departmentIds: Record<number, string | undefined> = {
    [HALL]: 'salon',
    [COUNTER]: 'gelal',
  };

  constructor(
    readonly till: Till,
    readonly book: Book,
  ) {}

  /** Nothing can be tapped beside a question. */
  private get drawn() {
    return (!this.till.isAsking && this.till.app?.drawn()) || null;
  }
  get ticket() {
    return this.till.app?.ticket();
  }
  get lines(): TicketItem[] {
    return this.ticket?.products ?? [];
  }
  /** In kuruş, rounded up as the till does. */
  get due(): number {
    return Math.ceil((this.ticket?.remainingAmount ?? 0) * 100 - 1e-6);
  }

  get cashDesk(): string {
    return this.till.restaurant.cashDeskOf(this.departmentIds[HALL]);
  }

  buttons = (): Button[] => buttonsOf(inFront(this.drawn));
  find = (name: string | RegExp): Button | undefined =>
    this.buttons().find((button) =>
      typeof name === 'string' ? button.name === name : name.test(button.name),
    );
  text = (): string => textOf(inFront(this.drawn));
  title = (): string => titleOf(this.drawn);
  isAtPlan = (): boolean => this.till.app?.stack.top().name === PLAN;
  isAtSale = (): boolean => this.till.app?.stack.top().name === SALE;
  isLocked = (): boolean => this.find('Kilidi Kaldir') !== undefined;
  isOn = (): boolean => this.till.app !== undefined;

  /** Returns false if the button cannot be pressed in time. */
  async tap(
    name: string | RegExp,
    { patience, pause = 350, isTwice, isCareful }: TapOptions = {},
  ): Promise<boolean> {
    const { till } = this;
    const button = await this.untilActive(name, patience);
    if (!button) return false;
    till.tell(` taps ${button.name}`);
    button.press();
    if (isTwice) {
      await till.pause(120);
      this.findActive(name)?.press({ pageX: 0, pageY: 0 });
    } else if (this.isImpatient && !isCareful && till.dice() < 0.5) await tapAhead(this);
    await till.pause(pause + till.dice() * 600);
    return true;
  }

  private findActive(name: string | RegExp): Button | undefined {
    const button = this.find(name);
    return button?.isDisabled ? undefined : button;
  }

  /** Returns nothing if the button cannot be pressed in time. */
  async untilActive(name: string | RegExp, patience = 8000): Promise<Button | undefined> {
    for (let waited = 0; waited <= patience && this.isOn(); waited += 250) {
      const button = this.findActive(name);
      if (button) return button;
      await this.till.pause(250);
    }
    return undefined;
  }

  /** Taps the button and waits for what follows. */
  async press(name: string | RegExp, options?: TapOptions): Promise<boolean> {
    const isPressed = await this.tap(name, options);
    await this.settle();
    return isPressed;
  }

  pressTable = (table: string, options?: TapOptions): Promise<boolean> =>
    this.press(new RegExp(`^${table}( |$)`), options);

  /** Adds a line to the text field in front. */
  async type(text: string): Promise<void> {
    while (this.till.isAsking) await this.till.pause(250);
    const field = fieldOf(inFront(this.drawn));
    field?.change([field.text, text].filter(Boolean).join('\n'));
    await this.till.pause(500);
  }

  /** Waits until the till has nothing more to do, and says what the payment terminal should take if it asks. */
  async settle(): Promise<void> {
    for (let waited = 0, quiet = 0; quiet < 800 && this.isOn(); waited += 200) {
      if (this.title() === 'Kişi Sayısı') {
        await this.tap('2');
        await this.tap('Kaydet');
      }
      const isClosing = this.till.deed >= 1000;
      if (this.title() === 'Ödeme Tipi Seçiniz')
        await this.tap(isClosing || this.till.dice() < 0.8 ? 'Ödeme' : 'Kapat');
      await this.till.pause(200);
      quiet = this.till.isIdle() ? quiet + 200 : 0;
      if (waited > 100_000) throw new Error(`${this.till.name} stays busy: ${this.title()} ${this.text()}`);
    }
  }

  /** The errors and warnings since the last call. */
  hear(): string[] {
    return this.till.messages
      .splice(0)
      .filter(({ level }) => level === 'error' || level === 'warning')
      .map(({ text }) => text);
  }

  /** The first "Kapat" is beside the dialog, where a tap does not discard a choice. */
  closeDialog = (): Promise<boolean> =>
    this.tap(this.find('İptal') ? 'İptal' : /^(Kapat|Masadan Çık|İptal Et)$/, {
      patience: 3000,
      pause: 1000,
      isCareful: true,
    });

  /** Returns to the table plan from wherever the till is. */
  async toPlan(): Promise<void> {
    const { till } = this;
    for (let attempt = 0; attempt < 12; attempt++) {
      if (!till.app) {
        if (till.storage.size) await till.pause(4000);
        await till.start();
        await till.pause(1500);
      }
      await this.settle();
      const { app } = till;
      if (!app) continue;
      if (this.title()) await this.closeDialog();
      else if (this.isAtPlan()) {
        // A waiter who does not wait for it orders again.
        if (!app.isChangingTable() && !app.isSplitting()) return till.lateRequest;
        await this.tap(/^(İptal|Vazgeç|İptal Et)$/, { patience: 2000 });
      } else if (!this.isAtSale()) {
        if (till.restaurant.has('no tables')) app.stack.navigate(PLAN);
        else app.openSales();
        await till.pause(800);
      } else if (attempt % 3 < 2 || !(await this.tap('ASKIYA AL', { patience: 0 }))) {
        await this.tap('Geri', { patience: 3000 });
      }
    }
    this.book.problems.push(`dead end: ${till.name} cannot leave ${this.title()} ${this.text()}`);
    void till.cutPower();
    await this.toPlan();
  }

  /** Opens the table's oldest ticket, the one with the number, or a new one. */
  async open(table: string, ticketNumber?: string): Promise<boolean> {
    for (let attempt = 0; attempt < 6; attempt++) {
      await this.toPlan();
      if (this.find('Teras')) {
        const dice = this.till.dice();
        if (dice < 0.3) await this.chooseDepartment(HALL);
        // Looks at the home screen.
        else if (dice < 0.5 && (await this.press('Geri', { isCareful: true }))) await this.toPlan();
        if (!this.isOn()) continue;
      }
      if (!(await this.pressTable(table))) throw new Error(`No ${table}: ${this.text()}`);
      if (this.title() === table) {
        const tickets = this.buttons().filter(({ name }) => !/^(Kapat|Yeni Adisyon)/.test(name));
        const named = tickets.find(({ name }) => ticketNumber && name.includes(ticketNumber));
        (named ?? tickets[0])?.press();
        await this.settle();
      }
      if (this.arrive()) {
        if (this.isLocked() && this.till.dice() < 0.5) await this.press('Kilidi Kaldir');
        return this.isAtSale();
      }
      this.hear();
    }
    return false;
  }

  /** Starts a takeaway order. */
  async toCounter(name?: string): Promise<boolean> {
    await this.toPlan();
    await this.chooseDepartment(COUNTER, name);
    return this.arrive();
  }

  private async chooseDepartment(type: number, name?: string): Promise<void> {
    const { restaurant, dice } = this.till;
    const own = restaurant.place.departments.filter((each) => each.type === type);
    const next = own.find((each) => each.name === name) ?? own[Math.floor(dice() * own.length)];
    const earlier = this.departmentIds[type];
    if (!next) return;
    // It already counts for what is tapped ahead.
    this.departmentIds[type] = next.id;
    if (!(await this.press(next.name, { isCareful: type === HALL }))) this.departmentIds[type] = earlier;
  }

  arrive(): boolean {
    if (!this.isAtSale() || this.till.app?.isSaleLoading()) return false;
    this.onArrival?.();
    this.onArrival = undefined;
    return true;
  }

  newOrders({ no, dishes }: Pick<Deed, 'no' | 'dishes'>): Order[] {
    const orders = dishes.map(([product, units], index) => ({
      product,
      units,
      price: 0,
      marks: [`w${no}.${index}`],
      till: this.till.name,
      isSent: false,
      isDoubtful: false,
      isHeld: false,
      printedUnits: 0,
      splits: [],
    }));
    this.book.orders.push(...orders);
    return orders;
  }

  async add(order: Order): Promise<void> {
    const { app, name } = this.till;
    if (!app) return;
    const { product: id, units, marks } = order;
    const product = app.products()?.find((each) => each.id === id);
    if (!product) throw new Error(`${name} does not sell ${id}`);
    this.notePrice(order);
    const price = kurus(product.price ?? 0);
    if (order.price !== price)
      this.book.problems.push(`wrong price: ${name} sells ${id} for ${price} instead of ${order.price}`);
    await app.saleActions()?.addProductToTicket(product, units, undefined, null, [], [], marks.at(-1));
    await this.till.pause(300);
  }

  /** A dish costs what it does in the bill's own department. */
  notePrice(order: Order): void {
    const { restaurant, app } = this.till;
    const bill = restaurant.tickets.find(({ id }) => id === this.ticket?.id);
    const shown = restaurant.place.departments.find(({ id }) => id === app?.departmentId());
    order.departmentId = bill?.departmentId ?? this.departmentIds[shown?.type ?? HALL];
    order.price = restaurant.priceOf(order.departmentId, order.product);
  }

  linesOf = ({ marks }: Order): TicketItem[] =>
    this.lines.filter((line) => marks.includes(markOf(line)) && !line.isCanceled);

  /** Selects units of the line, or all of it. */
  async select(line: TicketItem | undefined, units = line?.quantity ?? 0): Promise<void> {
    const actions = this.till.app?.saleActions();
    actions?.clearTicketItemSelection();
    if (!line) return;
    actions?.handleTicketItemSelect(line);
    await this.till.pause(300);
    if (units < line.quantity)
      for (let unit = 0; unit < units; unit++) await this.tap('(+)', { pause: 50, isCareful: true });
  }
}
