import { amountDue, checkAmounts, kurus, meansOf, refusal, type Sale, type TerminalResponse } from './sale';

/** Code 20, 72, 73, 129 or 130, or a connection that breaks before the terminal has done anything. */
export type Fault = 'busy' | 'staleDate' | 'wrongSequence' | 'duplicate' | 'inProgress' | 'lostBeforeCharge';

export type Outcome =
  | 'approved'
  | 'declined'
  /** The guest abandons the payment on the terminal. */
  | 'cancelled'
  /** This many lira are taken and the rest is declined. */
  | { take: number }
  /** Charges, then the connection breaks. */
  | 'lostAfterCharge'
  /** Charges and never responds; the connection stays open. */
  | 'hangAfterCharge'
  | Fault;

/** "lost" breaks the connection, "hang" leaves it open. */
export type Reply = TerminalResponse | 'lost' | 'hang';

export interface Charge {
  orderNo: string;
  ticketId: string;
  amount: number;
  /** 1 for cash, 2 for a card. */
  mediator: number;
  reference: string;
  isRefunded: boolean;
}

export type Terminal = ReturnType<typeof createTerminal>;

const STATUS = { completed: 2, failed: 3, cancelled: 5, abandoned: 7 };

const FAULTS: Record<Fault, Reply> = {
  busy: refusal(20, 'Cihaz meşgul'),
  staleDate: refusal(72, 'Zaman uyuşmazlığı'),
  wrongSequence: refusal(73, 'İşlem sırası hatası'),
  duplicate: refusal(129, 'Sipariş numarası tekrarı'),
  inProgress: refusal(130, 'İşlem devam ediyor'),
  lostBeforeCharge: 'lost',
};

const TAXPAYER = {
  unvan: 'Örnek Gıda A.Ş.',
  ad: 'Ayşe',
  soyad: 'Yılmaz',
  vergiDairesiAdi: 'Kadıköy',
  ulke: 'Türkiye',
};

/** A payment terminal without its transport. It charges each order number once. */
export function createTerminal() {
  const ledger: Charge[] = [];
  const sales: Sale[] = [];
  const outcomes: Outcome[] = [];
  const queryFaults: Fault[] = [];
  const paymentsByOrder = new Map<string, { StatusId: number }[]>();

  const resultOf = (OrderNo: string): TerminalResponse => {
    const AddedPayments = paymentsByOrder.get(OrderNo);
    return AddedPayments
      ? { HasError: false, Data: { OrderNo, AddedPayments } }
      : refusal(1, 'Satış bulunamadı');
  };

  function sell(sale: Sale): Reply {
    sales.push(sale);
    const outcome = outcomes.shift() ?? 'approved';
    if (isFault(outcome)) return FAULTS[outcome];
    const mismatch = checkAmounts(sale);
    if (mismatch) return mismatch;
    if (!paymentsByOrder.has(sale.OrderNo)) paymentsByOrder.set(sale.OrderNo, takePayments(sale, outcome));
    if (outcome === 'lostAfterCharge') return 'lost';
    return outcome === 'hangAfterCharge' ? 'hang' : resultOf(sale.OrderNo);
  }

  function takePayments(sale: Sale, outcome: Outcome) {
    const { Mediator, Type, Brand } = meansOf(sale);
    const payment = (StatusId: number, ConvertedTotal: number) => ({
      StatusId,
      PaymentTypeId: Type,
      PaymentMediatorId: Mediator,
      ConvertedTotal,
      ExternalPayment: Type > 2 ? { PaymentProviderBrandId: Brand } : null,
    });
    const due = amountDue(sale);
    if (outcome === 'declined') return [payment(STATUS.failed, due)];
    if (outcome === 'cancelled') return [payment(STATUS.abandoned, due)];
    const amount = typeof outcome === 'object' ? Math.min(outcome.take, due) : due;
    const reference = `ref-${sale.OrderNo}`;
    ledger.push({
      orderNo: sale.OrderNo,
      ticketId: sale.AdisyonName,
      amount,
      mediator: Mediator,
      reference,
      isRefunded: false,
    });
    const taken = { ...payment(STATUS.completed, amount), MediatorPaymentReference: reference };
    return amount < due ? [taken, payment(STATUS.failed, (kurus(due) - kurus(amount)) / 100)] : [taken];
  }

  function refund(orderNo: string): TerminalResponse {
    const charge = ledger.find((entry) => entry.orderNo === orderNo && !entry.isRefunded);
    if (!charge) return refusal(3, 'Satış iptal edilemez');
    charge.isRefunded = true;
    const payments = paymentsByOrder.get(orderNo) ?? [];
    paymentsByOrder.set(
      orderNo,
      payments.map((payment) =>
        payment.StatusId === STATUS.completed ? { ...payment, StatusId: STATUS.cancelled } : payment,
      ),
    );
    return resultOf(orderNo);
  }

  return {
    /** Every charge, oldest first. */
    ledger,
    /** Every sale request, repeats included. */
    sales,
    /** The amounts that were charged and not refunded. */
    charged: (): number[] => ledger.filter(({ isRefunded }) => !isRefunded).map(({ amount }) => amount),
    /** What is left of the script. */
    outcomes,
    queryFaults,
    /** One outcome per sale request; without one a sale is approved. Over HTTP the till sends a sale up to three times. */
    script: (...next: Outcome[]): void => void outcomes.push(...next),
    /** One fault per result query; without one the query is answered. */
    scriptQueries: (...next: Fault[]): void => void queryFaults.push(...next),

    handle(method: string, json: string): Reply {
      const body = JSON.parse(json);
      // An intent carries the sale alone.
      const sale: Sale = body.Sale ?? body;
      switch (method) {
        case 'RestaurantSale':
        case 'CompleteSale':
          return sell(sale);
        case 'GetSaleResult': {
          const fault = queryFaults.shift();
          return fault ? FAULTS[fault] : resultOf(sale.OrderNo);
        }
        case 'CancelSale':
          return refund(sale.OrderNo);
        case 'GetTurmobInfo':
          return { HasError: false, Data: { TurmobInfo: TAXPAYER } };
        case 'Pairing':
        case 'PrintOut':
          return { HasError: false };
        default:
          return refusal(9, 'Hatalı model');
      }
    },
  };
}

const isFault = (outcome: Outcome): outcome is Fault => typeof outcome === 'string' && outcome in FAULTS;
