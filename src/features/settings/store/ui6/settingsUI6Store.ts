/*
 * Builds the su6 store by binding each slice to its key in INITIAL and spreading the actions of
 * its builder beside the state. State stays nested under the slice keys, while actions sit at the
 * top level and need names that are unique across the slices. The full reset works on all slices
 * at once and is also registered with resetWithSession.
 */
import { createZopStore, type StoreSet } from '@/core/store/createZopStore';
import { fieldReset } from '@/core/store/fieldSetters';
import { sliceTools } from '@/core/store/sliceTools';
import { resetWithSession } from '../resetWithSession';
import { CATEGORY_DRAG, categoryDragActions } from './categoryDrag';
import { HOME_APPEARANCE, homeAppearanceActions } from './homeAppearance';
import { ORDER_IMPORT, orderImportActions } from './orderImport';
import {
  COLOR_PICKER,
  colorPickerActions,
  INTEGRATION_MENU,
  integrationMenuActions,
  PHONE_ROLE_EDITOR,
  phoneRoleEditorActions,
  SIDEBAR,
  sidebarActions,
} from './panels';
import { UNIT_PAGE, unitActions } from './units';

/**
 * The keys are what components read and what slice accepts below, so renaming one means changing
 * its slice call too.
 */
const INITIAL = {
  su6CategoryDnd: CATEGORY_DRAG,
  su6SidebarNav: SIDEBAR,
  su6OrderImportProgress: ORDER_IMPORT,
  su6RestaurantColorPicker: COLOR_PICKER,
  su6EntegrationMenu: INTEGRATION_MENU,
  su6PermissionMobile: PHONE_ROLE_EDITOR,
  su6HomeAppearance: HOME_APPEARANCE,
  su6UnitSettings: UNIT_PAGE,
};

export function createSettingsUI6Slice(set: StoreSet<typeof INITIAL>) {
  const slice = sliceTools(set, 'su6', INITIAL);
  return {
    ...INITIAL,
    ...categoryDragActions(slice('su6CategoryDnd')),
    ...sidebarActions(slice('su6SidebarNav')),
    ...orderImportActions(slice('su6OrderImportProgress')),
    ...colorPickerActions(slice('su6RestaurantColorPicker')),
    ...integrationMenuActions(slice('su6EntegrationMenu')),
    ...phoneRoleEditorActions(slice('su6PermissionMobile')),
    ...homeAppearanceActions(slice('su6HomeAppearance')),
    ...unitActions(slice('su6UnitSettings')),
    resetSettingsUI6State: fieldReset(set, 'su6/resetAll', INITIAL),
  };
}

/** The role editor on phones. No page uses the other slices. */
export const useSettingsUI6Store = createZopStore('SettingsUI6', createSettingsUI6Slice, {
  excludedFields: Object.keys(INITIAL),
});

// The action is read from the store once, at import, so this line has to follow the store's
// creation.
resetWithSession(useSettingsUI6Store.getState().resetSettingsUI6State);
