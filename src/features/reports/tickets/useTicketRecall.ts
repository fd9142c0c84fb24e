import { useNavigation } from '@react-navigation/native';
import { useBusyAction } from '@/ui/useBusyAction';
import { useIsMounted } from '@/ui/useIsMounted';
import { useReportStore } from '../store/reportStore';
import { recallTicket } from './recallTicket';

/** Recalls the selected ticket. A second call is ignored until the first has ended. */
export function useTicketRecall() {
  const navigation = useNavigation();
  const isShown = useIsMounted();
  return useBusyAction(() =>
    recallTicket(useReportStore.getState().rptTicketDetail.selectedTicket, {
      isShown,
      openSale: (params) => navigation.navigate('SaleScreen', params),
    }),
  );
}
