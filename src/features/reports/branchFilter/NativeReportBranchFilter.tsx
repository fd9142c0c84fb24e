import { memo } from 'react';
import { BranchFilterBar } from './BranchFilterBar';
import { DefaultBranches } from './DefaultBranches';

interface BranchFilterProps {
  /** The default selection is every branch instead of the current one. */
  selectAllByDefault?: boolean;
  compact?: boolean;
}

export const NativeReportBranchFilterInner = memo(({ selectAllByDefault, compact }: BranchFilterProps) => (
  <>
    <DefaultBranches selectAllByDefault={selectAllByDefault} />
    <BranchFilterBar compact={compact} />
  </>
));
