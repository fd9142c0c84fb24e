import { getAlertService } from '@/core/ports/alertService';
import { textOf } from '@/features/ticket/report';

/** Shows the error's own text, or the fallback if it has none. */
export const showFailure = (error: unknown, fallback: string): void =>
  getAlertService().error(textOf(error) || fallback);

/** Runs one step of an action. A failure is shown and returns undefined, so the next step can go on. */
export async function orShowFailure<Result>(fallback: string, step: () => Promise<Result>) {
  try {
    return await step();
  } catch (error) {
    showFailure(error, fallback);
    return undefined;
  }
}
