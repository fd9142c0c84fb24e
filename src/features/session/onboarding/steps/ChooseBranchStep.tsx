/*
 * Asks whether the company has one branch or several, as the first step of the wizard. Pressing a
 * card only marks it in the store; continuing turns the mark into the confirmed branch type. That
 * type decides whether the branch step is shown, where the department step goes back to and
 * whether branches are sent at all.
 */
import { StyleSheet, View } from 'react-native';
import type { CompanyStructure } from '@/data/onboarding/onboardingTypes';
import { AppText } from '@/ui/controls/AppText';
import { Icon } from '@/ui/icons/Icon';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { useDeviceType } from '@/ui/useDeviceType';
import { useOnboardingStore } from '../onboardingStore';
import { StepPage } from '../StepPage';
import { ChoiceCard, ChoiceMark } from './ChoiceCard';

/**
 * Also used by the department step, so a change to the text shows on both.
 */
export const PLAN_SUBTITLE =
  'Planınıza göre firmanızın kurgusunu hazırlamak için bilgilerinize ihtiyacımız var. Daha sonra bu bilgileri değiştirebilirsiniz.';

/**
 * Passes no onBack, so the page has no back link and the system back button leaves the app. The
 * cards sit side by side on tablets and stacked elsewhere.
 */
export function ChooseBranchStep() {
  const { isTablet } = useDeviceType();
  const marked = useOnboardingStore((wizard) => wizard.onboardingSelectedCard);
  return (
    <StepPage
      title="Firmanızın kurgusunu nasıl planlıyorsunuz?"
      subtitle={PLAN_SUBTITLE}
      isCentered
      button={{ disabled: !marked, onPress: confirmStructure }}
    >
      <View style={[ns.gap4, isTablet && ns.row]}>
        {STRUCTURES.map((card) => (
          <StructureCard key={card.structure} {...card} isChosen={card.structure === marked} />
        ))}
      </View>
    </StepPage>
  );
}

/**
 * Each number in shops draws one store icon and serves as its key, so the numbers within a list
 * must differ.
 */
const STRUCTURES: { structure: CompanyStructure; name: string; text: string; shops: number[] }[] = [
  { structure: 'single', name: 'Tek Şube', text: 'Firmanız tek şubeli yapılı ise', shops: [1] },
  { structure: 'multiple', name: 'Çoklu Şube', text: 'Firmanız birden fazla şubeli ise', shops: [1, 2] },
];

function StructureCard({
  structure,
  name,
  text,
  shops,
  isChosen,
}: (typeof STRUCTURES)[number] & { isChosen: boolean }) {
  const theme = useThemeTokens();
  const { isTablet } = useDeviceType();
  // Pressing the marked card clears the choice, which disables the main button again; pressing the
  // other card replaces it, so at most one is marked.
  const toggle = () => useOnboardingStore.getState().setOnboardingSelectedCard(isChosen ? null : structure);
  return (
    <ChoiceCard
      name={name}
      isChosen={isChosen}
      onPress={toggle}
      style={isTablet ? styles.wideCard : styles.card}
    >
      <ChoiceMark isChosen={isChosen} />
      <View style={ns.row}>
        {shops.map((shop) => (
          <Icon key={shop} name="Store" size={isTablet ? 48 : 28} color={theme.textAccentSecondary.color} />
        ))}
      </View>
      <AppText variant="title">{name}</AppText>
      <AppText variant="detail" align="center">
        {text}
      </AppText>
    </ChoiceCard>
  );
}

/**
 * Confirms the marked structure and picks the next step: 'single' jumps to 3, the departments, and
 * 'multiple' goes to 2, the branch names.
 */
function confirmStructure(): void {
  const {
    onboardingSelectedCard: structure,
    setOnboardingBranchType,
    setOnboardingCurrentStep,
  } = useOnboardingStore.getState();
  // Narrows the type and keeps a missing choice from being confirmed.
  if (!structure) return;
  // Branch names typed earlier are left alone when the choice changes to 'single'; the request
  // leaves them out.
  setOnboardingBranchType(structure);
  setOnboardingCurrentStep(structure === 'single' ? 3 : 2);
}

const styles = StyleSheet.create({
  card: { alignItems: 'center', gap: 4, padding: 10 },
  wideCard: { flex: 1, alignItems: 'center', gap: 12, padding: 24 },
});
