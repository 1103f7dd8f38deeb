/*
 * Registers two classes and checks how their full names resolve.
 */
import { expect, it } from "vitest";
import { findClass, registerClass } from "./classes";

it("a name stands for one class", () => {
  class First {}
  class Second {}
  registerClass("shop.Cell", First);
  registerClass("shop.Cell", First);
  registerClass("arena.Cell", Second);
  expect(() => registerClass("shop.Cell", Second)).toThrow("shop.Cell");
  // Bare "Cell" finds nothing, because findClass looks at full names only.
  expect([findClass("shop.Cell"), findClass("arena.Cell"), findClass("Cell")]).toEqual([First, Second, undefined]);
});
