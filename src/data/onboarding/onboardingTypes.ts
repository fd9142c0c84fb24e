export type CompanyStructure = 'single' | 'multiple';

export interface OnboardingBranch {
  name: string;
}

export interface OnboardingDepartment {
  name: string;
  /** A name of `DepartmentType`. */
  type: string;
}

export interface OnboardingCompany {
  type?: string;
  /** "09:00" */
  openingTime?: string;
  closingTime?: string;
  regionCode?: string;
  plateCode?: string;
  taxNumber?: string;
  taxAdministration?: string;
}

export interface OnboardingRequest {
  company: OnboardingCompany;
  /** Empty for a company with a single branch. */
  branches: OnboardingBranch[];
  departments: OnboardingDepartment[];
}
