import { AmountField, UNREADABLE_AMOUNT } from '@/ui/controls/fields/AmountField';
import type { TextFieldProps } from '@/ui/controls/fields/TextField';

interface PriceFieldProps extends Omit<TextFieldProps, 'value' | 'onChangeText'> {
  price: number | null | undefined;
  /** For a percentage, where "1.250" is 1.25. */
  isRate?: boolean;
  /** Gets 0 for an empty field and NaN for a text such as "1.250.00". A form must not save NaN. */
  onChangePrice: (price: number) => void;
}

export const findPriceProblem = (price: number) =>
  Number.isNaN(price) ? UNREADABLE_AMOUNT : price < 0 && 'Fiyat 0 veya daha büyük olmalıdır';

/** An amount field for forms that store a price as a plain number. It is empty for 0. */
export const PriceField = ({ price, onChangePrice, error, ...field }: PriceFieldProps) => (
  <AmountField
    placeholder="0.00"
    {...field}
    amount={price || null}
    error={Number.isNaN(price) ? UNREADABLE_AMOUNT : error}
    onChangeAmount={(amount, { isUnreadable }) => onChangePrice(isUnreadable ? Number.NaN : (amount ?? 0))}
  />
);
