/** The props of an entry in the table of `SaleScreenModals`. */
export interface DialogEntryProps {
  /** Clears the entry's flag. */
  onClose: () => void;
}
