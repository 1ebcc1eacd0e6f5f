/** A group of people that can be chosen as one. */
export interface Group {
  id: number;
  name: string;
  imageUrl?: string | null;
}
