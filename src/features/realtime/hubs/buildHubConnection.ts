// Import this file on demand only: it is the one place that loads the SignalR client.
import { HttpTransportType, type HubConnection, HubConnectionBuilder, LogLevel } from '@microsoft/signalr';

/** Added to each wait at random: the cloud loses the connections of all tills in the same second. */
const SPREAD = 4000;

export function buildHubConnection(url: string, reconnectDelays: number[]): HubConnection {
  return (
    new HubConnectionBuilder()
      .withUrl(url, { skipNegotiation: true, transport: HttpTransportType.WebSockets })
      .withAutomaticReconnect({
        nextRetryDelayInMilliseconds: ({ previousRetryCount }) => {
          const delay = reconnectDelays[previousRetryCount];
          return delay === undefined ? null : delay + Math.random() * SPREAD;
        },
      })
      // The client would report every failed attempt as a console error, and outages are normal here.
      .configureLogging(LogLevel.None)
      .build()
  );
}
