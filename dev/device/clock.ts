interface Timer {
  id: number;
  at: number;
  interval?: number;
  run: () => void;
}

/** Timers that run only while the user waits, without taking that time. */
export class Clock {
  /** Milliseconds since the device started. */
  now = 0;
  private timers: Timer[] = [];
  private lastId = 0;
  private pendingWork = 0;

  constructor(private readonly onError: (error: unknown) => void) {}

  start(run: () => void, delay = 0, interval?: number): number {
    this.lastId += 1;
    this.timers.push({ id: this.lastId, at: this.now + delay, interval, run });
    return this.lastId;
  }

  stop(id: number): void {
    this.timers = this.timers.filter((timer) => timer.id !== id);
  }

  /** Stops the clock until the work outside the device has ended. */
  async hold<Result>(work: Promise<Result>): Promise<Result> {
    this.pendingWork += 1;
    try {
      return await work;
    } finally {
      this.pendingWork -= 1;
    }
  }

  async advance(milliseconds: number): Promise<void> {
    const end = this.now + milliseconds;
    for (;;) {
      do await new Promise(setImmediate);
      while (this.pendingWork > 0);
      const next = this.timers.sort((a, b) => a.at - b.at || a.id - b.id)[0];
      if (!next || next.at > end) break;
      this.now = next.at;
      if (next.interval === undefined) this.stop(next.id);
      else next.at += Math.max(1, next.interval);
      try {
        next.run();
      } catch (error) {
        this.onError(error);
      }
    }
    this.now = end;
  }
}
