/*
 * Checks marked-up text from the parser to the finished lines: which styles each run gets, what
 * stays plain text, and where lines, links and pictures end up. Some tests ask parseHtml alone,
 * others build an HtmlText and read its runs, and the link test taps on one that stands on the
 * stage.
 */
import { expect, test, vi } from "vitest";
import { pointer } from "../Pointer";
import { stage } from "../Stage";
import { HtmlText } from "./HtmlText";
import { parseHtml, textOf } from "./html";

const runsOf = (text: HtmlText) => text.lines.flatMap(line => line.pieces.map(piece => piece.run));

// The colour is set after the text was parsed and still reaches 平, since runs take the text's own
// style as their start whenever they are made. Elements that name a colour keep theirs.
test("styles come from attributes and style entries, and inner elements inherit them", () => {
  const text = new HtmlText(
    "<span style='color:#ff0000;font-size:30px;stroke:2;strokeColor:#00ff00'>大<b>粗</b></span><span color=\"#0000ff\" size=18>小</span>平",
  );
  text.color = "#123456";
  const looks = runsOf(text).map(({ text, style }) => [text, style.color, style.fontSize, style.bold, style.stroke]);
  expect(looks).toEqual([
    ["大", "#ff0000", 30, false, 2],
    ["粗", "#ff0000", 30, true, 2],
    ["小", "#0000ff", 18, false, 0],
    ["平", "#123456", 22, false, 0],
  ]);
});

test.each([
  ["unknown tags", "<script>alert(1)</script>", "<script>alert(1)</script>"],
  ["tags that never end", "1 < 2 <span color='#fff", "1 < 2 <span color='#fff"],
  ["ends without a beginning", "天</span>地</b>", "天地"],
  [
    "signs written as names and numbers",
    "&lt;b&gt;&amp;nbsp;&#22825;&#x5730;&#0;&#x110000;&what;",
    "<b>&nbsp;天地&#0;&#x110000;&what;",
  ],
  [
    "event handlers and styles that do not exist",
    "<span onclick='x()' style='position:fixed;__proto__:1;constructor:2'>天</span>",
    "天",
  ],
])("shows %s as plain text or not at all", (_name, html, shown) => {
  // Asked twice, since the nodes of the parser and the runs of the layout must agree on what is
  // shown.
  expect(parseHtml(html).map(textOf).join("")).toBe(shown);
  expect(
    runsOf(new HtmlText(html))
      .map(run => run.text)
      .join(""),
  ).toBe(shown);
});

// Each part opens something that is never finished. A parser that searched to the end of the text
// again for each of the 20,000 beginnings would go far beyond the limit.
test("reads long hostile text in no time", () => {
  const start = performance.now();
  for (const part of ["<span a=", "<span ", "<span a='", "<b><u>", "&#1"]) parseHtml(part.repeat(20_000));
  expect(performance.now() - start).toBeLessThan(4000);
});

// That makes 40,000 elements inside each other. Runs and pictures are collected by functions that
// call themselves for each level of children, so a tree that kept every level could use up the
// stack.
test("shows texts with any number of tags inside each other", () => {
  const text = new HtmlText(`${"<b><u>".repeat(20_000)}你好`);
  expect(parseHtml(text.html).map(textOf)).toEqual(["你好"]);
  expect(runsOf(text)).toMatchObject([{ text: "你好", style: { bold: true, underline: true } }]);
});

test("gives the top-level elements with all their characters", () => {
  const nodes = parseHtml("<span color='#fff'>你好<b>，</b></span><br/><span>世界</span>!");
  expect(nodes.map(textOf)).toEqual(["你好，", "\n", "世界", "!"]);
});

test("one line of 28 pixels is 30 high, and a line height only adds to what the letters need", () => {
  const text = new HtmlText("<span size='28'>确认</span>");
  text.lineHeight = 28;
  // 28 pixel letters need 30, so a line height of 28 changes nothing here. Letters of 22 need
  // less, and there it sets the distance of the lines.
  expect(text.textHeight).toBe(30);
  text.html = "<span size='22'>确<br/>认<br/>吗</span>";
  expect(text.lines.map(line => line.y)).toEqual([0, 28, 56]);
});

test("a click on a link tells its target, one beside it doesn't", () => {
  const text = stage.addChild(new HtmlText("去 <span href='75?3'>公会</span> 看看"));
  const followed = vi.fn();
  text.on("link", text, followed);
  pointer.tap(5, 10);
  pointer.tap(text.width - 5, 10);
  expect(followed).not.toHaveBeenCalled();
  // 去 is 22 wide and a blank follows; the link then takes 44, so 40 lies on it.
  pointer.tap(40, 10);
  expect(followed).toHaveBeenCalledExactlyOnceWith("75?3");
  text.html = "没有链接";
  // Without a link the text isn't made for the mouse, and the hit goes through to the stage.
  expect(stage.hitTest(10, 10)).toBe(stage);
  text.destroy();
});

test("pictures take their place in the line, and only the game's own are shown", () => {
  // Browsers drop the tab and the leading control sign and read a backslash as a slash, so these
  // lead to another host too; the last is no valid address and makes URL throw.
  const foreign = ["https://elsewhere/a.png", "//elsewhere/a.png", "/&#9;/elsewhere/a.png", "&#1;//elsewhere", "/\\elsewhere", "//["]; // biome-ignore format: one list
  const pictures = foreign.map(url => `<img src='${url}'/>`).join("");
  const text = new HtmlText(`<img src='ui/coin.png' width='30' height='40'/>12${pictures}`);
  expect(text.children).toHaveLength(1);
  // The picture is higher than the letters and sets the height; the 12 begins where its 30 pixels
  // end.
  expect([text.height, text.lines[0].pieces[1].x]).toEqual([40, 30]);
});
