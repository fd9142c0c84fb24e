import { buildSettings } from '@/core/config/buildSettings';

const [productionHost = ''] = buildSettings.productionWebHosts;
export const PROD_URL = productionHost && `https://${productionHost}`;

const DEVELOPMENT_HOSTS = ['localhost', '127.0.0.1'];

/** Sends users without beta access to the production page. For hosts to call on the beta page only. */
export function checkBetaUrlRedirection(isBeta: boolean | null | undefined): boolean {
  if (typeof document === 'undefined' || isBeta !== false) return false;
  if (DEVELOPMENT_HOSTS.includes(window.location.hostname) || !PROD_URL) return false;
  window.location.assign(PROD_URL);
  return true;
}

export const betaRedirectionService = { checkBetaUrlRedirection, PROD_URL };
