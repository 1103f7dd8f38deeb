/*
 * Drives the floating lines with a clock that the tests advance themselves, and compares the texts
 * on show. Most checks go through `after`, which makes a call, lets the lines take their turn and
 * reads them with `shown`. Lines, queue, held gains and handlers are static in `SendMsgTools`, so
 * the tests share them; the pause after each test lets lines fade and time limits run out, but the
 * handler added for "3.44" stays.
 */
import { afterEach, expect, test, vi } from "vitest";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { Container } from "#engine/Container";
import { HtmlText } from "#engine/text/HtmlText";
import { textOf } from "#engine/text/html";
import { Label } from "#engine/text/Label";
import { pass, startScreens } from "#test/kit/screens";
import { giveTables, table } from "#test/kit/tables";
import { SendMsgTools } from "./SendMsgTools";

/** The lines that stand on the screen, the oldest first. */
const shown = (): string[] =>
  SendMsgTools.msgTexts.map(line => {
    const text = line.children.find(child => child instanceof Label || child instanceof HtmlText) as Label | HtmlText;
    // A rich text is read from its parsed nodes, so colours and sizes drop out of the comparison.
    return text instanceof Label ? text.text : (Reflect.get(text, "_nodes") as never[]).map(textOf).join("");
  });

/** All lines of a call, once they have had their turn. */
const after = (run: () => void): string[] => {
  run();
  // Long enough for five lines at 160 ms each, the first coming at once, and too short for the
  // first to fade after its 1400 ms.
  pass(700);
  return shown();
};

startScreens();
giveTables(
  table("mydb_tishipiaozi_tbl", "消息号 提示文字 提示位置", "3.44.0 0 0", "3.44.1 [4]给你[1]个，还剩[1]个[5] 0"),
  table("mydb_item_base_tbl_utf8", "物品编号 物品名称_su8 是否系统提示获得 道具品质", "101 辣椒 1 2", "102 盐 0 2"),
);
// The time of the last line starts at 0, so the clock must be past 160 ms for the first line to
// come without a wait.
pass(200);
// A line is gone after 1400 ms of rest and 350 ms of fading; the limits for dropping and holding
// gains last 300 ms.
afterEach(() => pass(3000));

test("a result shows its text with its parameters, and features hear of it first", () => {
  // Its answer isn't `SILENT`, so the result's own text still follows. It is added twice, yet a
  // set holds it once, hence a single "先" per result.
  const handler = vi.fn(() => SendMsgTools.message("先"));
  SendMsgTools.addOperMsgHandler("3.44", handler);
  SendMsgTools.addOperMsgHandler("3.44", handler);
  // The fourth parameter looks like a marker and a replacement pattern, and must come out as it
  // stands. [1] becomes 5 only where it is first named, and [5], which has no value here, becomes
  // empty.
  const body = { nParam1: 5, szParam4: "[1]$&" };
  const results: [call: () => void, texts: string[]][] = [
    [() => SendMsgTools.msgByOper("3.44", 0), ["先"]],
    [() => SendMsgTools.msgByOper("3.44", 1, body), ["先", "[1]$&给你5个，还剩[1]个"]],
    [() => SendMsgTools.msgByOper("3.44", 1), ["先", "[4]给你[1]个，还剩[1]个[5]"]],
    [() => SendMsgTools.msgByOper("3.44", 1, body, true), ["先"]],
    [() => SendMsgTools.msgByOper("3.44", 7, undefined, true), ["先", "操作返回：id->3.44 结果->7"]],
  ];
  for (const [call, texts] of results) {
    expect(after(call)).toEqual(texts);
    pass(3000);
  }
  // Handlers hear a result even when its text is "0".
  expect(handler.mock.calls.slice(0, 2)).toEqual([
    ["3.44", 0, undefined],
    ["3.44", 1, body],
  ]);
});

test("a line floats over windows that have opened since the first one", () => {
  // The box of lines has been on this layer since the test before, so the window starts above it;
  // index 0 shows that the next line has put the box on top again.
  const window = ACGRender.myAlert.addChild(new Container());
  after(() => SendMsgTools.message("先"));
  expect(ACGRender.myAlert.children.indexOf(window)).toBe(0);
  window.destroy();
});

test("changes of currencies and gained items are told as the tables want it", () => {
  const salt = { dwBaseId: 102 };
  const chili = { dwBaseId: 101, dwCount: 0 };
  expect(
    after(() => {
      SendMsgTools.messageWealth(3, 500);
      SendMsgTools.messageWealth(3, -500);
      // This and the next two tell nothing: gains are switched off, type 7 has no name, and the
      // change is 0.
      SendMsgTools.messageWealth(3, 500, false);
      SendMsgTools.messageWealth(7, 500);
      SendMsgTools.messageWealth(3, 0);
      SendMsgTools.messageItem(salt);
      SendMsgTools.messageItem(chili);
    }),
  ).toEqual(["获得  金币500", "消耗  金币500", "获得辣椒*1"]);
  // A count of 0 is written back as 1 into the item passed in; salt, whose row wants no message,
  // is left before that.
  expect([chili.dwCount, "dwCount" in salt]).toEqual([1, false]);
  pass(3000);
  expect(
    after(() =>
      SendMsgTools.messageAttrs([
        { type: 1, value: 20 },
        { type: 12, value: 150 },
      ]),
    ),
  ).toEqual(["生命+20  暴击+1.5%  "]);
});

