/*
 * Checks which page of a hub ends up open when pages load at different speeds and are asked for by
 * tab, by code or by the hub itself. A hub with a tab bar and three pages is built anew for each
 * test, and atlas loading is replaced by timers, so a test decides with pass what has arrived.
 * Results are read as a row of flags, the hub first and then its pages by index, often together
 * with the selected tab.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { TabNav } from "#client/game/acg/render/sysTools/comp/TabNav";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { LoaderTask } from "#client/game/resource/loader/impl/LoaderTask";
import { Container } from "#engine/Container";
import { Button } from "#engine/controls/Button";
import { create } from "#engine/create";
import { Scene } from "#engine/scene/Scene";
import { timer } from "#engine/Timer";
import { open, pass, startScreens, tap } from "#test/kit/screens";
import { ManagerBase } from "./ManagerBase";

startScreens();
/** How long each atlas loads, in milliseconds. */
const delays: Record<string, number> = { "slow.json": 300, "fast.json": 20 };
// Calls back after the delay of the atlas. The first page is the slow one, so that a page asked
// for later can overtake it.
vi.spyOn(LoaderTask.getTask("uiAtlas"), "run").mockImplementation((atlas, done, caller) => {
  timer.once(delays[atlas], {}, () => done?.call(caller, undefined as never));
  return true;
});

const SLOW = 0;
const FAST = 1;
const OTHER = 2;
let hubs = 0;

class PageScreen extends Scene {
  static override readonly layout = { type: "Scene" };
}

class HubScreen extends PageScreen {
  readonly bar = this.addChild(new TabNav());
  readonly box = this.addChild(new Container());

  constructor() {
    super();
    this.size(600, 400);
    // Has to equal the name given to addCoInfo, which ties the pages to this bar.
    this.bar.name = `hub${hubs}`;
    this.bar.space = 10;
    for (let i = 0; i < 3; i++) this.bar.addItem(new Button()).size(100, 50);
    this.bar.placeItems();
    Reflect.set(this, this.bar.name, this.bar);
  }
}

/** A hub that shows its first page unless told otherwise. */
class Hub extends ManagerBase<HubScreen> {
  /**
   * A field, so that a test can put in another way to show the first page, or none.
   */
  showFirst = (): unknown => pages[SLOW].openMe();

  get screen(): HubScreen {
    return this._ui;
  }
  override afterOpen(): void {
    this.showFirst();
  }
}

class Page extends ManagerBase {
  opened = 0;
  refuses = false;

  override beforeOpen(): boolean {
    return !this.refuses;
  }
  override initPanel(): void {
    // Needs the hub's screen, which must exist before a page is set up.
    UIStage.getInstance().setStagePosConfig(this._ui, { uiStage: hub.screen.box });
  }
  override afterOpen(): void {
    this.opened++;
  }
}

let hub: Hub;
let pages: Page[];
const isOpen = (): boolean[] => [hub, ...pages].map(manager => manager.isOpen);
const tapTab = (index: number): void => tap(hub.screen.bar.items[index]);

beforeEach(() => {
  // Counted up first, since the bar and addCoInfo both build their name from it; pages of earlier
  // tests stay under other names.
  hubs++;
  hub = create(Hub, class extends HubScreen {}, "hub", "fast.json");
  pages = ["slow.json", "fast.json", "fast.json"].map((atlas, index) => {
    const page = create(Page, class extends PageScreen {}, `page${index}`, atlas);
    page.setMasterManager(hub);
    TabNav.addCoInfo(`hub${hubs}`, index, page, "box", undefined, hub);
    return page;
  });
  // Vitest runs the returned function after each test.
  return () => hub.closeMe();
});

test.each([
  ["opens its first page", () => pages[SLOW].openMe()],
  ["selects its first tab", () => void (hub.screen.bar.selectedIndex = SLOW)],
])(
  "the page asked for stays when the hub %s, however long that loads and whichever was open last",
  (_how, showFirst) => {
    hub.showFirst = showFirst;
    for (const asked of [FAST, OTHER, FAST]) {
      open(pages[asked]);
      // For FAST this gives [true, false, true, false]: the first page must not have taken its
      // place.
      const state = [true, ...pages.map((_, index) => index === asked)];
      expect([isOpen(), hub.screen.bar.selectedIndex]).toEqual([state, asked]);
      hub.closeMe();
      open(hub);
      expect(isOpen()).toEqual([true, true, false, false]);
      hub.closeMe();
    }
    // The first page opened only in the three rounds where the hub was opened by itself. FAST was
    // asked for twice and OTHER once, and none of these opened the first page on the way.
    expect(pages.map(({ opened }) => opened)).toEqual([3, 2, 1]);
  },
);

test("of several pages the last one opens, whoever asks for them", () => {
  open(hub);
  // Each step stands at the index of the page it asks for, so the index serves as the expected
  // result.
  const steps: (() => unknown)[] = [() => tapTab(SLOW), () => pages[FAST].openMe(), () => tapTab(OTHER)];
  for (const [index, ask] of steps.entries()) {
    // All three are asked for beforehand, so requests for the other pages are already made when
    // the last one comes.
    for (const other of steps) other();
    ask();
    // The tab changes at once, while the page may still load; 500 ms are enough for the slow
    // atlas.
    expect(hub.screen.bar.selectedIndex).toBe(index);
    pass(500);
    expect(isOpen()).toEqual([true, ...pages.map((_, page) => page === index)]);
  }
});

test("a page that still loads doesn't open once its hub is closed, nor once it is closed itself", () => {
  hub.showFirst = () => {};
  open(hub);
  tapTab(SLOW);
  // 50 of the 300 ms have gone by, so the page is still loading when the hub closes.
  pass(50);
  hub.closeMe();
  pass(500);
  expect(isOpen()).toEqual([false, false, false, false]);
  open(hub);
  // showFirst does nothing here, so this page comes from the tab that was selected before.
  expect(isOpen()).toEqual([true, true, false, false]);
  tapTab(FAST);
  // Closed before its 20 ms are over. The page before doesn't come back, and only the hub stays
  // open.
  pages[FAST].closeMe(true);
  pass(500);
  expect(isOpen()).toEqual([true, false, false, false]);
});

test("a tab opens its page again when that was closed alone", () => {
  open(hub);
  pages[SLOW].closeMe(true);
  expect(isOpen()).toEqual([true, false, false, false]);
  // This tab is still the selected one, so the tap has to work without a change of index.
  tapTab(SLOW);
  expect(isOpen()).toEqual([true, true, false, false]);
});

test("a tab selected before the hub is open opens its page with the hub", () => {
  hub.showFirst = () => {};
  hub.initPanel = () => void (hub.screen.bar.selectedIndex = FAST);
  open(hub);
  // The count of 1 shows that the early selection doesn't open the page twice.
  expect([isOpen(), pages[FAST].opened]).toEqual([[true, false, true, false], 1]);
});

test("a page that refuses leaves the one before", () => {
  open(hub);
  pages[FAST].refuses = true;
  tapTab(FAST);
  // The tab goes back too, to the page that is still open.
  expect([isOpen(), hub.screen.bar.selectedIndex]).toEqual([[true, true, false, false], SLOW]);
});

test("a page may send the player on to another", () => {
  open(hub);
  // Asks for the next page while its own opening is still being finished.
  pages[FAST].afterOpen = () => void pages[OTHER].openMe();
  tapTab(FAST);
  pass(500);
  expect([isOpen(), hub.screen.bar.selectedIndex]).toEqual([[true, false, false, true], OTHER]);
});
