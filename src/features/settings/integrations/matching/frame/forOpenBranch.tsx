import { type ComponentType, memo } from 'react';
import { useBTMStore } from '@/core/session/btmStore';
import type { MatchingDialogProps } from './MatchingWindow';

export interface BranchDialogProps extends MatchingDialogProps {
  /** Empty when no branch is selected. */
  branchId: string;
}

/** Mounts the dialog only while `visible`, and anew for another branch, which drops all late responses. */
export const forOpenBranch = (Dialog: ComponentType<BranchDialogProps>) =>
  memo(({ visible, ...props }: MatchingDialogProps & { visible: boolean }) => {
    const branchId = useBTMStore((btm) => btm.selectedBranch?.id ?? '');
    return visible ? <Dialog key={branchId} branchId={branchId} {...props} /> : null;
  });