test("the changes of a currency that follow each other are one sum, which stays as long as the last", () => {
  // Eight changes of 50 make 400. They take 3200 ms, longer than a line stays, so the line lasts
  // only because each rewrite starts its time anew.
  for (let step = 0; step < 8; step++) {
    SendMsgTools.messageWealth(3, -50);
    pass(400);
  }
  expect(shown()).toEqual(["消耗  金币400"]);
  // Another line is now the newest, so the next change begins a new sum.
  SendMsgTools.message("别的");
  SendMsgTools.messageWealth(3, -50);
  pass(400);
  expect(shown().slice(-2)).toEqual(["别的", "消耗  金币50"]);
});

test("what a screen shows as gained isn't told again, before or after", () => {
  const gain = () => SendMsgTools.messageWealth(3, 500);
  gain();
  SendMsgTools.dropGains();
  // This gain falls within the 300 ms after `dropGains`; the next comes 700 ms later and is told.
  expect(after(gain)).toEqual([]);
  expect(after(gain)).toEqual(["获得  金币500"]);
});

test("what comes before the player has seen how he won it is told then, if nothing else has shown it", () => {
  const gain = () => SendMsgTools.messageWealth(3, 500);
  gain();
  const tell = SendMsgTools.holdGains();
  // Still within the 300 ms of holding, so the item joins what is held, while the spending below
  // shows at once.
  SendMsgTools.messageItem({ dwBaseId: 101 });
  expect(after(() => SendMsgTools.messageWealth(3, -50))).toEqual(["消耗  金币50"]);
  pass(3000);
  expect(after(tell)).toEqual(["获得  金币500", "获得辣椒*1"]);
  pass(3000);
  gain();
  const tellLate = SendMsgTools.holdGains();
  // others aren't kept waiting
  expect(after(() => pass(400))).toEqual([]);
  // Holding ended long before, so this gain shows directly and isn't added to what `tellLate` has.
  expect(after(gain)).toEqual(["获得  金币500"]);
  SendMsgTools.dropGains();
  expect(after(tellLate)).toEqual([]);
  gain();
  // What is told late isn't marked as a gain, so the next `holdGains` leaves it on show.
  SendMsgTools.holdGains()();
  // whoever soon wins something else has read that one already
  expect(after(SendMsgTools.holdGains)).toEqual(["获得  金币500"]);
});

test("a currency that the player sees anyway isn't told later, and others are told as one sum", () => {
  const gain = (type: number) => SendMsgTools.messageWealth(type, 30);
  for (const type of [3, 13]) gain(type);
  const tell = SendMsgTools.holdGains([3]);
  // Each is held as it comes: with the first 30, type 13 reaches 90, and type 3 is left out when
  // told.
  for (const type of [3, 13, 3, 13]) gain(type);
  pass(3000);
  expect(after(tell)).toEqual(["获得  隐士徽章90"]);
  const tellMore = SendMsgTools.holdGains();
  for (const type of [3, 13]) gain(type);
  pass(3000);
  // Held gains are dropped whatever their age, from the same array that `tellMore` reads.
  SendMsgTools.dropWealth([3]);
  expect(after(tellMore)).toEqual(["获得  隐士徽章30"]);
});

test("many messages come one after the other, rise, fade and are used again", () => {
  for (let i = 0; i < 12; i++) SendMsgTools.message(`第${i}条`);
  expect(shown()).toEqual(["第0条"]);
  const first = SendMsgTools.msgTexts[0];
  pass(160);
  expect(shown()).toEqual(["第0条", "第1条"]);
  pass(1000);
  // Each newer line lifts it by 44, so three are enough: -132.
  expect(first.y).toBeLessThan(-100);
  const most = shown().length;
  pass(12 * 160);
  expect([shown().at(-1), most < 9]).toEqual(["第11条", true]);
  pass(2000);
  expect([shown(), first.parent]).toEqual([[], undefined]);
  const lines = new Set<unknown>([first]);
  for (let i = 0; i < 8; i++) {
    SendMsgTools.message("again");
    pass(200);
    for (const line of SendMsgTools.msgTexts) lines.add(line);
  }
  // Far fewer objects than messages, since faded lines go back to the pool.
  expect(lines.size).toBeLessThanOrEqual(9);
  expect(SendMsgTools.msgTexts.at(-1)).toMatchObject({ alpha: 1, scaleX: 1 });
});

test("a long queue goes faster, and still shows each text", () => {
  const texts = Array.from({ length: 200 }, (_, index) => `第${index}条`);
  for (const text of texts) SendMsgTools.message(text);
  const seen = new Set<string>();
  // With 199 waiting the pace is 160 * 10 / 199, about 8 ms, so the steps must be as short as a
  // frame to see each text.
  for (let ms = 0; ms < 9000; ms += 16) {
    pass(16);
    for (const text of shown()) seen.add(text);
    // At twice the usual five, the oldest line goes without fading before another is added.
    expect(SendMsgTools.msgTexts.length).toBeLessThanOrEqual(10);
  }
  expect([...seen]).toEqual(texts);
});

test("they stand in the middle of the alert layer and take no clicks", () => {
  SendMsgTools.message("元宝不足");
  pass(200);
  const [line] = SendMsgTools.msgTexts;
  expect(ACGRender.myAlert.contains(line)).toBe(true);
  const { x, y } = line.localToGlobal({ x: line.width / 2, y: line.height / 2 });
  // The stage's height less the box's distance from the bottom and its own height of 1.
  expect([x, y]).toEqual([375, 1334 - 555 - 1]);
  expect(line.hitTest(line.x, line.y)).toBeUndefined();
});
