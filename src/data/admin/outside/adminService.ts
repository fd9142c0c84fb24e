import { branchCalls, companyCalls, terminalCalls } from './companyCalls';
import { releaseCalls } from './releaseCalls';
import { supportCalls } from './supportCalls';
import { userCalls } from './userCalls';

/** The administration of all companies. Operations return the response's data, and log and throw on failure. */
export const adminService = {
  ...companyCalls,
  ...branchCalls,
  ...terminalCalls,
  ...userCalls,
  ...supportCalls,
  ...releaseCalls,
};
