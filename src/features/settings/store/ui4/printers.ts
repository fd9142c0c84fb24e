import { patch } from '@/core/store/draftLists';
import type { SliceTools } from '@/core/store/sliceTools';
import { NYX_ADDRESS } from '@/data/printers/printerTypes';

const NETWORK_ADDRESS = { ipAddress: '', port: 9100 };
const BUILT_IN_ADDRESS = { ipAddress: NYX_ADDRESS, port: 0 };

export const PRINTER_FORM = {
  name: '',
  ...NETWORK_ADDRESS,
  isActive: true,
  nyxPrinter: false,
  hasCashDrawer: false,
  nameError: false,
  ipError: false,
  loading: false,
};
export type PrinterForm = typeof PRINTER_FORM;

export const addPrinterActions = ({ merge, reset, edit }: SliceTools<PrinterForm>) => ({
  setSu4AddPrinterFormField: merge('setAddPrtField'),
  handleSu4AddPrinterNyxChange: edit('addPrtNyx', switchNyx),
  resetSu4AddPrinterForm: reset('resetAddPrt'),
});

export const editPrinterActions = ({ merge, reset, edit }: SliceTools<PrinterForm>) => ({
  setSu4EditPrinterFormField: merge('setEditPrtField'),
  handleSu4EditPrinterNyxChange: edit('editPrtNyx', switchNyx),
  initializeSu4EditPrinterForm: edit('initEditPrt', (form, printer: Partial<PrinterForm>) =>
    patch(form, { ...PRINTER_FORM, ...printer }),
  ),
  resetSu4EditPrinterForm: reset('resetEditPrt'),
});

export const toNyxFields = (nyxPrinter: boolean) => ({
  nyxPrinter,
  ...(nyxPrinter ? BUILT_IN_ADDRESS : NETWORK_ADDRESS),
});

const switchNyx = (form: PrinterForm, nyxPrinter: boolean) => patch(form, toNyxFields(nyxPrinter));
