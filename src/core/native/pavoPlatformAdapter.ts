/*
 * Sends payment requests to a native module as Android intents, and pings a host through the same
 * module. The method of a request selects the intent action, while the package name comes from a
 * getter that is configured separately. Failures do not reject. A request resolves to null if
 * there is no module, no action for the method or no installed app, and to an error result in the
 * other cases; a failed ping resolves to unreachable.
 */
import { requireOptionalNativeModule } from 'expo';
import type { PavoPingResult, PavoPlatformAdapter, PavoRequestResult } from '../ports/pavoPlatform';

/** The Android module under modules/pavo-intent. */
interface PavoIntentModule {
  sendPavoRequest(request: PavoIntentRequest): Promise<PavoRequestResult>;
  networkPing(host: string, count: number): Promise<PavoPingResult>;
}

interface PavoIntentRequest {
  Action: string;
  PackageName: string;
  /** The name of the intent's extra that carries the body. */
  ExtraKey: string;
  Body: string;
  Timeout: number;
}

/**
 * The keys are the method names that callers use. RestaurantSale and SendPavo share one action,
 * and a method that is not listed here is not sent.
 */
const ACTIONS: Record<string, string> = {
  RestaurantSale: 'pavopay.intent.action.restaurant.sale',
  CompleteSale: 'pavopay.intent.action.complete.sale',
  CancelSale: 'pavopay.intent.action.cancel.sale',
  PrintOut: 'pavopay.intent.action.print.out',
  GetSaleResult: 'pavopay.intent.action.get.sale.result',
  GetTurmobInfo: 'pavopay.intent.action.get.turmob.info',
  Pairing: 'pavopay.intent.action.pairing',
  SendPavo: 'pavopay.intent.action.restaurant.sale',
};

// A guest may take minutes to pay; giving up earlier leaves a paid ticket open.
const PAYMENT_TIMEOUT = 5 * 60 * 1000;

const UNREACHABLE: PavoPingResult = { success: false, isReachable: false };

/** Null outside the Android build. */
const pavoIntent = requireOptionalNativeModule<PavoIntentModule>('PavoIntent');

/**
 * Gives an empty package name until a getter is configured. The request is sent in that case too.
 */
let readPackageName: () => string | null | undefined = () => '';

/** The getter is called for every request, so a terminal selected later is used at once. */
export function configurePavoPlatformAdapter(getter: typeof readPackageName): void {
  readPackageName = getter;
}

export const pavoPlatformAdapter: PavoPlatformAdapter = {
  isAvailable: () => pavoIntent !== null,

  async sendRequest({ Method, Body, Timeout }) {
    if (!pavoIntent) return null;
    try {
      // Stands inside the `try`, so that a getter that throws leads to an error result and not to
      // a rejection.
      const PackageName = readPackageName() || '';
      const Action = ACTIONS[Method];
      if (!Action) return null;
      // 'Sale' is also the key for methods that sell nothing, such as Pairing.
      const ExtraKey = Method === 'PrintOut' ? 'Print' : 'Sale';
      // A time limit that is missing or 0 is replaced by the five minutes for a payment, whatever
      // the method.
      const result = await pavoIntent.sendPavoRequest({
        Action,
        PackageName,
        ExtraKey,
        Body,
        Timeout: Timeout || PAYMENT_TIMEOUT,
      });
      // Copies the known fields one by one, so anything else that the module returns does not
      // reach the caller.
      const { success, data, error, errorCode } = result;
      return { success, data, error, errorCode };
    } catch (error) {
      if (!(error instanceof Error)) return { success: false, error: 'Pavo istegi gonderilemedi' };
      // A missing app gives null, the same answer as a missing module. Other errors keep their
      // message, so the caller can tell a failed request from one that found no app.
      if ((error as { code?: string }).code !== 'APP_NOT_FOUND')
        return { success: false, error: error.message };
      console.info('[PavoPlatformAdapter] Pavo uygulamasi yuklu degil, HTTP fallback kullanilacak');
      return null;
    }
  },

  async networkPing(host, count) {
    try {
      if (!pavoIntent) return UNREACHABLE;
      // A count of 0 would ask for no ping at all, so it becomes 1.
      const result = await pavoIntent.networkPing(host, count || 1);
      const { success, isReachable, responseTime, statistics } = result;
      return { success, isReachable, responseTime, statistics };
    } catch {
      return UNREACHABLE;
    }
  },
};
