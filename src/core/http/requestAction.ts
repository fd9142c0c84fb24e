import { MissingSettingError } from '../config/apiConfigService';
import type { StoreSet } from '../store/createZopStore';
import { CONNECTION_ERROR, type HttpResult } from './httpTypes';

/** Thrown by `read` for an unusable response. Its message becomes the action's error. */
export class RejectedResponseError extends Error {
  constructor(
    text: string,
    readonly phase = 'rejected',
  ) {
    super(text);
  }
}

/**
 * Throws unless the response is a record with this member. A refusal can arrive with status 200 and `data: null`; the
 * client then passes on the whole body with its message.
 */
export function requireRecord<Body extends object>(
  body: Body | null,
  member: keyof Body,
  refused: string,
): asserts body is Body {
  if (body && member in body) return;
  const { message } = (body ?? {}) as { message?: unknown };
  throw new RejectedResponseError(typeof message === 'string' && message ? message : refused);
}

interface RequestSteps<Fields, Data, Output> {
  /** Prefix of the action names. The phase is appended, in lower case after a slash ("btm/fetchBranches/pending"). */
  label: string;
  /** The field that is true while the request runs. */
  loading: keyof Fields & string;
  /** The field that receives the error message. Omit it to show no error. */
  error?: keyof Fields & string;
  /** Keeps the previous error message while the request runs. */
  keepsError?: boolean;
  send: () => Promise<HttpResult<Data>>;
  /** The message for a failed result that has none. */
  refused: string;
  /** The message used when `send` or `read` throws. */
  unreachable?: string;
  /** Converts the response data to the action's return value. Defaults to the data itself. */
  read?: (data: Data) => Output | Promise<Output>;
  /** Fields to set on success, in the same update that clears `loading`. */
  store?: (output: Output, state: Fields) => Partial<Fields>;
  /** Extra fields to set on failure. */
  failed?: (state: Fields) => Partial<Fields>;
}

/** Runs a store's request and tracks its loading and error fields. Never throws; returns null on failure. */
export async function requestAction<Fields extends object, Data, Output = Data>(
  set: StoreSet<Fields>,
  steps: RequestSteps<Fields, Data, Output>,
): Promise<Output | null> {
  const { label, loading, error, read } = steps;
  const change = (phase: string, fields: object, more?: (state: Fields) => Partial<Fields>) => {
    const name = label.endsWith('/') ? phase : phase.charAt(0).toUpperCase() + phase.slice(1);
    set((state) => void Object.assign(state, fields, more?.(state)), false, label + name);
  };

  change('pending', { [loading]: true, ...(error && !steps.keepsError ? { [error]: null } : {}) });
  try {
    const result = await steps.send();
    if (!result.success) throw new RejectedResponseError(result.error || steps.refused);
    const output = read ? await read(result.data) : (result.data as unknown as Output);
    change('fulfilled', { [loading]: false }, (state) => steps.store?.(output, state) ?? {});
    return output;
  } catch (reason) {
    const isRefusal = reason instanceof RejectedResponseError;
    const hasUserMessage = isRefusal || reason instanceof MissingSettingError;
    const text = hasUserMessage ? reason.message : (steps.unreachable ?? CONNECTION_ERROR);
    change(
      isRefusal ? reason.phase : 'error',
      { [loading]: false, ...(error ? { [error]: text } : {}) },
      steps.failed,
    );
    return null;
  }
}
