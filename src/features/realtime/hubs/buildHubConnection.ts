// Import this file on demand only: it is the one place that loads the SignalR client.
import { HttpTransportType, type HubConnection, HubConnectionBuilder, LogLevel } from '@microsoft/signalr';

/** `onLost` runs before a close after which the client may reconnect. */
export function buildHubConnection(url: string, onLost: () => void): HubConnection {
  return (
    new HubConnectionBuilder()
      .withUrl(url, { skipNegotiation: true, transport: HttpTransportType.WebSockets })
      .withAutomaticReconnect({
        nextRetryDelayInMilliseconds: () => {
          onLost();
          return null;
        },
      })
      // The client would report every failed attempt as a console error, and outages are normal here.
      .configureLogging(LogLevel.None)
      .build()
  );
}
