/*
 * Defines four small settings pages that need little more than plain field setters and a full
 * reset. Each pair consists of an initial state object and a factory whose tools are typed from
 * that object, so a setter can name only a field that exists there. None of them edits rows in
 * place: lists and settings objects are replaced whole by the caller.
 */
import type { SliceTools } from '@/core/store/sliceTools';
import type { CustomerScreenSettings } from '@/data/customerScreen/customerScreenTypes';
import type { EditableRole } from '@/data/roles/permissionTypes';
import { MENU_POSITION, NO_ID } from '../sharedFields';

/**
 * The cast on the empty roles list gives it its element type, which could not be inferred from the
 * literal.
 */
export const PERMISSION_PAGE = {
  showScrollbar: false,
  showAddModal: false,
  showEditModal: false,
  /** The working copy, with unsaved ticks. */
  roles: [] as EditableRole[],
};

/**
 * Roles are set as a complete list, so a single changed tick means passing a new array. The reset
 * drops unsaved ticks together with the dialog flags.
 */
export const permissionActions = ({ setters, reset }: SliceTools<typeof PERMISSION_PAGE>) => ({
  ...setters({
    setPermissionSettShowScrollbar: ['showScrollbar', 'setPermScrollbar'],
    setPermissionSettShowAddModal: ['showAddModal', 'setPermAddModal'],
    setPermissionSettShowEditModal: ['showEditModal', 'setPermEditModal'],
    setPermissionSettRoles: ['roles', 'setPermRoles'],
  }),
  resetPermissionSettState: reset('resetPerm'),
});

/**
 * Gifts and voids have their own dialogs and open menus but share one selected id and one menu
 * position, so the id alone does not tell which kind is selected.
 */
export const GIFT_VOID_PAGE = {
  showAddGiftModal: false,
  showEditGiftModal: false,
  showAddVoidModal: false,
  showEditVoidModal: false,
  selectedItemId: NO_ID,
  activeGiftMenu: NO_ID,
  activeVoidMenu: NO_ID,
  menuPosition: MENU_POSITION,
};

/**
 * The setters are independent: opening a dialog does not set the selected id, so the caller has to
 * do both.
 */
export const giftVoidActions = ({ setters, reset }: SliceTools<typeof GIFT_VOID_PAGE>) => ({
  ...setters({
    setGiftVoidSettShowAddGiftModal: ['showAddGiftModal', 'setGVAddGiftModal'],
    setGiftVoidSettShowEditGiftModal: ['showEditGiftModal', 'setGVEditGiftModal'],
    setGiftVoidSettShowAddVoidModal: ['showAddVoidModal', 'setGVAddVoidModal'],
    setGiftVoidSettShowEditVoidModal: ['showEditVoidModal', 'setGVEditVoidModal'],
    setGiftVoidSettSelectedItemId: ['selectedItemId', 'setGVSelectedId'],
    setGiftVoidSettActiveGiftMenu: ['activeGiftMenu', 'setGVActiveGift'],
    setGiftVoidSettActiveVoidMenu: ['activeVoidMenu', 'setGVActiveVoid'],
    setGiftVoidSettMenuPosition: ['menuPosition', 'setGVMenuPosition'],
  }),
  resetGiftVoidSettState: reset('resetGV'),
});

/**
 * Null until settings are placed here for editing; closing the dialog through its own setter
 * leaves them in place.
 */
export const CUSTOMER_SCREEN_PAGE = {
  editModalVisible: false,
  updateSettings: null as CustomerScreenSettings | null,
};

/**
 * The page reset clears the settings and the dialog flag in one change.
 */
export const customerScreenActions = ({ setters, reset }: SliceTools<typeof CUSTOMER_SCREEN_PAGE>) => ({
  ...setters({
    setCustScreenSettEditModalVisible: ['editModalVisible', 'setCustScreenEditModal'],
    setCustScreenSettUpdateSettings: ['updateSettings', 'setCustScreenSettings'],
  }),
  resetCustScreenSettState: reset('resetCustScreen'),
});

/**
 * Even a single id is wrapped in an object, because the slice tools work on named fields of a
 * page.
 */
export const MODULE_PAGE = { activeModuleMenuId: NO_ID };

export const moduleActions = ({ setters, reset }: SliceTools<typeof MODULE_PAGE>) => ({
  ...setters({ setModuleSettActiveMenuId: ['activeModuleMenuId', 'setModuleActiveMenu'] }),
  resetModuleSettState: reset('resetModule'),
});
