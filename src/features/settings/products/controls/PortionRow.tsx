/*
 * Renders the card that edits one portion's name, code and price. It holds no state: each change
 * is reported with the row's index and the field's name, and the new value comes back through
 * `portion`.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { PriceField } from '@/features/settings/shared/PriceField';
import type { PortionDraft } from '@/features/settings/store/productForms';
import { AppText } from '@/ui/controls/AppText';
import { IconButton } from '@/ui/controls/IconButton';
import { Card } from '@/ui/layout/Card';
import { ns } from '@/ui/theme/themeIndex';
import { FormInput } from './formControls';

type PortionFields = Pick<PortionDraft, 'name' | 'portionCode' | 'price'>;

export interface PortionRowProps {
  portion: PortionFields;
  index: number;
  /**
   * The type parameter ties the value to the field: "price" takes a number, "name" a string.
   */
  onChangeField: <Field extends keyof PortionFields>(
    index: number,
    field: Field,
    value: PortionFields[Field],
  ) => void;
  onRemove: (index: number) => void;
  /** False marks an empty name or code. */
  formValid: boolean;
}

/**
 * Skips rendering while the props are unchanged. The handlers take the index as an argument, so a
 * parent can pass the same function to all rows; a new closure per row and render would defeat the
 * memo.
 */
export const PortionRow = memo(PortionRowInner);

/**
 * An empty name or code, or one made of spaces only, is marked only when `formValid` is false. A
 * negative price is marked at once, whatever that flag says.
 */
function PortionRowInner({ portion, index, onChangeField, onRemove, formValid }: PortionRowProps) {
  // The index starts at 0 and the title at 1, so the first card reads "Porsiyon 1".
  const title = `Porsiyon ${index + 1}`;
  return (
    <Card isPadded={false} style={styles.card} testID="portion-row">
      <View style={[ns.rowCenter, styles.header]}>
        <AppText weight="semibold" style={ns.flex1}>
          {title}
        </AppText>
        <IconButton
          icon="Trash2"
          size={18}
          tone="danger"
          label={`${title} sil`}
          onPress={() => onRemove(index)}
        />
      </View>
      <FormInput
        label="Ad *"
        placeholder="Porsiyon adı"
        value={portion.name}
        hasError={!formValid && !portion.name.trim()}
        onChangeText={(name) => onChangeField(index, 'name', name)}
      />
      <View style={[ns.row, ns.gap2]}>
        <FormInput
          label="Kod *"
          placeholder="Kod"
          maxLength={36}
          value={portion.portionCode}
          hasError={!formValid && !portion.portionCode.trim()}
          onChangeText={(code) => onChangeField(index, 'portionCode', code)}
          style={ns.flex1}
        />
        <PriceField
          label="Fiyat *"
          price={portion.price}
          error={portion.price < 0}
          onChangePrice={(price) => onChangeField(index, 'price', price)}
          style={ns.flex1}
        />
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: 8, paddingHorizontal: 12, paddingBottom: 12 },
  header: { marginRight: -10, marginBottom: -8 },
});
