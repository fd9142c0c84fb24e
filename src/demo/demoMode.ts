/** The entry point that the HTTP client and sign-in load on first use of the demo. */

export { ensureDemoRoutesRegistered } from './demoFamilies';
export { sandboxFallback } from './demoResponses';
export { matchDemoRoute } from './demoRouteTable';
export { endDemoSession, startDemoSession } from './demoSession';
