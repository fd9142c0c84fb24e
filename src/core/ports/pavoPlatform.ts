/** One request to the payment application; a transport uses the members it needs. */
export interface PavoPostRequest {
  Url?: string;
  /** A `PavoMethodType`, or "PrintOut". */
  Method: string;
  MethodType?: string;
  /** The request record as JSON text. */
  Body: string;
  IsPartial?: boolean;
  IntegrationData?: unknown;
  /** Milliseconds. */
  Timeout?: number;
}

/** The payment application's response; members not named here pass through. */
export interface PavoResponse {
  HasError?: boolean;
  ErrorCode?: number | string;
  Message?: string;
  ErrorMessage?: string;
  Data?: unknown;
  [member: string]: unknown;
}

export interface PavoRequestResult {
  success: boolean;
  data?: PavoResponse | null;
  error?: string | null;
  errorCode?: number | string | null;
}

export interface PavoPingResult {
  success: boolean;
  isReachable: boolean;
  /** Milliseconds. */
  responseTime?: number;
  statistics?: unknown;
}

/** Port to the payment application installed on this device. */
export interface PavoPlatformAdapter {
  isAvailable(): boolean;
  /** Returns null if this device cannot handle the request; the caller then uses HTTP. */
  sendRequest(request: PavoPostRequest): Promise<PavoRequestResult | null>;
  networkPing(host: string, count?: number): Promise<PavoPingResult>;
}

let installed: PavoPlatformAdapter | null = null;

export function setPavoPlatformAdapter(adapter: PavoPlatformAdapter): void {
  installed = adapter;
}

export const getPavoPlatformAdapter = (): PavoPlatformAdapter | null => installed;
