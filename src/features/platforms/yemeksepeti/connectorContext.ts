import { log } from '@/core/log/logService';
import type { IntegrationMatchesState } from '@/data/integrations/integrationMatches';
import type { BranchMenuProduct } from '@/data/integrations/integrationTypes';
import type {
  CategorySummary,
  ConnectorCallbacks,
  ProductSummary,
  VatTemplateSummary,
} from '../connectorCallbacks';
import type { LoginResponse, MiddlewareAccount } from './api/middlewareSession';
import type { OrderHolder } from './orders/orderText';
import type { OrderItem } from './orderTypes';
import type { YemeksepetiSettings } from './yemeksepetiSettings';
import type { MenuMatchingState, YemeksepetiState } from './yemeksepetiStates';

/** What the host seeds with `updateState`. */
export interface WorkingSet {
  yemeksepetiSettings: Partial<YemeksepetiSettings> | null;
  loginResponse: LoginResponse | null;
  integrationMatches: IntegrationMatchesState | null;
  menuMatching: MenuMatchingState | null;
  ticketOperations: {
    currentDate?: string | null;
    /** Lines of the detail view that wait to be put on the default product. */
    unMatchedProducts?: OrderItem | OrderItem[];
  } | null;
  salesPage: {
    categories?: CategorySummary[];
    allProducts?: ProductSummary[];
    getBranchMenuProducts?: BranchMenuProduct[];
  } | null;
  config: {
    businessDate?: string | null;
    branchVatTemplates?: VatTemplateSummary[];
    generalNotificationSound?: unknown;
  } | null;
  /** The package department's tickets as last read. */
  packagePage: { getAll?: OrderHolder[] } | null;
}

/** The connector's fields, which each of its operations takes as the first argument. */
export interface Connector extends WorkingSet {
  state: YemeksepetiState;
  callbacks: ConnectorCallbacks;
}

export const EMPTY_WORKING_SET: Record<keyof WorkingSet, null> = {
  yemeksepetiSettings: null,
  loginResponse: null,
  integrationMatches: null,
  menuMatching: null,
  ticketOperations: null,
  salesPage: null,
  config: null,
  packagePage: null,
};

/** Null clears a field and undefined keeps it. An empty ticket list never replaces a filled one. */
export function updateState(connector: Connector, changes: Partial<WorkingSet>): void {
  const heldTickets = connector.packagePage?.getAll;
  for (const field of Object.keys(EMPTY_WORKING_SET) as (keyof WorkingSet)[]) {
    if (changes[field] !== undefined) Object.assign(connector, { [field]: changes[field] });
  }
  if (heldTickets?.length && !connector.packagePage?.getAll?.length) {
    connector.packagePage = { ...connector.packagePage, getAll: heldTickets };
  }
}

export const accountOf = ({ yemeksepetiSettings: settings }: Connector): MiddlewareAccount => [
  settings?.middlewareAddress ?? '',
  settings?.username ?? '',
  settings?.password ?? '',
];

export const logInfo = (message: string, data?: unknown): void => log('Yemeksepeti', 'info', message, data);

export const logError = (message: string, error: unknown): void =>
  log('Yemeksepeti', 'error', message, { error });

/** Logs the failure and notifies the host. */
export function reportFailure({ callbacks }: Connector, operation: string, error: unknown): void {
  logError(`${operation} hatasi`, error);
  callbacks.onError?.(error, operation);
}
