import { QUIET, restCalls } from '../restCalls';

const { call } = restCalls('integrations', 'Integration', QUIET);

/** The current branch's records. The list may be wrapped in `dataList` or `data`. */
export const readIntegrations = () => call('get', 'integrations');
