const letters = '0123456789ABCDEFGHIJKLMNOPQRSTUVWXY';

/** 32 characters that nobody else has. The first is a letter. */
export function makeId(): string {
  const random = (from: number) => letters[from + Math.floor(Math.random() * (letters.length - from))];
  return random(10) + Array.from({ length: 31 }, () => random(0)).join('');
}

export const titleCase = (text: string | undefined) =>
  (text ?? '').replace(/\w\S*/g, word => word[0].toUpperCase() + word.slice(1).toLowerCase());

export const insertArray = <T>(list: T[], index: number, items: T[] | undefined) =>
  void list.splice(index, 0, ...(items ?? []));

export const pushAll = <T>(list: T[] | undefined, item: T): T[] => [...(list ?? []), item];
