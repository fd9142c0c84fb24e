/*
 * Feeds the route lists of the demo into one shared table. `ensureDemoRoutesRegistered` is the
 * guarded way in: it runs the single registrations once, in a fixed order. That order counts,
 * because the table is searched from the front and the first match answers.
 */
import { registerDemoRoutes } from './demoRouteTable';
import { authRoutes } from './routes/authRoutes';
import { branchRoutes } from './routes/branchRoutes';
import { caseRoutes } from './routes/caseRoutes';
import { integrationRoutes } from './routes/integrationRoutes';
import { menuRoutes } from './routes/menuRoutes';
import { miscRoutes } from './routes/miscRoutes';
import { paymentRoutes } from './routes/paymentRoutes';
import { reportRoutes } from './routes/reportRoutes';
import { tableRoutes } from './routes/tableRoutes';
import { ticketRoutes } from './routes/ticketRoutes';
import { workPeriodRoutes } from './routes/workPeriodRoutes';

/**
 * Calling one of these directly skips the guard below, so a second call appends the same routes
 * again.
 */
export const registerAuthHandlers = () => registerDemoRoutes(authRoutes);
export const registerBranchHandlers = () => registerDemoRoutes(branchRoutes);
export const registerMenuHandlers = () => registerDemoRoutes(menuRoutes);
export const registerPaymentHandlers = () => registerDemoRoutes(paymentRoutes);
export const registerTableHandlers = () => registerDemoRoutes(tableRoutes);
export const registerTicketHandlers = () => registerDemoRoutes(ticketRoutes);
export const registerCyclesHandlers = () => registerDemoRoutes(workPeriodRoutes);
export const registerReportHandlers = () => registerDemoRoutes(reportRoutes);
export const registerCaseHandlers = () => registerDemoRoutes(caseRoutes);
export const registerIntegrationHandlers = () => registerDemoRoutes(integrationRoutes);
export const registerMiscHandlers = () => registerDemoRoutes(miscRoutes);

/**
 * Lives as long as the module; `clearDemoRoutes` empties the table without resetting it.
 */
let areRegistered = false;

export function ensureDemoRoutesRegistered(): void {
  if (areRegistered) return;
  areRegistered = true;
  registerAuthHandlers();
  registerBranchHandlers();
  registerMenuHandlers();
  registerPaymentHandlers();
  registerTableHandlers();
  registerTicketHandlers();
  registerCyclesHandlers();
  registerReportHandlers();
  registerCaseHandlers();
  registerIntegrationHandlers();
  // Last, so a pattern here answers only what no earlier family matches.
  registerMiscHandlers();
}
