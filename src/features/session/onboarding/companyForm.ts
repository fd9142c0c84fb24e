/*
 * Holds the rules of the company step apart from its screen: masks for typing, the city search,
 * the completeness check and the conversion between form and request. The form marks a missing
 * choice with null and the company with undefined, and the two converters translate between them.
 */
import { CITIES, DEFAULT_PLATE_CODE, DEFAULT_REGION_CODE } from '@/core/constants/places';
import { foldForSearch } from '@/core/utils/text';
import type { OnboardingCompany } from '@/data/onboarding/onboardingTypes';
import { isTime } from '@/ui/controls/fields/clockTime';
import type { CompanyForm } from './onboardingStore';

export const MAX_TAX_NUMBER = 11;

/**
 * Takes the text after an edit and the value before it. Past 11 digits the edit is refused rather
 * than cut, so a long paste changes nothing.
 */
export function maskTaxNumber(text: string, previous: string): string {
  const digits = text.replace(/\D/g, '');
  return digits.length > MAX_TAX_NUMBER ? previous : digits;
}

/**
 * Keeps Turkish and English letters and whitespace; digits and punctuation are removed.
 */
export const maskTaxOffice = (text: string): string => text.replace(/[^a-zA-ZğüşıöçĞÜŞİÖÇ\s]/g, '');

/**
 * Folds both the search and the names before comparing, so case does not matter. A blank search
 * returns the CITIES array itself, which callers must not change.
 */
export function findCities(search: string) {
  const wanted = foldForSearch(search.trim());
  return wanted ? CITIES.filter(({ name }) => foldForSearch(name).includes(wanted)) : CITIES;
}

/**
 * Only the times and the tax fields are required; company type and city are not checked here.
 */
export const isFormComplete = ({ openingTime, closingTime, taxNumber, taxAdministration }: CompanyForm) =>
  isTime(openingTime) && isTime(closingTime) && taxNumber.trim() !== '' && taxAdministration.trim() !== '';

/**
 * Trims the tax fields and sets a fixed region code, as the form has no region.
 */
export const toCompany = (form: CompanyForm): OnboardingCompany => ({
  type: form.selectedCompanyType ?? undefined,
  openingTime: form.openingTime ?? undefined,
  closingTime: form.closingTime ?? undefined,
  regionCode: DEFAULT_REGION_CODE,
  plateCode: form.selectedCity ?? undefined,
  taxNumber: form.taxNumber.trim(),
  taxAdministration: form.taxAdministration.trim(),
});

/**
 * Leaves out the city dialog's fields, hence the Partial. A company without a plate code gets the
 * default city.
 */
export const toCompanyForm = (company: OnboardingCompany): Partial<CompanyForm> => ({
  selectedCompanyType: company.type ?? null,
  openingTime: company.openingTime ?? null,
  closingTime: company.closingTime ?? null,
  selectedCity: company.plateCode ?? DEFAULT_PLATE_CODE,
  taxNumber: company.taxNumber ?? '',
  taxAdministration: company.taxAdministration ?? '',
});
