import { showFailure } from '@/ui/feedback/showFailure';

/** Runs one step of an action. A failure is shown and returns undefined, so the next step can go on. */
export async function orShowFailure<Result>(fallback: string, step: () => Promise<Result>) {
  try {
    return await step();
  } catch (error) {
    showFailure(error, fallback);
    return undefined;
  }
}
