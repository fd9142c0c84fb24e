/** Why a line was gifted, returned or wasted. */
export interface Reason {
  id: string;
  /** The text stored on the line. */
  value?: string;
  /** The text shown in the reason dialog. */
  name: string;
  type?: string;
  branchId?: string;
}
