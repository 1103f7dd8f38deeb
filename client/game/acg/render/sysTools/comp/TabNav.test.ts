/*
 * Runs `TabNav` against fake pages and checks which tab is selected, which box is visible and
 * which pages open or close. The pages write to `happened`, which is emptied before each test.
 * What `addCoInfo` registers is static and outlives a test, so each bar takes a fresh name from
 * the counter `bars`.
 */
import { beforeEach, expect, test } from "vitest";
import { Container } from "#engine/Container";
import { Button } from "#engine/controls/Button";
import { Panel } from "#engine/controls/Panel";
import { timer } from "#engine/Timer";
import { TabNav, type TabPage } from "./TabNav";

/** What happened to the pages, in order. */
let happened: string[] = [];

class Page implements TabPage {
  isOpen = false;
  readonly isOpening = false;
  uiLoader?: { view: Container };
  refuses = false;

  constructor(private readonly _name: string) {}

  openMe(opener?: TabNav): boolean {
    if (this.refuses) return false;
    happened.push(`open ${this._name}`);
    this.isOpen = true;
    // `isOpen` has to be true by now: the bar that is told here would otherwise find the page
    // missing and call `openMe` again.
    TabNav.checkTabIndex(this, opener);
    return true;
  }

  closeMe(keepMaster?: boolean): void {
    // The suffix shows whether the bar passed `keepMaster`; without it, closing a page would count
    // as closing the hub too.
    if (this.isOpen) happened.push(`close ${this._name}${keepMaster ? "" : " and master"}`);
    this.isOpen = false;
  }
}

let bars = 0;

/** A screen with a bar of three tabs, each with a page in a box of its own. */
function makeHub(keys: (string | number)[]) {
  const name = `tab${bars++}`;
  const bar = new TabNav();
  bar.name = name;
  bar.checkWithTag = typeof keys[0] === "string";
  for (const key of keys) {
    const item = new Button();
    item.tag = key;
    item.addChild(new Container()).name = "selectBox";
    bar.addItem(item);
  }
  const hub = new Page("hub");
  hub.isOpen = true;
  const boxes = Object.fromEntries(keys.map(key => [`box${key}`, new Container()]));
  // The bar and the boxes are fields of the view because `TabNav` looks them up there by name, not
  // among the children.
  hub.uiLoader = { view: Object.assign(new Container(), { [name]: bar, ...boxes }) };
  const pages = keys.map(key => new Page(String(key)));
  keys.forEach((key, index) => {
    // The third page's check says no, whether the tabs go by index or by tag.
    TabNav.addCoInfo(name, key, pages[index], `box${key}`, () => key !== "c" && key !== 2, hub);
  });
  const visible = (): string[] => Object.keys(boxes).filter(key => boxes[key].visible);
  return { bar, pages, visible };
}

beforeEach(() => {
  happened = [];
});

test("a tab opens its page in its box and closes the one before; one that may not open stays unselected", () => {
  const { bar, pages, visible } = makeHub([0, 1, 2]);
  bar.selectedIndex = 0;
  bar.selectedIndex = 1;
  // The new page opens before the old one closes, so a refusal can still leave the old one in
  // place.
  expect(happened).toEqual(["open 0", "open 1", "close 0"]);
  expect(visible()).toEqual(["box1"]);
  timer.runLater();
  expect(bar.items.map(item => item.getChildByName("selectBox")?.visible)).toEqual([false, true, false]);

  bar.selectedIndex = 2;
  pages[0].refuses = true;
  // The bar selects 0 first, then goes back to 1 when `openMe` returns false, and closes nothing.
  bar.selectedIndex = 0;
  expect([bar.selectedIndex, happened.length, visible()]).toEqual([1, 3, ["box1"]]);

  // No page belongs to -1, so the open one is closed as one of the others.
  bar.selectedIndex = -1;
  expect(happened.at(-1)).toBe("close 1");
});

test("a page that is opened elsewhere selects its tab, also by its tag", () => {
  const { bar, pages, visible } = makeHub(["a", "b", "c"]);
  bar.selectByTag("a");
  // No opener is given, so `checkTabIndex` turns the bar, which then finds the page open and only
  // closes "a".
  pages[1].openMe();
  expect([bar.selectedIndex, happened, visible()]).toEqual([1, ["open a", "open b", "close a"], ["boxb"]]);
  bar.selectByTag("nothing");
  expect(bar.selectedIndex).toBe(-1);
});

test("the strip around a bar reaches as far as its tabs, also when more are offered later", () => {
  const { bar } = makeHub(["a", "b"]);
  for (const tab of bar.items) tab.width = 100;
  const strip = new Panel();
  strip.scroll = "horizontal";
  strip.size(100, 50);
  strip.addChild(bar);
  const reach = (isWanted: (index: number) => boolean): number => {
    bar.listPages(isWanted);
    return strip.scrollBar.max;
  };
  // One tab of 100 fits the strip; two take 200 and leave 100 to scroll. The last call shows that
  // the reach shrinks again.
  expect([reach(index => index === 0), reach(() => true), reach(index => index === 0)]).toEqual([0, 100, 0]);
});

test("a window of several boxes opens at the one that it showed last, and asks before it shows another", () => {
  const bar = new TabNav();
  bar.name = `tab${bars++}`;
  bar.labels = "a,b,c";
  const friends = new Page("friends");
  const [a, b, c] = ["a", "b", "c"].map(() => new Container());
  friends.uiLoader = { view: Object.assign(new Container(), { [bar.name]: bar, a, b, c }) };
  const asked: string[] = [];
  for (const [index, name] of ["a", "b", "c"].entries()) {
    // Without a `masterMan` the window is its own hub. `push` returns the new length, so the left
    // side is true and only "c" is refused.
    TabNav.addCoInfo(bar.name, index, friends, name, () => asked.push(name) > 0 && name !== "c");
  }
  // The window is still closed, so the bar just remembers the tab and doesn't run its check;
  // `asked` stays empty until "c".
  bar.selectedIndex = 1;
  friends.openMe();
  bar.selectedIndex = 2;
  expect([bar.selectedIndex, asked, happened]).toEqual([1, ["c"], ["open friends"]]);
  expect([a, b, c].map(box => box.visible)).toEqual([false, true, false]);
  // A window that is its own hub is skipped when other pages close, so it stays open.
  bar.selectedIndex = -1;
  expect(friends.isOpen).toBe(true);
});
