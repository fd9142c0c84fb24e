/*
 * Keeps one WebSocket to the local print service and sends jobs over it as JSON. Sending connects
 * first if needed, and callers that arrive during a connect wait for the same attempt. Failures
 * are reported as false, except by webSocketPrintCallback, which throws to meet the contract of
 * WebSocketCallback.
 */
import { log } from '@/core/log/logService';
import type { PrintJob } from '@/core/ports/printerPlatform';
import { errorText } from '@/core/utils/errors';
import { isSandboxModeActive } from '../sandboxMode';

const ADDRESS = 'ws://localhost:5001/print';
const CONNECT_TIMEOUT = 5000;

/**
 * A value here does not mean a usable connection; readyState has to be checked as well.
 */
let socket: WebSocket | null = null;
/** The connect under way, shared by all callers. */
let connecting: Promise<boolean> | null = null;

/** The connection to the print service on the same machine, for hosts that cannot open TCP connections. */
export const printerWebSocketService = {
  connect,
  sendData,
  close,
  getConnectionState,
  webSocketPrintCallback,
};

async function connect(): Promise<boolean> {
  if (isSandboxModeActive()) return false;
  if (isOpen(socket)) return true;
  // Clearing the promise once it settles lets a later call try again after a failure.
  connecting ??= open().finally(() => {
    connecting = null;
  });
  return connecting;
}

async function sendData(jobs: PrintJob[]): Promise<boolean> {
  try {
    if (!isOpen(socket) && !(await connect())) return false;
    // The socket may have closed while the connect was awaited, so it is checked again.
    if (!isOpen(socket)) return false;
    socket.send(JSON.stringify(jobs));
    // True means the data was handed to the socket, not that anything was printed.
    return true;
  } catch (error) {
    log('PrinterWS', 'error', 'WebSocket sendData failed', { error: errorText(error) });
    return false;
  }
}

function close(): void {
  socket?.close();
  socket = null;
}

function getConnectionState(): 'disconnected' | 'connecting' | 'connected' {
  if (!socket) return 'disconnected';
  if (connecting || socket.readyState === WebSocket.CONNECTING) return 'connecting';
  return isOpen(socket) ? 'connected' : 'disconnected';
}

async function webSocketPrintCallback(jobs: PrintJob[]): Promise<void> {
  if (!(await sendData(jobs))) throw new Error('WebSocket üzerinden yazdırma başarısız');
}

const isOpen = (candidate: WebSocket | null): candidate is WebSocket =>
  candidate !== null && candidate.readyState === WebSocket.OPEN;

function open(): Promise<boolean> {
  return new Promise((resolve) => {
    // A timeout ends the wait but leaves the socket in place. If it opens late, the next connect
    // finds it open and uses it; otherwise open() closes it first.
    const timer = setTimeout(() => resolve(false), CONNECT_TIMEOUT);
    // Only the first outcome decides the promise. A close after a successful opening is merely
    // logged.
    const settle = (isConnected: boolean, level: 'info' | 'error', message: string, data?: object) => {
      clearTimeout(timer);
      log('PrinterWS', level, message, data);
      resolve(isConnected);
    };
    try {
      close();
      socket = new WebSocket(ADDRESS);
      socket.onopen = () => settle(true, 'info', 'WebSocket connection opened');
      socket.onerror = () => settle(false, 'error', 'WebSocket connection error');
      socket.onclose = () => settle(false, 'info', 'WebSocket connection closed');
    } catch (error) {
      settle(false, 'error', 'WebSocket connect failed', { error: errorText(error) });
    }
  });
}
