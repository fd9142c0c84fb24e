/** The part of a SignalR connection that the till uses. */
export interface HubConnection {
  state: string;
  on: (channel: string, handle: (message: unknown) => void) => void;
  off: (channel: string) => void;
  start: () => Promise<void>;
  stop: () => Promise<void>;
  invoke: () => Promise<void>;
  onclose: () => void;
}

export const hubs: { connect?: () => HubConnection } = {};
export const buildHubConnection = () => hubs.connect?.();
