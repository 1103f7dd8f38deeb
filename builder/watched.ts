import { stampOf } from "./files";

/** So long files count as unchanged, in milliseconds: whoever draws a thousand icons looks at the tables once. */
const patience = 1000;

let written = Number.NEGATIVE_INFINITY;

/** To be called when files were written that others read. */
export function lookAgain(): void {
  written = performance.now();
}

/** Makes a function that gives what was read from some files, and reads again only when one of them has changed. */
export function watched<T>(paths: string[], read: () => T): () => T {
  let looked = Number.NEGATIVE_INFINITY;
  let stamp: string | undefined;
  let known: T;
  return () => {
    if (looked > written && performance.now() - looked < patience) return known;
    const now = stampOf(paths);
    if (now !== stamp) {
      known = read();
      stamp = now;
    }
    looked = performance.now();
    return known;
  };
}
