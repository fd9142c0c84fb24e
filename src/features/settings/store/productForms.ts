import type { CataloguePortion, CategoryProduct } from '@/data/catalogue/catalogueTypes';
import { NO_ID } from './sharedFields';

export interface PortionDraft {
  /** Set only for a portion that the server has. */
  id?: string;
  name: string;
  portionCode: string;
  price: number;
  order: number;
  isActive: boolean;
}

/** `tempId` identifies a new portion within its form and is never reused. */
export type FormPortion = PortionDraft & { tempId: number };

export const newPortion = (order: number): PortionDraft => ({
  name: '',
  portionCode: '',
  price: 0,
  order,
  isActive: true,
});

export interface ComboGroupDraft {
  id: string;
  groupName: string;
  order: number;
  isExpanded: boolean;
  items: ComboGroupItem[];
}

/** One product that a combo group offers. The ids are empty until something is chosen. */
export interface ComboGroupItem {
  categoryId: string;
  categoryName: string;
  productId: string;
  productName: string;
  portions: CataloguePortion[];
  selectedPortions: (CataloguePortion & { extraPrice: number })[];
  availableProducts: CategoryProduct[];
}

/** A product queued in the bulk add dialog. */
export interface ListProductRow {
  tempId: string;
  name: string;
  code: string;
  price: number;
  color: string;
  order: number;
  vatTemplateId: string;
  vatTemplateName: string;
  currencyId: string;
}

export const COMBO_FORM = {
  name: '',
  price: 0,
  code: '',
  vatTemplateId: NO_ID,
  color: '#ffffff',
  isAutomaticSelection: false,
  imageBase64: '',
  imageName: '',
  activeTab: 0,
  formValid: true,
  saving: false,
};
export type ComboForm = typeof COMBO_FORM;

export const PRODUCT_FORM = {
  ...COMBO_FORM,
  selectedPropertyGroupIds: [] as string[],
  portions: [] as FormPortion[],
  portionIdCounter: 1,
};
export type ProductForm = typeof PRODUCT_FORM;

export const LIST_FORM = {
  name: '',
  code: '',
  price: 0,
  vatTemplateId: NO_ID,
  products: [] as ListProductRow[],
  searchText: '',
  /** Null while a new row is being entered. */
  editIndex: null as number | null,
  formValid: true,
  saving: false,
};
export type ListProductForm = typeof LIST_FORM;
