import { afterEach, expect, test, vi } from "vitest";
import { networkSource } from "./fetching";

afterEach(() => vi.unstubAllGlobals());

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
