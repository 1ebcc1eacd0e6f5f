import { embedAddress } from '@ui/media/embed-address';

interface Written {
  title: string;
  text: string;
  link: string;
  attached: number;
}

/** Text key of what keeps an announcement from going on. */
export function problemOf({ title, text, link, attached }: Written): string | undefined {
  if (!title.trim() || !(text || link || attached)) return 'PleaseEnterMandatorydetails!';
  return link && !embedAddress(link) ? 'pleaseAddValidVideoLink' : undefined;
}
