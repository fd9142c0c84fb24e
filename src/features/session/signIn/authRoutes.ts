/*
 * Names the sign-in pages and lets them switch between each other through a React context.
 */
import { createContext, useContext } from 'react';

export type AuthRoute = 'Login' | 'ForgotPassword' | 'Register';

interface AuthNavigation {
  navigate: (route: AuthRoute) => void;
  goBack: () => void;
}

/**
 * Without a provider above, both calls do nothing.
 */
export const AuthNavigationContext = createContext<AuthNavigation>({ navigate: () => {}, goBack: () => {} });
export const useAuthNavigation = () => useContext(AuthNavigationContext);
