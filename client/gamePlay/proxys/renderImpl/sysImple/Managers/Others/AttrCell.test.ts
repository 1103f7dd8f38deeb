/*
 * Checks what the attribute cells, the two attribute panels and the power box make of their data:
 * texts, colours, pictures, positions and blinking. A cell test builds its cell with `fill`, hands
 * it an entry through `dataSource` (or a number through `cp` and `addCP`) and reads the named
 * parts back. `AttrCell` shows only what it has parts for, so the list of part names decides which
 * of its branches runs. Several tests feed one cell repeatedly, which also proves that a later
 * entry undoes what an earlier one left behind. The panels are opened through `getMe` and need
 * `pass` before their view is read.
 */
import { expect, test } from "vitest";
import { Image } from "#client/game/acg/render/sysTools/comp/Image";
import { YYBling } from "#client/game/acg/render/sysTools/utils/YYBling";
import { Container } from "#engine/Container";
import { Label } from "#engine/text/Label";
import { pass, startScreens, tap } from "#test/kit/screens";
import type { shuxing1UI } from "#ui/shuxing1UI";
import type { shuxingliebiaoUI } from "#ui/shuxingliebiaoUI";
import { AttrCellE } from "../attr/AttrCellE";
import { AttrCellG } from "../attr/AttrCellG";
import { AttrCellM } from "../attr/AttrCellM";
import { AttrCellS } from "../attr/AttrCellS";
import type { AttrEntry } from "../attr/AttrEntry";
import { AttrTip } from "../attr/AttrTip";
import { AttrCell } from "./AttrCell";
import { AttrPanel } from "./AttrPanel";
import { CPBox } from "./CPBox";
import type { ListCell } from "./ListCell";

startScreens();

/** Fills a cell with parts as a scene does: labels, pictures by "img", boxes by "box" with what belongs into them. */
function fill<Cell extends Container>(cell: Cell, ...names: string[]): { cell: Cell; part(name: string): never } {
  // Outer and inner parts share this one map, so a name may occur only once in a cell.
  const parts = new Map<string, Container>();
  const make = (name: string): Container => {
    // The prefix alone decides the kind. Names such as "add" or "CPbox" fall through to a plain
    // container, just like "boxAddAttr".
    const part = name.startsWith("lab") ? new Label() : name.startsWith("img") ? new Image() : new Container();
    parts.set(name, Object.assign(part, { name }));
    return part;
  };
  for (const name of names) {
    // Only the first name is the parent: "boxAddAttr>imgAddArrow>labAddAttr" puts arrow and label
    // side by side in the box, not one inside the other.
    const [outer, ...inner] = name.split(">");
    cell.addChild(make(outer)).addChildren(...inner.map(make));
  }
  // Called by hand, and only after the parts are in, so that the cell can find them.
  (cell as Container as ListCell).childrenMade?.();
  // The type `never` lets a caller cast a part to whatever it needs. A misspelt name gives
  // undefined and fails only when it is used.
  return { cell, part: name => parts.get(name) as never };
}

/** The texts of labels that can be seen. */
function textsOf(part: (name: string) => never, ...names: string[]): string[] {
  return names.map(name => {
    // The dash tells a hidden label from a visible one with empty text.
    const { visible, text } = part(name) as Label;
    return visible ? text : "-";
  });
}

/**
 * Reads a private field by its name, so renaming `_blings` breaks this without a compile error.
 */
const blinks = (part: Container): boolean => (Reflect.get(YYBling, "_blings") as Set<Container>).has(part);

