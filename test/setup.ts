// Runs before each unit test file: a stage without a screen and real text widths.
import { afterAll, vi } from "vitest";

// a file that broke while it was imported has ended without `afterAll`
vi.resetModules();
await import("#test/kit/headless");

// the files follow each other in one process: what one has changed is gone before the next begins
afterAll(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
  vi.resetModules();
});
