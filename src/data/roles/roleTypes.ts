/** A role as the role pages hold it. Other members of the server's record are kept and sent back. */
export interface EditableRole {
  id: string;
  name: string;
  isAdmin: boolean;
  /** The rights granted to the role. */
  actionIds: string[];
  description?: string;
  branches?: string[];
}
