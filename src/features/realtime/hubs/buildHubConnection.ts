// Import this file on demand only: it is the one place that loads the SignalR client.
import { HttpTransportType, type HubConnection, HubConnectionBuilder, LogLevel } from '@microsoft/signalr';

/** The longest wait before the first attempt: the cloud loses the connections of all tills in the same second. */
const FIRST_SPREAD = 4000;

export function buildHubConnection(url: string, reconnectDelays: number[]): HubConnection {
  return (
    new HubConnectionBuilder()
      .withUrl(url, { skipNegotiation: true, transport: HttpTransportType.WebSockets })
      .withAutomaticReconnect({
        nextRetryDelayInMilliseconds: ({ previousRetryCount }) => {
          const delay = reconnectDelays[previousRetryCount];
          if (delay === undefined) return null;
          // Never longer than the delay: a till is back within 5 s of a short cut.
          return delay ? delay * (0.5 + Math.random() / 2) : Math.random() * FIRST_SPREAD;
        },
      })
      // The client would report every failed attempt as a console error, and outages are normal here.
      .configureLogging(LogLevel.None)
      .build()
  );
}
