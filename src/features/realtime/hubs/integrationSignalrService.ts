import { isRecord, parseJson } from '@/core/utils/json';
import { EMPTY_GUID } from '@/core/utils/text';
import { IntegrationType } from '@/data/integrations/integrationType';
import type { HubCallbacks, HubConfig } from './BaseSignalrService';
import { BoundSignalrService } from './BoundSignalrService';

/** Reports delivery platform orders for which the cloud has already created tickets. */
export interface BackendIntegrationEvent {
  /** "new_order" or "missed_orders". */
  type?: string;
  /** 2 Yemeksepeti, 3 Trendyol Yemek, 7 Getir Yemek. */
  integrationCompany?: number;
  orderCount?: number | null;
  orders?: { ticketId?: string | null; orderTicketMatchId?: string | null }[] | null;
}

interface IntegrationHubCallbacks extends HubCallbacks {
  /** A request to an integration and its response, each decoded if it was JSON text. */
  onIntegrationUpdate?: (exchange: Record<string, unknown>) => void;
  onBackendIntegrationEvent?: (event: BackendIntegrationEvent) => void;
}

const HUB = 'integrationHub';

/** Bound to the terminal. Platform order events arrive on a second channel, that of the branch. */
export class IntegrationSignalrService extends BoundSignalrService<IntegrationHubCallbacks> {
  private branchId = '';

  protected getHubConfig(): HubConfig {
    return { hubUrlKey: 'SERVER_SIGNALRINTEGRATIONHUB', reconnectDelays: this.getDefaultReconnectDelays() };
  }

  protected getChannelName() {
    return this.channelOf(HUB);
  }

  protected handleMessage(message: unknown): void {
    if (!isRecord(message) || message.integrationCompanyType === IntegrationType.Pavo) return;
    const { request, response } = message;
    this.callbacks.onIntegrationUpdate?.({
      ...message,
      request: decode(request),
      response: decode(response),
    });
  }

  protected override resetState(): void {
    super.resetState();
    this.branchId = '';
  }

  protected override setupAdditionalListeners(): void {
    if (!this.branchId) return;
    this.subscribe(HUB + this.branchId, (message) => {
      const event = decode(message);
      if (isRecord(event)) this.callbacks.onBackendIntegrationEvent?.(event);
    });
  }

  protected override cleanupAdditionalListeners(): void {
    if (this.branchId) this.hubConnection?.off(HUB + this.branchId);
  }

  /** Takes effect at the next start or reconnection, so call it before `initialize`. */
  setBranchId(branchId: string): void {
    this.branchId = branchId;
  }

  async initialize(terminalId: string): Promise<void> {
    if (terminalId === EMPTY_GUID) return;
    const { branchId } = this;
    const started = this.bindTo(terminalId);
    this.branchId = branchId;
    await started;
  }

  getTerminalId(): string {
    return this.boundId;
  }
}

export const integrationSignalrService = new IntegrationSignalrService();

function decode(value: unknown): unknown {
  const decoded = parseJson(value);
  return decoded === undefined ? value : decoded;
}
