import { Refusal } from '../refusal';
import { get, page, publicRoute, route } from '../route';
import type { User, World } from '../types';
import { openSession, renewSession, worldOfMail } from '../worlds';

export const sessionRoutes = [
  publicRoute<{ username: string; password: string }>('POST', 'credentials/v1/login', ({ body }) => {
    const user = findUser(body.username);
    if (!user || user.password !== body.password) throw new Refusal('Kullanıcı adı veya şifre hatalı', 401);
    return signIn(worldOfMail(body.username), user);
  }),
  route<string | { pinCode: string }>('POST', 'credentials/v1/login/pincode', ({ world, body }) => {
    const pinCode = typeof body === 'object' ? body.pinCode : body;
    const user = world.users.find((candidate) => candidate.pinCode === pinCode);
    if (!pinCode || !user) throw new Refusal('Hatalı PIN');
    return signIn(world, user);
  }),
  publicRoute<string>('POST', 'credentials/v1/refresh-token', ({ body }) => {
    const renewed = renewSession(body);
    if (!renewed) throw new Refusal('Oturum yenilenemedi', 401);
    return { token: renewed.token, user: withoutSecrets(renewed.user) };
  }),
  publicRoute<{ email: string }>('POST', 'credentials/v1/users/forgot-password', ({ body }) => {
    if (!findUser(body.email)) throw new Refusal('Bu e-posta ile kayıtlı kullanıcı yok');
  }),
  publicRoute<{ email: string }>('POST', 'credentials/v1/users/preregistration', ({ body }) => {
    if (findUser(body.email)) throw new Refusal('Bu e-posta zaten kayıtlı');
  }),
  get('credentials/v1/users', ({ world }) => page(world.users.map(withoutSecrets))),
  get('credentials/v1/permissions/role-users', () => []),
  get('credentials/v1/permissions/role-id-actions', ({ world, query }) =>
    (world.roles[String(query.get('RoleId'))] ?? []).map((actionName) => ({ actionName, status: true })),
  ),
];

const withoutSecrets = ({ password, pinCode, hasNoBranch, ...user }: User) => user;

const findUser = (mail: string) => worldOfMail(mail).users.find(({ email }) => email === mail);

function signIn(world: World, user: User) {
  return { user: withoutSecrets(user), token: openSession(world, user) };
}
