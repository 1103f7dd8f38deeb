// Runs before each unit test file: a stage without a screen and real text widths.
import "#test/kit/headless";
import { afterAll, vi } from "vitest";

// the files follow each other in one process: what one has changed is gone before the next begins
afterAll(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
  vi.resetModules();
});
