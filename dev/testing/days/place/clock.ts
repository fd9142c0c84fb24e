/**
 * Simulates time, so that long waits pass at once and in a repeatable order. Code takes its
 * timers, `Date` and `Math.random` from `globalsFor`, and its timers join one list shared by all
 * owners. `run` uses real immediates to let pending promises finish, then jumps to the earliest
 * timer and fires it, over and over until the given work settles. Stopping an owner silences the
 * code started under that name for good.
 */
const tick = () => new Promise<void>((resolve) => setImmediate(resolve));

interface Timer {
  at: number;
  no: number;
  owner: string;
  run: () => void;
  interval?: number;
}

/** A simulated clock. Once all other work is done, it jumps to the next timer. */
export class Clock {
  now: number;
  private readonly timers = new Map<number, Timer>();
  private readonly stopped = new Set<string>();
  private timerCount = 0;
  private immediates = 0;

  constructor(readonly opening = Date.UTC(2026, 2, 14, 9)) {
    this.now = opening;
  }

  start(owner: string, run: () => void, delay = 0, interval?: number): number {
    const no = ++this.timerCount;
    // The caller still gets a number, but nothing will fire: a `wait` for a stopped owner never
    // resolves, and the code behind it stays where it is.
    if (this.stopped.has(owner)) return no;
    this.timers.set(no, { at: this.now + Math.max(0, Number(delay) || 0), no, owner, run, interval });
    return no;
  }

  wait = (owner: string, delay: number): Promise<void> =>
    new Promise((resolve) => void this.start(owner, resolve, delay));

  /** Drops the owner's timers and ignores its later ones. */
  stop(owner: string): void {
    this.stopped.add(owner);
    for (const timer of [...this.timers.values()]) if (timer.owner === owner) this.timers.delete(timer.no);
  }

  /** Lets time pass until the work is done. */
  async run<Result>(work: Promise<Result>, limit = 4 * 24 * 3_600_000): Promise<Result> {
    let isDone = false;
    const finish = () => {
      isDone = true;
    };
    // A failure counts as done too, and returning `work` below hands it to the caller.
    work.then(finish, finish);
    while (true) {
      do await tick();
      while (this.immediates > 0);
      // The last immediate may have resolved promises whose code starts new immediates, so this
      // looks once more before time moves.
      await tick();
      if (this.immediates > 0) continue;
      if (isDone) return work;
      const next = this.nextTimer();
      if (!next) throw new Error('Nothing is left to wait for');
      if (next.at > this.opening + limit) throw new Error('The day does not end');
      this.now = Math.max(this.now, next.at);
      // Done before the callback runs, so that it can clear its own interval. An interval of 0 is
      // moved on by 1 millisecond, as time would otherwise stand still.
      if (next.interval === undefined) this.timers.delete(next.no);
      else next.at = this.now + Math.max(1, next.interval);
      next.run();
    }
  }

  private nextTimer(): Timer | undefined {
    let next: Timer | undefined;
    for (const timer of this.timers.values()) {
      // Of two timers due at the same moment, the one started first fires first, which keeps days
      // repeatable.
      if (!next || timer.at < next.at || (timer.at === next.at && timer.no < next.no)) next = timer;
    }
    return next;
  }

  /** The globals that depend on time or chance, for code that belongs to the owner. */
  globalsFor(owner: string, random: () => number) {
    const now = () => this.now;
    const toHandle = (no: number) => ({
      no,
      ref: () => undefined,
      unref: () => undefined,
      hasRef: () => true,
    });
    // Takes a handle or a plain number. Undefined becomes NaN, which matches no timer.
    const clear = (timer?: { no: number } | number) =>
      void this.timers.delete(typeof timer === 'object' ? timer.no : Number(timer));
    return {
      setTimeout: (run: (...args: unknown[]) => void, delay?: number, ...args: unknown[]) =>
        toHandle(this.start(owner, () => run(...args), delay)),
      clearTimeout: clear,
      setInterval: (run: () => void, delay = 0) => toHandle(this.start(owner, run, delay, delay)),
      clearInterval: clear,
      setImmediate: (run: (...args: unknown[]) => void, ...args: unknown[]) => {
        this.immediates++;
        return setImmediate(() => {
          // Counted down even for a stopped owner, or `run` would wait forever.
          this.immediates--;
          if (!this.stopped.has(owner)) run(...args);
        });
      },
      clearImmediate: () => undefined,
      requestAnimationFrame: (run: (time: number) => void) => this.start(owner, () => run(this.now), 16),
      cancelAnimationFrame: clear,
      performance: { now, mark: () => undefined, measure: () => undefined },
      Date: new Proxy(Date, {
        // Only a bare `new Date()` gets the simulated time; with arguments it works as usual.
        construct: (target, args) => Reflect.construct(target, args.length ? args : [this.now]),
        get: (target, key) => (key === 'now' ? now : Reflect.get(target, key)),
      }),
      Math: Object.create(Math, { random: { value: random } }),
    };
  }
}

export type Dice = () => number;

/** Random numbers from 0 to 1 that the same seed repeats. */
export function createDice(seed: number): Dice {
  let state = Math.imul(seed ^ 0x9e3779b9, 2654435761) >>> 0;
  return () => {
    state = (state + 0x6d2b79f5) >>> 0;
    let mixed = Math.imul(state ^ (state >>> 15), state | 1);
    mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), mixed | 61);
    // `>>> 0` makes the value an unsigned 32-bit integer, so the result stays below 1 and
    // `Math.floor(roll() * 3)` gives 0, 1 or 2.
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  };
}
