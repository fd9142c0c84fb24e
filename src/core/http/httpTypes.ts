export interface HttpRequestOptions {
  headers?: Record<string, string>;
  /** No token, no branch header and no token refresh. */
  skipAuth?: boolean;
  /** In milliseconds. */
  timeout?: number;
  /** Set to false to keep the request out of the global loading indicator. */
  showLoading?: boolean;
  loadingMessage?: string;
}

interface HttpSuccess<Data> {
  success: true;
  data: Data;
  status: number;
  /** Set only in demo mode. */
  message?: string;
  error?: undefined;
  metadata?: undefined;
}

interface HttpFailure {
  success: false;
  error: string;
  /** 0 when there was no usable response. */
  status: number;
  metadata?: Record<string, unknown>;
  message?: undefined;
  data?: undefined;
}

export type HttpResult<Data = unknown> = HttpSuccess<Data> | HttpFailure;

export const CONNECTION_ERROR = 'Bağlantı hatası. Lütfen tekrar deneyin.';

export interface HttpBlobResult {
  blob: Blob;
  headers: Record<string, string>;
}

export interface AuthToken {
  accessToken: string;
  refreshToken: string;
  /** Read as device-local time; a time zone suffix is ignored. */
  expirationDate: string;
}
