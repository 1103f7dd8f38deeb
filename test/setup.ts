// Runs before each unit test file: a stage without a screen and real text widths.
import { afterAll, vi } from "vitest";

// a file that broke while it was imported has ended without `afterAll`
vi.resetModules();
await import("#test/kit/headless");

/** Each mock is kept for good, and with it all modules of its file: in the end there would be no memory left. */
function forgetMocks(): void {
  vi.restoreAllMocks();
  const forEach = vi.spyOn(Set.prototype, "forEach").mockImplementation(function (this: Set<unknown>) {
    this.clear();
  });
  vi.clearAllMocks();
  forEach.mockRestore();
}

// the files follow each other in one process: what one has changed is gone before the next begins
afterAll(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
  vi.resetModules();
  forgetMocks();
});
