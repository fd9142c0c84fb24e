/*
 * Input fields shared by the dialogs that add and edit a printer. No state is held here: values
 * come from `form`, and changes go back through the helpers that the surrounding form passes in.
 * The Nyx switch governs the address and port, which are locked while it is on.
 */
import { StyleSheet, View } from 'react-native';
import { NYX_ADDRESS } from '@/data/printers/printerTypes';
import { AppText } from '@/ui/controls/AppText';
import { SwitchRow } from '@/ui/controls/choices/SwitchRow';
import { Toggle } from '@/ui/controls/choices/Toggle';
import { NumberField } from '@/ui/controls/fields/NumberField';
import { TextField } from '@/ui/controls/fields/TextField';
import { ns } from '@/ui/theme/themeIndex';
import type { FormFields } from '../shared/formFields';
import { type PrinterForm, toNyxFields } from '../store/ui4/printers';
import { parsePort } from './printerForm';

interface PrinterFieldsProps extends FormFields<PrinterForm> {
  /**
   * Adds the switch for `isActive`. Without it the form keeps the value it started with.
   */
  hasStatus?: boolean;
}

export function PrinterFields({ hasStatus, form, set, text, toggle, isWrong }: PrinterFieldsProps) {
  // Spread after `text('ipAddress')` below, so that the fixed address and the lock win over the
  // form's own props. For other printers the object is empty and overrides nothing.
  const address = form.nyxPrinter ? { value: NYX_ADDRESS, editable: false } : {};
  // The Nyx switch goes through `toNyxFields` instead of `toggle`, so the flag and whatever that
  // function returns with it are set in one call. The port is read by `parsePort`, which gives
  // undefined for a text it refuses, such as "65536".
  return (
    <>
      <View style={[ns.row, ns.gap3]}>
        <TextField
          label="Yazıcı Adı *"
          placeholder="Yazıcı adı giriniz"
          maxLength={50}
          {...text('name')}
          style={ns.flex1}
        />
        {hasStatus ? (
          <View style={styles.active}>
            <AppText variant="label">{form.isActive ? 'Aktif' : 'Pasif'}</AppText>
            <Toggle accessibilityLabel="Aktif" {...toggle('isActive')} />
          </View>
        ) : null}
      </View>
      <View style={[ns.row, ns.gap3]}>
        <TextField
          label="IP Adres *"
          placeholder="192.168.1.100"
          autoCapitalize="none"
          autoCorrect={false}
          {...text('ipAddress')}
          {...address}
          style={styles.address}
        />
        <NumberField
          label="Port"
          editable={!form.nyxPrinter}
          number={form.port}
          error={isWrong('port')}
          toNumber={parsePort}
          onChangeNumber={(port) => set({ port })}
          style={ns.flex1}
        />
      </View>
      <View>
        <SwitchRow
          title="Nyx Yazıcı"
          value={form.nyxPrinter}
          onValueChange={(nyxPrinter) => set(toNyxFields(nyxPrinter))}
        />
        <SwitchRow title="Para Çekmecesini Aç" {...toggle('hasCashDrawer')} />
      </View>
    </>
  );
}

/**
 * The address takes two shares of the row to the port's one.
 */
const styles = StyleSheet.create({
  active: { alignItems: 'center', gap: 8 },
  address: { flex: 2 },
});
