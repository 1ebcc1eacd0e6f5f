const attempts = 5;
const pause = 200;

/** For what may fail for a moment only: a file is locked by somebody else, or out of reach until the phone is unlocked. */
export async function patiently<T>(work: () => Promise<T>, isFinal: (error: unknown) => boolean = () => false): Promise<T> {
  for (let attempt = 1; ; attempt++) {
    try {
      return await work();
    } catch (error) {
      if (attempt === attempts || isFinal(error)) throw error;
      await new Promise(resolve => setTimeout(resolve, pause));
    }
  }
}
