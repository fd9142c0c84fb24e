/*
 * Shows text, search and amount fields in their different states. The plain text fields come from
 * a table of props and keep their own text through defaultValue, while the search field and the
 * first amount field are controlled by state in Fields.
 */
import { type ComponentProps, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AmountField } from '@/ui/controls/fields/AmountField';
import { SearchField } from '@/ui/controls/fields/SearchField';
import { TextField } from '@/ui/controls/fields/TextField';
import { ns } from '@/ui/theme/themeIndex';

/**
 * Labels serve as React keys, so they must differ; that is why the second error case has a longer
 * label. An error can be a message or just true, which marks the field without text.
 */
const FIELDS: ComponentProps<typeof TextField>[] = [
  { label: 'Boş', placeholder: 'Müşteri adı' },
  { label: 'Odakta', placeholder: 'Müşteri adı', autoFocus: true },
  { label: 'Yazılmış', defaultValue: 'Ayşe Yılmaz' },
  { label: 'Hatalı', defaultValue: '0555', error: 'Telefon numarası eksik' },
  { label: 'Hatalı, metinsiz', defaultValue: '0555', error: true },
  { label: 'Kapalı', defaultValue: 'Merkez Şube', editable: false },
  { label: 'Kapalı, boş', placeholder: 'Şube seçin', editable: false },
  { label: 'Simgeli', icon: 'Search', placeholder: 'Ürün ara...' },
  { label: 'Şifre', icon: 'KeyRound', defaultValue: 'gizli-kelime', isSecret: true },
  { label: 'Not', placeholder: 'Mutfağa not', multiline: true },
];

export function Fields() {
  // Null stands for no amount, which is distinct from 0. The empty sample below always passes null
  // and ignores changes.
  const [amount, setAmount] = useState<number | null>(1250.5);
  const [query, setQuery] = useState('Künefe');
  return (
    <View style={[ns.rowWrap, ns.gap5]}>
      {FIELDS.map((field) => (
        <TextField key={field.label} {...field} style={styles.field} />
      ))}
      <SearchField
        label="Arama"
        placeholder="Ürün ara..."
        value={query}
        onChangeText={setQuery}
        style={styles.field}
      />
      <AmountField label="Tutar" amount={amount} onChangeAmount={setAmount} style={styles.field} />
      <AmountField label="Tutar, boş" amount={null} onChangeAmount={() => undefined} style={styles.field} />
    </View>
  );
}

/**
 * The maximum keeps a field inside windows narrower than 320.
 */
const styles = StyleSheet.create({ field: { width: 320, maxWidth: '100%' } });
