/*
 * Sends requests with the session's token and the selected branch, and turns failures into an
 * `HttpResult`, so callers check `success` instead of catching. Each operation picks a service, a
 * path and a reader for the answer's text; passing a body makes it a POST, otherwise it is a GET.
 */
import {
  apiConfigService,
  assertCloudAddress,
  cloudHeaders,
  MissingSettingError,
} from '@/core/config/apiConfigService';
import { fetchInTime } from '@/core/http/fetchInTime';
import { CONNECTION_ERROR, type HttpResult } from '@/core/http/httpTypes';
import { dropNullEntries, isUnusableBody } from '@/core/http/responseBody';
import { useAuthCoreStore } from '@/core/session/auth/authCoreStore';
import { useBTMStore } from '@/core/session/btmStore';

/**
 * Cloud endpoints for payment terminals. They bypass the HTTP client: the token is sent but never refreshed,
 * nothing is logged, and demo mode does not intercept them.
 */
export const pavoCloud = {
  getDevices: () => request('integrations', 'integrations/pavo-devices', readJson),
  saveDevice: (device: object) => request('integrations', 'integrations/pavo-settings', readJson, device),
  sendSyncInfo: (syncInfo: object) => request('transactions', 'pavo/sync', ignore, syncInfo),
  saveLog: (log: object) => request('integrations', 'integrations/log', ignore, log),
};

const readJson = (text: string): unknown => dropNullEntries(JSON.parse(text));
/**
 * Leaves the text unparsed, so an acknowledgement that is not JSON still counts as a success.
 */
const ignore = () => null;

async function request(
  service: 'integrations' | 'transactions',
  path: string,
  read: (text: string) => unknown,
  body?: object,
): Promise<HttpResult> {
  const accessToken = useAuthCoreStore.getState().authToken?.accessToken;
  // Nothing is sent without a token. Status 0 here, as in the catch below, means that no usable
  // answer exists.
  if (!accessToken) return { success: false, status: 0, error: 'Token bulunamadı' };
  const branchId = useBTMStore.getState().selectedBranch?.id;
  try {
    const url = apiConfigService[service] + path;
    // Has to come before the fetch, which carries the user's token. A throw here ends in the catch
    // below.
    assertCloudAddress(url);
    const request = {
      method: body ? 'POST' : 'GET',
      headers: {
        ...cloudHeaders(),
        Authorization: `Bearer ${accessToken}`,
        ...(branchId ? { 'x-branch-key': branchId } : {}),
      },
      body: body && JSON.stringify(body),
    };
    const toText = async (response: Response) => ({ response, text: await response.text() });
    const { response, text } = await fetchInTime(url, request, toText);
    const { ok, status } = response;
    if (isUnusableBody(text)) throw new Error(CONNECTION_ERROR);
    if (ok) return { success: true, status, data: read(text) };
    // A refusal must be JSON, too. An HTML page sent with status 502 makes the parsing throw, so
    // the caller gets status 0 and the connection error instead of 502.
    const refusal = JSON.parse(text) as { message?: string } | null;
    return { success: false, status, error: refusal?.message ?? '' };
  } catch (reason) {
    const error = reason instanceof MissingSettingError ? reason.message : CONNECTION_ERROR;
    return { success: false, status: 0, error };
  }
}
