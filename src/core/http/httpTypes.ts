export interface HttpRequestOptions {
  headers?: Record<string, string>;
  /** No token, no branch header and no token refresh. */
  skipAuth?: boolean;
  /** In milliseconds. */
  timeout?: number;
  /** Only false keeps the call out of the global loading indicator. */
  showLoading?: boolean;
  loadingMessage?: string;
}

interface HttpSuccess<Data> {
  success: true;
  data: Data;
  status: number;
  /** Only demo answers carry one. */
  message?: string;
  error?: undefined;
  metadata?: undefined;
}

interface HttpFailure {
  success: false;
  error: string;
  /** 0 when no answer came. */
  status: number;
  metadata?: Record<string, unknown>;
  message?: undefined;
  data?: undefined;
}

export type HttpResult<Data = unknown> = HttpSuccess<Data> | HttpFailure;

/** The error of a request that got no answer. */
export const CONNECTION_ERROR = 'Bağlantı hatası. Lütfen tekrar deneyin.';

export interface HttpBlobResult {
  blob: Blob;
  headers: Record<string, string>;
}

export interface AuthToken {
  accessToken: string;
  refreshToken: string;
  /** Its wall-clock time is the device's; any zone behind it is ignored. */
  expirationDate: string;
}
