/*
 * Defines the routes of the setup stack, typed navigation between them, and a guard that leads
 * back to the branch list.
 */
import { useNavigation } from '@react-navigation/native';
import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import { useEffect } from 'react';
import { useBTMStore } from '@/core/session/btmStore';

/**
 * No route takes parameters; the guard below reads the selected branch from the store.
 */
export type SetupRoutes = { SelectBranch: undefined; SelectModule: undefined; SelectTerminal: undefined };

export const useSetupNavigation = () => useNavigation<NativeStackNavigationProp<SetupRoutes>>();

/** Returns to the branch list when no branch is selected. */
export function useReturnWithoutBranch(isReady = true): void {
  const navigation = useSetupNavigation();
  const hasBranch = useBTMStore((btm) => btm.selectedBranch !== null);
  useEffect(() => {
    // A false isReady holds the return back, and the effect runs again once it turns true.
    if (isReady && !hasBranch) navigation.popTo('SelectBranch');
  }, [isReady, hasBranch, navigation]);
}
