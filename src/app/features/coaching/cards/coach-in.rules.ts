import { parsed } from '@core/values/encoded';

/** Addresses of the pictures: as a record, or as the text of one whose list is a text again. */
export function picturesOf(contentData: unknown): string[] {
  const list = (parsed(contentData) as { ImageUrl?: unknown } | undefined)?.ImageUrl;
  const addresses = parsed(list);
  return Array.isArray(addresses) ? addresses.filter(address => typeof address === 'string') : [];
}
