/*
 * Lets the user choose one or more departments and confirms them for the request. The store holds
 * only the chosen types, toggled by the cards; names are looked up from DEPARTMENT_CARDS on
 * continuing. The way back depends on the confirmed branch type, because a single-branch company
 * never saw the branch step.
 */
import { StyleSheet, View } from 'react-native';
import { DEPARTMENT_CARDS } from '@/core/constants/options';
import { AppText } from '@/ui/controls/AppText';
import { Badge } from '@/ui/feedback/Badge';
import { Icon } from '@/ui/icons/Icon';
import type { IconName } from '@/ui/icons/iconNames';
import { radius } from '@/ui/theme/radius';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { useOnboardingStore } from '../onboardingStore';
import { StepPage } from '../StepPage';
import { ChoiceCard, ChoiceMark } from './ChoiceCard';
import { PLAN_SUBTITLE } from './ChooseBranchStep';

/**
 * Subscribes to the chosen types, so each toggle updates the cards and the main button, which
 * needs at least one choice.
 */
export function ChooseDepartmentStep() {
  const types = useOnboardingStore((wizard) => wizard.onboardingSelectedTypes);
  return (
    <StepPage
      title="Departman Seçimi"
      subtitle={PLAN_SUBTITLE}
      onBack={goBack}
      button={{ disabled: !types.length, onPress: confirmDepartments }}
    >
      {DEPARTMENT_CARDS.map((card) => (
        <DepartmentCard key={card.type} {...card} isChosen={types.includes(card.type)} />
      ))}
    </StepPage>
  );
}

/**
 * Keyed by the card's type. A type without an entry gets the 'Store' icon, so a new department
 * card works before it has its own.
 */
const ICONS: Record<string, IconName | undefined> = {
  AlaCarte: 'Utensils',
  FastFood: 'Package',
  Takeaway: 'ShoppingBag',
  OnlineSystem: 'Globe',
};

/**
 * A disabled card stays visible with a badge that says it is coming soon.
 */
function DepartmentCard({
  type,
  name,
  description,
  disabled,
  isChosen,
}: (typeof DEPARTMENT_CARDS)[number] & { isChosen: boolean }) {
  const theme = useThemeTokens();
  const toggle = () => useOnboardingStore.getState().toggleOnboardingSelectedType(type);
  return (
    <ChoiceCard name={name} isChosen={isChosen} disabled={disabled} onPress={toggle} style={styles.card}>
      <View style={[styles.icon, theme.bgPrimary50]}>
        <Icon name={ICONS[type] ?? 'Store'} size={24} color={theme.textAccent.color} />
      </View>
      <View style={[ns.flex1, ns.gap1]}>
        <View style={[ns.rowCenterWrap, ns.gap2]}>
          <AppText variant="subtitle">{name}</AppText>
          {disabled && <Badge text="Yakında" tone="warning" />}
        </View>
        <AppText variant="detail" lines={3}>
          {description}
        </AppText>
      </View>
      <ChoiceMark isChosen={isChosen} />
    </ChoiceCard>
  );
}

/**
 * Mirrors the jump made by the first step: 'multiple' returns to 2, anything else to 1.
 */
function goBack(): void {
  const { onboardingBranchType, setOnboardingCurrentStep } = useOnboardingStore.getState();
  setOnboardingCurrentStep(onboardingBranchType === 'multiple' ? 2 : 1);
}

/**
 * Replaces the confirmed departments with the current choice, so returning here and changing it
 * leaves nothing of the old one.
 */
function confirmDepartments(): void {
  const {
    onboardingSelectedTypes: types,
    setOnboardingDepartments,
    setOnboardingCurrentStep,
  } = useOnboardingStore.getState();
  // Looks up the card for each chosen type, keeping the order of the choices. A type with no
  // matching card gives an empty array, which flatMap drops, so no undefined entry reaches the
  // next line.
  const cards = types.flatMap((chosen) => DEPARTMENT_CARDS.filter(({ type }) => type === chosen));
  // Copies just the two fields the request needs, leaving out display data such as the
  // description.
  setOnboardingDepartments(cards.map(({ name, type }) => ({ name, type })));
  setOnboardingCurrentStep(4);
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  icon: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center', borderRadius: radius.card },
});