test("names and values, as far as the row has room for them", () => {
  const { cell, part } = fill(new AttrCell(), "labName", "labAttr");
  // Type 14 counts in hundredths of a percent, so 1250 reads 12.5%, while type 2 is shown as it
  // is. With `showBaseName`, type 4 takes the same name as type 2 but keeps its percentage.
  const cases: [entry: AttrEntry, name: string, value: string][] = [
    [{ type: 14, value: 1250 }, "暴击伤害:", "12.5%"],
    [{ type: 14, value: 1250, twoWord: true }, "暴击:", "12.5%"],
    [{ type: 2, value: 30, twoWord: true, layout: true }, "攻击:", "30"],
    [{ type: 4, value: 500, showBaseName: true }, "攻击:", "5.0%"],
  ];
  for (const [entry, name, value] of cases) {
    cell.dataSource = entry;
    expect(textsOf(part, "labName", "labAttr")).toEqual([name, value]);
    // The value follows the measured text of the name, so it moves as the name gets shorter.
    expect((part("labAttr") as Label).x).toBe((part("labName") as Label).textWidth + 5);
  }
  // Without "labName" everything goes into one label: prefix, name, `deli` in place of the usual
  // blank, then the value.
  const plain = fill(new AttrCell(), "labAttr");
  plain.cell.dataSource = { type: 2, value: 30, prefix: "全体", deli: "+", color: "#123456" };
  expect([...textsOf(plain.part, "labAttr"), (plain.part("labAttr") as Label).color]).toEqual([
    "全体攻击+30",
    "#123456",
  ]);

  // `noAttr` empties a row only if it has a plate; the plate itself is still chosen by `flag`
  // before the cell stops.
  const blank = fill(new AttrCell(), "imgBG", "labName", "labAttr");
  blank.cell.dataSource = { type: 2, value: 30, flag: 2, noAttr: true };
  expect([(blank.part("imgBG") as Image).skin, ...textsOf(blank.part, "labName", "labAttr")]).toEqual([
    "ui/baseUI/tongjidi1.png",
    "",
    "",
  ]);
});

test("what the next step brings", () => {
  const parts = ["labName", "labAttr", "labNextAttr", "labAddAttr", "imgNextArrow"];
  const { cell, part } = fill(new AttrCell(), ...parts);
  const texts = (): string[] => textsOf(part, "labAttr", "labNextAttr", "labAddAttr");
  // 42 - 30 gives "+12". The next value blinks only because of `nextBling`, the arrow whenever
  // there is a next value.
  cell.dataSource = { type: 2, value: 30, nextValue: 42, nextBling: true };
  expect([texts(), blinks(part("labNextAttr")), blinks(part("imgNextArrow"))]).toEqual([
    ["30", "42", "+12"],
    true,
    true,
  ]);
  // An equal next value still counts as a next step, so "+0" is shown. The missing `nextBling`
  // must stop the blinking begun by the entry before.
  cell.dataSource = { type: 2, value: 30, nextValue: 30 };
  expect([texts(), blinks(part("labNextAttr"))]).toEqual([["30", "30", "+0"], false]);
  // No `nextValue` is treated as 0, which hides the parts and ends their blinking.
  cell.dataSource = { type: 2, value: 30 };
  expect([texts(), blinks(part("imgNextArrow"))]).toEqual([["30", "-", "-"], false]);

  // The label inside the value gets the whole next value, 42, and not the difference of 12.
  const inside = fill(new AttrCell(), "labName", "labAttr>labAdd");
  inside.cell.dataSource = { type: 2, value: 30, nextValue: 42 };
  expect(textsOf(inside.part, "labAdd")).toEqual(["(+42)"]);

  const box = fill(new AttrCell(), "labName", "labAttr", "boxAddAttr>imgAddArrow>labAddAttr");
  const change = (): unknown[] => {
    const { visible } = box.part("boxAddAttr") as Container;
    const { text, color } = box.part("labAddAttr") as Label;
    // A hidden box still gets text, colour and picture, so they are left out of the comparison.
    return visible ? [text, color, (box.part("imgAddArrow") as Image).skin] : [];
  };
  // Only a real gain is green with the arrow up; an equal value gives "0" in red with the arrow
  // down. `isObserve` hides the box even though there is a gain.
  for (const [entry, shown] of [
    [{ nextValue: 42 }, ["12", "#3B9063", "ui/baseUI/upjiantou.png"]],
    [{ nextValue: 30 }, ["0", "#ff0000", "ui/baseUI/downjiantou.png"]],
    [{ nextValue: 42, isObserve: true }, []],
    [{}, []],
  ] as const) {
    box.cell.dataSource = { type: 2, value: 30, ...entry };
    expect(change()).toEqual(shown);
  }
});

