import { isSandboxMode } from '@/core/http/demoMode';
import { fetchInTime } from '@/core/http/fetchInTime';
import { CONNECTION_ERROR } from '@/core/http/httpTypes';
import { log } from '@/core/log/logService';
import type { PavoPostRequest, PavoRequestResult, PavoResponse } from '@/core/ports/pavoPlatform';
import { callWebView, getAvailablePort, getDesktopBridge, isFlutterEnvironment } from './hosts';

/** A guest may take minutes to pay. */
export const PAYMENT_TIMEOUT = 300_000;

/**
 * Sends through the first transport that takes the request: the port, a host's bridge, plain HTTP.
 * Returns null if none does. Throws if a bridge or the connection fails.
 */
export async function sendPavoRequest(request: PavoPostRequest): Promise<PavoRequestResult | null> {
  if (isSandboxMode()) return null;
  const result = await getAvailablePort()?.sendRequest(request);
  if (result) return result;
  try {
    const desktop = getDesktopBridge();
    if (desktop?.pavoRequest) return await desktop.pavoRequest(request);
    if (isFlutterEnvironment()) return await callWebView<PavoRequestResult>('pavoRequest', request);
    return await post(request);
  } catch (failure) {
    log('Pavo', 'error', 'sendPavoRequest cihaz iletisim hatasi', failure);
    throw toTransportError(failure);
  }
}

async function post({ Url, MethodType, Body, Timeout }: PavoPostRequest): Promise<PavoRequestResult | null> {
  if (!Url) return null;
  const request = {
    method: MethodType ?? 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: Body,
    timeout: Timeout || PAYMENT_TIMEOUT,
  };
  // An address like "192.168.1.100:4567" would otherwise be a path on the page's own server.
  const url = /^https?:/.test(Url) ? Url : `http://${Url}`;
  const data: PavoResponse = await fetchInTime(url, request, (response) => response.json());
  return { success: !data.HasError, data };
}

function toTransportError(failure: unknown): Error {
  const { error, message, code, stage } = (failure ?? {}) as Record<string, unknown>;
  const isUnreadable = !error && String(message).includes('[object Object]');
  const isUnreachable = isUnreadable || message === CONNECTION_ERROR;
  const text = isUnreachable ? 'Pavo cihazına bağlanılamadı' : error || message || 'Bilinmeyen hata';
  const hint = isUnreadable && { message, hint: 'Masaüstü köprüsü yanıt vermiyor olabilir' };
  return Object.assign(new Error(typeof text === 'string' ? text : JSON.stringify(text)), {
    details: { code, stage, ...hint },
    cause: failure,
  });
}
