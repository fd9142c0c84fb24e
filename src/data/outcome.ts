import type { HttpResult } from '../core/http/httpTypes';

/** What an operation brings: the data of a result record, anything else as it is. */
export type Outcome<Answer> = [Answer] extends [HttpResult<infer Data>] ? Data : Answer;

const isResult = (answer: unknown): answer is HttpResult =>
  typeof answer === 'object' && answer !== null && 'success' in answer && 'status' in answer;

/** Turns a failed result into an error with the cloud's text, or else the given one. */
export function outcomeOf<Answer>(answer: Answer, failureText: string): Outcome<Answer> {
  if (!isResult(answer)) return answer as Outcome<Answer>;
  if (!answer.success) throw new Error(answer.error || failureText);
  return answer.data as Outcome<Answer>;
}
