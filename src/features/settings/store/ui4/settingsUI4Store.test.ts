import type { CategoryProduct } from '@/data/catalogue/catalogueTypes';
import { useSettingsUI4Store } from './settingsUI4Store';

const store = useSettingsUI4Store.getState;
const initial = useSettingsUI4Store.getInitialState();

beforeEach(() => useSettingsUI4Store.setState(initial));

test('the built-in printer switch replaces the address both ways', () => {
  store().setSu4AddPrinterFormField({ ipAddress: '10.0.0.5', port: 9101 });
  store().handleSu4AddPrinterNyxChange(true);
  expect(store().su4AddPrinterForm).toMatchObject({ nyxPrinter: true, ipAddress: 'Nyx Printer', port: 0 });
  store().handleSu4AddPrinterNyxChange(false);
  expect(store().su4AddPrinterForm).toEqual(initial.su4AddPrinterForm);
});

test('an edit form keeps nothing of the record edited before', () => {
  store().setSu4EditPrinterFormField({ ipAddress: '10.0.0.5', nameError: true });
  store().initializeSu4EditPrinterForm({ name: 'Bar' });
  expect(store().su4EditPrinterForm).toEqual({ ...initial.su4EditPrinterForm, name: 'Bar' });

  store().setSu4EditBranchFormField({ loading: true });
  store().updateSu4EditBranchErrors({ mailValid: true });
  store().initializeSu4EditBranchForm({ ...store().su4EditBranchForm, name: 'Moda' });
  expect(store().su4EditBranchForm).toEqual({ ...initial.su4EditBranchForm, name: 'Moda' });
});

test('editing a list product keeps the VAT template unless it has its own', () => {
  const vat = { id: 'v', name: 'KDV' };
  store().setSu4ListProductVatTemplate(vat);
  store().initializeSu4ListProductEdit({ name: 'Çay', code: 'CAY', price: 10, editIndex: 0 });
  expect(store().su4AddListProductForm).toMatchObject({
    name: 'Çay',
    editIndex: 0,
    selectedVatTemplate: vat,
  });
});

test('template edits reach only the named form, and only the parts that it has', () => {
  const top = { formKey: 'su4EditTemplateForm', section: 'topSection' } as const;
  const line = (key: string) => ({ key, title: '', value: null });
  store().addSu4TemplateLine({ ...top, line: line('lost') });
  store().initializeSu4EditTemplateForm({
    templateName: 'Mutfak',
    templateObject: { topSection: [], middleSection: line('products') },
  });
  for (const key of 'ABCD') store().addSu4TemplateLine({ ...top, line: line(key) });
  store().reorderSu4TemplateLines({ ...top, oldIndex: 0, newIndex: 2 });
  store().reorderSu4TemplateLines({ ...top, oldIndex: 4, newIndex: 0 });
  for (const index of [3, 9]) store().deleteSu4TemplateLine({ ...top, index });
  store().updateSu4TemplateLineProperty({ ...top, index: 0, property: 'textWidth', value: 2 });
  store().updateSu4TemplateMiddleSectionText({ ...top, property: 'textHeight', value: 3 });
  store().updateSu4TemplateMiddleSectionDetail({ ...top, property: 'price', value: true });
  store().updateSu4TemplateSettings({ ...top, property: 'lockTicket', value: true });
  expect(store().su4EditTemplateForm.templateObject).toEqual({
    topSection: [{ ...line('B'), textWidth: 2 }, line('C'), line('A')],
    middleSection: { ...line('products'), textHeight: 3 },
  });
  expect(store().su4AddTemplateForm.templateObject).toBeNull();
  store().resetSu4AddTemplateForm();
  expect(store().su4AddTemplateForm.templateObject?.middleSection).toBeDefined();
});

test('a new redirection replaces only the product entries of its department and category', () => {
  const entry = (department: string, category: string, product: CategoryProduct | null = { id: 'p' }) =>
    ({
      department: { id: department },
      category: { id: category },
      product,
      level: product ? 'product' : 'category',
    }) as const;
  const kept = [entry('hall', 'soups', null), entry('hall', 'drinks'), entry('bar', 'soups')];
  const newRedirection = entry('hall', 'soups', { id: 'new' });
  store().setSu4EditPMapRedirectionList([entry('hall', 'soups'), ...kept]);
  store().filterAndAddSu4EditPMapRedirection({ filterDeptId: 'hall', filterCatId: 'soups', newRedirection });
  expect(store().su4EditPrinterMapForm.redirectionList).toEqual([...kept, newRedirection]);
});
