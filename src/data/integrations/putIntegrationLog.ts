import { apiConfigService } from '@/core/config/apiConfigService';
import { currentBranchId } from '../currentBranch';
import { forBranch, QUIET, restCalls } from '../restCalls';

const { call } = restCalls('integrations', 'Pavo', QUIET);

const PATH = 'integrations/setintegrationlog';

/** Records a payment terminal request. Returns the entry as the cloud stored it, or null on failure. */
export async function putIntegrationLog<Entry extends object>(entry: Entry): Promise<Entry | null> {
  const sent = { ...entry, url: apiConfigService.integrations + PATH };
  const { success, data } = await call<Entry | null>('put', PATH, sent, {
    ...forBranch(currentBranchId()),
    failureText: 'setLog entegrasyon logu kaydedilemedi',
  });
  return success ? data || sent : null;
}
