// Runs before each unit test file: a stage without a screen and real text widths.
import { afterAll, vi } from "vitest";

// a file that broke while it was imported has ended without `afterAll`
vi.resetModules();
await import("#test/kit/headless");

/**
 * Vitest keeps each mock in a set of its own for good, and with it all modules of its file: in the end there would be no
 * memory left. It walks through that set to clear the mocks, and here finds a way that clears the set.
 */
function forgetMocks(): void {
  vi.restoreAllMocks();
  const { forEach } = Set.prototype;
  Set.prototype.forEach = function () {
    this.clear();
  };
  vi.clearAllMocks();
  Set.prototype.forEach = forEach;
}

// the files follow each other in one process: what one has changed is gone before the next begins
afterAll(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
  vi.resetModules();
  forgetMocks();
});
