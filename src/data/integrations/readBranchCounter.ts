import { currentBranchId } from '../currentBranch';
import { forBranch, QUIET, restCalls } from '../restCalls';

const { call } = restCalls('integrations', 'Pavo', QUIET);

/** The sequence number of the branch's last payment terminal request. */
export const readBranchCounter = () =>
  call<number | null>('get', 'integrations/getbranchcounter?integrationCompanyType=1', undefined, {
    ...forBranch(currentBranchId()),
    failureText: 'getBranchCounter hatasi',
  });
