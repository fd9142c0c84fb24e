import { expireTokens, worldNamed } from './worlds.mjs';

/** Faults that wait for their request: { on: 'POST transactions/v1/tickets', refuse, status, loseAnswer, delay, times }. */
const faults = [];

/** Tests steer the cloud from here: POST /control/<what> with a JSON body. */
export function control(path, body = {}) {
  switch (path) {
    case 'control/fault':
      faults.push({ times: 1, ...body });
      return {};
    case 'control/clear-faults':
      return faults.splice(0);
    case 'control/expire-tokens':
      expireTokens(body.world, body.forGood);
      return {};
    case 'control/world':
      return worldNamed(body.world);
    default:
      return { unknown: path };
  }
}

/** The first fault whose text the request's method and path contain; it is used up by being taken. */
export function takeFault(request) {
  const fault = faults.find(({ on }) => request.includes(on));
  if (!fault) return undefined;
  fault.times -= 1;
  if (fault.times <= 0) faults.splice(faults.indexOf(fault), 1);
  return fault;
}
