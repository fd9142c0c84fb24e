import { buildSettings } from '@/core/config/buildSettings';
import { fetchInTime } from '@/core/http/fetchInTime';

interface UpdateManifestEntry {
  /** Later bundles have greater ids; they order as text. */
  id: string;
  enabled: boolean;
  platform: string;
  storageUri: string;
  fileHash: string;
  message?: string;
}

interface RunningBundle {
  channel: string;
  platform: string;
  bundleId: string;
}

const READ_TIMEOUT = 8_000;

const trace = (...what: unknown[]) => console.info('[Update]', ...what);

/** The newest published bundle, if it is newer than the running one. Never throws: the till must open. */
export async function checkUpdate({ channel, platform, bundleId }: RunningBundle) {
  try {
    const base = buildSettings.updateUrl.replace(/\/+$/, '');
    const published = await readManifest(`${base}/${channel}/${platform}/1.0.0/update.json?t=${Date.now()}`);
    const later = published.filter(
      (entry) => entry.enabled === true && entry.platform === platform && entry.id > bundleId,
    );
    trace(`${published.length} surum, ${later.length} yeni`);
    if (!later.length) return null;

    const { id, storageUri, fileHash, message } = later.reduce((a, b) => (b.id > a.id ? b : a));
    // The manifest lists storage URIs; the bucket name is the last segment of the base address.
    const fileUrl = storageUri.replace(`s3://${base.split('/').pop()}/`, () => `${base}/`);
    // The native download may follow redirects, but rejects an archive that does not match `fileHash`.
    assertHttps(fileUrl);
    trace('Indirilecek:', id, fileUrl);
    return {
      id,
      shouldForceUpdate: true,
      status: 'UPDATE' as const,
      fileUrl,
      fileHash,
      message: message || '',
    };
  } catch (error) {
    trace('Kontrol edilemedi:', error);
    return null;
  }
}

/** Called once a newly installed bundle runs. */
export async function notifyAppReady(): Promise<undefined> {
  trace('Uygulama hazir');
}

async function readManifest(url: string): Promise<UpdateManifestEntry[]> {
  assertHttps(url);
  trace('Kontrol:', url);
  return fetchInTime(url, { cache: 'no-store', timeout: READ_TIMEOUT }, (response) => {
    if (response.status !== 200) throw new Error(`HTTP ${response.status}`);
    // A redirect may have left HTTPS.
    assertHttps(response.url || url);
    return response.json();
  });
}

/** The bundle is code that the till will run, and the app allows cleartext traffic for local printers. */
function assertHttps(url: string): void {
  if (!/^https:\/\//i.test(url)) throw new Error(`HTTPS olmayan adres: ${url}`);
}
