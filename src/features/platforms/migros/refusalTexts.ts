import { isRecord } from '@/core/utils/json';

export interface MigrosResponseEnvelope {
  /** Only false is a refusal. */
  success?: unknown;
  data?: unknown;
  /** A text, or a record with `errorDetail` and `errorTitle`. */
  errorMessage?: unknown;
  /** A text or a list of texts. */
  validationErrorMessages?: unknown;
  /** The platform's misspelling in some responses. */
  validatonErrorMessages?: unknown;
}

/** Returns nothing or an empty text when the refusal gives no reason. */
export type RefusalReader = (envelope: MigrosResponseEnvelope) => string | undefined;

export const migrosStoreViewErrorMessage: RefusalReader = (envelope) =>
  errorTextOf(envelope.errorMessage) ?? validationTextOf(envelope.validationErrorMessages);

export const migrosFullErrorMessage: RefusalReader = (envelope) =>
  migrosStoreViewErrorMessage(envelope) ?? validationTextOf(envelope.validatonErrorMessages);

/** For the order and mapping calls, whose `errorMessage` may also be a number or a flag. */
export const migrosEnvelopeErrorMessage: RefusalReader = (envelope) => {
  const { errorMessage } = envelope;
  return errorMessage && !isRecord(errorMessage)
    ? String(errorMessage)
    : migrosStoreViewErrorMessage(envelope);
};

const errorTextOf = (error: unknown) =>
  unlessBlank(isRecord(error) ? String(error.errorDetail ?? error.errorTitle ?? '') : error);

/** An empty list gives an empty text, which ends the search. */
const validationTextOf = (messages: unknown) =>
  Array.isArray(messages) ? messages.join(', ') : unlessBlank(messages);

const unlessBlank = (text: unknown) => (typeof text === 'string' && text.trim() ? text : undefined);
