import { RequireSetup } from '../session/lock/RequireSetup';
import { MainStack } from './MainStack';

/** The screens of the till, behind the lock. */
export const WorkStack = () => (
  <RequireSetup>
    <MainStack />
  </RequireSetup>
);
