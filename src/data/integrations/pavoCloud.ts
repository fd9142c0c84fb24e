import { apiConfigService, assertCloudAddress, MissingSettingError } from '@/core/config/apiConfigService';
import { CONNECTION_ERROR, type HttpResult } from '@/core/http/httpTypes';
import { dropNullEntries, isUnusableBody } from '@/core/http/responseBody';
import { useAuthCoreStore } from '@/core/session/authCoreStore';
import { useBTMStore } from '@/core/session/btmStore';

/**
 * What the cloud knows of the branch's payment terminals. These requests go beside the HTTP client: they carry
 * the session's token but never renew it, leave no trace in the log and reach the cloud in the demo, too.
 */
export const pavoCloud = {
  getDevices: () => request('integrations', 'integrations/pavo-devices', readJson),
  saveDevice: (device: object) => request('integrations', 'integrations/pavo-settings', readJson, device),
  sendSyncInfo: (syncInfo: object) => request('transactions', 'pavo/sync', ignore, syncInfo),
  saveLog: (log: object) => request('integrations', 'integrations/log', ignore, log),
};

const readJson = (text: string): unknown => dropNullEntries(JSON.parse(text));
const ignore = () => null;

// A payment waits for the terminal's settings; on a dead connection the platform itself would wait for ever.
const ANSWER_TIMEOUT = 30_000;

async function request(
  service: 'integrations' | 'transactions',
  path: string,
  read: (text: string) => unknown,
  body?: object,
): Promise<HttpResult> {
  const accessToken = useAuthCoreStore.getState().authToken?.accessToken;
  if (!accessToken) return { success: false, status: 0, error: 'Token bulunamadı' };
  const branchId = useBTMStore.getState().selectedBranch?.id;
  const abort = new AbortController();
  const timer = setTimeout(() => abort.abort(), ANSWER_TIMEOUT);
  try {
    const url = apiConfigService[service] + path;
    assertCloudAddress(url);
    const answer = await fetch(url, {
      method: body ? 'POST' : 'GET',
      headers: {
        'Content-Type': 'application/json',
        'x-api-key': apiConfigService.appSecret,
        Authorization: `Bearer ${accessToken}`,
        'Accept-Language': 'tr',
        ...(branchId ? { 'x-branch-key': branchId } : {}),
      },
      body: body && JSON.stringify(body),
      signal: abort.signal,
    });
    const { ok, status } = answer;
    const text = await answer.text();
    if (isUnusableBody(text)) throw new Error(CONNECTION_ERROR);
    if (ok) return { success: true, status, data: read(text) };
    const refusal = JSON.parse(text) as { message?: string } | null;
    return { success: false, status, error: refusal?.message ?? '' };
  } catch (reason) {
    const error = reason instanceof MissingSettingError ? reason.message : CONNECTION_ERROR;
    return { success: false, status: 0, error };
  } finally {
    clearTimeout(timer);
  }
}
