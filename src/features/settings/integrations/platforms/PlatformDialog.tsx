import type { ReactNode } from 'react';
import { useWindowDimensions } from 'react-native';
import { getAlertService } from '@/core/ports/alertService';
import type { ToastTexts } from '@/features/settings/shared/runWithToast';
import { TabbedFormDialog } from '@/features/settings/shared/TabbedFormDialog';
import { useIsDark } from '@/ui/theme/DarkSchemeContext';
import { brandOf } from '../integrationKinds';
import type { IntegrationDialogProps } from '../integrationSummary';
import { useIntegrationSave } from '../useIntegrationSave';
import type { FormProblem } from './platformForm';

interface PlatformDialogProps extends Omit<IntegrationDialogProps, 'visible'> {
  type: keyof typeof TAB_TEXT_COLORS;
  title: string;
  form: {
    loading: boolean;
    activeIndex: number;
    setLoading: (isLoading: boolean) => void;
    setActiveIndex: (tab: number) => void;
    setFormValid: (isValid: boolean) => void;
  };
  basicTab: ReactNode;
  advancedTab: ReactNode;
  restaurantTab: ReactNode;
  /** Why the form cannot be saved as it is. */
  findProblem: () => FormProblem | null | Promise<FormProblem | null>;
  write: (branchId: string) => Promise<unknown>;
  texts: ToastTexts;
}

const TABS = ['Ayarlar', 'Gelişmiş Ayarlar', 'Restoran Ayarları'];
/** Header, tabs, footer and a body of 400. */
const HEIGHT = 582;

/** Shades of the brand colours with enough contrast for text. */
const TAB_TEXT_COLORS = {
  GetirYemek: { light: '#5d3ebc', dark: '#b9a7f5' },
  YemekSepeti: { light: '#d90246', dark: '#ff7aa2' },
  TrendyolYemek: { light: '#b45309', dark: '#f9a15c' },
};

export const usePlatformTextColor = (type: PlatformDialogProps['type']) =>
  TAB_TEXT_COLORS[type][useIsDark() ? 'dark' : 'light'];

/** The frame of the delivery platforms' settings. */
export function PlatformDialog({
  type,
  title,
  form,
  findProblem,
  write,
  texts,
  onSave,
  onClose,
  ...tabs
}: PlatformDialogProps) {
  const saveAndClose = useIntegrationSave(form.setLoading);
  const { height } = useWindowDimensions();
  const brand = brandOf(type);
  const textColor = usePlatformTextColor(type);

  async function save() {
    const problem = await findProblem();
    if (problem) {
      if (problem.marksFields) form.setFormValid(false);
      form.setActiveIndex(problem.tab);
      return getAlertService().warning(problem.text);
    }
    return saveAndClose({ write, texts, onSave, onClose });
  }

  return (
    <TabbedFormDialog
      {...brand}
      title={title}
      maxWidth={540}
      heightRatio={Math.min(0.85, HEIGHT / height)}
      tabs={TABS}
      hasEqualTabs
      tabColors={{ line: brand.iconColor, text: textColor }}
      activeTab={form.activeIndex}
      onTabPress={form.setActiveIndex}
      confirmIcon="Save"
      busyText="Kaydet"
      isBusy={form.loading}
      cancelsWhileBusy
      onSave={save}
      onHide={onClose}
    >
      {[tabs.basicTab, tabs.advancedTab, tabs.restaurantTab][form.activeIndex]}
    </TabbedFormDialog>
  );
}
