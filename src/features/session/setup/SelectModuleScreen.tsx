/*
 * Lets the user choose the module to work with, then opens terminal selection. On mount it loads
 * the branches and marks the module remembered in storage. A press on a card is checked, recorded
 * in both stores and in storage, and followed by navigation. The highlighted card follows the id
 * in the setup store, while the list of modules comes from the branch store.
 */
import { useLayoutEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { getAlertService } from '@/core/ports/alertService';
import { useBTMStore } from '@/core/session/btmStore';
import type { ModuleInfo } from '@/core/session/rights/modules';
import { useSetupStore } from '@/core/session/setupStore';
import { storageService } from '@/core/session/storageService';
import { ModuleType } from '@/core/types/moduleType';
import { AppText } from '@/ui/controls/AppText';
import { Badge } from '@/ui/feedback/Badge';
import { EmptyState } from '@/ui/feedback/EmptyState';
import { Icon } from '@/ui/icons/Icon';
import { type IconName, iconNameMap } from '@/ui/icons/iconNames';
import { Card } from '@/ui/layout/Card';
import { primaryFill } from '@/ui/theme/primaryFill';
import { radius } from '@/ui/theme/radius';
import { ns } from '@/ui/theme/themeIndex';
import { useThemeTokens } from '@/ui/theme/useThemeTokens';
import { BackLink } from '../TextLink';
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
  // A layout effect, so that the first frame already shows the placeholder.
  useLayoutEffect(() => void initialize(), []);
  // Passes false while the first load is running, because the branches are still being fetched
  // then.
  useReturnWithoutBranch(!initializing);

  const handleSelectModule = async (module: ModuleInfo) => {
    // The card is disabled by the same rule; this check keeps the handler correct by itself.
    if (!canSelect(module)) return;
    // Awaited, so the choice has been written to storage before the next screen opens. If writing
    // fails, the navigation is not reached.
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
      footer={<BackLink text="Geri Dön" onPress={() => navigation.popTo('SelectBranch')} />}
    />
  );
}

/**
 * Loads the branches before reading the remembered module. A failure in either is shown as an
 * alert, with a general text if the error has no message.
 */
async function initialize(): Promise<void> {
  try {
    await loadBranches();
    const stored = await storageService.getSelectedModule();
    // Sets the id that highlights a card; it does not navigate, so the user still has to press
    // one.
    if (stored) setup.setSetupModuleSelectedId(stored);
  } catch (error) {
    getAlertService().error((error as Error).message || 'Modüller yüklenirken bir hata oluştu.');
  } finally {
    // In `finally`, because the placeholder would otherwise cover the page after a failed load.
    setup.setSetupModuleInitializing(false);
  }
}

/** The POS module cannot be disabled. */
const canSelect = ({ id, isEnabled }: ModuleInfo) => isEnabled || id === ModuleType.POS;

/**
 * Records the choice in memory first and in storage last, so the highlight does not wait for the
 * write.
 */
async function storeModule(moduleId: string): Promise<void> {
  // Pressing the highlighted module writes nothing again, and the caller still navigates.
  if (moduleId === useSetupStore.getState().setupSelectModule.selectedModuleId) return;
  setup.setSetupModuleSelectedId(moduleId);
  useBTMStore.getState().setSelectedModule(moduleId);
  await storageService.setSelectedModule(moduleId);
}

function ModuleCard({ module, onPress }: { module: ModuleInfo; onPress: (module: ModuleInfo) => void }) {
  const theme = useThemeTokens();
  const isSelected = useSetupStore((state) => state.setupSelectModule.selectedModuleId === module.id);
  const { name, description, icon, smallIcon } = module;
  // The two styles change together: a selected card has a filled box with an inverse symbol,
  // others a pale box with an accent symbol.
  const [symbolBox, symbol] = isSelected
    ? [theme.bgPrimary, theme.textInverse]
    : [theme.bgPrimary50, theme.textAccentSecondary];
  // The large icon is a faint decoration behind the content. When there is no badge, an empty view
  // takes its place, so that `justifyBetween` still pushes the small symbol to the right edge.
  return (
    <Card
      onPress={() => onPress(module)}
      disabled={!canSelect(module)}
      isSelected={isSelected}
      style={styles.card}
    >
      <View style={styles.picture}>
        <Icon name={toIconName(icon)} size={104} color={theme.textAccentSecondary.color} />
      </View>
      <View style={[ns.row, ns.justifyBetween]}>
        {isSelected ? (
          <Badge
            text="✓"
            color={theme.textInverse.color}
            backgroundColor={primaryFill.backgroundColor}
            style={ns.selfStart}
          />
        ) : (
          <View />
        )}
        <View style={[styles.symbol, symbolBox]}>
          <Icon name={toIconName(smallIcon)} size={20} color={symbol.color} />
        </View>
      </View>
      <View style={ns.gap1}>
        <AppText variant="subtitle">{name}</AppText>
        {description ? <AppText variant="detail">{description}</AppText> : null}
      </View>
    </Card>
  );
}

/** The name may be prefixed with its icon family: "fas fa-eye". */
function toIconName(text: string): IconName | undefined {
  // "fas fa-eye" splits into "fas" and "fa-eye", and the second part wins. A single word such as
  // "fa-eye" has no second part, so the first is used.
  const [first, second] = text.trim().split(/\s+/);
  const name = second ?? first;
  // An empty or unknown name gives undefined instead of a name that the icon map does not contain.
  return name && name in iconNameMap ? (name as IconName) : undefined;
}

/**
 * The negative offsets push the background picture past the card's corner, and `overflow:
 * 'hidden'` cuts off what sticks out.
 */
const styles = StyleSheet.create({
  card: {
    flexGrow: 1,
    justifyContent: 'space-between',
    gap: 16,
    minHeight: 160,
    overflow: 'hidden',
  },
  picture: { position: 'absolute', right: -16, bottom: -20, opacity: 0.07 },
  symbol: {
    width: 36,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.control,
  },
});
