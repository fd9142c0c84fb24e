import { log } from '@/core/log/logService';
import { callRelay, type YemeksepetiPostIntegrationRequest } from '@/data/integrations/relay';

const FAILURES_TO_OPEN = 3;
const OPEN_STEP_MS = 30_000;
const LONGEST_OPEN_MS = 180_000;
const OPEN_AFTER_401_MS = 60_000;

/** One for the process: it describes Trendyol's availability, not a branch or a session. */
const circuit = { failures: 0, openUntil: 0 };

/** Returns Trendyol's reply, or null if the call failed, the reply is empty or the circuit is open. */
export async function postTrendyolIntegration<Reply = unknown>(
  request: YemeksepetiPostIntegrationRequest,
  branchKey?: string,
): Promise<Reply | null> {
  if (Date.now() < circuit.openUntil) return null;
  try {
    const result = await callRelay<Reply>(request, { branchKey });
    if (result.success && result.data) {
      resetTrendyolCircuit();
      return result.data;
    }
    recordTrendyolCircuitFailure(result.status);
    return null;
  } catch (error) {
    const status = (error as { response?: { status?: number } } | null)?.response?.status;
    recordTrendyolCircuitFailure(status);
    log('Trendyol', 'error', 'postTrendyolIntegration: API cagrisi basarisiz', { status, error });
    throw error;
  }
}

export function resetTrendyolCircuit(): void {
  circuit.failures = 0;
  circuit.openUntil = 0;
}

export function recordTrendyolCircuitFailure(httpStatus?: number): void {
  circuit.failures += 1;
  if (circuit.failures < FAILURES_TO_OPEN) return;
  const openMs = Math.min(OPEN_STEP_MS * (circuit.failures - FAILURES_TO_OPEN + 1), LONGEST_OPEN_MS);
  circuit.openUntil = Date.now() + (httpStatus === 401 ? Math.max(openMs, OPEN_AFTER_401_MS) : openMs);
}
