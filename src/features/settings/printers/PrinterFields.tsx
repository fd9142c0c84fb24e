import { StyleSheet, View } from 'react-native';
import { NYX_ADDRESS } from '@/data/printers/printerTypes';
import { AppText } from '@/ui/controls/AppText';
import { SwitchRow } from '@/ui/controls/choices/SwitchRow';
import { Toggle } from '@/ui/controls/choices/Toggle';
import { NumberField } from '@/ui/controls/fields/NumberField';
import { TextField } from '@/ui/controls/fields/TextField';
import { ns } from '@/ui/theme/themeIndex';
import { useSettingsUI4Store } from '../store/ui4/settingsUI4Store';
import { parsePort } from './printerForm';

const store = useSettingsUI4Store.getState();
const FORMS = {
  Add: {
    name: 'su4AddPrinterForm',
    setFields: store.setSu4AddPrinterFormField,
    switchNyx: store.handleSu4AddPrinterNyxChange,
  },
  Edit: {
    name: 'su4EditPrinterForm',
    setFields: store.setSu4EditPrinterFormField,
    switchNyx: store.handleSu4EditPrinterNyxChange,
  },
} as const;

export function PrinterFields({ mode }: { mode: keyof typeof FORMS }) {
  const { name: formName, setFields, switchNyx } = FORMS[mode];
  const form = useSettingsUI4Store((state) => state[formName]);
  return (
    <>
      <View style={[ns.row, ns.gap3]}>
        <TextField
          label="Yazıcı Adı *"
          placeholder="Yazıcı adı giriniz"
          maxLength={50}
          value={form.name}
          error={form.nameError}
          onChangeText={(name) => setFields({ name, nameError: false })}
          style={ns.flex1}
        />
        {mode === 'Edit' ? (
          <View style={styles.active}>
            <AppText variant="label">{form.isActive ? 'Aktif' : 'Pasif'}</AppText>
            <Toggle
              accessibilityLabel="Aktif"
              value={form.isActive}
              onValueChange={(isActive) => setFields({ isActive })}
            />
          </View>
        ) : null}
      </View>
      <View style={[ns.row, ns.gap3]}>
        <TextField
          label="IP Adres *"
          placeholder="192.168.1.100"
          autoCapitalize="none"
          autoCorrect={false}
          editable={!form.nyxPrinter}
          value={form.nyxPrinter ? NYX_ADDRESS : form.ipAddress}
          error={form.ipError}
          onChangeText={(ipAddress) => setFields({ ipAddress, ipError: false })}
          style={styles.address}
        />
        <NumberField
          label="Port"
          editable={!form.nyxPrinter}
          number={form.port}
          toNumber={parsePort}
          onChangeNumber={(port) => setFields({ port })}
          style={ns.flex1}
        />
      </View>
      <View>
        <SwitchRow title="Nyx Yazıcı" value={form.nyxPrinter} onValueChange={switchNyx} />
        <SwitchRow
          title="Para Çekmecesini Aç"
          value={form.hasCashDrawer}
          onValueChange={(hasCashDrawer) => setFields({ hasCashDrawer })}
        />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  active: { alignItems: 'center', gap: 8 },
  address: { flex: 2 },
});
