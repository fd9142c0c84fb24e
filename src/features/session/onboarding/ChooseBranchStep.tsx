/*
 * Asks whether the company has one branch or several, the first step of the onboarding wizard.
 * Pressing a card only marks it in the onboarding store; the confirm button turns the mark into
 * the branch type and picks the next step.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { CompanyStructure } from '@/data/onboarding/onboardingTypes';
import { Icon } from '@/ui/icons/Icon';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { useDeviceType } from '@/ui/useDeviceType';
import { ChoiceCard, ChoiceMark } from './ChoiceCard';
import { useOnboardingStore } from './onboardingStore';
import { StepPage } from './StepPage';

/**
 * Shared with the department step, which shows the same subtitle.
 */
export const PLAN_SUBTITLE =
  'Planınıza göre firmanızın kurgusunu hazırlamak için bilgilerinize ihtiyacımız var. Daha sonra bu bilgileri değiştirebilirsiniz.';

export function ChooseBranchStep() {
  const { isTablet } = useDeviceType();
  // Null while no card is marked, which keeps the button disabled.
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
 * `shops` only draws the card: one store icon per entry, with the number as its key. It does not
 * limit how many branches can be entered.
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
  // Pressing the marked card clears the mark and pressing the other one replaces it, so at most
  // one card is marked.
  const toggle = () => useOnboardingStore.getState().setOnboardingSelectedCard(isChosen ? null : structure);
  return (
    <ChoiceCard name={name} isChosen={isChosen} onPress={toggle} style={[styles.card, isTablet && ns.flex1]}>
      <ChoiceMark isChosen={isChosen} />
      <View style={ns.row}>
        {shops.map((shop) => (
          <Icon key={shop} name="Store" size={48} color={theme.textAccentSecondary.color} />
        ))}
      </View>
      <Text style={[ns.textXl, ns.fontSemibold, theme.textPrimary]}>{name}</Text>
      <Text style={[ns.textSm, ns.textCenter, theme.textSecondary]}>{text}</Text>
    </ChoiceCard>
  );
}

function confirmStructure(): void {
  const {
    onboardingSelectedCard: structure,
    setOnboardingBranchType,
    setOnboardingCurrentStep,
  } = useOnboardingStore.getState();
  // Without a mark there is nothing to store; the check also narrows the type to a real structure.
  if (!structure) return;
  // The department step reads this value to decide where its back button leads, so it must be
  // stored before moving on.
  setOnboardingBranchType(structure);
  // A single branch needs no list of names, so `single` skips step 2 and goes straight to the
  // departments.
  setOnboardingCurrentStep(structure === 'single' ? 3 : 2);
}

const styles = StyleSheet.create({ card: { alignItems: 'center', gap: 12 } });
