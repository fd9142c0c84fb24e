import { useLayoutEffect } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { getAlertService } from '@/core/ports/alertService';
import { useBTMStore } from '@/core/session/btmStore';
import type { ModuleInfo } from '@/core/session/modules';
import { useSetupStore } from '@/core/session/setupStore';
import { storageService } from '@/core/session/storageService';
import { ModuleType } from '@/core/types/moduleType';
import { Button } from '@/ui/controls/Button';
import { EmptyState } from '@/ui/feedback/EmptyState';
import { Icon } from '@/ui/icons/Icon';
import { type IconName, iconNameMap } from '@/ui/icons/iconNames';
import { primaryFill } from '@/ui/theme/primaryFill';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { loadBranches } from './branchSelection';
import { SetupPage } from './SetupPage';
import { ModuleGridSkeleton } from './SetupSkeletons';
import { useReturnWithoutBranch, useSetupNavigation } from './setupRoutes';

const setup = useSetupStore.getState();

export function SelectModuleScreen() {
  const navigation = useSetupNavigation();
  const modules = useBTMStore((btm) => btm.modules);
  const isLoadingBranches = useBTMStore((btm) => btm.branchLoading);
  const initializing = useSetupStore((state) => state.setupSelectModule.initializing);
  // Before the first frame, so that the screen opens with its placeholder.
  useLayoutEffect(() => void initialize(), []);
  useReturnWithoutBranch(!initializing);

  const handleSelectModule = async (module: ModuleInfo) => {
    if (!canSelect(module)) return;
    await storeModule(module.id);
    navigation.navigate('SelectTerminal');
  };
  return (
    <SetupPage
      icon="ShoppingCart"
      title="Hoş Geldiniz"
      text="İşlemlerinize devam etmek için bir modül seçin"
      columns={2}
      gap={14}
      maxWidth={760}
      placeholder={(initializing || isLoadingBranches) && <ModuleGridSkeleton />}
      items={modules}
      card={(module) => <ModuleCard module={module} onPress={handleSelectModule} />}
      empty={<EmptyState icon="Package" title="Henüz tanımlı modül bulunmuyor." />}
      footer={
        <Button
          kind="secondary"
          icon="ChevronLeft"
          text="Geri Dön"
          onPress={() => navigation.popTo('SelectBranch')}
        />
      }
    />
  );
}

async function initialize(): Promise<void> {
  try {
    await loadBranches();
    const stored = await storageService.getSelectedModule();
    if (stored) setup.setSetupModuleSelectedId(stored);
  } catch (error) {
    getAlertService().error((error as Error).message || 'Modüller yüklenirken bir hata oluştu.');
  } finally {
    setup.setSetupModuleInitializing(false);
  }
}

/** The POS module cannot be disabled. */
const canSelect = ({ id, isEnabled }: ModuleInfo) => isEnabled || id === ModuleType.POS;

async function storeModule(moduleId: string): Promise<void> {
  if (moduleId === useSetupStore.getState().setupSelectModule.selectedModuleId) return;
  setup.setSetupModuleSelectedId(moduleId);
  useBTMStore.getState().setSelectedModule(moduleId);
  await storageService.setSelectedModule(moduleId);
}

function ModuleCard({ module, onPress }: { module: ModuleInfo; onPress: (module: ModuleInfo) => void }) {
  const theme = useThemeTokens();
  const isSelected = useSetupStore((state) => state.setupSelectModule.selectedModuleId === module.id);
  const isOff = !canSelect(module);
  const { name, description, icon, smallIcon } = module;
  const [card, symbolBox, symbol] = isSelected
    ? [[theme.bgPrimary50, theme.borderPrimary], theme.bgPrimary, theme.textInverse]
    : [[theme.bgSurface, theme.borderDefault], theme.bgPrimary50, theme.textAccentSecondary];
  return (
    <Pressable
      onPress={() => onPress(module)}
      disabled={isOff}
      role="button"
      aria-selected={isSelected}
      style={({ pressed }) => [styles.card, card, pressed && ns.opacity80, isOff && ns.opacity50]}
    >
      <View style={styles.picture}>
        <Icon name={toIconName(icon)} size={104} color={theme.textAccentSecondary.color} />
      </View>
      <View style={[ns.row, ns.justifyBetween]}>
        {isSelected ? <Text style={[styles.tick, primaryFill, theme.textInverse]}>✓</Text> : <View />}
        <View style={[styles.symbol, symbolBox]}>
          <Icon name={toIconName(smallIcon)} size={20} color={symbol.color} />
        </View>
      </View>
      <View style={ns.gap1}>
        <Text style={[ns.text17, ns.fontSemibold, theme.textPrimary]}>{name}</Text>
        {description ? <Text style={[ns.text13, theme.textSecondary]}>{description}</Text> : null}
      </View>
    </Pressable>
  );
}

/** The name may be prefixed with its icon family: "fas fa-eye". */
function toIconName(text: string): IconName | undefined {
  const [first, second] = text.trim().split(/\s+/);
  const name = second ?? first;
  return name && name in iconNameMap ? (name as IconName) : undefined;
}

const styles = StyleSheet.create({
  card: {
    flexGrow: 1,
    justifyContent: 'space-between',
    gap: 16,
    minHeight: 160,
    padding: 18,
    borderWidth: 1.5,
    borderRadius: 20,
    overflow: 'hidden',
  },
  picture: { position: 'absolute', right: -16, bottom: -20, opacity: 0.07 },
  symbol: { width: 36, height: 36, alignItems: 'center', justifyContent: 'center', borderRadius: 10 },
  tick: {
    width: 24,
    height: 24,
    borderRadius: 12,
    overflow: 'hidden',
    fontSize: 13,
    lineHeight: 24,
    fontWeight: '700',
    textAlign: 'center',
  },
});
