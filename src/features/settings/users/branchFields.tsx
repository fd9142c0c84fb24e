/*
 * Offers two fields for choosing a user's branches: a button that unfolds the list, and chips
 * above a list that stays open. Both build on BranchSection, which draws the label, the checklist
 * and the error. The choice lives in selectedBranchIds of the form: toggleBranch changes it, and
 * chosenBranches derives the count and the chips from it. Whether the picker is open is up to its
 * parent.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { Branch } from '@/core/session/btmStore';
import { toggled } from '@/core/utils/objects';
import { AppPressable } from '@/ui/controls/AppPressable';
import { AppText } from '@/ui/controls/AppText';
import { CheckList } from '@/ui/controls/choices/choiceLists';
import { useInvalidField } from '@/ui/controls/fields/invalidFields';
import { Icon } from '@/ui/icons/Icon';
import { useOpenPart } from '@/ui/layout/FormScroll';
import { radius } from '@/ui/theme/radius';
import { colors, ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { FieldError, FormLabelInner, type UserFields } from './userFields';

type BranchFieldProps = UserFields & { branches: readonly Branch[] };

/** A button that counts the chosen branches and opens their list. */
export function BranchPickerField({
  isOpen,
  onToggleOpen,
  ...field
}: BranchFieldProps & { isOpen: boolean; onToggleOpen: () => void }) {
  const theme = useThemeTokens();
  // Counts branches that are in the list: the ids ['b1', 'gone'] with b1 as the only known branch
  // give 1.
  const count = chosenBranches(field).length;
  // Comes last in the style array, so its colour applies on top of the shared box style.
  const border = field.isWrong('selectedBranchIds') ? styles.invalid : theme.borderMedium;
  // useOpenPart is a hook called inside the JSX, so this return must not come to depend on a
  // condition.
  return (
    <View ref={useOpenPart(isOpen)}>
      <BranchSection {...field} showsList={isOpen}>
        <AppPressable isExpanded={isOpen} onPress={onToggleOpen} style={[styles.box, styles.button, border]}>
          <AppText size={16} tone={count > 0 ? 'default' : 'subtle'} style={ns.flex1}>
            {count > 0 ? `${count} şube seçildi` : 'Şube Seç'}
          </AppText>
          <Icon name="ChevronDown" size={18} color={theme.textSubtle.color} />
        </AppPressable>
      </BranchSection>
    </View>
  );
}

/** The chosen branches as chips, above a list that is always open. */
export function BranchChipsField(field: BranchFieldProps) {
  const theme = useThemeTokens();
  // Chips exist for chosen branches alone, so the toggle on press takes the branch out.
  const chips = chosenBranches(field).map(({ id, name }) => (
    <AppPressable
      key={id}
      label={`${name} seçimini kaldır`}
      onPress={() => toggleBranch(field, id)}
      style={[styles.chip, theme.bgPrimary50]}
    >
      <AppText variant="label" tone="default" lines={1} style={styles.chipText}>
        {name}
      </AppText>
      <Icon name="X" size={14} color={theme.textAccent.color} />
    </AppPressable>
  ));
  return (
    <BranchSection {...field} showsList>
      {chips.length > 0 ? <View style={styles.chips}>{chips}</View> : null}
    </BranchSection>
  );
}

/**
 * The list scrolls inside a form that scrolls too, which Android allows only with
 * nestedScrollEnabled. With taps set to "handled", the first tap ticks a branch while the keyboard
 * is open, where it would otherwise just close the keyboard.
 */
function BranchSection({
  showsList,
  children,
  ...field
}: BranchFieldProps & { showsList: boolean; children: ReactNode }) {
  const theme = useThemeTokens();
  const hasError = field.isWrong('selectedBranchIds');
  const outer = useInvalidField(hasError);
  return (
    <View ref={outer} style={ns.gap1h}>
      <FormLabelInner text="Yetkilendirilecek Şube *" />
      {children}
      {showsList ? (
        <ScrollView
          nestedScrollEnabled
          keyboardShouldPersistTaps="handled"
          style={[styles.box, styles.list, theme.borderMedium]}
        >
          <CheckList
            options={field.branches}
            selectedIds={field.form.selectedBranchIds}
            onToggle={(id) => toggleBranch(field, id)}
          />
        </ScrollView>
      ) : null}
      {hasError ? <FieldError text="En az bir şube seçilmelidir." /> : null}
    </View>
  );
}

/**
 * The result follows the order of the branch list, not the order of choosing. Ids without a known
 * branch are skipped here but stay in the form.
 */
const chosenBranches = ({ branches, form }: BranchFieldProps) =>
  branches.filter(({ id }) => form.selectedBranchIds.includes(id));

/**
 * Starts from the full id list of the form and not from chosenBranches, which would drop the ids
 * that have no known branch.
 */
const toggleBranch = ({ form, set }: BranchFieldProps, id: string) =>
  set({ selectedBranchIds: toggled(form.selectedBranchIds, id) });

/**
 * The button and the list share box, so their borders and corners match. The height limit on list
 * is what makes a long list scroll within itself.
 */
const styles = StyleSheet.create({
  box: { borderWidth: 1, borderRadius: radius.control, paddingHorizontal: 12 },
  button: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 48 },
  invalid: { borderColor: colors.danger[500] },
  list: { maxHeight: 180 },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 6 },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    maxWidth: '100%',
    minHeight: 40,
    paddingHorizontal: 12,
    borderRadius: radius.pill,
  },
  chipText: { flexShrink: 1 },
});
