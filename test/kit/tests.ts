import { beforeEach, vi } from "vitest";

/** Something that tests change. Each test finds it as the file's own lines have left it before the first one. */
interface Kept {
  keep(): void;
  restore(): void;
}

const all: Kept[] = [];

/** Restored in the order in which they were named. */
export const keepForTests = (...kept: Kept[]): void => void all.push(...kept);

const ends: (() => void)[] = [];

/** Ends what a test has left running, before anything is restored. */
export const endAfterTests = (end: () => void): void => void ends.push(end);

/** Lets each test begin anew, so that it passes alone and after any other. Called once in a test file. */
export function separateTests(): void {
  let isFirst = true;
  beforeEach(() => {
    if (!isFirst) for (const end of ends) end();
    for (const kept of all) isFirst ? kept.keep() : kept.restore();
    isFirst = false;
    vi.clearAllMocks();
  });
}
