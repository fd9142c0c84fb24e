import type { Method } from '../route';

/** A request as the platform receives it, through the relay or directly. */
export interface PlatformCall {
  method: Method;
  /** From the platform's root, with a leading slash and without the query. */
  path: string;
  query: Record<string, string>;
  /** By lower-case name. */
  headers: Record<string, string>;
  /** Parsed if it is JSON. */
  body: unknown;
}

export interface PlatformContext<Body = unknown> extends PlatformCall {
  body: Body;
  /** The value of a `:name` segment of the route's path. */
  param(name: string): string;
  account: PlatformAccount;
  issueToken(): string;
  /** Refuses the call with 401 unless the token was issued and has not expired. */
  requireToken(token: string | undefined): void;
}

/** What one platform holds for one company. */
export interface PlatformAccount {
  received: PlatformCall[];
  /** The orders placed with `place-order`. */
  orders: Record<string, unknown>[];
  tokens: string[];
  faults: PlatformFault[];
  /** For the script's own use, such as whether a store is open. */
  state: Record<string, unknown>;
}

export interface PlatformFault {
  /** Applies to calls whose "METHOD path" contains this text; to any call by default. */
  on?: string;
  /** How many calls it applies to; 1 by default. */
  times?: number;
  /** Rejects the call with this message and `status` (400 by default). */
  refuse?: string;
  status?: number;
  /** Responds with this body and status 200, for platforms that report a refusal in the body. */
  reply?: unknown;
  /** Stays silent for this many milliseconds, then fails with 504. */
  silentFor?: number;
}

export interface PlacedOrder {
  /** Unique within the company. */
  number: number;
  customerName: string;
  phoneNumber: string;
  address: string;
  lines: { productId: string; name: string; quantity: number; price: number }[];
  total: number;
}

export interface ScriptedPlatform {
  /** The `integrationCompanyType` of its integration record. */
  recordType: string;
  /** The `platformName` of its tickets. */
  platformName: string;
  /** The `integrationCompany` of its hub events. */
  hubCompany?: number;
  /** The settings of a connected branch. Calls to `relayed` go through the relay, those to `direct` do not. */
  settings(place: { company: string; relayed: string; direct: string }): object;
  /** The order in the platform's format, which the ticket keeps in `integrationOrderId`. */
  order(placed: PlacedOrder): Record<string, unknown>;
  /** The company of a direct call that has no cloud token, read from a key that `settings` gave out. */
  companyOf?(call: PlatformCall): string | undefined;
  /** By "METHOD /path/:name". A route returns the reply's body or throws a `Refusal`. */
  routes: Record<string, (context: PlatformContext<never>) => unknown>;
}
