/*
 * Lists the print templates in a dialog and hands the pressed one to the caller. The rows sit in a
 * ScrollView of their own, because the window is told not to scroll. An empty array shows a
 * message in place of the rows, and the footer button closes without choosing.
 */
import { ScrollView } from 'react-native';
import type { PrinterTemplate } from '@/data/printers/templateTypes';
import { Button } from '@/ui/controls/Button';
import { DialogWindow } from '@/ui/dialogs/DialogWindow';
import { EmptyState } from '@/ui/feedback/EmptyState';
import { ListRow } from '@/ui/layout/ListRow';
import { ns } from '@/ui/theme/themeIndex';
import { useDeviceType } from '@/ui/useDeviceType';
import { whileOpen } from '../whileOpen';

interface PrintModalProps {
  templates: PrinterTemplate[];
  onSelectTemplate: (template: PrinterTemplate) => unknown;
  onClose: () => void;
}

function PrintModalInner({ templates, onSelectTemplate, onClose }: PrintModalProps) {
  const { isTablet } = useDeviceType();
  const choose = (template: PrinterTemplate) => {
    // Closing comes first, so the callback runs when the dialog has already been asked to close.
    // Its result is not awaited, and a failure in it cannot keep the dialog open.
    onClose();
    onSelectTemplate(template);
  };
  return (
    <DialogWindow
      title="Yazdırma Şablonu Seç"
      icon="Printer"
      maxWidth={isTablet ? 420 : 360}
      maxHeightRatio={0.8}
      scrolls={false}
      onClose={onClose}
      footer={<Button kind="secondary" text="İptal" onPress={onClose} style={ns.flex1} />}
    >
      <ScrollView>
        {templates.map((template, index) => (
          <ListRow
            key={template.id}
            icon="Printer"
            title={template.name}
            hasChevron
            hasDivider={index < templates.length - 1}
            style={ns.px5}
            onPress={() => choose(template)}
          />
        ))}
        {templates.length ? null : <EmptyState icon="Printer" title="Yazdırma şablonu bulunamadı" />}
      </ScrollView>
    </DialogWindow>
  );
}

export const PrintModal = whileOpen(PrintModalInner);
