import { spawn } from 'node:child_process';
import axios from 'axios';
import { apiConfigService } from '@/core/config/apiConfigService';
import { httpService } from '@/core/http/httpService';
import { setAuthProvider } from '@/core/http/sessionSource';
import type { Ticket } from '@/data/tickets/ticketTypes';

/** A cloud of a test's own, on a free port. Whoever starts it stops it, also when the test fails. */
export async function startCloud() {
  const cloud = spawn(process.execPath, ['dev/cloud/main.mjs', '--port', '0']);
  const address = await new Promise<string>((resolve, reject) => {
    cloud.stdout.on('data', (text) => resolve(/http\S+/.exec(String(text))?.[0] ?? ''));
    cloud.on('exit', () => reject(new Error('The cloud did not start')));
  });
  for (const service of ['BACKOFFICE', 'TRANSACTIONS', 'INTEGRATIONS'] as const) {
    apiConfigService.getConfig()[`SERVER_${service}`] = `${address}/${service.toLowerCase()}/v1/`;
  }
  /** See control.mjs for what a test can ask. */
  const control = async (what: string, body?: object) =>
    (await axios.post(`${address}/control/${what}`, body ?? {})).data;

  return {
    control,
    stop: () => cloud.kill(),
    /** Signs the till in at the first branch of a company that nobody else uses. */
    openBranch: async (company: string) => {
      const manager = { username: `mudur@${company}`, password: 'sifre123' };
      const { data } = await axios.post(`${address}/credentials/v1/login`, manager);
      const branchId = `${company}:kadikoy`;
      setAuthProvider({
        getAccessToken: () => data.data.token.accessToken,
        getRefreshToken: () => null,
        getExpirationDate: () => '2099-01-01',
        getBranchId: () => branchId,
        setAuthToken: () => undefined,
        onAuthFailure: () => undefined,
      });
      httpService.setStore();
      return {
        /** What the branch's tickets are like on the cloud, without a request of the till. */
        tickets: async (): Promise<Ticket[]> =>
          (await control('world', { world: company })).restaurants[branchId].tickets,
      };
    },
  };
}
