/** A PNG of an element as it is drawn, at twice its size, without the parts that the selector names. */
export async function capture(element: HTMLElement, without: string): Promise<Blob> {
  const { domToBlob } = await import('modern-screenshot');
  const { scrollLeft = 0, scrollTop = 0 } = element.querySelector('data-table') ?? {};
  return domToBlob(element, {
    scale: 2,
    backgroundColor: getComputedStyle(element).getPropertyValue('--surface'),
    filter: node => !(node instanceof Element && node.matches(without)),
    features: { restoreScrollPosition: true },
    onCloneEachNode: node => {
      if (!(node instanceof HTMLElement)) return;
      // The copy of an icon has drawn itself, without its colours, before the copy of its drawing joins it.
      if (node.matches('ion-icon')) node.firstElementChild?.remove();
      // In a copy nothing scrolls: the whole table is moved instead, and its names and headings back into sight.
      if (node.style.position !== 'sticky') return;
      if (node.style.insetInlineStart === '0px') node.style.insetInlineStart = `${Math.abs(scrollLeft)}px`;
      if (node.style.top === '0px') node.style.top = `${scrollTop}px`;
    },
  });
}
