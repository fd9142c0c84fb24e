import { useOfferedTemplates } from '../../printing/printButtonState';
import { useSaleActions } from '../../saleActions';
import type { DialogEntryProps } from '../entryProps';
import { PrintModal } from '../ticket/PrintModal';

export function PrintEntry({ onClose }: DialogEntryProps) {
  const { handlePrintTemplate } = useSaleActions();
  const templates = useOfferedTemplates();
  return <PrintModal isOpen templates={templates} onSelectTemplate={handlePrintTemplate} onClose={onClose} />;
}
