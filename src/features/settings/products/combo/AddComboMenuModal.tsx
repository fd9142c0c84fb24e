/*
 * The sheet for creating a combo menu, with tabs for general data, details and product groups.
 * comboForm joins two parts of the store into one form, which RecordDialog reads, checks and
 * resets. On saving, the form becomes a request for the menu and category selected at that moment,
 * and the caller is told unless the creation failed. The group operations live in the outer
 * component, so they remain while the dialog itself is unmounted.
 */
import { getAlertService } from '@/core/ports/alertService';
import { productService } from '@/data/catalogue/productService';
import { tableColors } from '@/features/settings/common/settingsOptions';
import type { DialogForm } from '@/features/settings/shared/dialogForm';
import { type FormFields, firstProblem } from '@/features/settings/shared/formFields';
import { RecordDialog } from '@/features/settings/shared/RecordDialog';
import { runWithToast } from '@/features/settings/shared/runWithToast';
import { useSettingsUI1Store } from '@/features/settings/store/ui1/settingsUI1Store';
import { ColorPickerGridInner } from '@/ui/controls/choices/ColorPickerGrid';
import { SwitchRow } from '@/ui/controls/choices/SwitchRow';
import { FormSection } from '../controls/formControls';
import { ComboGeneralTabInner } from '../form/generalTabs';
import { GENERAL_TAB } from '../form/productRequests';
import { currentForms, currentTarget, fixedFailure } from '../formSaving';
import { useDefaultVat, useProductLookups } from '../useProductLookups';
import { useTargetIds } from '../useProductSettingsState';
import { ComboGroupsTab } from './ComboGroupsTab';
import { type ComboMenu, findComboProblems, toComboRequest } from './comboRequest';
import { type ComboGroupOperations, useComboGroupOperations } from './useComboGroupOperations';

interface DialogProps {
  onHide: () => void;
  /** The dialog invalidates no query; the caller does that here. */
  onProductCreated: () => void;
}

const TABS = ['Genel', 'Detaylar', 'Menü Ürünleri'];
/**
 * The position of "Menü Ürünleri" in TABS, counted from 0; it has to change if the titles are
 * reordered.
 */
const GROUPS_TAB = 2;

const {
  setProductSettComboFormField: setFields,
  setProductSettComboGroups: setGroups,
  resetProductSettComboForm: reset,
} = useSettingsUI1Store.getState();

/** The store keeps the groups beside the other members. */
const comboForm: DialogForm<ComboMenu> = {
  // Reads the store at the time of the call, so code that runs after a change sees the new values
  // without a render.
  get: () => ({ ...currentForms().comboForm, comboGroups: currentForms().comboGroups }),
  // Undoes the joining of get. An empty array is truthy, so the groups can be cleared; a change
  // that does not mention them leaves them as they are.
  set: ({ comboGroups, ...fields }) => {
    setFields(fields);
    if (comboGroups) setGroups(comboGroups);
  },
  reset,
  // Stores only whether there is a problem, not which one.
  mark: (problems) => setFields({ formValid: !firstProblem(problems) }),
  // Uses two subscriptions because each returns a stored value. One selector that built the joined
  // object would return a new one on every call and never compare as equal.
  useForm: () => {
    const form = useSettingsUI1Store((store) => store.su1Product.comboForm);
    const comboGroups = useSettingsUI1Store((store) => store.su1Product.comboGroups);
    return { ...form, comboGroups };
  },
};

/** Loads the categories of the selected menu while it is hidden too. */
export function AddComboMenuModalInner({ visible, ...dialog }: DialogProps & { visible: boolean }) {
  const [menuId] = useTargetIds();
  const comboGroups = useSettingsUI1Store((store) => store.su1Product.comboGroups);
  // Called before the visibility check, as a hook must run on every render and its operations are
  // passed to the dialog once it opens.
  const operations = useComboGroupOperations({ menuId, comboGroups, onComboGroupsChange: setGroups });
  return visible ? <ComboDialog {...dialog} operations={operations} /> : null;
}

function ComboDialog({
  operations,
  onHide,
  onProductCreated,
}: DialogProps & { operations: ComboGroupOperations }) {
  const { activeTab, vatTemplateId } = comboForm.useForm();
  const { currencyId } = useProductLookups();
  useDefaultVat(vatTemplateId, setFields);

  const save = async (form: ComboMenu) => {
    // Without a selected menu and category nothing is sent, and false is returned.
    const target = currentTarget();
    if (!target) return false;
    const request = toComboRequest(form, currencyId);
    const isSaved = await runWithToast(
      () => productService.createProduct(target.menuId, target.categoryId, request),
      {
        success: 'Kombo menü başarıyla oluşturuldu',
        ...fixedFailure('Kombo menü oluşturulurken bir hata oluştu'),
      },
    );
    // The list also shows whether a creation without a response was carried out.
    if (isSaved !== false) onProductCreated();
    return isSaved;
  };
  const tabs = {
    titles: TABS,
    activeTab,
    onOpen: showTab,
    // Tells the dialog which tab holds a member with a problem. An unfilled group row leads to the
    // groups tab; every other member leads to the general one.
    tabOf: (member: keyof ComboMenu) => (member === 'comboGroups' ? GROUPS_TAB : GENERAL_TAB),
  };
  return (
    <RecordDialog
      form="sheet"
      heightRatio={0.95}
      title="Kombo Menü Ekle"
      subtitle="Firmanıza ait yeni kombo menüyü ekleyin"
      cancelsWhileBusy={false}
      dialogForm={comboForm}
      findProblems={findComboProblems}
      problemLevel="error"
      tabs={tabs}
      onSave={save}
      onHide={onHide}
    >
      {(fields) => {
        // Only the active tab is mounted, so what must survive a change of tab has to be in the
        // store.
        if (activeTab === GENERAL_TAB) return <ComboGeneralTabInner {...fields} />;
        if (activeTab === GROUPS_TAB) return <ComboGroupsTab {...fields} operations={operations} />;
        // Reached for "Detaylar", the one tab left after the two checks.
        return <ComboDetailsTab {...fields} />;
      }}
    </RecordDialog>
  );
}

/**
 * Guards the way to the groups tab, which needs a name and a code that are not blank; the other
 * tabs open freely. It reads the store when called, so it can stand outside the component.
 */
function showTab(activeTab: number) {
  const { name, code } = currentForms().comboForm;
  if (activeTab !== GROUPS_TAB || (name.trim() && code.trim())) return setFields({ activeTab });
  // With the name "Menü 1" and a blank code, for instance, the user lands on the general tab with
  // the form marked invalid, and the alert gives the reason.
  setFields({ activeTab: GENERAL_TAB, formValid: false });
  getAlertService().error('Lütfen önce genel bilgileri doldurunuz');
}

const ComboDetailsTab = ({ form, set, toggle }: FormFields<ComboMenu>) => (
  <>
    <ColorPickerGridInner
      label="Ürün Rengi"
      colorList={tableColors}
      selectedColor={form.color}
      onSelectColor={(color) => set({ color })}
    />
    <FormSection label="Otomatik Seçim">
      <SwitchRow title="Otomatik seçim aktif" {...toggle('isAutomaticSelection')} />
    </FormSection>
  </>
);
