/*
 * Answers the sign-in, user and permission requests of the demo with fixed data. Reads return the
 * same identity and permission fixtures on each call, and the handlers written out here ignore
 * credentials and request bodies, so any pincode leads to the one demo user.
 */
import { DEMO_BRANCH_ID, demoAuthToken, demoRoleActions, demoRoleUser, demoUser } from '../demoIdentity';
import { echo, genId, noopMutation, ok, okById, okList } from '../demoResponses';
import { type DemoRoute, del, get, patch, post, put } from '../demoRouteTable';
import {
  demoPermissionActions,
  demoPermissionRoleActions,
  demoPermissionRoles,
} from '../fixtures/permissions';

/**
 * Serves both the token refresh and the pincode login, so the two replies keep the same shape: a
 * token with its user.
 */
const login = () => ok({ token: demoAuthToken, user: demoUser });

/**
 * The role-id-actions routes give the same actions with or without a roleId, and a user lookup
 * gives demoUser whatever the id. Creating a role returns just a generated id.
 */
export const authRoutes: DemoRoute[] = [
  post('credentials/v1/refresh-token', login),
  get('credentials/v1/permissions/role-users', () => ok([demoRoleUser])),
  get('credentials/v1/permissions/role-actions', () => ok(demoPermissionRoleActions)),
  get('credentials/v1/permissions/role-id-actions', () => ok(demoRoleActions)),
  get('credentials/v1/permissions/role-id-actions/:roleId', () => ok(demoRoleActions)),
  get('credentials/v1/permissions/actions', () => okList(demoPermissionActions, true)),
  get('credentials/v1/permissions/roles', () => okList(demoPermissionRoles, true)),
  post('credentials/v1/permissions/roles', () => ok(genId())),
  put('credentials/v1/permissions/roles', echo),
  del('credentials/v1/permissions/roles/:id', noopMutation),
  post('credentials/v1/permissions/role-actions', noopMutation),
  put('credentials/v1/permissions/role-actions', noopMutation),
  get('credentials/v1/permissions/roles/:id', ({ params }) => okById(demoPermissionRoles, params.id)),
  get('credentials/v1/users', () => okList([{ ...demoUser, branchIds: [DEMO_BRANCH_ID] }], true)),
  get('credentials/v1/users/:id', () => ok(demoUser)),
  post('credentials/v1/users', echo),
  put('credentials/v1/users', echo),
  del('credentials/v1/users', noopMutation),
  patch('credentials/v1/users/assign-branches', noopMutation),
  patch('credentials/v1/users/unassign-branches', noopMutation),
  post('credentials/v1/users/set-beta-status', noopMutation),
  post('credentials/v1/users/verify', noopMutation),
  post('credentials/v1/users/preregistration', noopMutation),
  post('credentials/v1/login/pincode', login),
];
