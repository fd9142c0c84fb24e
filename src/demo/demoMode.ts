/** What the HTTP client and the sign-in load when the demo is first used. */
export { sandboxFallback } from './demoAnswers';
export { ensureDemoRoutesRegistered } from './demoFamilies';
export { matchDemoRoute } from './demoRouteTable';
export { endDemoSession, startDemoSession } from './demoSession';
