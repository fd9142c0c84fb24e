type Listener = (channel: string, message: unknown) => void;

let listener: Listener = () => undefined;
export const onPush = (listen: Listener): void => {
  listener = listen;
};

// Replaces dev/cloud/hubs.ts: the messages reach the tills without a socket.
export const push = (_world: string, hub: string, id: string, message: unknown): void =>
  listener(hub + id, message);
export const hubCommands = {};
export const serveHubs = (): void => undefined;
