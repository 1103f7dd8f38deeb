/*
 * Checks how `storage` falls back on its memory when the browser's store throws, first on any
 * access and then only on writing. The stubs are taken away after each test, but the memory lasts
 * as long as the module, so both tests remove their keys at the end.
 */
import { afterEach, expect, test, vi } from "vitest";
import { storage } from "./storage";

afterEach(() => vi.unstubAllGlobals());

test("a store that may not be read is none", () => {
  const forbid = (): never => {
    throw new Error("SecurityError");
  };
  vi.stubGlobal("localStorage", { getItem: forbid, setItem: forbid, removeItem: forbid });
  expect(storage.get("guest")).toBeUndefined();
  storage.set("guest", 1);
  // Numbers come back as text.
  expect(storage.get("guest")).toBe("1");
  storage.remove("guest");
  expect(storage.get("guest")).toBeUndefined();
});

test("what a full store doesn't take lasts as long as the page, in place of what it had", () => {
  const kept = new Map([["user", "old"]]);
  let isFull = true;
  vi.stubGlobal("localStorage", {
    getItem: (key: string) => kept.get(key) ?? null,
    setItem(key: string, value: string) {
      if (isFull) throw new Error("QuotaExceededError");
      kept.set(key, value);
    },
    removeItem: (key: string) => kept.delete(key),
  });
  storage.set("user", "new");
  // The store still holds "old", so the memory has to be asked first.
  expect([storage.get("user"), storage.get("nobody")]).toEqual(["new", undefined]);
  isFull = false;
  storage.set("user", "newest");
  // A write that succeeds also drops the text in memory, which would otherwise hide the newer one.
  expect([storage.get("user"), kept.get("user")]).toEqual(["newest", "newest"]);
  storage.remove("user");
  expect(storage.get("user")).toBeUndefined();
});
