/** Time for such work at a stretch, and the pause after it for the screen to show what was made. In ms. */
const stretch = 4;
const pause = 16;

const waiting: (() => void)[] = [];

function work() {
  const end = performance.now() + stretch;
  try {
    do waiting.shift()!();
    while (waiting.length && performance.now() < end);
  } finally {
    if (waiting.length) setTimeout(work, pause);
  }
}

/** Scheduler: does a piece of work between two frames. Scrolling and taps go on meanwhile, also on a slow phone. */
export function whenFree(piece: () => void) {
  waiting.push(piece);
  if (waiting.length === 1) setTimeout(work);
}
