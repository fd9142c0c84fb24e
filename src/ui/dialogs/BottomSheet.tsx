import { DialogWindow, type DialogWindowProps } from './DialogWindow';

/** A dialog that slides up from the bottom edge. Pass its buttons as `footer`. */
export const BottomSheet = (sheet: Omit<DialogWindowProps, 'form'>) => (
  <DialogWindow {...sheet} form="sheet" />
);
