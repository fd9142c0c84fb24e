import { useNavigation } from '@react-navigation/native';
import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import { useCallback, useEffect, useState } from 'react';
import type { MainRoutes } from '@/data/mainRoutes';
import { useAfterTransition } from '@/ui/useAfterTransition';
import { useCaseEndOfDayStore } from '../store/caseEndOfDayStore';
import { useCaseModals, useCasePageData } from '../store/facadeHooks';
import { createCaseLoader } from './caseLoader';
import { createCaseOperations } from './caseOperations';

export type CaseController = ReturnType<typeof useNativeCaseScreen>;

const FILTER_INPUTS = [
  'cpTransactions',
  'cpAccountTransactions',
  'cpSelectedMovement',
  'cpSelectedType',
] as const;

/** The state and operations of the cash desk screen. The operations never change identity. */
export function useNativeCaseScreen() {
  const navigation = useNavigation<NativeStackNavigationProp<MainRoutes>>();
  const goBack = useCallback(() => navigation.popTo('MainTabs'), [navigation]);
  const [loader] = useState(() => createCaseLoader(goBack));
  const [operations] = useState(() => createCaseOperations(loader));
  const caseData = useCasePageData();
  const modals = useCaseModals();
  const hasOpened = useAfterTransition();

  useEffect(() => {
    loader.open();
    return loader.close;
  }, [loader]);

  // Filtering in the store's listener keeps the unfiltered rows of a reload from being rendered.
  useEffect(() => {
    operations.filterTransactions();
    return useCaseEndOfDayStore.subscribe((state, previous) => {
      if (FILTER_INPUTS.some((field) => state[field] !== previous[field])) operations.filterTransactions();
    });
  }, [operations]);

  useEffect(() => {
    if (hasOpened) void loader.getData();
  }, [hasOpened, loader]);

  return { ...operations, caseData, modals, loading: caseData.loading, goBack };
}
