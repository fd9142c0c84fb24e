/*
 * Tests who is sent from the beta host to the production host. That is only a user who is known to
 * have no beta access: null means not known yet and changes nothing, and on localhost nobody is
 * redirected.
 */
import { buildSettings } from '@/core/config/buildSettings';

const PRODUCTION = 'https://till.example';

test.each([
  { who: 'a user without beta access', host: 'beta.till.example', isBeta: false, goesTo: [[PRODUCTION]] },
  { who: 'a user with beta access', host: 'beta.till.example', isBeta: true, goesTo: [] },
  { who: 'a user not known yet', host: 'beta.till.example', isBeta: null, goesTo: [] },
  { who: 'a developer', host: 'localhost', isBeta: false, goesTo: [] },
])('$who on $host is sent to $goesTo', ({ host, isBeta, goesTo }) => {
  buildSettings.productionWebHosts = ['till.example'];
  const assign = jest.fn();
  Object.assign(globalThis, { document: {}, location: { hostname: host, assign } });
  // Loaded here and not imported at the top, so that the settings and the faked globals are in
  // place when the module first runs.
  const { checkBetaUrlRedirection } = require('./betaRedirection');
  // The return value tells whether a redirection was started.
  expect(checkBetaUrlRedirection(isBeta)).toBe(goesTo.length > 0);
  expect(assign.mock.calls).toEqual(goesTo);
});
