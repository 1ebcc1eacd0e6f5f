declare const wire: unique symbol;

/** No body, or one without a field. */
export type Nothing = Record<string, never>;

/** Whatever it is, there has to be an answer: an empty one says that it was not done. */
export type Something = string | number | boolean | object;

export interface Done {
  success: boolean;
  message?: string;
}

/**
 * Where a request goes, below the server's base address, with `:name` for the values in it. Its type tells what is sent
 * there and what comes back, to the app and to the sample server. What comes back also decides how a write is confirmed:
 * `DataAccess` has one method for each kind of answer, and no other takes the path.
 */
export type Path<Answer = unknown, Body = Nothing> = string & { readonly [wire]: (body: Body, answer: Answer) => Answer };

export const path = <Answer = unknown, Body = Nothing>(text: string) => text as Path<Answer, Body>;
