/*
 * Shows the dialog for adding a terminal to a branch. What is typed lives in the store, not in the
 * component, and is cleared when the dialog unmounts. Confirming reads the form from the store,
 * checks the name and hands the finished body to the caller without waiting for the request.
 */
import { useLayoutEffect } from 'react';
import { View } from 'react-native';
import type { TerminalBody } from '@/data/terminals/terminalMutations';
import { AppText } from '@/ui/controls/AppText';
import { SwitchRow } from '@/ui/controls/choices/SwitchRow';
import { TextField } from '@/ui/controls/fields/TextField';
import { DialogFrame } from '@/ui/dialogs/DialogFrame';
import { whileVisible } from '../shared/whileVisible';
import { useRestaurantSettingsStore } from '../store/restaurant/restaurantSettingsStore';

/**
 * The branch is fixed by the caller: its name is shown in a read-only field and its id goes into
 * the saved body.
 */
interface AddTerminalModalProps {
  branchId: string;
  branchName: string;
  /** The dialog closes without waiting for the result. */
  onSave: (body: TerminalBody) => unknown;
  onHide: () => void;
}

/**
 * Pairs of form field and switch title, in display order. The constant assertion keeps the field
 * names literal, so they can index the form.
 */
const FLAGS = [
  ['useInIntegration', 'Entegrasyonlar buradan yönetilsin'],
  ['useInPackage', 'Paket buradan yönetilsin'],
  ['isMain', 'Ana Terminal'],
] as const;

const store = useRestaurantSettingsStore.getState;

export const AddTerminalModalInner = whileVisible(
  ({ branchId, branchName, onSave, onHide }: AddTerminalModalProps) => {
    const form = useRestaurantSettingsStore((state) => state.restSettAddTerminalForm);
    const change = store().setRestSettAddTerminalFormField;
    // Reset on closing, not on opening: a failed save reopens the dialog with its input.
    useLayoutEffect(() => () => store().resetRestSettAddTerminalForm(), []);

    // The result tells the frame whether it may close. A name of ' Teras ' is sent as 'Teras'; a
    // name of only spaces becomes empty, marks the field, sends nothing and returns false.
    const save = () => {
      // Read from the store at the moment of the press, so the last change counts even if it has
      // not been rendered yet.
      const { terminalName, useInPackage, useInIntegration, isMain } = store().restSettAddTerminalForm;
      const name = terminalName.trim();
      change({ terminalNameError: !name });
      if (name) onSave({ branchId, name, useInPackage, useInIntegration, isMain });
      return name !== '';
    };

    // Typing can clear the error mark but never sets it: the mark stays only while it was already
    // set and the name is still blank. An untouched field is therefore not marked until the first
    // attempt to save.
    return (
      <DialogFrame title="Terminal Ekle" maxWidth={420} confirmIcon="Plus" onConfirm={save} onClose={onHide}>
        <AppText variant="detail">Firmaya ait yeni terminali buradan ekleyebilirsiniz.</AppText>
        <TextField label="Şube" value={branchName} editable={false} />
        <TextField
          label="Terminal Adı *"
          placeholder="Terminal adı giriniz"
          maxLength={20}
          value={form.terminalName}
          error={form.terminalNameError}
          onChangeText={(terminalName) =>
            change({ terminalName, terminalNameError: form.terminalNameError && !terminalName.trim() })
          }
        />
        <View>
          {FLAGS.map(([flag, title]) => (
            <SwitchRow
              key={flag}
              title={title}
              value={form[flag]}
              onValueChange={(on) => change({ [flag]: on })}
            />
          ))}
        </View>
      </DialogFrame>
    );
  },
);
