/*
 * Handles sign-in by password or PIN, session renewal, account checks by mail, and the lists of
 * users and role permissions. A mail address leads to its world through `worldOfMail`, and the
 * user is then sought there; the PIN route instead uses the world of the request. Both sign-ins
 * end in `signIn`, which opens the session and returns its token with the user.
 */
import { Refusal } from '../refusal.mjs';
import { openSession, renewSession, worldOfMail } from '../worlds.mjs';

/**
 * Builds a copy without the three named fields, so the stored user keeps them.
 */
const withoutSecrets = ({ password, pinCode, hasNoBranch, ...user }) => user;

const userOfMail = (mail) => worldOfMail(mail).users.find(({ email }) => email === mail);

function signIn(world, user) {
  return { user: withoutSecrets(user), token: openSession(world, user) };
}

export const sessionRoutes = [
  {
    method: 'POST',
    path: 'credentials/v1/login',
    open: true,
    handle({ body }) {
      const user = userOfMail(body.username);
      // An unknown user and a wrong password get the same answer.
      if (!user || user.password !== body.password) throw new Refusal('Kullanıcı adı veya şifre hatalı', 401);
      return signIn(worldOfMail(body.username), user);
    },
  },
  {
    method: 'POST',
    path: 'credentials/v1/login/pincode',
    handle({ world, body }) {
      // The body may be an object with a `pinCode` or the code itself.
      const pinCode = body?.pinCode ?? body;
      const user = world.users.find((candidate) => candidate.pinCode === pinCode);
      if (!user) throw new Refusal('Hatalı PIN');
      return signIn(world, user);
    },
  },
  {
    method: 'POST',
    path: 'credentials/v1/refresh-token',
    open: true,
    handle({ body }) {
      const renewed = renewSession(body);
      if (!renewed) throw new Refusal('Oturum yenilenemedi', 401);
      return { token: renewed.token, user: withoutSecrets(renewed.user) };
    },
  },
  {
    method: 'POST',
    path: 'credentials/v1/users/forgot-password',
    open: true,
    handle({ body }) {
      // Checks that the mail is known; success has no content, and no message is sent from here.
      if (!userOfMail(body.email)) throw new Refusal('Bu e-posta ile kayıtlı kullanıcı yok');
    },
  },
  {
    method: 'POST',
    path: 'credentials/v1/users/preregistration',
    open: true,
    handle({ body }) {
      // The reverse check: a known mail is refused, and a new one passes without a user being
      // created.
      if (userOfMail(body.email)) throw new Refusal('Bu e-posta zaten kayıtlı');
    },
  },
  {
    method: 'GET',
    path: 'credentials/v1/users',
    handle: ({ world }) => ({ count: world.users.length, dataList: world.users.map(withoutSecrets) }),
  },
  {
    method: 'GET',
    path: 'credentials/v1/permissions/role-users',
    handle: () => [],
  },
  {
    method: 'GET',
    path: 'credentials/v1/permissions/role-id-actions',
    // A role without an entry gives an empty list; a listed action is reported with status true.
    handle: ({ world, query }) =>
      (world.roles[query.get('RoleId')] ?? []).map((actionName) => ({ actionName, status: true })),
  },
];
