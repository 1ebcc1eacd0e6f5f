const hosts = ['www.youtube.com', 'youtube.com', 'm.youtube.com', 'youtu.be'];

/** Address under which a video can be embedded: https, a known host, a plain id. Nothing else becomes a frame. */
export function embedAddress(link: string | undefined): string | undefined {
  if (!link || !URL.canParse(link)) return undefined;
  const { protocol, hostname, pathname, searchParams } = new URL(link);
  if (protocol !== 'https:' || !hosts.includes(hostname)) return undefined;
  const path = hostname === 'youtu.be' ? pathname.slice(1) : pathname.replace(/^\/(embed|shorts|live|v)\//, '');
  const id = searchParams.get('v') ?? path;
  return /^[\w-]+$/.test(id) ? `https://www.youtube.com/embed/${id}` : undefined;
}

/** A picture of the video that has this address. */
export const stillAddress = (embedded: string) => `https://i.ytimg.com/vi/${embedded.split('/').pop()}/hqdefault.jpg`;
