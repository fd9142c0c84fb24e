/*
 * Draws the keys for entering an amount and passes each press to a handler of the payment dialog.
 * It keeps no amount of its own.
 */
import { StyleSheet, View } from 'react-native';
import { CLEAR_KEY } from '@/features/payment/dialog/amountKeys';
import { ns } from '@/ui/theme/themeIndex';
import { usePaymentDialog } from '../paymentDialogContext';
import { PaymentKey } from './PaymentKey';

/**
 * The first entry of a row is also its React key, so it must differ between rows. CLEAR_KEY is
 * shown as C, but the handler receives the constant.
 */
const KEYS = [
  ['1', '2', '3'],
  ['4', '5', '6'],
  ['7', '8', '9'],
  ['.', '0', CLEAR_KEY],
];
/**
 * Three rows plus the split key make four, as many as the keypad has, so the rows of both columns
 * line up.
 */
const QUICK_AMOUNTS = [
  [5, 10],
  [25, 50],
  [100, 200],
];

/** The quick amounts and the keypad, as two columns of the enclosing row. */
export function AmountKeys() {
  const onKey = usePaymentDialog((dialog) => dialog.handleNumpadClick);
  const onQuickAmount = usePaymentDialog((dialog) => dialog.handleQuickAmount);
  const onSplit = usePaymentDialog((dialog) => dialog.handleRatioCalculate);
  return (
    <>
      <View style={[ns.flex2, ns.gap1h]}>
        <View style={styles.row}>
          <PaymentKey kind="quick" text="1/n" onPress={onSplit} />
        </View>
        {QUICK_AMOUNTS.map((row) => (
          <View key={row[0]} style={styles.row}>
            {row.map((value) => (
              <PaymentKey
                key={value}
                kind="quick"
                text={String(value)}
                label={`${value} ₺ ekle`}
                onPress={() => onQuickAmount(value)}
              />
            ))}
          </View>
        ))}
      </View>
      <View style={[ns.flex3, ns.gap1h]}>
        {KEYS.map((row) => (
          <View key={row[0]} style={styles.row}>
            {row.map((key) => (
              <PaymentKey
                key={key}
                kind="digit"
                text={key === CLEAR_KEY ? 'C' : key}
                onPress={() => onKey(key)}
              />
            ))}
          </View>
        ))}
      </View>
    </>
  );
}

/**
 * Rows start from a height of 44 and share the spare space equally.
 */
const styles = StyleSheet.create({ row: { flexGrow: 1, flexBasis: 44, flexDirection: 'row', gap: 6 } });
