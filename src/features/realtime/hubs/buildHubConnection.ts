import { HttpTransportType, type HubConnection, HubConnectionBuilder, LogLevel } from '@microsoft/signalr';

/** Import this file on demand only: it is the one place that loads the SignalR client. */
export function buildHubConnection(url: string, reconnectDelays: number[]): HubConnection {
  return (
    new HubConnectionBuilder()
      .withUrl(url, { skipNegotiation: true, transport: HttpTransportType.WebSockets })
      .withAutomaticReconnect(reconnectDelays)
      // The client would report every failed attempt as a console error, and outages are normal here.
      .configureLogging(LogLevel.None)
      .build()
  );
}