test("a value alone, at its end or still growing", () => {
  // "imgMax" without "labName" leads, together with `noName`, to the branch that shows limits.
  const { cell, part } = fill(new AttrCell(), "labAttr", "imgMax", "imgArrow");
  const look = (entry: Partial<AttrEntry>): unknown[] => {
    cell.dataSource = { type: 2, value: 30, noName: true, ...entry };
    const [max, arrow] = ["imgMax", "imgArrow"].map(name => part(name) as Image);
    return [...textsOf(part, "labAttr"), max.visible && max.skin, arrow.visible && arrow.skin, blinks(cell)];
  };
  // The sign of `isMax` picks the picture. The text is empty at either end, and the arrow hides
  // because it depends on that text.
  expect(look({ isMax: -1 })).toEqual(["", "ui/pengren/tx_wanmei.png", false, false]);
  expect(look({ isMax: 1, bling: true })).toEqual(["", "ui/pengren/tx_jizhi.png", false, true]);
  expect(look({ isSpe: true })).toEqual(["30", false, "ui/baseUI/jt_up2.png", false]);
  // A value of 0 shows nothing at all, although `isMax` is not set.
  expect(look({ value: 0 })).toEqual(["", false, false, false]);
});

test("the smaller cells", () => {
  const follows = fill(new AttrCellS(), "labName", "labAttr", "add");
  follows.cell.dataSource = { type: 2, value: 30 };
  const [name, value, add] = ["labName", "labAttr", "add"].map(part => follows.part(part) as Label);
  // Unlike in `AttrCell`, the value touches the name without a gap of 5; what comes after it keeps
  // a distance of 10.
  expect([name.text, value.x, add.x]).toEqual(["攻击:", name.textWidth, name.textWidth + value.textWidth + 10]);

  const missing = fill(new AttrCellM(), "labName", "labAttr");
  missing.cell.dataSource = { type: 0, value: 0, empty: true };
  expect(textsOf(missing.part, "labName", "labAttr")).toEqual(["无属性", "?"]);

  const gem = fill(new AttrCellG(), "labName", "labAttr", "imgDian");
  const marked = fill(new AttrCellE(), "labName", "labAttr", "markAttr");
  // Levels 9 and 10 lie on either side of the change from grey to white. The gem cell takes the
  // level from `tpl`, the other from `markAttr`.
  const colors = [9, 10].map(lev => {
    const attr = { type: 2, value: 30 };
    gem.cell.dataSource = { attr, isGem: true, tpl: { lev } };
    marked.cell.dataSource = { ...attr, markAttr: { text: "印记", color: "#123456", lev } };
    return [gem, marked].map(({ part }) => (part("labAttr") as Label).color);
  });
  expect(colors).toEqual([Array(2).fill("#878787"), Array(2).fill("#ffffff")]);
});

test("all attributes with the power that they give", () => {
  const attr = [
    { type: 2, value: 10.4 },
    { type: 10, value: 250 },
    { type: 1, value: 100 },
  ];
  AttrTip.getMe().open({ attr });
  pass(600);
  const { labCP, listBaseAttr, listAttr, btnClose } = AttrTip.getMe().uiLoader!.view as shuxing1UI;
  expect([labCP.text, listBaseAttr.array.length, listAttr.array]).toMatchObject(["781", 4, [{ type: 10, value: 250 }]]);
  // The base list is filled up to four places with empty entries, and 10.4 is cut to 10. Type 10
  // goes to the other list.
  expect(listBaseAttr.array).toMatchObject([{ type: 2, value: 10 }, { type: 1 }, { empty: true }, { empty: true }]);
  tap(btnClose);
  pass(200);

  // Five entries are an odd number on purpose: in two columns they need three rows, the last one
  // half filled, with two gaps between them.
  AttrPanel.getMe().open({ attr: [...attr, ...attr].slice(0, 5) });
  pass(600);
  const ui = AttrPanel.getMe().uiLoader!.view as shuxingliebiaoUI;
  const height = 3 * 33 + 2 * ui.listUplevAttr.spaceY;
  expect([ui.listUplevAttr.height, ui.imgBg.height]).toEqual([height, ui.listUplevAttr.y + height + 90]);
  // Centred by the final height, which holds only if the panel is measured before it is placed.
  expect(ui.y).toBe((1334 - ui.height) / 2);
});

test("a combat power and what the next step adds", () => {
  const { cell, part } = fill(new CPBox(), "labCP", "CPbox>labAddCP");
  const box = part("CPbox") as Container;
  // Both numbers are rounded down: 1250.9 becomes 1250, and 30.5 becomes 30.
  cell.cp = 1250.9;
  cell.addCP = 30.5;
  expect([...textsOf(part, "labCP", "labAddCP"), box.visible]).toEqual(["1250", "30", true]);
  // No gain hides the whole box; the label inside keeps its old text.
  cell.addCP = 0;
  expect(box.visible).toBe(false);
});
