/*
 * Signs users in by password or PIN, renews their sessions and checks whether a mail address is
 * registered. The public routes find the world from the mail or the renewed session, while the PIN
 * route needs the world of its request. Users leave through `toProfile`, never as the stored
 * record.
 */
import { Refusal } from '../refusal';
import { publicRoute, route } from '../route';
import type { User, World } from '../types';
import { openSession, renewSession, worldOfMail } from '../worlds';
import { toProfile } from './staff';

export const sessionRoutes = [
  publicRoute<{ username: string; password: string }>('POST', 'credentials/v1/login', ({ body }) => {
    const user = findUser(body.username);
    if (!user || user.password !== body.password) throw new Refusal('Kullanıcı adı veya şifre hatalı', 401);
    return signIn(worldOfMail(body.username), user);
  }),
  route<string | { pinCode: string }>('POST', 'credentials/v1/login/pincode', ({ world, body }) => {
    // The code arrives either bare or wrapped in an object.
    const pinCode = typeof body === 'object' ? body.pinCode : body;
    const user = world.users.find((candidate) => candidate.pinCode === pinCode);
    // The `!pinCode` test matters when no code is sent: undefined would equal the missing code of
    // a user who has none, and `find` would return that user.
    if (!pinCode || !user) throw new Refusal('Hatalı PIN');
    return signIn(world, user);
  }),
  publicRoute<string>('POST', 'credentials/v1/refresh-token', ({ body }) => {
    const renewed = renewSession(body);
    if (!renewed) throw new Refusal('Oturum yenilenemedi', 401);
    // The profile needs the session's own world, which `renewSession` returns along with the user.
    return { token: renewed.token, user: toProfile(renewed.world, renewed.user) };
  }),
  publicRoute<{ email: string }>('POST', 'credentials/v1/users/forgot-password', ({ body }) => {
    if (!findUser(body.email)) throw new Refusal('Bu e-posta ile kayıtlı kullanıcı yok');
  }),
  publicRoute<{ email: string }>('POST', 'credentials/v1/users/preregistration', ({ body }) => {
    if (findUser(body.email)) throw new Refusal('Bu e-posta zaten kayıtlı');
  }),
];

/**
 * The comparison is exact, so a mail in different case isn't found.
 */
const findUser = (mail: string) => worldOfMail(mail).users.find(({ email }) => email === mail);

function signIn(world: World, user: User) {
  return { user: toProfile(world, user), token: openSession(world, user) };
}
