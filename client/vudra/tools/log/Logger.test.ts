/*
 * Replaces the console's functions with spies to see which messages Logger prints and what text it
 * gives them.
 */
import { afterEach, expect, it, vi } from "vitest";
import { Logger } from "./Logger";

afterEach(() => vi.restoreAllMocks());

it("prints the kind that its level names, all or none", () => {
  const lines: string[] = [];
  for (const output of ["log", "warn", "error"] as const) {
    // Keeps just the kind of each line: "ERROR >>" gives "ERROR".
    vi.spyOn(console, output).mockImplementation(line => lines.push(/(\w+) >>/.exec(line)?.[1] ?? ""));
  }
  const logger = new Logger();
  const printed = (level: string) => {
    // Emptied in place, because the spies push into this same array.
    lines.length = 0;
    logger.level = level;
    for (const kind of ["debug", "info", "warn", "error", "fatal"] as const) logger[kind]("text", { sender: 1 });
    return lines.join(" ");
  };
  expect(printed("ALL")).toBe("DEBUG INFO WARN ERROR FATAL");
  expect(printed("ERROR")).toBe("ERROR");
  expect([printed("OFF"), printed("verbose")]).toEqual(["", ""]);
});

it("prints anything without failing", () => {
  const print = vi.spyOn(console, "log").mockImplementation(() => {});
  // Object.create(null) has no toString, so String throws and textOf falls back to "[object
  // Object]".
  for (const message of [undefined, { toString: () => "own text" }, Object.create(null)]) new Logger().info(message);
  const texts = print.mock.calls.map(([line]) => line.split("\n ")[1]);
  expect(texts).toEqual(["undefined", "own text", "[object Object]"]);
});
