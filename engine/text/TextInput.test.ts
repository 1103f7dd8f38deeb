/*
 * Checks the typing filter on plain strings, then the controls through taps, typed text and
 * scrolling. Taps are stage coordinates, so the tapped input is first added and sized.
 */
import { expect, test, vi } from "vitest";
import { pointer } from "../Pointer";
import { stage } from "../Stage";
import { TextArea } from "./TextArea";
import { TextInput } from "./TextInput";
import { allowed } from "./typing";

const free = { restrict: "", maxChars: 0, multiline: false };

test.each([
  ["letters and digits only", "a-1 中B", { restrict: "a-zA-Z0-9" }, "a1B"],
  ["signs that mean something to a pattern", "a]b\\c^d[e", { restrict: "]\\^[" }, "]\\^["],
  ["so many characters, joined signs counted once", "你👨‍👩‍👧好吗", { maxChars: 3 }, "你👨‍👩‍👧好"],
  ["one line", "a\r\nb\nc", {}, "abc"],
  ["several lines", "a\r\nb", { multiline: true }, "a\nb"],
])("allows %s", (_name, text, rules, expected) => expect(allowed(text, { ...free, ...rules })).toBe(expected));

test("a tap begins, enter or a press elsewhere ends, and every allowed change is told once", () => {
  const input = stage.addChild(new TextInput());
  input.size(200, 40);
  input.maxChars = 2;
  const told: string[] = [];
  for (const type of ["focus", "input", "enter", "blur"])
    input.on(type, input, () => told.push(`${type} ${input.text}`));
  pointer.tap(10, 10);
  input.typed("天");
  input.typed("天地");
  // Cut back to two characters, this equals the text already held, so no third "input" is told.
  input.typed("天地玄");
  input.enter();
  pointer.tap(10, 10);
  pointer.tap(500, 500);
  // Setting the text from the program skips maxChars and tells no "input"; all three characters
  // stay.
  input.text = "由程序";
  expect(told).toEqual(["focus ", "input 天", "input 天地", "enter 天地", "blur 天地", "focus 天地", "blur 天地"]);
  input.focus = true;
  input.destroy();
  expect(told.slice(-2)).toEqual(["focus 由程序", "blur 由程序"]);
  input.focus = true;
  expect(input.focus).toBe(false);
});

test("a prompt is no text", () => {
  const input = new TextInput();
  input.prompt = "请输入名字";
  expect([input.text, input.textWidth]).toEqual(["", 0]);
  input.text = "一二三四五";
  // Five characters at the default size of 22, without letter spacing: 5 × 22 = 110.
  expect(input.textWidth).toBe(110);
});

test("a text area scrolls as far as its text goes", () => {
  const area = new TextArea();
  area.size(100, 50);
  area.text = Array.from({ length: 10 }, (_, index) => index).join("\n");
  const scrolled = vi.fn();
  area.on("resize", area, scrolled);
  area.scrollY = 1000;
  // Ten lines of 24 and nine gaps of 4 make 276, so scrolling stops at 276 - 50 = 226.
  expect(area.scrollY).toBe(area.textHeight - 50);
  area.text = "short";
  expect([area.scrollY, area.maxScrollY]).toEqual([0, 0]);
  // With both sizes set, a new text only places the parts again, so no "resize" is told.
  expect(scrolled).not.toHaveBeenCalled();
});
