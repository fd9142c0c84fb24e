/*
 * Lets the user pick one or more departments, the third step of the onboarding wizard. The cards
 * come from `DEPARTMENT_CARDS`, while the onboarding store holds just the chosen types. Confirming
 * looks up the name for each type, stores the pairs and opens step 4.
 */
import { StyleSheet, Text, View } from 'react-native';
import { DEPARTMENT_CARDS } from '@/core/constants/options';
import { Icon } from '@/ui/icons/Icon';
import type { IconName } from '@/ui/icons/iconNames';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { ChoiceCard, ChoiceMark } from './ChoiceCard';
import { PLAN_SUBTITLE } from './ChooseBranchStep';
import { useOnboardingStore } from './onboardingStore';
import { StepPage } from './StepPage';

export function ChooseDepartmentStep() {
  // Several types can be chosen at once; the button stays disabled while the list is empty.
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
 * The value type includes `undefined`, so a card whose type has no entry here must be handled; it
 * gets the `Store` icon.
 */
const ICONS: Record<string, IconName | undefined> = {
  AlaCarte: 'Utensils',
  FastFood: 'Package',
  Takeaway: 'ShoppingBag',
  OnlineSystem: 'Globe',
};

function DepartmentCard({
  type,
  name,
  description,
  disabled,
  isChosen,
}: (typeof DEPARTMENT_CARDS)[number] & { isChosen: boolean }) {
  // A disabled card stays visible but cannot be pressed, and shows a badge next to its name.
  const theme = useThemeTokens();
  const toggle = () => useOnboardingStore.getState().toggleOnboardingSelectedType(type);
  return (
    <ChoiceCard name={name} isChosen={isChosen} disabled={disabled} onPress={toggle} style={styles.card}>
      <View style={[styles.icon, theme.bgPrimary50]}>
        <Icon name={ICONS[type] ?? 'Store'} size={28} color={theme.textAccent.color} />
      </View>
      <View style={[ns.flex1, ns.gap1]}>
        <View style={[ns.rowCenter, ns.gap2]}>
          <Text style={[ns.textLg, ns.fontSemibold, theme.textPrimary]}>{name}</Text>
          {disabled && <SoonBadge />}
        </View>
        <Text style={[ns.textSm, ns.lh20, theme.textSecondary]} numberOfLines={3}>
          {description}
        </Text>
      </View>
      <ChoiceMark isChosen={isChosen} />
    </ChoiceCard>
  );
}

function SoonBadge() {
  const theme = useThemeTokens();
  return (
    <View style={[styles.badge, theme.bgWarning50]}>
      <Text style={[ns.text11, ns.fontSemibold, theme.textWarning]}>Yakında</Text>
    </View>
  );
}

function goBack(): void {
  const { onboardingBranchType, setOnboardingCurrentStep } = useOnboardingStore.getState();
  // Mirrors the way forward: with several branches the user came from the branch names in step 2,
  // otherwise straight from step 1.
  setOnboardingCurrentStep(onboardingBranchType === 'multiple' ? 2 : 1);
}

function confirmDepartments(): void {
  const {
    onboardingSelectedTypes: types,
    setOnboardingDepartments,
    setOnboardingCurrentStep,
  } = useOnboardingStore.getState();
  // The store has only the types, so the name is taken from the card list. A type without a card
  // would get an empty name.
  const nameOf = (type: string) => DEPARTMENT_CARDS.find((card) => card.type === type)?.name ?? '';
  // Keeps the order of the selected types, which need not be the order of the cards on screen.
  setOnboardingDepartments(types.map((type) => ({ name: nameOf(type), type })));
  setOnboardingCurrentStep(4);
}

/**
 * The badge's radius is far larger than its height, which gives it fully rounded ends.
 */
const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: 16 },
  icon: { width: 56, height: 56, alignItems: 'center', justifyContent: 'center', borderRadius: 12 },
  badge: { paddingVertical: 2, paddingHorizontal: 8, borderRadius: 9999 },
});
