/** A place on earth. */
export interface Point {
  lat: number;
  lng: number;
}

export interface Place extends Point {
  name: string;
  /** Name and address, as lists show it. */
  description: string;
}
