import { seedCompany } from './seed/company.mjs';

/**
 * Every mail domain is a company of its own, made when somebody of it first signs in.
 * So tests that run side by side never meet.
 */
const worlds = new Map();
const sessions = new Map();
let counter = 0;

export function worldNamed(name) {
  if (!worlds.has(name)) worlds.set(name, seedCompany(name));
  return worlds.get(name);
}

export const worldOfMail = (mail = '') => worldNamed(mail.split('@')[1] ?? 'lokanta.test');

const LIFETIME = 60 * 60_000;

/** The cloud writes the expiry as the wall-clock time of the restaurant. */
function wallClock(time) {
  const date = new Date(time);
  return new Date(time - date.getTimezoneOffset() * 60_000).toISOString().slice(0, 19);
}

export function openSession(world, user) {
  counter += 1;
  const expiresAt = Date.now() + LIFETIME;
  const token = {
    accessToken: `access-${counter}`,
    refreshToken: `refresh-${counter}`,
    expirationDate: wallClock(expiresAt),
  };
  sessions.set(token.accessToken, { world, user, expiresAt });
  sessions.set(token.refreshToken, { world, user, isRefresh: true });
  return token;
}

export function worldOfToken(token) {
  const session = sessions.get(token);
  return session?.expiresAt > Date.now() ? session : undefined;
}

export function renewSession(refreshToken) {
  const session = sessions.get(refreshToken);
  if (!session?.isRefresh) return undefined;
  return { ...session, token: openSession(session.world, session.user) };
}

/** The next request is refused; with `forGood` the refresh that follows is refused as well. */
export function expireTokens(name, forGood = false) {
  for (const [token, session] of sessions) {
    if (session.world === worlds.get(name) && (forGood || !session.isRefresh)) sessions.delete(token);
  }
}
