import { queryClient } from '@/core/query/queryClient';
import { startCloud } from './startCloud';

type Cloud = Awaited<ReturnType<typeof startCloud>>;

/** Runs a stand-in cloud for the tests of a file or group. Its methods exist once `beforeAll` has run. */
export function setUpCloud(): Cloud {
  const cloud = {} as Cloud;
  beforeAll(async () => {
    Object.assign(cloud, await startCloud());
    // The application goes on while a test waits for the cloud, so not every update can be inside `act`.
    Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false });
  }, 30_000);
  afterAll(async () => {
    await cloud.stop();
    // The timers of cached responses would keep the test process alive for minutes.
    queryClient.clear();
  });
  return cloud;
}

/** Like `setUpCloud`, and starts each test without faults, signed in to a company of its own. */
export function setUpBranchPerTest() {
  const cloud = setUpCloud();
  const branch = {} as Awaited<ReturnType<Cloud['openBranch']>>;
  let companies = 0;
  beforeEach(async () => {
    await cloud.control('clear-faults');
    Object.assign(branch, await cloud.openBranch(`company-${++companies}.test`));
  });
  return { cloud, branch };
}
