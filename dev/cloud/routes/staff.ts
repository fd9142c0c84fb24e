/*
 * Manages users, roles, the rights of roles and the matches that give a user a role in a branch.
 * These live in the arrays users, roles and roleUsers of the world, which the handlers change in
 * place. Matches point to users and roles by id, so deleting either also removes its matches. A
 * role stores its rights by action name while clients send and receive action ids, so the
 * role-actions routes translate in both directions.
 */
import { randomUUID } from 'node:crypto';
import { removeWhere } from '../collection';
import { Refusal } from '../refusal';
import { pick, recordOf } from '../restaurants';
import { get, page, route } from '../route';
import { ACTIONS, actionIdOf } from '../seed/rights';
import type { Role, RoleUser, User, World } from '../types';

const USERS = 'credentials/v1/users';
const PERMISSIONS = 'credentials/v1/permissions';
/**
 * The fields an update may change. Creating a user takes these and the password; anything else in
 * the body, such as isActive or companyId, is not taken over.
 */
const EDITABLE = ['fullName', 'email', 'phoneNumber', 'pinCode', 'roleId', 'branches'] as const;

export const staffRoutes = [
  get(USERS, ({ world }) =>
    page(world.users.map((user) => ({ ...toProfile(world, user), pinCode: user.pinCode }))),
  ),
  route<User>('POST', USERS, ({ world, user: creator, body, branchId }) => {
    // Runs before anything is stored, so a refused request leaves the list of users as it was.
    refuseDuplicate(world, body);
    // Without chosen branches the user gets the branch of the request: an empty list and branch b1
    // give [b1]. With neither, the list stays empty and branchId below becomes null.
    const branches = body.branches.length === 0 && branchId ? [branchId] : body.branches;
    const user: User = {
      ...pick(body, [...EDITABLE, 'password']),
      id: randomUUID(),
      username: body.email,
      branches,
      branchId: branches[0] ?? null,
      companyId: creator.companyId,
      usePinCode: true,
      isActive: true,
      isVerified: true,
      isOnboarded: true,
    };
    world.users.push(user);
    return user.id;
  }),
  route<User>('PUT', USERS, ({ world, body }) => {
    refuseDuplicate(world, body);
    Object.assign(recordOf(world.users, body.id, 'Kullanıcı'), pick(body, EDITABLE));
    return true;
  }),
  route('DELETE', `${USERS}/:id`, ({ world, param }) => {
    const user = recordOf(world.users, param('id'), 'Kullanıcı');
    removeWhere(world.users, (other) => other === user);
    removeWhere(world.roleUsers, ({ userId }) => userId === user.id);
    return true;
  }),

  get(`${PERMISSIONS}/roles`, ({ world }) => page(world.roles.map(withoutRights))),
  route<Role>('POST', `${PERMISSIONS}/roles`, ({ world, body }) => {
    const role = { id: randomUUID(), name: body.name, isAdmin: body.isAdmin, rights: [] };
    world.roles.push(role);
    return role.id;
  }),
  route<{ roles: Role[] }>('PUT', `${PERMISSIONS}/roles`, ({ world, body }) => {
    // Rights sent along with a role are ignored here; they change through the role-actions route.
    for (const sent of body.roles) Object.assign(roleOf(world, sent.id), pick(sent, ['name', 'isAdmin']));
    return true;
  }),
  route('DELETE', `${PERMISSIONS}/roles/:id`, ({ world, param }) => {
    const role = roleOf(world, param('id'));
    removeWhere(world.roles, (other) => other === role);
    // The role-users list looks up the role of each match, so a match must not outlive its role.
    removeWhere(world.roleUsers, ({ roleId }) => roleId === role.id);
    return true;
  }),

  get(`${PERMISSIONS}/actions`, () => page(ACTIONS)),
  get(`${PERMISSIONS}/role-actions`, ({ world }) =>
    page(
      world.roles.flatMap(({ id, rights }) =>
        rights.map((name) => ({ roleId: id, menuActionId: actionIdOf(name) })),
      ),
    ),
  ),
  // Replaces the grants of all roles.
  route<{ roleMenuActions: { roleId: string; menuActionId: string }[] }>(
    'POST',
    `${PERMISSIONS}/role-actions`,
    ({ world, body }) => {
      // Loops over the stored roles, not the sent grants, so a role without a grant in the body
      // ends with no rights.
      for (const role of world.roles) {
        const grants = body.roleMenuActions.filter(({ roleId }) => roleId === role.id);
        role.rights = grants.map(({ menuActionId }) => recordOf(ACTIONS, menuActionId, 'Yetki').name);
      }
      return true;
    },
  ),
  get(`${PERMISSIONS}/role-id-actions`, ({ world, query }) => {
    // An unknown or missing RoleId gives an empty list, not a refusal. Rights that are not granted
    // are left out, which is why status is true throughout.
    const rights = world.roles.find(({ id }) => id === query.get('RoleId'))?.rights ?? [];
    return rights.map((actionName) => ({ actionName, status: true }));
  }),

  get(`${PERMISSIONS}/role-users`, ({ world, query }) =>
    world.roleUsers.filter(matching(query)).map((match) => {
      const role = withoutRights(roleOf(world, match.roleId));
      return { ...match, roleName: role.name, role, permissions: [] };
    }),
  ),
  // A user has one role per branch, so a new one replaces the stored one.
  route<{ roleUsers: RoleUser[] }>('POST', `${PERMISSIONS}/role-users`, ({ world, body }) => {
    for (const { branchId, userId, roleId } of body.roleUsers) {
      // Reading the id of the role before the old match is removed makes an unknown role fail
      // while that match is still stored.
      const match = { id: randomUUID(), branchId, userId, roleId: roleOf(world, roleId).id };
      removeWhere(world.roleUsers, (other) => other.branchId === branchId && other.userId === userId);
      world.roleUsers.push(match);
    }
    return true;
  }),
  route('DELETE', `${PERMISSIONS}/role-users`, ({ world, query }) => {
    if (!world.roleUsers.some(matching(query))) throw new Refusal('Rol eşleştirmesi bulunamadı', 404);
    removeWhere(world.roleUsers, matching(query));
    return true;
  }),
];

