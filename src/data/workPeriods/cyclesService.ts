/*
 * Reads and changes the work periods of a branch: starting, ending and cancelling them, and moving
 * open tickets to the next day. Each write hands its running request to `notifyWhenBooked`, then
 * checks the result and throws a `WorkPeriodWriteError` on failure. Reads throw through
 * `throwIfFailed` instead. `readCurrentCycle` returns its result without throwing, for callers
 * that handle a failure themselves.
 */
import { apiConfigService } from '@/core/config/apiConfigService';
import { httpService } from '@/core/http/httpService';
import type { HttpResult } from '@/core/http/httpTypes';
import { isOutcomeUnknown } from '@/core/http/isOutcomeUnknown';
import { toList } from '@/core/http/toList';
import { log } from '@/core/log/logService';
import { throwIfFailed } from '../createMutation';
import { notifyWhenBooked } from '../payments/paymentEvents';
import { logged, QUIET, restCalls, uri } from '../restCalls';
import type { Cycle, CyclePage, EndDayRequest, StartDayRequest, WorkPeriodType } from './workPeriodTypes';

const { call } = restCalls('transactions', 'Cycles');

export const START_DAY_FAILED = 'Gün başı oluşturulamadı';
export const END_DAY_FAILED = 'Gün sonu yapılamadı';
export const CANCEL_FAILED = 'İptal işlemi başarısız';
export const TRANSFER_FAILED = 'Adisyon aktarımı başarısız';
export const NO_BUSINESS_DATE = 'İş tarihi alınamadı';
const NO_CYCLES = 'Dönem listesi alınamadı';

export class WorkPeriodWriteError extends Error {
  /** True if the cloud may have carried the write out although it was reported as failed. */
  readonly isOutcomeUnknown: boolean;

  constructor(result: HttpResult, failureText: string) {
    super(result.error || failureText);
    // A successful result gets here only from `requireData`, when the response had no data. The
    // server may then have done the work, so the outcome counts as unknown.
    this.isOutcomeUnknown = result.success || isOutcomeUnknown(result);
  }
}

/** Every operation throws on failure. The writes change what the reports show. */
export class CyclesService {
  async getAllCycles(pageNumber = 1, pageSize = 10): Promise<CyclePage> {
    const options = logged('Dönemler getirildi', NO_CYCLES, {
      ...QUIET,
      expects: Boolean,
      logData: { pageNumber, pageSize },
    });
    const path = uri`work-period?PageNumber=${pageNumber}&PageSize=${pageSize}`;
    const result = await call<Partial<CyclePage> | null>('get', path, undefined, options);
    const { data } = throwIfFailed(result, NO_CYCLES);
    // An answer without a count gives 0, even if it holds a list.
    return { count: data?.count ?? 0, dataList: toList(data) };
  }

  async createCycle(request: StartDayRequest): Promise<unknown> {
    const options = logged('Gün başı oluşturuldu', START_DAY_FAILED, { expects: Boolean });
    const result = await notifyWhenBooked(
      call<{ data?: unknown }>('post', 'work-period/start-day', request, options),
    );
    // Only the response body is required. Its inner `data` may be missing, and the caller then
    // gets undefined.
    return requireData(result, START_DAY_FAILED).data;
  }

  async updateEndDay(request: EndDayRequest): Promise<unknown> {
    const options = logged('Gün sonu yapıldı', END_DAY_FAILED, { expects: Boolean });
    const result = await notifyWhenBooked(
      call<{ data?: unknown }>('put', 'work-period/end-day', request, options),
    );
    return requireData(result, END_DAY_FAILED).data;
  }

  async cancelCycle(workPeriodType: WorkPeriodType, id: string): Promise<void> {
    const options = logged('Dönem iptal edildi', 'Dönem iptal edilemedi', {
      logData: { workPeriodType, id },
    });
    const result = await notifyWhenBooked(call('put', uri`work-period/${workPeriodType}`, { id }, options));
    // No body is needed from a cancellation, so an empty successful answer counts as done, unlike
    // in the other writes.
    if (!result.success) throw new WorkPeriodWriteError(result, CANCEL_FAILED);
  }

  /** Null if the branch has no work period. */
  async getCurrentDate(): Promise<Cycle | null> {
    // A missing work period arrives here as a success with null, so only real failures throw.
    return throwIfFailed(await readCurrentCycle(), NO_BUSINESS_DATE).data;
  }

  /** `date` is the local time as "YYYY-MM-DDTHH:mm:ss". */
  async transferOpenTicketsToNextDay(date: string): Promise<{ transferredTicketCount?: number }> {
    const options = logged('Adisyon aktarımı yapıldı', TRANSFER_FAILED, {
      headers: { 'Content-Type': 'application/json' },
      expects: Boolean,
      logData: { date },
    });
    const path = 'work-period/transfer-open-tickets-to-next-day';
    // The body is the bare date as a JSON text, quotes included, which is why the options set the
    // content type.
    const result = await notifyWhenBooked(
      call<{ transferredTicketCount?: number }>('post', path, JSON.stringify(date), options),
    );
    // A count of 0 passes, because the check is on the object around it.
    return requireData(result, TRANSFER_FAILED);
  }
}

export const cyclesService = new CyclesService();

/** A 404 or an empty body means that there is no work period, which is not a failure. */
export async function readCurrentCycle(): Promise<HttpResult<Cycle | null>> {
  const url = `${apiConfigService.transactions}work-period/current-date`;
  const result = await httpService.get<Cycle | null>(url, QUIET);
  // A 404 comes in as a failure and must be turned into a success before the logging below, or a
  // branch without a work period would be logged as an error. The original status is kept, so a
  // caller can still tell the two cases apart.
  if (result.status === 404 || (result.success && !result.data)) {
    return { success: true, status: result.status, data: null };
  }
  if (result.success) log('Cycles', 'info', 'İş tarihi alındı');
  else log('Cycles', 'error', NO_BUSINESS_DATE, { error: result.error });
  return result;
}

/**
 * Narrows a result to its data for the writes whose answer must have a body. Both a failed request
 * and a success with empty data throw; the error's `isOutcomeUnknown` tells whether the write may
 * have happened all the same.
 */
function requireData<Data>(result: HttpResult<Data>, failureText: string): Data {
  if (!result.success || !result.data) throw new WorkPeriodWriteError(result, failureText);
  return result.data;
}
