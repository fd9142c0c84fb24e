/*
 * Answers requests about branches, company onboarding and terminals from one shared world object.
 * Each entry pairs an HTTP method and a path pattern with a handler, which gets the world, the
 * user, the path parameters and the body. Handlers change the stored records in place, so later
 * requests see the result.
 */
import { Refusal } from '../refusal.mjs';

export const setupRoutes = [
  {
    method: 'GET',
    path: 'backoffice/v1/branches',
    // A user flagged hasNoBranch gets an empty list even though the world has branches.
    handle: ({ world, user }) => (user.hasNoBranch ? [] : world.branches),
  },
  {
    method: 'GET',
    path: 'backoffice/v1/branches/:id',
    handle: ({ world, params }) => world.branches.find(({ id }) => id === params.id),
  },
  {
    method: 'POST',
    path: 'backoffice/v1/companies/onboarding',
    handle({ world, user, body }) {
      world.onboarding = body;
      user.isOnboarded = true;
    },
  },
  {
    method: 'GET',
    path: 'transactions/v1/terminal/all-terminal/:branchId',
    handle: ({ world, params }) => world.terminals.filter(({ branchId }) => branchId === params.branchId),
  },
  {
    method: 'PATCH',
    path: 'transactions/v1/terminal/use-terminal',
    handle({ world, body }) {
      const terminal = world.terminals.find(({ id }) => id === body.id);
      if (!terminal) throw new Refusal('Terminal bulunamadı', 404);
      terminal.isUsed = body.useStatus;
      return terminal;
    },
  },
  {
    method: 'POST',
    path: 'transactions/v1/terminal',
    handle({ world, body }) {
      // The id is numbered from the current count: with two terminals stored, the new one ends in
      // terminal-3.
      const terminal = {
        id: `${world.domain}:terminal-${world.terminals.length + 1}`,
        name: body.name,
        branchId: body.branchId,
        isUsed: false,
        useInIntegration: false,
        useInPackage: false,
        isMain: false,
        isSelected: false,
      };
      world.terminals.push(terminal);
      return terminal;
    },
  },
];
