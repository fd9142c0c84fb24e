/*
 * Works out the addresses of the cloud services and related settings for each server mode and
 * hands out those of the active one. The tables are built once, when the module loads, from
 * `buildSettings`; `active` then decides which table the getters read. Importing the module
 * chooses the mode, from the build setting or else from the page's host, and `setServerMode` can
 * change it later. The shop addresses follow the page's host and ignore the mode.
 */
import { buildSettings } from './buildSettings';

/**
 * Each value repeats its key, and the keys are also those of `buildSettings.cloud`. `chooseMode`
 * accepts a configured mode only if it is one of them.
 */
export const ServerMode = {
  LocalWithSSL: 'LocalWithSSL',
  LocalWithoutSSL: 'LocalWithoutSSL',
  LocalDocker: 'LocalDocker',
  QuvlanLocal: 'QuvlanLocal',
  NativeLocal: 'NativeLocal',
  ServerPROD: 'ServerPROD',
  ServerTEST: 'ServerTEST',
  ServerDEV: 'ServerDEV',
} as const;
export type ServerMode = keyof typeof ServerMode;

/**
 * The order is part of the setting's format: moving an entry would assign the addresses of
 * existing comma-separated settings to other services.
 */
const SERVICES = [
  'credentials',
  'backoffice',
  'transactions',
  'integrations',
  'reports',
  'externals',
] as const;
type Service = (typeof SERVICES)[number];

/**
 * The host of each service. A setting is either one address, in which "{service}" is replaced by the service's name,
 * or six addresses separated by commas, in the order of SERVICES.
 */
function serviceHosts(setting: string): Record<Service, string> {
  const addresses = setting.split(',').map((address) => address.trim().replace(/\/+$/, ''));
  const hosts = SERVICES.map((service, at) => {
    // A single address serves all services. With several, a service beyond the end of the list
    // gets an empty host: two addresses cover credentials and backoffice only.
    const address = addresses[addresses.length > 1 ? at : 0] ?? '';
    return [service, address.replace('{service}', service)];
  });
  return Object.fromEntries(hosts) as Record<Service, string>;
}

/**
 * An empty address stays empty, so a missing setting does not turn into `/`.
 */
const withSlash = (address: string) => (address && !address.endsWith('/') ? `${address}/` : address);

function createServerConfig(mode: ServerMode) {
  const hosts = serviceHosts(buildSettings.cloud[mode]);
  // Without a host the hub address is empty, and its client does not connect.
  const at = (service: Service, path: string) =>
    hosts[service] ? `${hosts[service]}/${service}/${path}` : '';
  // Unlike the hubs, the service addresses are not blanked without a host. They then start with a
  // slash, as in `/credentials/v1/`, and that is how `assertCloudAddress` recognises them.
  return {
    SERVER_CREDENTIALS: `${hosts.credentials}/credentials/v1/`,
    SERVER_BACKOFFICE: `${hosts.backoffice}/backoffice/v1/`,
    SERVER_TRANSACTIONS: `${hosts.transactions}/transactions/v1/`,
    SERVER_INTEGRATIONS: `${hosts.integrations}/integrations/v1/`,
    SERVER_REPORTS: `${hosts.reports}/reports/v1/`,
    SERVER_SIGNALRTRANSACTIONHUB: at('transactions', 'tableHub'),
    SERVER_SIGNALRINTEGRATIONHUB: at('integrations', 'integrationHub'),
    SERVER_SIGNALRTERMINALHUB: at('transactions', 'terminalHub'),
    SERVER_SIGNALRCURRENTTABLEHUB: at('transactions', 'currentTableHub'),
    SERVER_SIGNALRCREDENTIALHUB: at('credentials', 'versionHub'),
    SERVER_SIGNALRUSERHUB: at('credentials', 'userHub'),
    SERVER_SIGNALREXTERNALHUB: at('externals', 'orderHub'),
    SERVER_SIGNALRCUSTOMERSCREENHUB: at('transactions', 'customerScreenHub'),
    SERVER_SIGNALRKITCHENSCREENHUB: at('transactions', 'kitchenScreenHub'),
    SERVER_YS_MIDDLEWARE: withSlash(buildSettings.yemeksepetiMiddleware),
    SERVER_YS_PLUGIN: withSlash(buildSettings.yemeksepetiPlugin),
    SERVICE_PRINT: 'http://localhost:5001/api/v1/',
    appSecret: buildSettings.appSecret,
    captchaSiteKey: buildSettings.captchaSiteKey,
    weatherAPIUrl: buildSettings.weatherApiUrl,
    weatherAPIKey: buildSettings.weatherApiKey,
  };
}

export type ServerConfig = ReturnType<typeof createServerConfig>;

/**
 * Computed once for each mode, so a later change to `buildSettings` does not reach these tables.
 */
const serverConfigs = Object.fromEntries(
  Object.keys(ServerMode).map((mode) => [mode, createServerConfig(mode as ServerMode)]),
) as Record<ServerMode, ServerConfig>;

