/*
 * Answers branch, branch settings, customer screen, terminal and company requests for a demo with
 * one branch, one terminal and one company. Reads return constants, and no handler written out
 * here changes them, so a later read gives the same values as before.
 */
import {
  DEMO_BRANCH_EMAIL,
  DEMO_BRANCH_ID,
  DEMO_TERMINAL_ID,
  demoBranch,
  demoTerminal,
} from '../demoIdentity';
import { bodyFields, echo, noopMutation, ok, okList } from '../demoResponses';
import { type DemoRoute, del, get, patch, post, put } from '../demoRouteTable';
import {
  demoBackofficeBranchSettings,
  demoBranchSettings,
  demoBranchSettingsRaw,
  demoCustomerScreenSettings,
} from '../fixtures/branchSettings';

const demoCompany = {
  id: 'company-demo',
  name: 'Demo Şirket A.Ş.',
  taxNumber: '1234567890',
  phoneNumber: '02125551122',
  email: DEMO_BRANCH_EMAIL,
  isActive: true,
};

/**
 * Reading the transactions branch settings gives demoBranchSettingsRaw, while saving them answers
 * with demoBranchSettings, so the two directions use different constants. The screen image list is
 * empty, and onboarding is reported as completed. The literal paths settings and screen are listed
 * before branches/:id, whose pattern would also fit them.
 */
export const branchRoutes: DemoRoute[] = [
  get('backoffice/v1/branches', () => ok([demoBranch])),
  post('backoffice/v1/branches', echo),
  put('backoffice/v1/branches', echo),
  del('backoffice/v1/branches', noopMutation),
  get('backoffice/v1/branches/settings', () => ok(demoBackofficeBranchSettings)),
  put('backoffice/v1/branches/settings', echo),
  post('backoffice/v1/branches/settings', echo),
  get('transactions/v1/definitions/branch-settings', () => ok(demoBranchSettingsRaw)),
  put('transactions/v1/definitions/branch-settings', () => ok(demoBranchSettings)),
  post('transactions/v1/definitions/branch-settings', () => ok(demoBranchSettings)),

  get('backoffice/v1/branches/screen', () => ok(demoCustomerScreenSettings)),
  get('backoffice/v1/branches/:id', () => ok(demoBranch)),
  put('backoffice/v1/branches/screen', echo),
  get('backoffice/v1/branches/screen/images', () => ok([])),
  post('backoffice/v1/branches/screen/images', echo),
  del('backoffice/v1/branches/screen/images', noopMutation),
  put('backoffice/v1/branches/screen/images/reorder', noopMutation),

  get('transactions/v1/terminal/all-terminal/:branchId', () => ok([demoTerminal])),
  get('transactions/v1/terminal', () => ok([demoTerminal])),
  patch('transactions/v1/terminal/use-terminal', ({ body }) => {
    const { id, useStatus } = bodyFields(body);
    // A missing id falls back to the demo terminal's, and a missing useStatus becomes false. The
    // reply is a copy, so the terminal lists keep demoTerminal's own isUsed.
    return ok({ ...demoTerminal, id: id || DEMO_TERMINAL_ID, isUsed: Boolean(useStatus) });
  }),
  post('transactions/v1/terminal', echo),
  put('transactions/v1/terminal/update-terminal', echo),
  del('transactions/v1/terminal/delete-terminal', noopMutation),
  del('transactions/v1/terminal', noopMutation),

  get('backoffice/v1/companies', () => okList([demoCompany], true)),
  post('backoffice/v1/companies', echo),
  put('backoffice/v1/companies', echo),
  get('backoffice/v1/companies/onboarding', () => ok({ branchId: DEMO_BRANCH_ID, isCompleted: true })),
];
