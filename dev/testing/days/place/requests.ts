/*
 * Carries the application's requests to the restaurant and spoils those that a trouble is arranged
 * for. A request first draws its fault from nextFault, then travels; some faults end it before the
 * restaurant handles it, the others cut the power or spoil the response afterwards. The terminal
 * draws from nextFault too, so its requests count along with those to the cloud.
 */
import { AxiosError, type AxiosResponse, type InternalAxiosRequestConfig } from 'axios';
import type { Till } from './Till';

/** How a request fails. The cloud still carries it out, except for the last five. */
export type Fault =
  | 'response lost'
  | '500'
  | '502'
  | 'slow'
  | 'timeout'
  | 'no data'
  | 'restart after'
  | 'restart during'
  | 'restart before'
  | 'never arrives'
  | '400'
  | '503'
  | 'html page';

export interface Trouble {
  fault: Fault;
  /** The first request that fails, counted from 1, and the number of requests that fail. */
  from: number;
  times: number;
  /** Counts only requests whose method and path match. */
  on?: RegExp;
}

/** The till is on again before the cloud has carried it out. */
const SLOW_REQUEST = 15_000;

const PAGE = '<!DOCTYPE html><html><body>Bakım</body></html>';

/** The till's line to the cloud, from one start to the next power cut. */
export class CloudLine {
  /** The requests under way. */
  openCount = 0;
  private trouble: Trouble | undefined;
  private count = 0;

  constructor(
    private readonly till: Till,
    private readonly wait: (delay: number) => Promise<void>,
  ) {}

  /**
   * Counting starts anew, so a trouble's first request is the first match after this call. Without
   * an argument, the line works again.
   */
  arrange(trouble?: Trouble): void {
    this.trouble = trouble;
    this.count = 0;
  }

  async ask(config: InternalAxiosRequestConfig): Promise<AxiosResponse> {
    this.openCount++;
    try {
      return await this.send(config);
    } finally {
      this.openCount--;
    }
  }

  private async send(config: InternalAxiosRequestConfig): Promise<AxiosResponse> {
    const { till, wait } = this;
    const { restaurant, dice } = till;
    const method = config.method?.toUpperCase() ?? 'GET';
    const url = config.url ?? '';
    const path = new URL(url).pathname.slice(1);
    // The fault is drawn before the first wait, so requests count in the order in which they are
    // asked, not in which they arrive.
    const fault = this.nextFault(`${method} ${path}`);
    // This reads sent, which is declared further down, so it must not be called before the request
    // has travelled.
    const note = (status: number) => {
      const { data: body = '' } = config;
      restaurant.requests.push({ ...sent, method, path, body, status, fault });
      const isWorthTelling = method !== 'GET' || fault;
      if (isWorthTelling) till.tell(`    ${method} ${path} ${status || ''} ${fault ?? ''}`);
    };
    const travel = () => wait(15 + dice() * 150);
    const fail = (code: string) => new AxiosError('Network Error', code, config, {});
    const respond = (status: number, data: string, type = 'application/json'): AxiosResponse => {
      const response = { status, statusText: '', data, headers: { 'content-type': type }, config };
      if (status < 400) return response;
      // From status 400 on, the response is thrown as an AxiosError, and its text must be JSON.
      const body = { ...response, data: JSON.parse(data) };
      throw new AxiosError(`Request failed with status code ${status}`, 'ERR_BAD_RESPONSE', config, {}, body);
    };

    await travel();
    const sent = { till: till.name, at: restaurant.clock.now };
    if (fault === 'restart before') return till.cutPower();
    if (fault === 'never arrives') {
      note(0);
      await wait(1000);
      throw fail('ERR_NETWORK');
    }
    if (fault === '400' || fault === '503') {
      note(Number(fault));
      return respond(Number(fault), '{"message":"Kapalı"}');
    }
    // Status 200 lets the page through as a success, so the application has to notice by itself
    // that it is no JSON.
    if (fault === 'html page') {
      note(0);
      return respond(200, PAGE, 'text/html');
    }
    const headers = {
      authorization: String(config.headers.get('Authorization')),
      'x-branch-key': String(config.headers.get('x-branch-key')),
    };
    // Taken now, because a late request is handled when the till may already be at another deed.
    const { deed } = till;
    const handle = () => restaurant.handle({ ...sent, deed }, method, url, headers, config.data);
    if (fault === 'restart during') {
      // This wait runs on the clock as 'cloud' and not as the till, whose power is cut right away.
      // The promise stays on the till so that others can wait for it.
      till.lateRequest = restaurant.clock
        .wait('cloud', SLOW_REQUEST)
        .then(async () => note((await handle()).status));
      return till.cutPower();
    }
    const { status, text } = await handle();
    note(status);
    if (fault === 'restart after') return till.cutPower();
    // A timeout of 0 counts as 30 seconds. With a timeout of 10,000, a slow response that draws
    // 12,000 ms fails after 10,000, though the cloud has carried the request out.
    const patience = config.timeout || 30_000;
    const delay = fault === 'slow' ? 2000 + dice() * 20_000 : fault === 'timeout' ? patience : 0;
    await wait(Math.min(delay, patience));
    await travel();
    if (delay >= patience) throw fail('ECONNABORTED');
    if (fault === 'response lost') throw fail('ERR_NETWORK');
    if (fault === '500' || fault === '502') return respond(Number(fault), '{"message":"Sunucu hatası"}');
    return respond(status, fault === 'no data' ? 'true' : text);
  }

  /** Counts the request, and returns what goes wrong with it. */
  nextFault(request: string): Fault | undefined {
    const { trouble } = this;
    // The pattern must not have the g flag, with which test would remember its position between
    // requests.
    if (!trouble || (trouble.on && !trouble.on.test(request))) return undefined;
    const no = ++this.count;
    // With from 2 and times 2, the second and third matching requests fail and the fourth gets
    // through.
    return no >= trouble.from && no < trouble.from + trouble.times ? trouble.fault : undefined;
  }
}
