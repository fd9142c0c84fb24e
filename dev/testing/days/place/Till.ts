import type { AlertLevel } from '@/core/ports/alertService';
import type { Sale } from '../../../terminal/sale';
import { createTerminal } from '../../../terminal/terminal';
import type { Application, Device } from '../bundled/application';
import { createDice, type Dice } from './clock';
import { createDevice } from './device';
import type { Moment, Restaurant } from './Restaurant';
import { CloudLine } from './requests';

/** The application on one device. */
export class Till {
  readonly terminal = createTerminal();
  readonly storage = new Map<string, unknown>();
  /** Undefined while the power is off. */
  app: Application | undefined;
  line: CloudLine | undefined;
  dice: Dice;
  /** The number of what the waiter is doing. */
  deed = -1;
  /** The messages shown since the waiter last read them. */
  messages: { level: AlertLevel; text: string }[] = [];
  /** What the waiter answers to a question. */
  answer: (question: string) => boolean = () => true;
  /** Shows a question. */
  isAsking = false;
  /** What the terminal was asked to take, and what the waiter was doing. */
  readonly sales: (Moment & { deed: number; sale: Sale })[] = [];
  /** How often it has warned, asked or lost power. */
  interruptions = 0;
  /** These receive what the cloud pushes. */
  readonly hubs = new Set<(channel: string, message: unknown) => void>();
  /** The cloud carries it out after a restart. */
  lateRequest?: Promise<void>;
  private startCount = 0;
  private onPowerCut: (() => void)[] = [];

  constructor(
    readonly restaurant: Restaurant,
    readonly name: string,
    readonly terminalId: string,
    /** Undefined without a payment terminal. */
    readonly pavo: Device['pavo'],
    seed: number,
  ) {
    this.dice = createDice(seed);
    restaurant.tills.push(this);
  }

  tell = (text: string): void => this.restaurant.tell(`${this.name}: ${text}`);

  get moment(): Moment {
    return { till: this.name, at: this.restaurant.clock.now };
  }

  /** The name under which the clock runs the timers of this start. */
  private get owner(): string {
    return `${this.name}${this.startCount}`;
  }

  async start(): Promise<void> {
    const { clock, bundles } = this.restaurant;
    const { owner } = this;
    const wait = (delay: number) => clock.wait(owner, delay);
    this.line = new CloudLine(this, wait);
    const { device, fetch } = createDevice(this, this.line, wait);
    const globals = clock.globalsFor(owner, () => this.dice());
    const page = this.restaurant.has('no print service') ? { window: {} } : {};
    this.app = await bundles.startApplication({ ...globals, ...page, fetch }).startApplication(device);
  }

  /** Keeps only the storage. Never resolves, so that the code that was running does not go on. */
  cutPower(): Promise<never> {
    const { clock, powerCuts } = this.restaurant;
    this.tell('  THE TILL DIES');
    powerCuts.push({ till: this.name, at: clock.now });
    this.interruptions++;
    this.isAsking = false;
    clock.stop(this.owner);
    this.startCount++;
    this.app = undefined;
    this.line = undefined;
    this.hubs.clear();
    for (const wake of this.onPowerCut.splice(0)) wake();
    return new Promise(() => undefined);
  }

  isIdle = (): boolean => !this.line?.openCount && !this.app?.isBusy();

  /** Lets the waiter wait for this time or until the next power cut. */
  async pause(delay: number): Promise<void> {
    const powerCut = new Promise<void>((resolve) => {
      this.onPowerCut = [resolve];
    });
    await Promise.race([this.restaurant.clock.wait('waiter', delay), powerCut]);
  }
}
