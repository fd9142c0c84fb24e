/*
 * Draws the input for a typed tag value and picks its form from the group: plain text when the
 * numerator type is not Number, a stepper for a person group, and a decimal field for the other
 * numeric groups. The value stays a string held by the parent; an edit goes out through onChange
 * and comes back as the value prop. The check behind the decimal field's error is exported too, so
 * that a form can refuse to save on it.
 */
import { StyleSheet, View } from 'react-native';
import { isUnreadableMoney } from '@/core/utils/amounts';
import { type TicketTagGroup, TicketTagGroupType } from '@/data/tags/tagTypes';
import { UNREADABLE_AMOUNT } from '@/ui/controls/fields/AmountField';
import { NumberField } from '@/ui/controls/fields/NumberField';
import { TextField } from '@/ui/controls/fields/TextField';
import { IconButton } from '@/ui/controls/IconButton';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';

interface ValueProps {
  value: string;
  onChange: (text: string) => void;
}

const PLACEHOLDER = 'Manuel değer giriniz.';

/** The field for a value that is not one of the group's tags. */
export function TagValueField({ group, value, onChange }: ValueProps & { group: TicketTagGroup }) {
  // Tested first, so a person group whose numerator type is not Number gets the text field, not
  // the stepper.
  if (group.numeratorType !== 'Number') {
    return <TextField placeholder={PLACEHOLDER} value={value} onChangeText={onChange} />;
  }
  if (group.ticketTagGroupType === TicketTagGroupType.Person) {
    return <PersonStepper value={value} onChange={onChange} />;
  }
  return (
    <TextField
      placeholder={PLACEHOLDER}
      keyboardType="decimal-pad"
      value={value}
      error={isUnreadableValue(group, value) && UNREADABLE_AMOUNT}
      // A negative fee would be a discount that needs no permission.
      onChangeText={(text) => onChange(text.replace(/[^\d.,]/g, ''))}
    />
  );
}

/** An unreadable fee would be saved as 0. */
export const isUnreadableValue = (group: TicketTagGroup, value: string): boolean =>
  group.numeratorType === 'Number' && isUnreadableMoney(value);

/**
 * Keeps no count of its own: the string is parsed on each render, and the buttons and the number
 * field all report through setCount. With "3", plus sends "4".
 */
function PersonStepper({ value, onChange }: ValueProps) {
  const theme = useThemeTokens();
  const count = toCount(value);
  const setCount = (next: number) => {
    // Minus at 0 asks for -1, which is dropped here, so the parent keeps "0".
    if (next >= 0) onChange(String(next));
  };
  const stepStyle = [styles.step, theme.borderMedium];
  return (
    <View style={[ns.row, ns.center, ns.gap3]}>
      <IconButton
        icon="Minus"
        label="Azalt"
        tone="default"
        style={stepStyle}
        onPress={() => setCount(count - 1)}
      />
      <NumberField
        accessibilityLabel="Kişi sayısı"
        textAlign="center"
        number={count}
        toNumber={toCount}
        onChangeNumber={setCount}
        style={styles.count}
      />
      <IconButton
        icon="Plus"
        label="Artır"
        tone="default"
        style={stepStyle}
        onPress={() => setCount(count + 1)}
      />
    </View>
  );
}

/**
 * Takes digits only, with spaces allowed around them: " 12 " gives 12, while "2,5" and "-1" give
 * 0.
 */
const toCount = (text: string): number => (/^\d+$/.test(text.trim()) ? Number(text) : 0);

const styles = StyleSheet.create({ step: { width: 64, height: 48, borderWidth: 1 }, count: { width: 104 } });
