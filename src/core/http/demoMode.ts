/*
 * Lets other code reach demo mode without importing it: start-up registers a loader, and a
 * provider tells whether the sandbox is on. Until then loading fails and the sandbox counts as
 * off.
 */
import type { AuthToken, HttpResult } from './httpTypes';

/** Demo mode serves every request from memory. Its code is loaded on first use. */
export interface DemoMode {
  ensureDemoRoutesRegistered(): void;
  matchDemoRoute(method: string, url: string, body?: unknown): Promise<HttpResult | null>;
  sandboxFallback(): HttpResult;
  startDemoSession(): { user: object; token: AuthToken };
  endDemoSession(): void;
}

let load: (() => Promise<DemoMode>) | null = null;
let isSandboxOn: () => boolean = () => false;

export function registerDemoMode(loader: () => Promise<DemoMode>): void {
  load = loader;
}

/**
 * Without a loader the promise rejects, so callers handle both kinds of failure in one way.
 */
export function loadDemoMode(): Promise<DemoMode> {
  return load ? load() : Promise.reject(new Error('Demo modu bu kurulumda yok'));
}

export function registerSandboxModeProvider(provider: () => boolean): void {
  isSandboxOn = provider;
}

export function isSandboxMode(): boolean {
  try {
    return isSandboxOn();
  } catch {
    // A provider that throws counts as off.
    return false;
  }
}
