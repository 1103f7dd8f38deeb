/*
 * Checks the static text helpers against exact strings. Banned words and localised texts need
 * state first: a static list on ResourceStored and a table handed over by giveTables. Expected
 * rich text is built with RTTool.cStr, so those cases fix splitting, colour and size rather than
 * the span markup.
 */
import { afterEach, expect, test } from "vitest";
import { ResourceStored } from "#client/game/resource/pattern/resource/stored/ResourceStored";
import { Logger } from "#client/vudra/tools/log/Logger";
import { LogLevel } from "#client/vudra/tools/log/LogLevel";
import { giveTables, table } from "#test/kit/tables";
import { RTTool } from "./RTTool";
import { StrTools } from "./StrTools";

afterEach(() => {
  // The list is static, so words left in it would reach the tests that follow.
  ResourceStored.bannedWords = [];
});

test("numbers are written short, in Chinese and in Roman numerals", () => {
  // Both short forms round down: 99999999 stays at 9999万, and 123456789 gives floor(12.3) / 10 =
  // 1.2亿.
  expect([-5, 99999, 100000, 99999999, 100000000, 123456789].map(StrTools.getCurrencyStr)).toEqual([
    "-5",
    "99999",
    "10万",
    "9999万",
    "1亿",
    "1.2亿",
  ]);
  // 100010 is 10 万 with a rest of 10; that is below 1000, so one 零 goes between, and the last 十
  // keeps its 一 because it doesn't lead.
  const chinese: [number, string][] = [
    [0, "零"],
    [10, "十"],
    [15, "十五"],
    [20, "二十"],
    [110, "一百一十"],
    [123, "一百二十三"],
    [1001, "一千零一"],
    [100010, "十万零一十"],
    [120000, "十二万"],
    [300000008, "三亿零八"],
  ];
  for (const [value, text] of chinese) expect(StrTools.num2Char(value)).toBe(text);
  expect([13, 14].map(StrTools.uint2Chinese)).toEqual(["十三", "很大的数字"]);
  expect([0, 4, 10, 11].map(StrTools.toRomanNum)).toEqual([undefined, "Ⅳ", "Ⅹ", undefined]);
  // Called one by one, since map would pass its index as the form.
  expect([StrTools.day2words(0), StrTools.day2words(6, 1), StrTools.day2words(7), StrTools.day2words(1, 2)]).toEqual([
    "周日",
    "星期六",
    "",
    "",
  ]);
});

test("names and addresses are cut where they may be", () => {
  expect(["一二三四五", "一二三四五六"].map(StrTools.getSimpleName)).toEqual(["一二三四五", "一二三四..."]);
  expect(["s1.张三", "张三"].map(StrTools.cutSrvSuffix)).toEqual(["张三", "张三"]);
  // The second path has no ending, so .ktx is appended; the dot in the folder a.b must not be
  // taken for one.
  for (const path of ["avatar/1001/1001.png", "avatar/1001", "a.b/c.png?v=3"]) {
    expect([StrTools.isKTXPath(path), StrTools.isKTXPath(StrTools.toKTXPath(path))]).toEqual([false, true]);
  }
  expect(StrTools.toKTXPath("a.b/c.png?v=3")).toBe("a.b/c.ktx?v=3");
});

test("a banned word becomes one star, in whatever case it stands, and the rest keeps its place", () => {
  ResourceStored.bannedWords = ["", "*", "FOO", "坏话"];
  // "ß" and "İ" would change the length in upper case
  expect(StrTools.filtBannedWords("ßİfooAbcFoO坏话z")).toBe("ßİ*Abc**z");
  expect(StrTools.hasBannedWords("a*b")).toBe(false);
  expect(StrTools.hasBannedWords("xfOo")).toBe(true);
});

test("a player's text can't change the markup around it, however often it is escaped", () => {
  const nasty = `<img src='x'>&"{x}/now`;
  const once = StrTools.replaceEscape(nasty);
  // Braces and the slash are escaped too, or formatHTML would read {x} as a marked text and /n as
  // a line break.
  expect(once).toBe("&lt;img src=&#39;x&#39;&gt;&amp;&quot;&#123;x&#125;&#47;now");
  expect(StrTools.formatHTML(once)).toBe(RTTool.cStr(once, "#87655e", 22));
  expect(StrTools.replaceEscape(once)).toBe(once);
  expect([StrTools.getCharLength(once), StrTools.getTrumChar(once, 2)]).toEqual([nasty.length, "&lt;i"]);
  expect(RTTool.linkStr("看", "101?'><br/>")).toBe("<span color='#3b9063' href='101?&#39;&gt;&lt;br/&gt;'>看</span>");
});

test("table markup becomes runs of rich text", () => {
  expect(StrTools.formatHTML("攻击")).toBe(RTTool.cStr("攻击", "#87655e", 22));
  // 10点 stays text because no px follows its digits; the unclosed brace ends the output.
  expect(StrTools.formatHTML("加{#3b9063 26px 10点}攻击{br}！{丢", "#ffffff")).toBe(
    RTTool.cStr("加", "#ffffff", 22) + RTTool.cStr("10点", "#3b9063", 26) + RTTool.cStr("攻击<br/>！", "#ffffff", 22),
  );
  // A replacer function inserts the values, so $& stays literal; {2} has no entry and becomes
  // empty.
  expect(StrTools.replaceParm("{0}和{1}和{0}{2}", ["$&", 2])).toBe("$&和2和$&");
});

test("localised texts take their parameters", () => {
  Logger.getMe().level = LogLevel.OFF;
  giveTables(table("mydb_localization_tbl", "Index zh_cn", "1 花费&0&金币，&0&", "2 {#bc3131警告}"));
  expect(StrTools.getLocalText(1, ["$1"])).toBe("花费$1金币，$1");
  expect(StrTools.getLocalText(2)).toBe(RTTool.cStr("警告", "#bc3131", 22));
  expect(StrTools.getLocalText(3)).toBe("");
});