/** The user without secrets. `role` follows the main role. */
export function toProfile(world: World, { password, pinCode, hasNoBranch, ...user }: User) {
  // Only the roleId of the user counts here, not the per-branch matches in roleUsers. A roleId
  // that fits no role gives 'user'.
  const isAdmin = world.roles.some((role) => role.id === user.roleId && role.isAdmin);
  return { ...user, role: isAdmin ? 'admin' : 'user' };
}

const roleOf = (world: World, id: string) => recordOf(world.roles, id, 'Rol');

const withoutRights = ({ rights, ...role }: Role) => role;

/**
 * A filter missing from the query accepts any value: with only BranchId=b1, the matches of b1 pass
 * whatever their user and role. Filters that are present must agree together.
 */
const matching = (query: URLSearchParams) => (match: RoleUser) =>
  Object.entries({ BranchId: match.branchId, UserId: match.userId, RoleId: match.roleId }).every(
    ([name, id]) => !query.has(name) || query.get(name) === id,
  );

/**
 * Leaves out the record with the sent id, so users can be saved again with their own email and
 * PIN. Both must be unique in the whole world, not just within a branch.
 */
function refuseDuplicate(world: World, sent: User) {
  const others = world.users.filter(({ id }) => id !== sent.id);
  if (others.some(({ email }) => email === sent.email)) throw new Refusal('Bu e-posta zaten kayıtlı');
  if (others.some(({ pinCode }) => pinCode === sent.pinCode)) throw new Refusal('Bu PIN kullanılıyor');
}
