import { beforeEach, expect, vi } from "vitest";
import { leaning } from "./leaning";

/** Something that tests change. Each test finds it as the file's own lines have left it before the first one. */
interface Kept {
  keep(): void;
  restore(): void;
}

const all: Kept[] = [];

/** Restored in the order in which they were named. */
export const keepForTests = (...kept: Kept[]): void => void all.push(...kept);

/** Lets each test begin anew, so that it passes alone and after any other. Called once in a test file. */
export function separateTests(): void {
  let isFirst = true;
  beforeEach(() => {
    if (leaning.some(file => expect.getState().testPath?.endsWith(file))) return;
    for (const kept of all) isFirst ? kept.keep() : kept.restore();
    isFirst = false;
    vi.clearAllMocks();
  });
}
