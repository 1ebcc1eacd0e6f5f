/** What has been typed is kept by then. */
const timeToKeep = 1500;

/** Has the app been renewed since this window was opened? The server may no longer have the scripts of the pages before. */
export async function isOutdated(): Promise<boolean> {
  const script = document.querySelector('script[src*="main"]')?.getAttribute('src');
  const page = await fetch(document.baseURI, { cache: 'no-store' }).then(
    answer => answer.text(),
    () => '',
  );
  // Something in the server's place has another page.
  return !!script && page.includes('<app-root') && !page.includes(script);
}

/** Takes the window along: nothing goes on behind it. */
export async function loadAnew(): Promise<void> {
  await new Promise(resolve => setTimeout(resolve, timeToKeep));
  location.reload();
  await new Promise(() => undefined);
}
