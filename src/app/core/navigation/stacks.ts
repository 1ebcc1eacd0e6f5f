export type Stack = HTMLIonNavElement;

/** From the first page to the one in front. */
export async function pagesOf(stack: Stack) {
  const length = await stack.getLength();
  return Promise.all(Array.from({ length }, async (_, index) => (await stack.getByIndex(index))!));
}

/** The stacks of pages by tab; the outer one has no name. Some are waited for before they are there. */
export class Stacks {
  private readonly byTab = new Map<string, { promise: Promise<Stack>; resolve(stack: Stack): void }>();

  of(tab: string): Promise<Stack> {
    return this.awaited(tab).promise;
  }

  has(tab: string): boolean {
    return this.byTab.has(tab);
  }

  add(tab: string, stack: Stack) {
    this.awaited(tab).resolve(stack);
  }

  forgetTabs() {
    [...this.byTab.keys()].filter(tab => tab).forEach(tab => this.byTab.delete(tab));
  }

  private awaited(tab: string) {
    let known = this.byTab.get(tab);
    if (!known) {
      let resolve!: (stack: Stack) => void;
      const promise = new Promise<Stack>(done => (resolve = done));
      this.byTab.set(tab, (known = { promise, resolve }));
    }
    return known;
  }
}
