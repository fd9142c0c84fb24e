/*
 * Provides the controls for editing a ticket line: quantity, unit price, portion, note and running
 * total. The number fields work on a `TypedNumber`, which carries the typed text beside its value,
 * so "2." can stay in the field while the total already uses 2. Each change becomes a new text and
 * value pair through the functions of `typedNumber` and goes to the parent, which holds the state.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import {
  formatAmount,
  formatLira,
  isUnreadableDecimal,
  isUnreadableMoney,
  parseDecimal,
} from '@/core/utils/amounts';
import type { Portion } from '@/data/menu/menuTypes';
import { AppText } from '@/ui/controls/AppText';
import { ChoiceChip } from '@/ui/controls/choices/chips';
import { TextField } from '@/ui/controls/fields/TextField';
import { ns } from '@/ui/theme/themeIndex';
import { Stepper } from './Stepper';
import {
  QUANTITY_STEP,
  readPrice,
  readQuantity,
  stepQuantity,
  type TypedNumber,
  toTypedNumber,
} from './typedNumber';

interface NumberFieldProps {
  number: TypedNumber;
  onChange: (number: TypedNumber) => void;
  style?: StyleProp<ViewStyle>;
}

export const RunningTotal = ({ amount }: { amount: number }) => (
  <AppText variant="title" weight="bold" tone="accent" testID="running-total">
    {formatLira(amount)}
  </AppText>
);

/**
 * `isWeighed` sets the lowest quantity that can be typed: "0,35" counts as 0.35 by weight and as
 * 0.5 otherwise. Without `max` there is no upper limit.
 */
export function QuantityField({
  number,
  onChange,
  isWeighed,
  max = Number.POSITIVE_INFINITY,
  style,
}: NumberFieldProps & { isWeighed: boolean; max?: number }) {
  const limits = { isWeighed, max };
  // Judged by the text, because `readQuantity` gives even an unreadable text a usable value.
  const isUnreadable = isUnreadableDecimal(number.text);
  // A text outside the limits must not stay beside a total that uses another quantity.
  const showActualQuantity = () => {
    // Runs when typing ends. With a `max` of 100000, "250000" has the value 100000 and is
    // rewritten to "100000", while "2." already equals its value and stays. An unreadable text is
    // left for the user to correct.
    if (!isUnreadable && parseDecimal(number.text) !== number.value) onChange(toTypedNumber(number.value));
  };
  return (
    <View style={[ns.gap1h, style]}>
      <AppText variant="label">Miktar</AppText>
      <Stepper
        subject="Miktar"
        onDecrement={() => onChange(stepQuantity(number, -QUANTITY_STEP, limits))}
        onIncrement={() => onChange(stepQuantity(number, QUANTITY_STEP, limits))}
      >
        <TextField
          accessibilityLabel="Miktar"
          keyboardType="decimal-pad"
          selectTextOnFocus
          textAlign="center"
          value={number.text}
          onChangeText={(text) => onChange(readQuantity(text, limits))}
          error={isUnreadable}
          onEndTyping={showActualQuantity}
          style={ns.flex1}
        />
      </Stepper>
    </View>
  );
}

/**
 * `readPrice` keeps the text exactly as typed, so a price marked as an error can be corrected in
 * place.
 */
export const UnitPriceField = ({
  number,
  onChange,
  editable,
  style,
}: NumberFieldProps & { editable: boolean }) => (
  <TextField
    label="Birim Fiyat"
    keyboardType="decimal-pad"
    selectTextOnFocus={editable}
    editable={editable}
    error={isUnreadableMoney(number.text)}
    value={number.text}
    onChangeText={(text) => onChange(readPrice(text))}
    style={style}
  />
);

interface PortionChipsProps {
  portions: Portion[];
  /**
   * If this matches no portion, no chip is marked as selected.
   */
  selectedId: string | undefined;
  onSelect: (portion: Portion) => void;
}

export function PortionChips({ portions, selectedId, onSelect }: PortionChipsProps) {
  // With fewer than two portions there is nothing to choose, so the label is left out as well.
  if (portions.length < 2) return null;
  return (
    <View style={ns.gap1h}>
      <AppText variant="label">Porsiyon</AppText>
      <View style={[ns.rowWrap, ns.gap2]} role="radiogroup" aria-label="Porsiyon">
        {portions.map((portion) => (
          <ChoiceChip
            key={portion.id}
            text={`${portion.name} - ${formatAmount(portion.price)} ₺`}
            isSelected={portion.id === selectedId}
            onPress={() => onSelect(portion)}
          />
        ))}
      </View>
    </View>
  );
}

export const NoteField = ({ note, onChange }: { note: string; onChange: (note: string) => void }) => (
  <TextField label="Not" placeholder="Ürün notu ekleyin..." value={note} onChangeText={onChange} />
);
