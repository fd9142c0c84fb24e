import type { IncomingMessage, Server } from 'node:http';
import { type WebSocket, WebSocketServer } from 'ws';

interface HubClient {
  socket: WebSocket;
  /** The last segment of the hub's path, such as "tableHub". */
  hub: string;
  /**
   * Hub connections carry no token, so tests name their company in a `world` cookie or query parameter.
   * A client without one receives the messages of every company and ignores those of other channels.
   */
  world: string | undefined;
}

interface HubMessage {
  type?: number;
  target?: string;
  arguments?: unknown[];
  invocationId?: string;
  error?: string;
}

const HUB_PATH = /^\/(?:transactions|credentials|integrations|externals)\/(\w+Hub)$/;
const SEPARATOR = '\x1e';
const [INVOCATION, COMPLETION, PING, CLOSE] = [1, 3, 6, 7];
/** Clients drop a connection that is silent for 30 seconds. */
const PING_INTERVAL_MS = 10_000;

const clients = new Set<HubClient>();
const offlineWorlds = new Set<string | undefined>();
const invocations: { world: string | undefined; call: unknown[] }[] = [];

/** Serves the SignalR JSON protocol over WebSockets, without negotiation, on the server's own port. */
export function serveHubs(server: Server) {
  const sockets = new WebSocketServer({ noServer: true });
  server.on('upgrade', (request, stream, head) => {
    const url = new URL(request.url ?? '/', 'http://cloud');
    const hub = HUB_PATH.exec(url.pathname)?.[1];
    const world = url.searchParams.get('world') ?? worldCookie(request);
    if (!hub || offlineWorlds.has(world)) return void stream.destroy();
    sockets.handleUpgrade(request, stream, head, (socket) => accept({ socket, hub, world }));
  });
  setInterval(() => {
    for (const { socket } of clients) socket.send(toFrame({ type: PING }));
  }, PING_INTERVAL_MS).unref();
}

/** Sends a message on the channel named by the hub and `id` (a branch, terminal or user; none for some hubs). */
export function push(world: string, hub: string, id: string, message: unknown) {
  sendFrame(world, hub, toFrame({ type: INVOCATION, target: hub + id, arguments: [message] }));
}

export const hubCommands = {
  push: (body: { world: string; hub: string; id?: string; message: unknown }) =>
    push(body.world, body.hub, body.id ?? '', body.message),
  /** Sends the text as it is, to test broken frames. */
  'push-raw': ({ world, hub, text }: { world: string; hub: string; text: string }) =>
    sendFrame(world, hub, text),
  /** Drops the company's connections and refuses new ones until `restore-hubs`. */
  'cut-hubs': ({ world }: { world: string }) => {
    offlineWorlds.add(world);
    for (const client of clientsOf(world)) {
      clients.delete(client);
      client.socket.terminate();
    }
  },
  'restore-hubs': ({ world }: { world: string }) => void offlineWorlds.delete(world),
  /** Closes the connections with a close message, after which clients do not reconnect automatically. */
  'close-hubs': ({ world, error }: { world: string; error?: string }) => {
    for (const { socket } of clientsOf(world)) socket.send(toFrame({ type: CLOSE, error }));
  },
  /** The hub of each open connection, and every hub method called so far as [hub, method, ...arguments]. */
  hubs: ({ world }: { world: string }) => ({
    connected: clientsOf(world).map(({ hub }) => hub),
    invoked: invocations.filter((entry) => entry.world === world).map(({ call }) => call),
  }),
};

function accept(client: HubClient) {
  const { socket, hub, world } = client;
  socket.on('error', () => socket.terminate());
  socket.on('close', () => clients.delete(client));
  socket.on('message', (data) => {
    if (offlineWorlds.has(world)) return socket.terminate();
    for (const { type, target, arguments: args = [], invocationId } of parseFrames(String(data))) {
      // Only the handshake has no type.
      if (type === undefined) socket.send(toFrame({}));
      // The client's first ping follows the handshake, at which point it listens on its channel.
      if (type === PING) clients.add(client);
      if (type !== INVOCATION) continue;
      invocations.push({ world, call: [hub, target, ...args] });
      if (invocationId) socket.send(toFrame({ type: COMPLETION, invocationId }));
    }
  });
}

function sendFrame(world: string, hub: string, frame: string) {
  for (const client of clients) {
    if (client.hub === hub && (client.world ?? world) === world) client.socket.send(frame);
  }
}

function parseFrames(text: string): HubMessage[] {
  try {
    return text
      .split(SEPARATOR)
      .filter(Boolean)
      .map((frame) => ({ ...JSON.parse(frame) }));
  } catch {
    return [];
  }
}

const toFrame = (message: HubMessage) => JSON.stringify(message) + SEPARATOR;

const clientsOf = (world: string) => [...clients].filter((client) => client.world === world);

const worldCookie = ({ headers }: IncomingMessage) => /(?:^|; )world=([^;]+)/.exec(headers.cookie ?? '')?.[1];
