/** Why a line was gifted, returned or wasted. */
export interface Reason {
  id: string;
  /** The reason's text, which goes onto the line. */
  value?: string;
  /** What the reason dialog shows. */
  name: string;
  type?: string;
  branchId?: string;
}
