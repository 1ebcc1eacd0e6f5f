/** Address under which a video can be embedded: https, a known host, a plain id. Nothing else becomes a frame. */
export function embedAddress(link: string | undefined): string | undefined {
  if (!link || !URL.canParse(link)) return undefined;
  const { protocol, hostname, pathname, searchParams } = new URL(link);
  if (protocol !== 'https:') return undefined;
  const isHost = ['www.youtube.com', 'youtube.com', 'm.youtube.com', 'youtu.be'].includes(hostname);
  const id = hostname === 'youtu.be' ? pathname.slice(1) : (searchParams.get('v') ?? pathname.replace('/embed/', ''));
  return isHost && /^[\w-]+$/.test(id) ? `https://www.youtube.com/embed/${id}` : undefined;
}