const LOOPBACK = 'localhost';

/** Empty on a device, where `window.location` may point at the development server. */
const pageHost = (): string => (typeof document === 'undefined' ? '' : window.location.hostname);

const isTestHost = (host: string) => host.includes('dev.') || host.includes('test.');

/**
 * A valid mode in the build settings wins over the host. Listed production hosts are tested before
 * the name parts, so such a host stays on ServerPROD even if it contains `dev.`. A device has an
 * empty host and ends at the last line.
 */
function chooseMode(): ServerMode {
  if (Object.hasOwn(ServerMode, buildSettings.serverMode)) return buildSettings.serverMode as ServerMode;
  const host = pageHost();
  if (buildSettings.productionWebHosts.includes(host)) return 'ServerPROD';
  if (host.includes('dev.')) return 'ServerDEV';
  if (host.includes('test.')) return 'ServerTEST';
  return 'ServerPROD';
}

let active: ServerMode = 'ServerPROD';

/**
 * Must name the same variables that `buildSettings.cloud` reads, because users and installers see
 * these names in messages.
 */
const CLOUD_SETTINGS: Record<ServerMode, string> = {
  ServerPROD: 'EXPO_PUBLIC_CLOUD',
  ServerTEST: 'EXPO_PUBLIC_CLOUD_TEST',
  ServerDEV: 'EXPO_PUBLIC_CLOUD_DEV',
  LocalDocker: 'EXPO_PUBLIC_CLOUD_LOCAL_DOCKER',
  LocalWithSSL: 'EXPO_PUBLIC_CLOUD_LOCAL_SSL',
  LocalWithoutSSL: 'EXPO_PUBLIC_CLOUD_LOCAL',
  NativeLocal: 'EXPO_PUBLIC_CLOUD_NATIVE_LOCAL',
  QuvlanLocal: 'EXPO_PUBLIC_CLOUD_QUVLAN_LOCAL',
};

/** The settings without which this build cannot reach the cloud. */
export function missingSettings(): string[] {
  // Looks only at the active mode; empty settings of other modes are not reported.
  return [
    buildSettings.cloud[active] ? '' : CLOUD_SETTINGS[active],
    buildSettings.appSecret ? '' : 'EXPO_PUBLIC_APP_SECRET',
  ].filter(Boolean);
}

/** The message names the missing setting and is shown to the user. */
export class MissingSettingError extends Error {}

/** A request to an address without a host would go to the page's own server, so this throws instead. */
export function assertCloudAddress(url: string): void {
  // Only a leading slash counts, so an empty address passes.
  if (url.startsWith('/')) {
    throw new MissingSettingError(
      `Bulut adresi ayarlanmamış: ${CLOUD_SETTINGS[active]}. Lütfen kurulumu yapan kişiye bildirin.`,
    );
  }
}

const config = () => serverConfigs[active];

/**
 * The getters look up the active table on each read, so a change of mode takes effect at the next
 * one. A value or config object that a caller has kept still belongs to the old mode.
 */
export const apiConfigService = {
  init(mode?: ServerMode): void {
    active = mode ?? chooseMode();
  },
  getConfig: config,
  getServerMode: () => active,
  setServerMode(mode: ServerMode): void {
    active = mode;
  },
  get credentials() {
    return config().SERVER_CREDENTIALS;
  },
  get backoffice() {
    return config().SERVER_BACKOFFICE;
  },
  get transactions() {
    return config().SERVER_TRANSACTIONS;
  },
  get integrations() {
    return config().SERVER_INTEGRATIONS;
  },
  get reports() {
    return config().SERVER_REPORTS;
  },
  get ysPlugin() {
    return config().SERVER_YS_PLUGIN;
  },
  get appSecret() {
    return config().appSecret;
  },
  get weatherAPIUrl() {
    return config().weatherAPIUrl;
  },
  get weatherAPIKey() {
    return config().weatherAPIKey;
  },
  // Hosts with `dev.` and `test.` share the test shop. On a device the host is empty, which
  // selects the production address.
  get shopBaseUrl() {
    const host = pageHost();
    if (host === LOOPBACK) return 'https://localhost:44373';
    return isTestHost(host) ? buildSettings.shopApiTest : buildSettings.shopApi;
  },
  get shopLoginUrl() {
    const host = pageHost();
    if (host === LOOPBACK) return 'http://localhost:5173/login';
    return isTestHost(host) ? buildSettings.shopLoginTest : buildSettings.shopLogin;
  },
};

// Runs during import, so importing modules find the mode already chosen. It has to stay below the
// declaration of `active`, which it assigns.
apiConfigService.init();

/** Of every request with a JSON body. */
export const cloudHeaders = () => ({
  'Content-Type': 'application/json',
  'x-api-key': apiConfigService.appSecret,
  'Accept-Language': 'tr',
});

/** @public */
export default apiConfigService;
