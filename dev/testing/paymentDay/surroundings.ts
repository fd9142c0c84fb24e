import { AxiosError, type AxiosResponse, type InternalAxiosRequestConfig } from 'axios';
import { httpService } from '@/core/http/httpService';
import { setPavoPlatformAdapter } from '@/core/ports/pavoPlatform';
import { initializeStorage } from '@/core/ports/storageAdapter';
import { handle } from '../../cloud/cloud';
import type { Ticket } from '../../cloud/ticketTypes';
import { openSession, worldNamed } from '../../cloud/worlds';
import type { TerminalResponse } from '../../terminal/sale';
import { createTerminal, type Reply } from '../../terminal/terminal';
import { setCloudAddress, setSession } from '../startCloud';
import type { Trouble } from './steps';

const toText = (reply: Reply) => (typeof reply === 'string' ? reply : (reply.Message ?? 'result'));
const tick = () => new Promise(setImmediate);

/**
 * The cloud, the terminal and the storage of one day, in this process and with faults on demand.
 * After a power cut the till's code runs on, but nothing that it does reaches the cloud or the terminal.
 */
export class Surroundings {
  readonly terminal = createTerminal();
  /** What happened, for the report of a failed day. */
  readonly story: string[] = [];
  /** The cloud's own records. */
  tickets: Ticket[] = [];
  /** The storage as it was at the power cut; null while the till runs. */
  storageAtCut: Map<string, unknown> | null = null;
  onPowerCut = (): void => undefined;
  /** Counts the power cuts, and the failed requests that follow one whose response was lost. */
  interruptions = 0;

  private readonly storage = new Map<string, unknown>();
  private trouble: Trouble | null = null;
  private requestCount = 0;
  private momentCount = 0;
  private activity = 0;

  constructor(transport?: 'port' | 'http') {
    initializeStorage({
      getItem: async (key) => this.storage.get(key) ?? null,
      setItem: async (key, value) => {
        // Slower than the network, so a request overtakes a write that is not awaited.
        for (let ticks = 0; ticks < 3; ticks++) await this.wait();
        this.storage.set(key, value);
      },
      removeItem: async (key) => void this.storage.delete(key),
      clear: async () => this.storage.clear(),
    });
    setPavoPlatformAdapter({
      isAvailable: () => transport === 'port',
      networkPing: async () => ({ success: true, isReachable: true, responseTime: 5 }),
      sendRequest: async ({ Method, Body }) => {
        const data = await this.askTerminal(Method, Body);
        return data
          ? { success: !data.HasError, data: { ...data } }
          : { success: false, error: 'Zaman aşımı' };
      },
    });
    globalThis.fetch = async (url, request) => {
      const data = await this.askTerminal(String(url).replace(/.*\//, ''), String(request?.body));
      if (!data) throw new TypeError('Failed to fetch');
      return { json: async () => data } as Response;
    };
  }

  async openBranch(company: string) {
    const world = worldNamed(company);
    const branchId = `${company}:kadikoy`;
    const [manager] = world.users;
    if (!manager) throw new Error('The company has no user');
    this.tickets = world.restaurants[branchId]?.tickets ?? [];
    setCloudAddress('http://cloud.test');
    setSession(openSession(world, manager).accessToken, branchId);
    Object.assign(httpService.getClientInstance()?.defaults ?? {}, { adapter: this.askCloud.bind(this) });
    return { branchId, tickets: async () => JSON.parse(JSON.stringify(this.tickets)) };
  }

  /** Replaces the faults that are still waiting. */
  arrange(trouble: Trouble | null): void {
    this.trouble = trouble && {
      ...trouble,
      sales: [...(trouble.sales ?? [])],
      queries: [...(trouble.queries ?? [])],
    };
    this.requestCount = 0;
    this.momentCount = 0;
  }

  /** Resolves when no request or write is under way, also none that the till does not await. */
  async settle(): Promise<void> {
    for (let seen = -1; seen !== this.activity; ) {
      seen = this.activity;
      await tick();
      await tick();
    }
  }

  private wait(): Promise<unknown> {
    this.activity++;
    return tick();
  }

  private cutPower(): void {
    this.storageAtCut = new Map(this.storage);
    this.interruptions++;
    this.story.push('  POWER CUT');
    this.onPowerCut();
  }

  /** One way over the network. Returns false if the till is dead by then. */
  private async travel(): Promise<boolean> {
    await this.wait();
    if (!this.storageAtCut && ++this.momentCount === this.trouble?.powerCutAt) this.cutPower();
    return !this.storageAtCut;
  }

  private async askTerminal(method: string, body: string): Promise<TerminalResponse | null> {
    if (!(await this.travel())) return null;
    const isQuery = method === 'GetSaleResult';
    if (isQuery) this.terminal.scriptQueries(...(this.trouble?.queries?.splice(0, 1) ?? []));
    else this.terminal.script(...(this.trouble?.sales?.splice(0, 1) ?? []));
    const reply = this.terminal.handle(method, body);
    this.story.push(`  terminal ${method}: ${toText(reply)}; charged ${this.terminal.charged()}`);
    // The cashier restarts a till that waits forever.
    if (reply === 'hang') this.cutPower();
    return (await this.travel()) && typeof reply === 'object' ? reply : null;
  }

  private async askCloud(config: InternalAxiosRequestConfig): Promise<AxiosResponse> {
    const noResponse = () => new AxiosError('Network Error', AxiosError.ERR_NETWORK, config);
    const respond = (status: number, data: unknown, type = 'application/json') => {
      const response = { status, statusText: '', data, headers: { 'content-type': type }, config };
      if (status < 400) return response;
      throw new AxiosError('Request failed', AxiosError.ERR_BAD_RESPONSE, config, null, response);
    };
    if (!(await this.travel())) throw noResponse();

    const fault = this.takeFault();
    const method = config.method?.toUpperCase();
    const url = new URL(config.url ?? '');
    this.story.push(`  ${method} ${url.pathname} ${fault ?? ''}`);
    if (fault === 'offline') throw noResponse();
    if (fault === 'unavailable') return respond(503, { message: 'Kapalı' });
    if (fault === 'refused') return respond(400, { message: 'Hayır' });
    if (fault === 'html') return respond(200, '<!DOCTYPE html><html></html>', 'text/html');

    const headers = {
      authorization: String(config.headers.get('Authorization')),
      'x-branch-key': String(config.headers.get('x-branch-key')),
    };
    const [status, result] = await handle({ method, headers }, url, config.data && JSON.parse(config.data));
    const text = JSON.stringify(result);
    if (!(await this.travel()) || fault === 'lost') throw noResponse();
    return fault ? respond(502, { message: 'Sunucu hatası' }) : respond(status, text);
  }

  private takeFault() {
    const outage = this.trouble?.outage;
    const count = ++this.requestCount;
    if (!outage || count < outage.from || count >= outage.from + outage.length) return undefined;
    if (count > outage.from && ['lost', 'failsAfterWork'].includes(outage.kind)) this.interruptions++;
    return outage.kind;
  }
}
