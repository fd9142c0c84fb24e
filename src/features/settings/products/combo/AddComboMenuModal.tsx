import { productService } from '@/data/catalogue/productService';
import { tableColors } from '@/features/settings/common/settingsOptions';
import { runWithToast } from '@/features/settings/shared/runWithToast';
import { TabbedFormDialog } from '@/features/settings/shared/TabbedFormDialog';
import { useFreshForm } from '@/features/settings/shared/useRecordForm';
import type { ComboForm, ComboGroupDraft } from '@/features/settings/store/productForms';
import { useSettingsUI1Store } from '@/features/settings/store/ui1/settingsUI1Store';
import { ColorPickerGridInner } from '@/ui/controls/choices/ColorPickerGrid';
import { SwitchRow } from '@/ui/controls/choices/SwitchRow';
import { FormSection } from '../controls/formControls';
import { ComboGeneralTabInner } from '../form/generalTabs';
import { GENERAL_TAB } from '../form/productRequests';
import { currentForms, currentTarget, fixedFailure, showValidation, whileSaving } from '../formSaving';
import { useDefaultVat, useProductLookups } from '../useProductLookups';
import { useTargetIds } from '../useProductSettingsState';
import { ComboGroupsTab } from './ComboGroupsTab';
import { findComboProblem, GROUPS_TAB, toComboRequest } from './comboRequest';
import { type ComboGroupOperations, useComboGroupOperations } from './useComboGroupOperations';

interface DialogProps {
  onHide: () => void;
  /** The dialog invalidates no query; the caller does that here. */
  onProductCreated: () => void;
}

const TABS = ['Genel', 'Detaylar', 'Menü Ürünleri'];

const {
  setProductSettComboFormField: setFields,
  setProductSettComboGroups: setGroups,
  resetProductSettComboForm: reset,
} = useSettingsUI1Store.getState();

/** Loads the categories of the selected menu while it is hidden too. */
export function AddComboMenuModalInner({ visible, ...dialog }: DialogProps & { visible: boolean }) {
  const [menuId] = useTargetIds();
  const comboGroups = useSettingsUI1Store((store) => store.su1Product.comboGroups);
  const operations = useComboGroupOperations({ menuId, comboGroups, onComboGroupsChange: setGroups });
  return visible ? <ComboDialog {...dialog} groups={comboGroups} operations={operations} /> : null;
}

function ComboDialog({
  groups,
  operations,
  onHide,
  onProductCreated,
}: DialogProps & { groups: ComboGroupDraft[]; operations: ComboGroupOperations }) {
  const form = useSettingsUI1Store((store) => store.su1Product.comboForm);
  const { currencyId } = useProductLookups();
  useFreshForm(reset);
  useDefaultVat(form.vatTemplateId, setFields);

  const save = async () => {
    const target = currentTarget();
    const { comboForm, comboGroups } = currentForms();
    if (!target || !showValidation(findComboProblem(comboForm, comboGroups), setFields)) return false;
    const request = toComboRequest(comboForm, comboGroups, currencyId);
    const isSaved = await whileSaving(setFields, () =>
      runWithToast(() => productService.createProduct(target.menuId, target.categoryId, request), {
        success: 'Kombo menü başarıyla oluşturuldu',
        ...fixedFailure('Kombo menü oluşturulurken bir hata oluştu'),
      }),
    );
    // The list also shows whether a creation without a response was carried out.
    if (isSaved !== false) onProductCreated();
    return isSaved;
  };
  return (
    <TabbedFormDialog
      form="sheet"
      heightRatio={0.95}
      title="Kombo Menü Ekle"
      subtitle="Firmanıza ait yeni kombo menüyü ekleyin"
      tabs={TABS}
      activeTab={form.activeTab}
      onTabPress={showTab}
      isBusy={form.saving}
      onSave={save}
      onHide={onHide}
    >
      {form.activeTab === GENERAL_TAB ? (
        <ComboGeneralTabInner form={form} setFields={setFields} />
      ) : form.activeTab === GROUPS_TAB ? (
        <ComboGroupsTab groups={groups} operations={operations} marksMissing={!form.formValid} />
      ) : (
        <ComboDetailsTab form={form} />
      )}
    </TabbedFormDialog>
  );
}

function showTab(activeTab: number) {
  const { name, code } = currentForms().comboForm;
  if (activeTab !== GROUPS_TAB || (name.trim() && code.trim())) setFields({ activeTab });
  else showValidation({ tab: GENERAL_TAB, text: 'Lütfen önce genel bilgileri doldurunuz' }, setFields);
}

const ComboDetailsTab = ({ form }: { form: ComboForm }) => (
  <>
    <ColorPickerGridInner
      label="Ürün Rengi"
      colorList={tableColors}
      selectedColor={form.color}
      onSelectColor={(color) => setFields({ color })}
    />
    <FormSection label="Otomatik Seçim">
      <SwitchRow
        title="Otomatik seçim aktif"
        value={form.isAutomaticSelection}
        onValueChange={(isAutomaticSelection) => setFields({ isAutomaticSelection })}
      />
    </FormSection>
  </>
);
