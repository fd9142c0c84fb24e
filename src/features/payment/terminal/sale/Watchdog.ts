/*
 * Pings the terminal every second between `start` and `stop` and sends the connection state to the
 * reporter. Each run keeps its own counters in the closure of `start`, while the timer on the
 * instance tells which run is current. When a lost connection returns, the caller's `onReconnect`
 * gets the chance to look up the payment.
 */
import type { PavoPingStatusUI } from '../pavoTypes';
import type { PavoReporter } from '../service/PavoReporter';
import { networkPing, SLOW_RESPONSE } from '../transport/networkPing';

const PERIOD = 1000;
/**
 * Ends the pings by itself after 180 ticks of 1000 ms, about three minutes.
 */
const TICK_LIMIT = 180;

/** Pings the terminal while a sale waits for its response, and shows the state of the connection. */
export class Watchdog {
  private pingInterval: ReturnType<typeof setInterval> | null = null;
  private readonly reporter: PavoReporter;

  constructor(reporter: PavoReporter) {
    this.reporter = reporter;
  }

  /** `onReconnect` runs at most once, when a lost connection is back. */
  start(onReconnect: () => Promise<void>): void {
    let ticks = 0;
    let isLost = false;
    let hasReconnected = false;

    const tick = async () => {
      ticks += 1;
      const { isReachable = false, responseTime } = await networkPing();
      // A slow ping must not reopen the dialog after the sale has ended.
      if (this.pingInterval !== timer) return;
      const show = (message: string, messageType: PavoPingStatusUI['messageType'], showModal = true) =>
        this.reporter.emit('pavoPingStatus', {
          showModal,
          isReachable,
          responseTime: isReachable ? responseTime : 0,
          message,
          messageType,
        });
      const isSlow = (responseTime ?? 0) >= SLOW_RESPONSE;

      if (isReachable && isSlow) show('Bağlantı yavaş, lütfen bekleyiniz', 'warning');
      if (!isReachable && !isLost) {
        isLost = true;
        show('İnternet bağlantısı kesildi, lütfen bekleyiniz...', 'error');
      }
      // `isLost` stays true until `onReconnect` is done, so ticks that overlap with it do not
      // report a good connection too early.
      if (isReachable && isLost && !hasReconnected) {
        hasReconnected = true;
        show('İnternet bağlantısı geri geldi, ödeme kontrol ediliyor...', 'success');
        await onReconnect();
        isLost = false;
        if (this.pingInterval !== timer) return;
      }
      if (isReachable && !isLost && !isSlow && responseTime !== undefined)
        show('Bağlantı başarılı', 'success', false);
      if (ticks >= TICK_LIMIT) this.stop();
    };

    const timer = setInterval(() => void tick(), PERIOD);
    this.pingInterval = timer;
  }

  stop(): void {
    // Makes a repeated `stop` harmless: the dialog is closed once per run.
    if (this.pingInterval === null) return;
    clearInterval(this.pingInterval);
    this.pingInterval = null;
    this.reporter.emit('pavoPingStatus', { showModal: false, isReachable: true });
  }
}
