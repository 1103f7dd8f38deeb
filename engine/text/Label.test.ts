/*
 * Checks plain text in two layers: layoutText for line breaks and base lines, and Label for sizes
 * and for when it draws. The last test puts a painter of its own in place and moves time on with
 * runFrame, so that it can count what is written in each frame.
 */
import { afterEach, expect, test } from "vitest";
import { runFrame } from "../frame";
import { type Ink, setPainter } from "../Painter";
import { stage } from "../Stage";
import { Label } from "./Label";
import { type Block, layoutText } from "./layout";

const style = {
  font: "Body",
  fontSize: 20,
  color: "#000000",
  bold: false,
  underline: false,
  letterSpacing: 0,
  stroke: 0,
  strokeColor: "#000000",
};

const linesOf = (block: Block): string[] => block.lines.map(line => line.pieces.map(piece => piece.text).join(""));

const wrap = (text: string, width: number): string[] =>
  linesOf(layoutText([{ text, style }], { width, leading: 0, lineHeight: 0 }));

// A Chinese sign is 20 wide here, so 100 holds five. The comma would be the sixth and begin a
// line, so 宇 goes down with it; the opening bracket would be the fifth and end one, so it moves
// down itself.
test.each([
  ["Chinese breaks anywhere", "天地玄黄宇宙洪荒", 100, ["天地玄黄宇", "宙洪荒"]],
  ["no mark begins a line", "天地玄黄宇，宙洪荒", 100, ["天地玄黄", "宇，宙洪荒"]],
  ["no bracket ends one", "天地玄黄（宇宙）", 100, ["天地玄黄", "（宇宙）"]],
  ["words stay whole, their blank stays behind", "one two three", 80, ["one two", "three"]],
  ["a word beside Chinese moves as a whole", "战力12345万", 80, ["战力", "12345万"]],
  ["a word longer than the line is cut", "123456789012", 60, ["12345", "67890", "12"]],
  ["breaks of the text itself, also empty lines", "天\n\n地", 100, ["天", "", "地"]],
  ["a line may be too narrow for anything", "天地", 5, ["天", "地"]],
])("%s", (_name, text, width, lines) => expect(wrap(text, width)).toEqual(lines));

test("sizes are right at once, and a fixed width decides where a wrapped text ends", () => {
  const label = new Label("天地玄黄");
  expect([label.width, label.height]).toEqual([88, 24]);
  label.fontSize = 30;
  expect([label.textWidth, label.textHeight]).toEqual([120, 32]);
  label.wordWrap = true;
  label.width = 70;
  // Two signs of 30 fit into 70, which makes two lines of 32 with 4 between them. The width stays
  // as it was set, while textWidth tells the longer line.
  expect([label.width, label.textWidth, label.height]).toEqual([70, 60, 32 + 4 + 32]);
  label.padding = "5,0,5,20";
  // The 20 at the left leaves 50, room for one sign a line; 5 above and 5 below add the 10.
  expect([label.textWidth, label.height]).toEqual([30, 4 * 32 + 3 * 4 + 10]);
});

test("letters of different sizes stand on one base line", () => {
  const big = { ...style, fontSize: 40 };
  const { lines, height } = layoutText(
    [
      { text: "小", style },
      { text: "大", style: big },
      { text: "", style, picture: { width: 30, height: 60 } },
    ],
    { leading: 0, lineHeight: 0 },
  );
  // The signs are as wide as their font size, so the picture begins at 20 + 40.
  expect(lines[0].pieces.map(piece => piece.x)).toEqual([0, 20, 60]);
  expect([lines[0].baseline, height]).toEqual([38, 60]);
});

// The painter holds for all tests here, so it must not outlast the one that set it.
afterEach(() => setPainter(undefined));

test("however often it changes, a text is drawn once a frame, and it holds nothing while it is off the stage", () => {
  const written: (readonly Ink[])[] = [];
  // Only `write` is recorded. Any other method the label calls is answered by a function that does
  // nothing, so the test doesn't depend on which ones there are.
  const view = new Proxy(
    { scale: {}, skew: {}, pivot: {}, write: (inks: readonly Ink[]) => written.push(inks) },
    { get: (target, key) => Reflect.get(target, key) ?? (() => undefined) },
  );
  setPainter({ text: () => view, box: () => view, render: () => undefined } as never);
  stage.usePainter();
  const label = stage.addChild(new Label("旧"));
  label.text = "新";
  label.color = "#ff0000";
  runFrame(1);
  // One entry for two changes: both waited for the frame and were drawn together.
  expect(written.map(inks => inks.map(ink => ink.text + ink.color))).toEqual([["新#ff0000"]]);
  runFrame(2);
  label.text = "没人看见";
  label.removeSelf();
  runFrame(3);
  // Leaving the stage writes one empty list, which lets go of the old letters; the text set just
  // before is not drawn.
  expect(written.slice(1)).toEqual([[]]);
  stage.addChild(label);
  runFrame(4);
  // Back on the stage, the label draws what it was given before it left, with no further change
  // needed.
  expect(written.at(-1)?.[0].text).toBe("没人看见");
});
