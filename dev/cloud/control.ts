import { hubCommands } from './hubs';
import { platformCommands } from './platforms/commands';
import { cashDeskCommands } from './routes/cashDesk';
import { reportCommands } from './routes/reports';
import { supportCommands } from './routes/support';
import { workPeriodCommands } from './routes/workPeriods';
import { findPlace, type Place, tableCommands } from './tableCommands';
import { expireTokens, worldNamed } from './worlds';

interface Fault {
  /** Applies to requests whose "METHOD path" contains this text, such as "POST transactions/v1/tickets". */
  on: string;
  /** Limits it to the requests of this company, so that tests can run in parallel. */
  world?: string;
  /** How many requests it applies to; 1 by default. */
  times?: number;
  /** Milliseconds to wait before handling the request. */
  delay?: number;
  /** Rejects the request with this message and `status` (500 by default), without handling it. */
  refuse?: string;
  status?: number;
  /** Handles the request, then closes the connection without a response. */
  loseAnswer?: boolean;
  /** Handles the request, then responds with this error status. */
  failAfterWork?: number;
  /** Responds like a proxy's maintenance page, with status 200, without handling the request. */
  htmlPage?: boolean;
}

const faults: Fault[] = [];

/** Tests call these with POST /control/<name> and a JSON body. */
const commands: Record<string, (body: never, origin: string) => unknown> = {
  fault: (fault: Fault) => void faults.push(fault),
  'clear-faults': () => faults.splice(0),
  'expire-tokens': ({ world, forGood }: { world: string; forGood?: boolean }) =>
    expireTokens(world, { includeRefreshTokens: forGood }),
  world: ({ world }: { world: string }) => worldNamed(world),
  /** Adds rights, by their action names, to the waiter's role. */
  'grant-rights': ({ world, rights }: { world: string; rights: string[] }) =>
    void worldNamed(world)
      .roles.find(({ id }) => id === `${world}:waiter-role`)
      ?.rights.push(...rights),
  /** Adds numbered customers and waiters. */
  'add-people': ({ customers = 0, users = 0, ...place }: Place & { customers?: number; users?: number }) => {
    const { world, restaurant } = findPlace(place);
    for (let number = 1; number <= customers; number++)
      restaurant.customers.push({
        id: `cari-${number}`,
        fullName: `Cari ${number}`,
        phoneNumber: '',
        balance: 0,
        isActive: true,
      });
    const waiter = world.users.find(({ id }) => id === `${world.domain}:garson`);
    for (let number = 1; waiter && number <= users; number++) {
      const email = `garson${number}@${world.domain}`;
      const pinCode = String(2000 + number);
      world.users.push({
        ...waiter,
        id: email,
        email,
        username: email,
        fullName: `Garson ${number}`,
        pinCode,
      });
    }
  },
  ...hubCommands,
  ...platformCommands,
  ...cashDeskCommands,
  ...reportCommands,
  ...supportCommands,
  ...tableCommands,
  ...workPeriodCommands,
};

export function control(path: string, body: unknown = {}, origin = '') {
  const command = commands[path.replace('control/', '')];
  return command ? (command(body as never, origin) ?? {}) : { unknown: path };
}

/** Returns the first fault that matches "METHOD path" and the company, and counts one use of it. */
export function takeFault(request: string, company?: string) {
  const fault = faults.find(({ on, world = company }) => request.includes(on) && world === company);
  if (!fault) return undefined;
  fault.times = (fault.times ?? 1) - 1;
  if (fault.times <= 0) faults.splice(faults.indexOf(fault), 1);
  return fault;
}
