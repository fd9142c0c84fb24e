/*
 * Keeps the companies and their sessions in memory for as long as the process runs. A sign-in
 * leads from the mail domain to a world, and `openSession` then issues a pair of tokens for it.
 * Access tokens expire by time, refresh tokens only when they are deleted.
 */
import { seedCompany } from './seed/company';
import type { User, World } from './types';

interface Session {
  world: World;
  user: User;
}

const TOKEN_LIFETIME_MS = 60 * 60_000;

const worlds = new Map<string, World>();
const accessTokens = new Map<string, Session & { expiresAt: number }>();
const refreshTokens = new Map<string, Session>();
let tokenCount = 0;

/** Each e-mail domain is its own company, seeded on first use, so parallel tests share no data. */
export function worldNamed(domain: string): World {
  const world = worlds.get(domain) ?? seedCompany(domain);
  worlds.set(domain, world);
  return world;
}

/**
 * A name without '@' falls back to 'lokanta.test'.
 */
export const worldOfMail = (mail = '') => worldNamed(mail.split('@')[1] ?? 'lokanta.test');

export function openSession(world: World, user: User) {
  tokenCount += 1;
  const expiresAt = Date.now() + TOKEN_LIFETIME_MS;
  const token = {
    accessToken: `access-${tokenCount}`,
    refreshToken: `refresh-${tokenCount}`,
    expirationDate: toLocalTime(expiresAt),
  };
  accessTokens.set(token.accessToken, { world, user, expiresAt });
  refreshTokens.set(token.refreshToken, { world, user });
  return token;
}

export function findSession(accessToken: string | undefined): Session | undefined {
  const session = accessToken ? accessTokens.get(accessToken) : undefined;
  return session && session.expiresAt > Date.now() ? session : undefined;
}

/**
 * Opens a further session for the same world and user; an unknown token gives undefined.
 */
export function renewSession(refreshToken: string) {
  const session = refreshTokens.get(refreshToken);
  return session && { ...session, token: openSession(session.world, session.user) };
}

export function expireTokens(domain: string, { includeRefreshTokens = false }) {
  // By default the refresh tokens stay, so a client can still renew its session.
  for (const tokens of includeRefreshTokens ? [accessTokens, refreshTokens] : [accessTokens]) {
    for (const [token, { world }] of tokens) {
      if (world.domain === domain) tokens.delete(token);
    }
  }
}

/** The cloud sends expiry times in the restaurant's local time, without an offset. */
function toLocalTime(time: number) {
  // `toISOString` prints UTC, so the time is shifted first: at UTC+3 the offset is -180, and 09:00
  // UTC is written as 12:00.
  return new Date(time - new Date(time).getTimezoneOffset() * 60_000).toISOString().slice(0, 19);
}
