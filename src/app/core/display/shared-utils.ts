export const titleCase = (text: string | undefined) =>
  (text ?? '').replace(/([\p{L}\p{N}_])(\S*)/gu, (_, first: string, rest: string) => first.toUpperCase() + rest.toLowerCase());
