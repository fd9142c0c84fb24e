import { type ComponentProps, type ComponentType, memo } from 'react';
import { DialogFrame } from '@/ui/dialogs/DialogFrame';
import { EditedRecordProvider, useFreshSave } from './editedRecord';

interface FormDialogProps extends Omit<ComponentProps<typeof DialogFrame>, 'onConfirm' | 'onClose'> {
  /** The dialog is busy while this runs. It closes if the result is true, and otherwise keeps its input. */
  onSave: () => unknown;
  onHide: () => void;
}

/** The props of a dialog that checks its form and leaves the request to its page. */
export interface SaveDialogProps<Saved> {
  /** The dialog closes if this resolves to true. */
  onSave: (saved: Saved) => unknown;
  onHide: () => void;
  isSaving?: boolean;
}

/** The frame of every settings form. A card closes on a press of the backdrop, a sheet does not. */
export function FormDialog({ onSave, onHide, ...frame }: FormDialogProps) {
  const save = useFreshSave(onSave);
  return (
    <DialogFrame
      busyText="Kaydediliyor..."
      closesOnBackdrop={frame.form !== 'sheet'}
      closesWhileBusy
      {...frame}
      onConfirm={save}
      onClose={onHide}
    />
  );
}

/**
 * Gives a dialog a `visible` prop and mounts it only while that is true. A hidden dialog thus runs no
 * query, and a layout effect of the dialog can reset or fill its form each time it opens.
 */
export const whileVisible = <Props extends object>(Dialog: ComponentType<Props>) =>
  memo((props: Props & { visible: boolean }) =>
    props.visible ? (
      <EditedRecordProvider>
        <Dialog {...props} />
      </EditedRecordProvider>
    ) : null,
  );
