import { useNavigation } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { useBusyAction } from '@/ui/useBusyAction';
import { useReportStore } from '../store/reportStore';
import { recallTicket } from './recallTicket';

/** Recalls the selected ticket. A second call is ignored until the first has ended. */
export function useTicketRecall() {
  const navigation = useNavigation();
  const isMounted = useRef(false);
  useEffect(() => {
    isMounted.current = true;
    return () => {
      isMounted.current = false;
    };
  }, []);
  return useBusyAction(() =>
    recallTicket(useReportStore.getState().rptTicketDetail.selectedTicket, {
      isShown: () => isMounted.current,
      openSale: (params) => navigation.navigate('SaleScreen', params),
    }),
  );
}
