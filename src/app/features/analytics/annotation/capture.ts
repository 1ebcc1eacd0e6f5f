/** A PNG of an element as it is drawn, at twice its size, without the parts that the selector names. */
export async function capture(element: HTMLElement, without: string): Promise<Blob> {
  const { domToBlob } = await import('modern-screenshot');
  return domToBlob(element, {
    scale: 2,
    backgroundColor: getComputedStyle(element).getPropertyValue('--surface'),
    filter: node => !(node instanceof Element && node.matches(without)),
    // The copy of an icon has drawn itself, without its colours, before the copy of its drawing joins it.
    onCloneEachNode: node => {
      if (node instanceof Element && node.matches('ion-icon')) node.firstElementChild?.remove();
    },
  });
}
