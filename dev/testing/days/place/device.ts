/*
 * Imitates everything around the application on one till: storage, cloud, hub, card terminal,
 * printers and dialogs. Calls from the application enter through the device or fetch, take a
 * random time through the wait that is passed in, and end in the till or the restaurant, where
 * their results are collected. Faults come from the same CloudLine for cloud requests and for the
 * terminal, so one arranged trouble can hit either.
 */
import type { AlertLevel } from '@/core/ports/alertService';
import { decode } from '../../../printer/decode';
import type { Device } from '../bundled/application';
import type { HubConnection } from '../bundled/buildHubConnection';
import type { Slip } from './Restaurant';
import type { CloudLine } from './requests';
import type { Till } from './Till';

type Wait = (delay: number) => Promise<void>;

/** What surrounds the application from one start to the next power cut. */
export function createDevice(till: Till, line: CloudLine, wait: Wait) {
  // The storage belongs to the till and not to the device, so a new device for the same till finds
  // what an earlier one has written.
  const { restaurant, storage } = till;
  const say = (level: AlertLevel) => (text: string) => {
    till.messages.push({ level, text });
    if (level === 'error') restaurant.errors.push({ till: till.name, text, at: restaurant.clock.now });
    till.tell(`  "${text.replace(/\s+/g, ' ')}"`);
  };
  const device: Device = {
    storage: {
      getItem: async (key) => storage.get(key) ?? null,
      setItem: async (key, value) => {
        // Sometimes slower than a request, which then overtakes a write that is not awaited.
        await wait(2 + till.dice() ** 12 * 3000);
        // The value changes only after the wait, so until then getItem returns the old one. The
        // high power makes long waits rare: a roll of 0.5 adds less than 1 ms, a roll of 0.9 about
        // 850 ms.
        storage.set(key, value);
      },
      removeItem: async (key) => void storage.delete(key),
      clear: async () => storage.clear(),
    },
    cloud: (config) => line.ask(config),
    connectHub: () => connectHub(till, wait),
    pavo: till.pavo,
    paymentTerminal: {
      isAvailable: () => till.pavo?.IsTerminalEnable !== false,
      networkPing: async () => ({ success: true, isReachable: true, responseTime: 5 }),
      sendRequest: async ({ Method, Body }) => {
        const data = await askTerminal(till, line, wait, Method, Body);
        // An answer with HasError still hands over its data; only a broken connection leaves the
        // application without any.
        return data ? { success: !data.HasError, data } : { success: false, error: 'Zaman aşımı' };
      },
    },
    hasPrintService: !restaurant.has('no print service'),
    printerSocket: { send: (_host, port, bytes) => print(till, wait, port, bytes) },
    alerts: {
      success: say('success'),
      error: say('error'),
      warning: say('warning'),
      info: say('info'),
      toast: (text, level) => say(level)(text),
      confirm: async (question) => {
        const isWanted = till.answer(question);
        till.tell(`  "${question.replace(/\s+/g, ' ')}" ${isWanted ? 'yes' : 'no'}`);
        till.interruptions++;
        // The answer is fixed before the wait, and isAsking is true only while the dialog stands
        // open.
        till.isAsking = true;
        await wait(700);
        till.isAsking = false;
        return isWanted;
      },
    },
    showSystemAlert: say('warning'),
    user: `mudur@${restaurant.company}`,
    branchId: restaurant.branchId,
    terminalId: `${restaurant.company}:${till.terminalId}`,
    onCrash: (error) => {
      throw error;
    },
  };
  /** Renews the session, and reaches a terminal that is connected by network. */
  const fetch = async (url: string, { body }: { body: string }) => {
    // The last part of the path is the method, so a url that ends in /GetSaleResult asks for
    // GetSaleResult. A broken connection throws, as the real fetch does.
    if (url.includes('terminal.test')) {
      const data = await askTerminal(till, line, wait, url.replace(/.*\//, ''), body);
      if (!data) throw new TypeError('Network request failed');
      return { ok: true, status: 200, json: async () => data };
    }
    await wait(100);
    const sender = { till: till.name, deed: till.deed, at: restaurant.clock.now };
    // This goes to the restaurant without CloudLine, so an arranged trouble neither counts nor
    // disturbs it.
    const { status, text } = await restaurant.handle(sender, 'POST', url, {}, body);
    return { ok: status < 300, status, text: async () => text };
  };
  return { device, fetch };
}

/** One connection delivers in order. */
function connectHub({ restaurant: { clock }, hubs, dice }: Till, wait: Wait): HubConnection {
  const channels = new Map<string, (message: unknown) => void>();
  let lastAt = 0;
  const receive = (channel: string, message: unknown) => {
    if (!channels.has(channel)) return;
    // A message comes at least 1 ms after the one before it, however short its own delay. If one
    // sent at 1000 is due at 1380, one sent at 1010 with a roll of 0 arrives at 1381 and not at
    // 1030. The handler is looked up again on arrival, because the channel may have been left
    // meanwhile.
    lastAt = Math.max(lastAt + 1, clock.now + 20 + dice() * 400);
    void wait(lastAt - clock.now).then(() => channels.get(channel)?.(message));
  };
  const connection: HubConnection = {
    state: 'Disconnected',
    on: (channel, handle) => void channels.set(channel, handle),
    off: (channel) => void channels.delete(channel),
    start: async () => {
      await wait(200);
      connection.state = 'Connected';
      // Messages sent during the 200 ms of connecting are missed, as the till joins the hubs only
      // now.
      hubs.add(receive);
    },
    stop: async () => {
      connection.state = 'Disconnected';
      hubs.delete(receive);
    },
    invoke: async () => undefined,
    onclose: () => undefined,
  };
  return connection;
}

/** Returns nothing if the connection breaks. */
async function askTerminal(till: Till, line: CloudLine, wait: Wait, method: string, body: string) {
  const { terminal, dice, tell } = till;
  const fault = line.nextFault(`terminal ${method}`);
  // The terminal has not seen the request yet, so nothing is charged.
  if (fault === 'restart before') return till.cutPower();
  await wait(method === 'GetSaleResult' ? 300 : 500 + dice() * 6000);
  const reply = terminal.handle(method, body);
  // Both lists grow in step, so this index holds a sale only if the terminal has just added one:
  // with two sales noted, it looks for the third.
  const sale = terminal.sales[till.sales.length];
  if (sale) till.sales.push({ till: till.name, at: till.restaurant.clock.now, deed: till.deed, sale });
  const text = typeof reply === 'string' ? reply : (reply.Message ?? 'ok');
  tell(`    terminal ${method}: ${text}; charged ${terminal.charged()}`);
  // The waiter restarts a till that waits forever.
  if (reply === 'hang' || fault === 'restart after') return till.cutPower();
  await wait(200);
  // Any other fault loses the reply after the terminal has done its work, so a card may be charged
  // without the till knowing. The clone keeps the application from changing the terminal's own
  // objects.
  return reply === 'lost' || fault ? undefined : { ...structuredClone(reply) };
}

/**
 * The port alone identifies the printer, so printers must not share one.
 */
async function print({ name, restaurant, dice, tell }: Till, wait: Wait, port: number, bytes: Uint8Array) {
  const printer = restaurant.place.printing.printers.find((each) => each.port === port)?.name ?? '';
  await wait(50 + dice() * 300);
  const { lines } = decode(Buffer.from(bytes));
  const slip: Slip = { printer, till: name, lines, at: restaurant.clock.now };
  // A slip for a printer that is off is kept apart from the printed ones, and the application
  // learns of it only after 3 more seconds.
  if (restaurant.printersOff.has(printer)) {
    restaurant.failedSlips.push(slip);
    await wait(3000);
    throw new Error('The printer is off');
  }
  restaurant.slips.push(slip);
  const dishes = lines.filter((line) => /^\d+x|^ \* |\*\*/.test(line)).join(',');
  tell(`    ${printer} prints ${dishes.replace(/\s+/g, ' ')}`);
  await wait(400);
}
