import { MissingSettingError } from '../config/apiConfigService';
import type { StoreSet } from '../store/createZopStore';
import { CONNECTION_ERROR, type HttpResult } from './httpTypes';

/** Raised by `read` for an answer that came but cannot be used: its text becomes the action's error. */
export class RefusedAnswer extends Error {
  constructor(
    text: string,
    readonly phase = 'rejected',
  ) {
    super(text);
  }
}

interface RequestSteps<Fields, Data, Answer> {
  /** Names the changes: a phase follows it, in lower case after a slash ("btm/fetchBranches/pending"). */
  label: string;
  /** The field that is true while the request runs. */
  loading: keyof Fields & string;
  /** The field for the failure's text; none when a failure is not told. */
  error?: keyof Fields & string;
  /** Leaves an older text in the error field until the outcome is known. */
  keepsError?: boolean;
  send: () => Promise<HttpResult<Data>>;
  /** The text for a refusal that brings none of its own. */
  refused: string;
  /** The text when the request itself fails. */
  unreachable?: string;
  /** Makes what the action answers out of the server's data, which it hands on as it is when absent. */
  read?: (data: Data) => Answer | Promise<Answer>;
  /** The fields that the answer changes, in the same step that ends the loading. */
  store?: (answer: Answer, state: Fields) => Partial<Fields>;
  /** The fields that a failure changes besides. */
  failed?: (state: Fields) => Partial<Fields>;
}

/** A request made by a store: pending, then exactly one outcome. Never raises; a failure answers null. */
export async function requestAction<Fields extends object, Data, Answer = Data>(
  set: StoreSet<Fields>,
  steps: RequestSteps<Fields, Data, Answer>,
): Promise<Answer | null> {
  const { label, loading, error, read } = steps;
  const change = (phase: string, fields: object, more?: (state: Fields) => Partial<Fields>) => {
    const name = label.endsWith('/') ? phase : phase.charAt(0).toUpperCase() + phase.slice(1);
    set((state) => void Object.assign(state, fields, more?.(state)), false, label + name);
  };

  change('pending', { [loading]: true, ...(error && !steps.keepsError ? { [error]: null } : {}) });
  try {
    const result = await steps.send();
    if (!result.success) throw new RefusedAnswer(result.error || steps.refused);
    const answer = read ? await read(result.data) : (result.data as unknown as Answer);
    change('fulfilled', { [loading]: false }, (state) => steps.store?.(answer, state) ?? {});
    return answer;
  } catch (reason) {
    const isRefusal = reason instanceof RefusedAnswer;
    const isTold = isRefusal || reason instanceof MissingSettingError;
    const text = isTold ? reason.message : (steps.unreachable ?? CONNECTION_ERROR);
    change(
      isRefusal ? reason.phase : 'error',
      { [loading]: false, ...(error ? { [error]: text } : {}) },
      steps.failed,
    );
    return null;
  }
}
