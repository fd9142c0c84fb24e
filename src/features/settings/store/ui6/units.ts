/*
 * Holds the state of a unit settings page with four forms: add and edit for units, and add and
 * edit for conversions between them. Form changes are merged under the form's own key, while modal
 * flags and selected ids go through the general field action. Each form can be reset without
 * touching the tab or the other forms.
 */
import type { SliceTools } from '@/core/store/sliceTools';
import { NO_ID } from '../sharedFields';

/**
 * Both the add and the edit form start from this. Selecting a unit does not fill the edit form, so
 * the caller has to.
 */
const UNIT_FORM = {
  name: '',
  shortName: '',
  /** The tax authority's code for the unit. */
  gibCode: '',
  isActive: true,
  selectedBranches: [] as string[],
};

const CONVERSION_FORM = {
  fromUnitId: NO_ID,
  toUnitId: NO_ID,
  factor: 1,
  isActive: true,
  selectedBranches: [] as string[],
};

export const UNIT_PAGE = {
  activeTab: 0,
  showAddUnitModal: false,
  showEditUnitModal: false,
  selectedUnitId: NO_ID,
  addUnitForm: UNIT_FORM,
  editUnitForm: UNIT_FORM,
  showAddUnitConversionModal: false,
  showEditUnitConversionModal: false,
  selectedUnitConversionId: NO_ID,
  addUnitConversionForm: CONVERSION_FORM,
  editUnitConversionForm: CONVERSION_FORM,
};

export const unitActions = ({ setters, merge, mergeInto, reset }: SliceTools<typeof UNIT_PAGE>) => ({
  ...setters({ setSu6UnitSettingsActiveTab: ['activeTab', 'setUnitTab'] }),
  setSu6UnitSettingsField: merge('setUnitField'),
  setSu6AddUnitFormField: mergeInto('setAddUnitForm', 'addUnitForm'),
  resetSu6AddUnitForm: reset('resetAddUnitForm', 'addUnitForm'),
  setSu6EditUnitFormField: mergeInto('setEditUnitForm', 'editUnitForm'),
  resetSu6EditUnitForm: reset('resetEditUnitForm', 'editUnitForm'),
  setSu6AddUnitConversionFormField: mergeInto('setAddUnitConversionForm', 'addUnitConversionForm'),
  resetSu6AddUnitConversionForm: reset('resetAddUnitConversionForm', 'addUnitConversionForm'),
  setSu6EditUnitConversionFormField: mergeInto('setEditUnitConversionForm', 'editUnitConversionForm'),
  resetSu6EditUnitConversionForm: reset('resetEditUnitConversionForm', 'editUnitConversionForm'),
  resetSu6UnitSettings: reset('resetUnitSettings'),
});
