/*
 * Turns the terminal's error codes into texts for the user and sorts them by severity. The table
 * is indexed once at load, and codes may come as numbers or strings, so lookups and list tests use
 * the string form: 20 and '20' are the same code. The lists for success, critical and retryable
 * are independent of the table, so a code can be classified without having a text.
 */
import { ERROR_TABLE } from './errorTable';

export type PavoErrorCode = number | string;

export interface PavoErrorInfo {
  code: string;
  message: string;
  description: string;
}

/** The codes that the till itself reports or acts on. */
export const ErrorCode = {
  TransportFailed: 2,
  Busy: 20,
  WrongSequence: 73,
  DuplicateOrderNo: 129,
  InProgress: 130,
  Unexpected: 999,
  NoConnection: 1468,
} as const;

/**
 * Codes are compared as text, so each padded form of zero needs its own entry.
 */
const SUCCESS = ['000', '0', '00'];
/**
 * '2' and '3' are also in RETRYABLE, so a critical code may still be worth another attempt.
 */
const CRITICAL = ['900', '901', '902', '999', '1', '2', '3', '1468'];
const RETRYABLE = ['2', '3', '20', '21', '22', '101', '200', '300', '301', '302'];

const errorCodes: ReadonlyMap<string, PavoErrorInfo> = new Map(
  ERROR_TABLE.map(([code, message, description]) => [
    String(code),
    { code: String(code), message, description },
  ]),
);

const getError = (code: PavoErrorCode): PavoErrorInfo =>
  errorCodes.get(String(code)) ?? {
    code: String(code),
    message: `Bilinmeyen hata kodu: ${code}`,
    description: 'Bu hata kodu tanımlı değil',
  };

function getUserMessage(code: PavoErrorCode, withCode = true): string {
  const { message, description } = getError(code);
  return `${withCode ? `[${code}] ` : ''}${message}: ${description}`;
}

export const PavoErrorCodes = {
  errorCodes,
  getError,
  getUserMessage,
  isSuccess: (code: PavoErrorCode) => SUCCESS.includes(String(code)),
  isCritical: (code: PavoErrorCode) => CRITICAL.includes(String(code)),
  isRetryable: (code: PavoErrorCode) => RETRYABLE.includes(String(code)),
  getAllErrors: () => [...errorCodes.values()],
  /** The category is the first digit of a code. */
  getErrorsByCategory: (category: string) =>
    [...errorCodes.values()].filter(({ code }) => code.startsWith(category.charAt(0))),
};

/** The text shown to the user. `fallback` applies to a code that is not in the table. */
export const describeError = (code: PavoErrorCode, fallback?: string): string =>
  errorCodes.has(String(code))
    ? getUserMessage(code, false)
    : (fallback ?? `Beklenmeyen bir hata oluştu. Hata kodu: ${code}`);
