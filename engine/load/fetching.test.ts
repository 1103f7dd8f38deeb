/*
 * Runs the network source against a stubbed `fetch`, so no request leaves the process. Bodies of
 * known size show which shares are reported, and a fake clock shows when silence ends a download.
 */
import { afterEach, expect, test, vi } from "vitest";
import { networkSource } from "./fetching";

afterEach(() => vi.unstubAllGlobals());

// Two parts of 4 bytes against a total of 8 give 0.5 and 1. The 3 counts compressed bytes, so
// without a decoded length the total is 0 and nothing is told.
test.each([
  ["a plain answer", { "content-length": "8" }, [0.5, 1]],
  [
    "a compressed one that tells its real length",
    { "content-length": "3", "content-encoding": "br", "decoded-length": "8" },
    [0.5, 1],
  ],
  ["a compressed one that doesn't", { "content-length": "3", "content-encoding": "br" }, []],
])("the progress of %s counts what comes out of it", async (_name, headers, shares) => {
  const body = new ReadableStream({
    start(parts) {
      for (const part of [1, 2]) parts.enqueue(new Uint8Array(4).fill(part));
      parts.close();
    },
  });
  vi.stubGlobal("fetch", async () => new Response(body, { headers }));
  const told: number[] = [];
  const data = await networkSource.bytes("tables", share => told.push(share));
  expect([...new Uint8Array(data)]).toEqual([1, 1, 1, 1, 2, 2, 2, 2]);
  expect(told).toEqual(shares);
});

test("a file may wait long for its turn while others come, but not when the line is silent", async () => {
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout", "performance"] });
  const answers: (() => void)[] = [];
  vi.stubGlobal(
    "fetch",
    (_url: string, { signal }: RequestInit) =>
      new Promise((resolve, reject) => {
        answers.push(() => resolve(new Response("")));
        signal!.addEventListener("abort", () => reject(new Error("given up")));
      }),
  );
  const last = networkSource.text("last");
  for (let file = 0; file < 5; file++) {
    const one = networkSource.text("first");
    await vi.advanceTimersByTimeAsync(15_000);
    // The newest answer is popped, so "last" stays waiting for 75 seconds in all. Each arrival, 15
    // seconds after the one before, renews its patience of 20.
    answers.pop()!();
    await one;
  }
  answers.pop()!();
  expect(await last).toBe("");

  // The expectation is attached before the clock moves, or the rejection would come with nobody
  // handling it.
  const lost = expect(networkSource.text("lost")).rejects.toThrow("given up");
  await vi.advanceTimersByTimeAsync(21_000);
  await lost;
  vi.useRealTimers();
});
