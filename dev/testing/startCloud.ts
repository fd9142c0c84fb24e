import { spawn } from 'node:child_process';
import axios from 'axios';
import { apiConfigService } from '@/core/config/apiConfigService';
import { httpService } from '@/core/http/httpService';
import { setAuthProvider } from '@/core/http/sessionSource';
import type { Ticket } from '@/data/tickets/ticketTypes';

const HUB_PATHS = [
  ['TRANSACTION', 'transactions/table'],
  ['TERMINAL', 'transactions/terminal'],
  ['CREDENTIAL', 'credentials/version'],
  ['USER', 'credentials/user'],
  ['EXTERNAL', 'externals/order'],
  ['INTEGRATION', 'integrations/integration'],
  ['CURRENTTABLE', 'transactions/currentTable'],
  ['KITCHENSCREEN', 'transactions/kitchenScreen'],
] as const;

/** Starts a stand-in cloud on a free port. Call `stop` in `afterAll`, so it also runs when a test fails. */
export async function startCloud() {
  const cloud = spawn(process.execPath, ['--import', 'tsx', 'dev/cloud/main.ts', '--port', '0']);
  const address = await new Promise<string>((resolve, reject) => {
    cloud.stdout.on('data', (text) => resolve(/http\S+/.exec(String(text))?.[0] ?? ''));
    cloud.on('exit', () => reject(new Error('The cloud did not start')));
  });
  setCloudAddress(address);
  /** The commands are listed in dev/cloud/control.ts. */
  const control = async (what: string, body?: object) =>
    (await axios.post(`${address}/control/${what}`, body ?? {})).data;

  return {
    control,
    /** Points the hub clients at this cloud. The `hubs` and `cut-hubs` commands find them by the company. */
    pointHubsAt: (company: string) => {
      for (const [key, path] of HUB_PATHS) {
        apiConfigService.getConfig()[`SERVER_SIGNALR${key}HUB`] = `${address}/${path}Hub?world=${company}`;
      }
    },
    stop: () => cloud.kill(),
    /** Signs in as the manager of the company's first branch. Use a different company in each test. */
    openBranch: async (company: string) => {
      const manager = { username: `mudur@${company}`, password: 'sifre123' };
      const { data } = await axios.post(`${address}/credentials/v1/login`, manager);
      const branchId = `${company}:kadikoy`;
      setSession(data.data.token.accessToken, branchId);
      return {
        branchId,
        /** The branch's tickets as stored on the cloud, read without going through the till. */
        tickets: async (): Promise<Ticket[]> =>
          (await control('world', { world: company })).restaurants[branchId].tickets,
      };
    },
  };
}

export function setCloudAddress(address: string): void {
  for (const service of ['BACKOFFICE', 'TRANSACTIONS', 'INTEGRATIONS', 'REPORTS'] as const) {
    apiConfigService.getConfig()[`SERVER_${service}`] = `${address}/${service.toLowerCase()}/v1/`;
  }
  apiConfigService.getConfig().SERVER_YS_PLUGIN = `${address}/platforms/yemeksepeti/`;
}

export function setSession(accessToken: string, branchId: string): void {
  setAuthProvider({
    getAccessToken: () => accessToken,
    getRefreshToken: () => null,
    getExpirationDate: () => '2099-01-01',
    getBranchId: () => branchId,
    setAuthToken: () => undefined,
    onAuthFailure: () => undefined,
  });
  httpService.setStore();
}
