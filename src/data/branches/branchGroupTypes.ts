export interface BranchGroup {
  id: string;
  name: string;
  color?: string | null;
  sortOrder?: number;
  isActive: boolean;
  branches?: { branchId: string }[] | null;
}

/** The request body, which lists the branches by id. */
export interface WrittenBranchGroup extends Omit<BranchGroup, 'id' | 'branches'> {
  branchIds?: string[];
}
