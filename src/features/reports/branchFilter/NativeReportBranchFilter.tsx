import { memo } from 'react';
import { BranchFilterBar } from './BranchFilterBar';
import { BranchSelectionScope } from './BranchSelectionScope';

interface BranchFilterProps {
  /** The default selection is every branch instead of the current one. */
  selectAllByDefault?: boolean;
  compact?: boolean;
}

/** A branch filter whose selection lasts as long as it is mounted. */
export const NativeReportBranchFilterInner = memo(({ selectAllByDefault, compact }: BranchFilterProps) => (
  <>
    <BranchSelectionScope selectAllByDefault={selectAllByDefault} />
    <BranchFilterBar compact={compact} />
  </>
));
