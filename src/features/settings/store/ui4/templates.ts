import { move, patch, removeAt } from '@/core/store/draftLists';
import type { SliceTools } from '@/core/store/sliceTools';
import { getDefaultTemplateObject } from '@/data/printers/templateContent';
import type {
  PrinterProductDetails,
  PrinterTemplateLine,
  PrinterTemplateObject,
  PrinterTemplateSettings,
  TemplateItem,
} from '@/data/printers/templateTypes';

export const TEMPLATE_FORM = {
  templateName: '',
  templateObject: null as PrinterTemplateObject | null,
  selectedTabIndex: 0,
  selectedTemplateItem: null as TemplateItem | null,
  formValid: true,
  editModeActive: false,
  saving: false,
};
type TemplateForm = typeof TEMPLATE_FORM;

/** A reset form starts from the default template; a form that was never used has none. */
export const newTemplateForm = (): TemplateForm => ({
  ...TEMPLATE_FORM,
  templateObject: getDefaultTemplateObject(),
});

type FormKey = 'su4AddTemplateForm' | 'su4EditTemplateForm';
type Section = 'topSection' | 'bottomSection';
type PropertyChange<Part> = { [Name in keyof Part]-?: { property: Name; value: Part[Name] } }[keyof Part];

export function templateFormActions(slice: (form: FormKey) => SliceTools<TemplateForm>) {
  const editForm =
    <Change = unknown>(label: string, recipe: (form: TemplateForm, change: Change) => unknown) =>
    (change: { formKey: FormKey } & Change) =>
      slice(change.formKey).edit(label, recipe)(change);

  const editLines = <Change>(
    label: string,
    recipe: (lines: PrinterTemplateLine[], change: Change) => unknown,
  ) =>
    editForm<{ section: Section } & Change>(label, (form, change) => {
      const lines = form.templateObject?.[change.section];
      if (lines) recipe(lines, change);
    });

  const setProperty = <Part extends object>(
    label: string,
    findPart: (template: PrinterTemplateObject) => Part | null | undefined,
  ) =>
    editForm<PropertyChange<Part>>(label, ({ templateObject }, { property, value }) =>
      patch<object>(templateObject && findPart(templateObject), { [property]: value }),
    );

  const restart = (form: TemplateForm) => patch(form, newTemplateForm());

  return {
    setSu4TemplateFormField: editForm<{ updates: Partial<TemplateForm> }>(
      'setTplField',
      (form, { updates }) => patch(form, updates),
    ),
    setSu4TemplateObject: editForm<Pick<TemplateForm, 'templateObject'>>(
      'setTplObj',
      (form, { templateObject }) => patch(form, { templateObject }),
    ),
    addSu4TemplateLine: editLines<{ line: PrinterTemplateLine }>('addTplLine', (lines, { line }) =>
      lines.push(line),
    ),
    deleteSu4TemplateLine: editLines<{ index: number }>('delTplLine', (lines, { index }) =>
      removeAt(lines, index),
    ),
    reorderSu4TemplateLines: editLines<{ oldIndex: number; newIndex: number }>(
      'reorderTplLines',
      (lines, { oldIndex, newIndex }) => move(lines, oldIndex, newIndex),
    ),
    updateSu4TemplateLineProperty: editLines<{ index: number } & PropertyChange<PrinterTemplateLine>>(
      'updateTplLineProp',
      (lines, { index, property, value }) => patch(lines[index], { [property]: value }),
    ),
    updateSu4TemplateMiddleSectionDetail: setProperty<PrinterProductDetails>(
      'updateTplMidDetail',
      (template) => template.middleSection?.details,
    ),
    updateSu4TemplateMiddleSectionText: setProperty<PrinterTemplateLine>(
      'updateTplMidText',
      (template) => template.middleSection,
    ),
    updateSu4TemplateSettings: setProperty<PrinterTemplateSettings>(
      'updateTplSettings',
      (template) => template.templateSettings,
    ),
    toggleSu4TemplateEditMode: editForm('toggleTplEdit', (form) =>
      patch(form, { editModeActive: !form.editModeActive }),
    ),
    resetSu4AddTemplateForm: slice('su4AddTemplateForm').edit('resetAddTpl', restart),
    initializeSu4EditTemplateForm: slice('su4EditTemplateForm').initialize(
      'initEditTpl',
      'templateName',
      'templateObject',
    ),
    resetSu4EditTemplateForm: slice('su4EditTemplateForm').edit('resetEditTpl', restart),
  };
}
