/*
 * Offers the recall for a selected ticket that is not open and draws nothing otherwise.
 * `isRecalling` shows the button as busy.
 */
import type { ReportTicket } from '@/data/reports/reportRecords';
import { Button } from '@/ui/controls/Button';
import { isRecallable } from '../ticketList';

export interface RecallProps {
  ticket: ReportTicket | null;
  onRecallTicket: () => void;
  isRecalling?: boolean;
}

export const RecallButton = ({ ticket, onRecallTicket, isRecalling }: RecallProps) =>
  ticket && isRecallable(ticket) ? (
    <Button text="Adisyonu Geri Çağır" icon="RotateCcw" isBusy={isRecalling} onPress={onRecallTicket} />
  ) : null;
