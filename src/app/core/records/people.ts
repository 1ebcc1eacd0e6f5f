/** A person as lists and cards show one. */
export interface Person {
  id?: number;
  employeeId?: number;
  displayName?: string;
  name?: string;
  imageUrl?: string | null;
  designation?: string;
  empCode?: string;
}
