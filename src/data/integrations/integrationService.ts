/*
 * Reads integration records and couriers, assigns couriers to tickets and forwards tickets to
 * ZopCOST. Courier calls go through `transactions`, the others through `integrations`. Forwarding
 * a ticket first takes the branch's records from the query cache, then checks the record and its
 * JSON settings, and posts only if both are switched on.
 */
import { findList } from '@/core/http/toList';
import { log } from '@/core/log/logService';
import { currentBranchId } from '../currentBranch';
import { withList } from '../lists';
import { QUIET, restCalls, uri } from '../restCalls';
import { useIntegrationsQuery } from './integrationQueries';
import { IntegrationType } from './integrationType';
import type { BranchCourier, IntegrationRecord } from './integrationTypes';
import { addIntegrationPlatformPrintInfo } from './orders/platformPrintInfo';

/**
 * Has no `QUIET` default, unlike `integrations` below, so the courier read adds it for itself.
 */
const transactions = restCalls('transactions', 'Sale');
const integrations = restCalls('integrations', 'Sale', QUIET);

/** The tag that assigns a courier to a package ticket. */
export interface CourierTag {
  ticketTagGroupId: string;
  ticketTagId: string | null;
  ticketTagName: string;
  freeTag?: string | null;
  status?: boolean;
  ticketTagGroupName: string;
}

/**
 * Resolves to the result object. `getBranchCouriers` reduces it to the list and gives an empty one
 * when there is no data.
 */
export const readBranchCouriers = async () =>
  withList<BranchCourier>(
    await transactions.call('get', 'definitions/branch-couriers', undefined, {
      ...QUIET,
      expects: findList,
      failureText: 'Şube kurye listesi getirme hatası',
    }),
  );

export const integrationService = {
  getIntegrations: () =>
    integrations.list<IntegrationRecord>('get', 'integrations', undefined, {
      failureText: 'Entegrasyon listesi getirme hatası',
    }),
  getBranchCouriers: async (): Promise<BranchCourier[]> => (await readBranchCouriers()).data ?? [],
  addCourierToTicket: async (
    ticketId: string,
    departmentId: string,
    courierTag: CourierTag,
  ): Promise<boolean> => {
    // An empty id ends the call with false before any request is made.
    if (!ticketId || !departmentId) return false;
    // The two fallbacks differ on purpose of the values: a null or empty `freeTag` becomes an
    // empty text, while `status` becomes true only if absent, so an explicit false is kept.
    return transactions.done('post', uri`department/${departmentId}/tickets/add-courier`, {
      ticketId,
      ticketTagGroupId: courierTag.ticketTagGroupId,
      ticketTagId: courierTag.ticketTagId,
      ticketTagName: courierTag.ticketTagName,
      freeTag: courierTag.freeTag || '',
      status: courierTag.status ?? true,
      ticketTagGroupName: courierTag.ticketTagGroupName,
    });
  },
  addIntegrationPlatformPrintInfo,
  /** Sends a paid ticket to the cost and inventory integration, if the branch has it enabled. */
  sendTicketToZopCost: async (ticketId: string): Promise<boolean> => {
    // A failed read counts as no records, so the method resolves to false instead of rejecting.
    const records = await useIntegrationsQuery.fetch(currentBranchId()).catch(() => []);
    const record = records.find(
      ({ integrationCompanyType }) => integrationCompanyType === IntegrationType.ZopCOST,
    );
    if (!record?.isActive || !isEnabled(record, ticketId)) return false;
    return integrations.done(
      'post',
      uri`tickets/${ticketId}/send-ticket-to-zopcost`,
      {},
      { failureText: 'ZopCOST ticket gönderme hatası', logData: { ticketId } },
    );
  },
};

/**
 * Accepts only a boolean true in a single settings object. The text `{"isEnable":"true"}`, a list
 * of settings and the JSON text `null` all give false; malformed JSON is logged and gives false
 * too.
 */
function isEnabled({ value }: IntegrationRecord, ticketId: string): boolean {
  if (!value) return false;
  try {
    return JSON.parse(value)?.isEnable === true;
  } catch (error) {
    log('Sale', 'error', 'ZopCOST ayarları parse hatası', { ticketId, error: String(error) });
    return false;
  }
}
