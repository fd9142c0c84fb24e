/*
 * Collects the branch names of a company with several branches. Each row edits its entry in the
 * store's list of unconfirmed names, so the input outlives the step when the user moves back or
 * on. Continuing copies trimmed names into the confirmed branches and opens the department step.
 */
import { StyleSheet, View } from 'react-native';
import { getAlertService } from '@/core/ports/alertService';
import { TextLink } from '@/features/session/TextLink';
import { TextField } from '@/ui/controls/fields/TextField';
import { IconButton } from '@/ui/controls/IconButton';
import { radius } from '@/ui/theme/radius';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { useOnboardingStore } from '../onboardingStore';
import { StepPage } from '../StepPage';

export function BranchInfoStep() {
  const theme = useThemeTokens();
  const names = useOnboardingStore((wizard) => wizard.onboardingBranchNames);
  // Actions are read without subscribing; only a change to the names renders the step again.
  const { addOnboardingBranchName, setOnboardingCurrentStep } = useOnboardingStore.getState();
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
        <TextLink
          role="button"
          icon="Plus"
          text="Yeni Şube"
          onPress={addOnboardingBranchName}
          style={[styles.add, theme.borderMedium]}
        />
      </View>
    </StepPage>
  );
}

interface BranchNameRowProps {
  /**
   * Zero-based index into onboardingBranchNames; the label shows it plus one. It is also the row's
   * key, since names may repeat or be blank.
   */
  at: number;
  name: string;
  /**
   * Set for an empty name once the first branch has one, so an untouched form shows no errors.
   * With 'Moda' first and the second row empty, the second is marked; with both empty, neither is.
   */
  isMissing: boolean;
  /**
   * False for a sole row, in line with the store, which refuses to remove the last name.
   */
  canDelete: boolean;
}

function BranchNameRow({ at, name, isMissing, canDelete }: BranchNameRowProps) {
  const { updateOnboardingBranchName, removeOnboardingBranchName } = useOnboardingStore.getState();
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
        <IconButton
          icon="Trash2"
          tone="danger"
          label={`${label} alanını sil`}
          onPress={() => removeOnboardingBranchName(at)}
          style={styles.delete}
        />
      )}
    </View>
  );
}

/**
 * Names made only of spaces do not count. The length check is needed because every returns true
 * for an empty list.
 */
const areNamed = (names: string[]) => names.length > 0 && names.every((name) => name.trim());

/**
 * Reads the names from the store at the moment of the press, not from the last render.
 */
function confirmBranches(): void {
  const {
    onboardingBranchNames: names,
    setOnboardingBranches,
    setOnboardingCurrentStep,
  } = useOnboardingStore.getState();
  // Repeats the condition that disables the button, so blank names are never confirmed whichever
  // way this is called.
  if (!areNamed(names)) {
    getAlertService().warning('Lütfen tüm şube adlarını doldurunuz.');
    return;
  }
  // Replaces any branches confirmed earlier. The typed names stay as they were, so coming back to
  // this step shows the same rows.
  setOnboardingBranches(names.map((name) => ({ name: name.trim() })));
  setOnboardingCurrentStep(3);
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-end', gap: 4 },
  delete: { minHeight: 48 },
  add: { minHeight: 48, borderWidth: 1, borderStyle: 'dashed', borderRadius: radius.control },
});
