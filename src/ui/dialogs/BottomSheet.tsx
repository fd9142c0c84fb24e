import { DialogWindow, type DialogWindowProps } from './DialogWindow';

/** Rises from the lower edge; its buttons, if any, go into `footer`. */
export const BottomSheet = (sheet: Omit<DialogWindowProps, 'form'>) => (
  <DialogWindow {...sheet} form="sheet" />
);
