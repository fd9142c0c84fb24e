/*
 * Lets the user sort the payment types in use. The sheet handles only id, name and order, so
 * saving joins its rows to the full entries again by id.
 */
import type { UsedPaymentType } from '@/core/types/branchSettings';
import { SortSheet } from '../shared/sort/SortSheet';
import { whileVisible } from '../shared/whileVisible';
import type { NativeSortItem } from '../store/ui5/sortList';

interface SortPaymentModalProps {
  paymentTypes: UsedPaymentType[];
  /** Gets the entries in their new order. They are renumbered only after a drag. */
  onSave: (sorted: UsedPaymentType[]) => void;
  onHide: () => void;
}

export const SortPaymentModalInner = whileVisible(
  ({ paymentTypes, onSave, onHide }: SortPaymentModalProps) => {
    // Returning true reports success to the sheet. The rest of each entry, such as its code, comes
    // from paymentTypes, and only the order from the row.
    const save = (rows: NativeSortItem[]) => {
      const toEntry = ({ id, order }: NativeSortItem) => {
        const entry = paymentTypes.find((type) => type.id === id);
        // A row without a matching entry gives an empty array, which flatMap drops.
        return entry ? { ...entry, order } : [];
      };
      onSave(rows.flatMap(toEntry));
      return true;
    };
    // A missing order counts as 1, so an untouched list is saved with that 1 filled in.
    return (
      <SortSheet
        title="Ödeme Yöntemlerini Sırala"
        storedRows={paymentTypes.map(({ id, name, order }) => ({ id, name, order: order ?? 1 }))}
        onSave={save}
        onHide={onHide}
      />
    );
  },
);
