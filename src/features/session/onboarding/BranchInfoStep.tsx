/*
 * Collects the names of a company's branches, the second step of the onboarding wizard. The names
 * live in the onboarding store as a plain list, and each row edits or removes its entry by
 * position. Confirming checks the list again, stores trimmed branch objects and moves on to step
 * 3.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { getAlertService } from '@/core/ports/alertService';
import { TextField } from '@/ui/controls/TextField';
import { Icon } from '@/ui/icons/Icon';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { useOnboardingStore } from './onboardingStore';
import { StepPage } from './StepPage';

export function BranchInfoStep() {
  // Only the names are subscribed to; the actions are read once through `getState`, so other
  // changes in the wizard do not render this step again.
  const names = useOnboardingStore((wizard) => wizard.onboardingBranchNames);
  const { addOnboardingBranchName, setOnboardingCurrentStep } = useOnboardingStore.getState();
  // An empty row is marked as missing only once the first branch has a name: `['', '']` marks
  // nothing, `['A', '']` marks the second row. The last remaining row has no delete button, so the
  // list cannot be emptied here.
  return (
    <StepPage
      title="Şube Bilgileri"
      subtitle="İşletmenizin şube bilgilerine ihtiyacımız var."
      onBack={() => setOnboardingCurrentStep(1)}
      button={{ disabled: !areNamed(names), onPress: confirmBranches }}
    >
      <View style={ns.gap4}>
        {Object.entries(names).map(([at, name]) => (
          <BranchNameRow
            key={at}
            at={Number(at)}
            name={name}
            isMissing={!name && !!names[0]}
            canDelete={names.length > 1}
          />
        ))}
        <AddBranchButton onPress={addOnboardingBranchName} />
      </View>
    </StepPage>
  );
}

interface BranchNameRowProps {
  /**
   * Position in the list, counted from 0. It is also the row's key, so after a removal the later
   * names move up into the rows before them.
   */
  at: number;
  name: string;
  isMissing: boolean;
  canDelete: boolean;
}

function BranchNameRow({ at, name, isMissing, canDelete }: BranchNameRowProps) {
  const theme = useThemeTokens();
  const { updateOnboardingBranchName, removeOnboardingBranchName } = useOnboardingStore.getState();
  // Counted from 1 for the reader: position 0 is labelled `Şube 1 Adı`. The delete button's
  // accessibility label is built from it too.
  const label = `Şube ${at + 1} Adı`;
  return (
    <View style={styles.row}>
      <TextField
        label={label}
        placeholder="Şube adını giriniz"
        value={name}
        onChangeText={(text) => updateOnboardingBranchName(at, text)}
        error={isMissing}
        style={ns.flex1}
      />
      {canDelete && (
        <Pressable
          onPress={() => removeOnboardingBranchName(at)}
          style={styles.delete}
          role="button"
          accessibilityLabel={`${label} alanını sil`}
        >
          <Icon name="Trash2" size={20} color={theme.textDanger.color} />
        </Pressable>
      )}
    </View>
  );
}

function AddBranchButton({ onPress }: { onPress: () => void }) {
  const theme = useThemeTokens();
  return (
    <Pressable onPress={onPress} style={[styles.add, theme.borderMedium]} role="button">
      <Icon name="Plus" size={18} color={theme.textAccent.color} />
      <Text style={[ns.text15, ns.fontMedium, theme.textAccent]}>Yeni Şube</Text>
    </Pressable>
  );
}

/**
 * The length check is needed because `every` is true for an empty list. A name of spaces counts as
 * empty.
 */
const areNamed = (names: string[]) => names.length > 0 && names.every((name) => name.trim());

function confirmBranches(): void {
  const {
    onboardingBranchNames: names,
    setOnboardingBranches,
    setOnboardingCurrentStep,
  } = useOnboardingStore.getState();
  // The same condition disables the button, so this guards the step should it be called in another
  // way.
  if (!areNamed(names)) {
    getAlertService().warning('Lütfen tüm şube adlarını doldurunuz.');
    return;
  }
  // Spaces around a name are dropped only here; while typing, the store keeps the text as entered.
  setOnboardingBranches(names.map((name) => ({ name: name.trim() })));
  setOnboardingCurrentStep(3);
}

/**
 * `flex-end` lines the delete button up with the bottom of the text field.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-end', gap: 4 },
  delete: { width: 48, height: 48, alignItems: 'center', justifyContent: 'center' },
  add: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    minHeight: 48,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderRadius: 10,
  },
});
