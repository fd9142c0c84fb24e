/*
 * Serves the latest release, company onboarding and the terminals of a branch from the shared
 * world object. Terminal handlers find a record by the id in the body and change it in place, so
 * the next list request shows the change. Claiming a terminal also notifies the other devices of
 * the branch through a hub.
 */
import { push } from '../hubs';
import { recordOf } from '../restaurants';
import { get, route } from '../route';
import type { Terminal } from '../types';

export const setupRoutes = [
  get('backoffice/v1/versionreleases/latest', () => ({
    id: 'release-1',
    version: '2.4.0',
    isPublished: true,
  })),
  route('POST', 'backoffice/v1/companies/onboarding', ({ world, user, body }) => {
    world.onboarding = body;
    user.isOnboarded = true;
  }),
  get('transactions/v1/terminal/all-terminal/:branchId', ({ world, param }) =>
    world.terminals.filter(({ branchId }) => branchId === param('branchId')),
  ),
  route<{ id: string; useStatus: boolean }>(
    'PATCH',
    'transactions/v1/terminal/use-terminal',
    ({ world, body }) => {
      const terminal = recordOf(world.terminals, body.id, 'Terminal');
      // Only a claim on a terminal already in use is a take-over; releasing one, or claiming a
      // free one, pushes nothing.
      if (terminal.isUsed && body.useStatus) {
        // The device that holds the terminal recognises a take-over by its absence from the list.
        const others = world.terminals.filter(
          (other) => other.branchId === terminal.branchId && other !== terminal,
        );
        push(world.domain, 'terminalHub', terminal.branchId, others);
      }
      terminal.isUsed = body.useStatus;
      return terminal;
    },
  ),
  route<Terminal>('PUT', 'transactions/v1/terminal/update-terminal', ({ world, body }) =>
    Object.assign(recordOf(world.terminals, body.id, 'Terminal'), body),
  ),
  route<Partial<Terminal> & Pick<Terminal, 'name' | 'branchId'>>(
    'POST',
    'transactions/v1/terminal',
    ({ world, body }) => {
      // The body is spread last, so a value it sends, such as isMain true, wins over the default
      // here.
      const terminal: Terminal = {
        id: `${world.domain}:terminal-${world.terminals.length + 1}`,
        isUsed: false,
        useInIntegration: false,
        useInPackage: false,
        isMain: false,
        isSelected: false,
        ...body,
      };
      world.terminals.push(terminal);
      return terminal;
    },
  ),
];
