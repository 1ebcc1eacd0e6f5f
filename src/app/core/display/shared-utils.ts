export const titleCase = (text: string | undefined) =>
  (text ?? '').replace(/\w\S*/g, word => word[0].toUpperCase() + word.slice(1).toLowerCase());
