export interface BranchGroup {
  id: string;
  name: string;
  color?: string | null;
  isActive: boolean;
  branches?: { branchId: string }[] | null;
}
