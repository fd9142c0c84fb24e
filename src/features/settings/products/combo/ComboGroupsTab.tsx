/*
 * Renders the editor for the groups of a combo menu: a collapsible card per group, a row per item
 * in it, and a dialog that names a new group. The groups and their problems come in through props,
 * while edits leave through `operations`, so the only state held here is the row keys and whether
 * the dialog has been shown. A problem is matched to its group by position; it forces that card
 * open and makes its rows mark what is missing.
 */
import { Activity, useEffect, useRef, useState } from 'react';
import { StyleSheet, type TextInput, View } from 'react-native';
import { type FormFields, firstProblem } from '@/features/settings/shared/formFields';
import { useRowKeys } from '@/features/settings/shared/useRowKeys';
import type { ComboGroupDraft } from '@/features/settings/store/productForms';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { Button } from '@/ui/controls/Button';
import { IconButton } from '@/ui/controls/IconButton';
import { DialogFrame } from '@/ui/dialogs/DialogFrame';
import { Icon } from '@/ui/icons/Icon';
import { Card } from '@/ui/layout/Card';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { FormInput } from '../controls/formControls';
import { ComboRow } from './ComboRow';
import type { ComboMenu } from './comboRequest';
import type { ComboGroupOperations } from './useComboGroupOperations';

type Editing = { operations: ComboGroupOperations };

/**
 * `problems.comboGroups` is either one text about the whole list or an array with an entry per
 * group, so the array check has to come before the lookup by position. The name dialog is mounted
 * only while its flag is set, so its own state starts afresh at each opening.
 */
export const ComboGroupsTab = ({
  form,
  problems,
  operations,
}: Editing & Pick<FormFields<ComboMenu>, 'form' | 'problems'>) => (
  <>
    <AppText variant="detail" style={styles.hint}>
      Kombo menü grupları ve ürünleri buradan yönetebilirsiniz.
    </AppText>
    {form.isAutomaticSelection ? null : (
      <AppText variant="detail">
        Satışta bu ürünlerin sorulması için "Detaylar" sekmesinde "Otomatik seçim"i açın.
      </AppText>
    )}
    {form.comboGroups.map((group, at) => (
      <GroupCard
        key={group.id}
        group={group}
        operations={operations}
        isWrong={Array.isArray(problems.comboGroups) && Boolean(firstProblem([problems.comboGroups[at]]))}
      />
    ))}
    <Button
      kind="secondary"
      icon="Plus"
      text="Ürün Grubu Ekle"
      onPress={operations.handleOpenGroupNameModal}
      style={styles.addGroup}
    />
    {operations.groupNameModalVisible ? <GroupNameDialog operations={operations} /> : null}
  </>
);

/**
 * While a group has a problem, pressing its header still flips the stored flag, but the card stays
 * open until the problem is gone. A collapsed card hides its rows through `Activity`, which keeps
 * their state, whereas leaving them out would discard it. The heading replaces "i" by "İ" before
 * upper-casing, because plain `toUpperCase` would turn "içecek" into "IÇECEK" instead of "İÇECEK".
 */
function GroupCard({ group, operations, isWrong }: Editing & { group: ComboGroupDraft; isWrong: boolean }) {
  // What is marked must be visible.
  const isExpanded = group.isExpanded || isWrong;
  const theme = useThemeTokens();
  // Items carry no id, so each row takes its key from this list by position. With the bare index
  // as key, the row that moves into a freed place would inherit the state of the removed one.
  const { keys, removeKey } = useRowKeys(group.items.length);
  return (
    <Card isPadded={false} testID="combo-group">
      <View style={[ns.rowCenter, theme.bgSurfaceSecondary]}>
        <IconButton
          icon="Trash2"
          size={18}
          tone="danger"
          label={`${group.groupName} grubunu sil`}
          onPress={() => operations.handleRemoveGroup(group.id)}
        />
        <AppPressable
          isExpanded={isExpanded}
          onPress={() => operations.handleToggleGroup(group.id)}
          style={styles.toggle}
        >
          <AppText weight="semibold" style={ns.flex1}>
            {group.groupName.replaceAll('i', 'İ').toUpperCase()}
          </AppText>
          <Icon name={isExpanded ? 'ChevronUp' : 'ChevronDown'} size={18} color={theme.textSubtle.color} />
        </AppPressable>
      </View>
      <Activity mode={isExpanded ? 'visible' : 'hidden'}>
        {group.items.map((row, index) => (
          <ComboRow
            key={keys[index]}
            group={group}
            row={row}
            index={index}
            operations={operations}
            marksMissing={isWrong}
            onRemove={() => {
              // The number of items does not tell which row left, so the position is named here.
              removeKey(index);
              operations.handleRemoveItemFromGroup(group.id, index);
            }}
          />
        ))}
        <Button
          kind="quiet"
          icon="Plus"
          text="Ürün Ekle"
          onPress={() => operations.handleAddItemToGroup(group.id)}
        />
      </Activity>
    </Card>
  );
}

/**
 * The confirm button and the keyboard's submit both run `handleAddGroup`, which takes the name
 * from the store and not from an argument. It clears the visibility flag only once the name is
 * accepted, so a refused name can be corrected in place.
 */
function GroupNameDialog({ operations }: Editing) {
  const field = useRef<TextInput>(null);
  const [isShown, setShown] = useState(false);
  // In the browser the dialog underneath holds the focus until this one is shown, which defeats `autoFocus`.
  useEffect(() => {
    // Does nothing on the first run, as `isShown` is still false; `onShow` then sets it and
    // triggers the one focus call.
    if (isShown) field.current?.focus();
  }, [isShown]);
  return (
    <DialogFrame
      title="Yeni Grup Adı"
      confirmText="Ekle"
      onShow={() => setShown(true)}
      onConfirm={operations.handleAddGroup}
      onClose={() => operations.setGroupNameModalVisible(false)}
    >
      <FormInput
        ref={field}
        placeholder="Grup adını giriniz"
        maxLength={50}
        autoFocus
        value={operations.newGroupName}
        onChangeText={operations.setNewGroupName}
        onSubmitEditing={operations.handleAddGroup}
      />
    </DialogFrame>
  );
}

const styles = StyleSheet.create({
  hint: { fontStyle: 'italic' },
  addGroup: { marginBottom: 20, borderStyle: 'dashed' },
  toggle: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 48, paddingRight: 12 },
});
