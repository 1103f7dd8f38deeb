/*
 * Checks the life of a manager and its screen: loading, opening, closing, sharing, masters and
 * slaves, scrolling, fitting to the stage, and messages. Most tests use a small manager that
 * writes the name of each hook into one shared log, then compare that log with what is open.
 * Reading the log also empties it, so an expectation covers just what happened since the last
 * reading. Opening can take time, so tests let time pass before they look at the result.
 */
import { beforeEach, expect, test } from "vitest";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import type { TabNav } from "#client/game/acg/render/sysTools/comp/TabNav";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import type { TotemNotice } from "#client/vudra/framework/TotemNotice";
import type { Container } from "#engine/Container";
import { Panel } from "#engine/controls/Panel";
import { create } from "#engine/create";
import { Picture } from "#engine/Picture";
import { stage } from "#engine/Stage";
import { Scene } from "#engine/scene/Scene";
import { answer, open, pass, screenOf, startScreens, takeRequests, tap, tell } from "#test/kit/screens";
import { giveTables, table } from "#test/kit/tables";
import { ManagerBase, type ScreenClass } from "./ManagerBase";
import { IntroPanel } from "./Others/IntroPanel";

startScreens();
// Row 1 is the text that the question mark test expects to find in the rules panel.
giveTables(table("mydb_String_tbl", "序号 内容", "1 三局两胜"));

const log: string[] = [];
const takeLog = (): string => log.splice(0).join(" ");
/** All that the running test has made. */
const features: Feature[] = [];

/** A screen class of its own, with one part. */
const makeScreen = (name: string, part = "box"): ScreenClass =>
  class extends Scene {
    /**
     * ManagerBase takes this as the resource id when none is given. Loaders are shared by class,
     * not by this name, so two calls with the same name still make two separate screens.
     */
    static override readonly scene = name;
    static override readonly layout = {
      type: "Scene",
      props: { width: 400, height: 300, centerX: 0, centerY: 0 },
      children: [{ type: "Box", var: part, props: { width: 400, height: 300, takesMouse: true } }],
    };
  };

/** Writes down which hooks run. */
class Feature extends ManagerBase {
  /**
   * Makes beforeOpen answer false, which stops an opening before anything is loaded.
   */
  refuses = false;

  constructor(
    readonly title: string,
    screen: ScreenClass = makeScreen(title),
    atlas = "",
    single = true,
  ) {
    // Passing undefined lets the base class fall back to the screen's own scene name.
    super(screen, undefined, atlas, single);
    features.push(this);
  }

  /**
   * A manager with an empty title logs bare hook names, which keeps the expectation short when
   * there is just one.
   */
  private note(what: string): void {
    log.push(this.title ? `${this.title}.${what}` : what);
  }

  /**
   * One name is heard as a notice and the other as a direct call, so a test can tell the two ways
   * apart.
   */
  override getNoticeList = (): string[] => ["8.7"];
  override getCallList = (): string[] => ["bag"];
  override exeNotice(notice: TotemNotice): void {
    this.note(notice.getName());
  }
  /**
   * The note is written before the answer, so a refused opening also shows in the log.
   */
  override beforeOpen(): boolean {
    this.note("beforeOpen");
    return !this.refuses;
  }
  override initManager = (): void => this.note("initManager");
  override handleViewLoaded = (): void => this.note("handleViewLoaded");
  override initPanel = (): void => this.note("initPanel");
  override initRes = (): void => this.note("initRes");
  override preOpen = (): void => this.note("preOpen");
  override afterOpen = (): void => this.note("afterOpen");
  override afterEaseIn = (): void => this.note("afterEaseIn");
  override afterClose = (): void => this.note("afterClose");
  override mouse_click = (): void => this.note("click");
}

/**
 * Creating a manager already logs initManager; that entry is dropped so that tests begin with an
 * empty log.
 */
const make = (title: string, ...more: [ScreenClass?, string?, boolean?]): Feature => {
  const feature = create(Feature, title, ...more);
  takeLog();
  return feature;
};

// Managers from the previous test would still hear "8.7" and "bag" and write into this test's log,
// so both registrations are removed.
beforeEach(() => {
  for (const feature of features.splice(0)) {
    feature.unregisterNotice("8.7");
    feature.unregisterNotice("bag", true);
  }
  takeLog();
});

test("the hooks run in their order, and those for a new screen only once", () => {
  const feature = create(Feature, "", makeScreen("hooks"), "some.json");
  // True means that the opening was accepted. The atlas still has to load, so the screen isn't
  // open yet.
  expect(feature.openMe()).toBe(true);
  expect([takeLog(), feature.isOpen]).toEqual(["initManager beforeOpen", false]);
  pass(1000);
  expect([takeLog(), feature.isOpen]).toEqual([
    "handleViewLoaded initPanel preOpen initRes afterOpen afterEaseIn",
    true,
  ]);
  tap(feature.uiLoader!.view!);
  tell("8.7");
  tell("bag", undefined, true);
  // This one goes out as a notice, while the manager hears "bag" as a direct call, so the log
  // holds "bag" once.
  tell("bag");
  feature.closeMe();
  expect(takeLog()).toBe("click 8.7 bag afterClose");
  open(feature);
  expect(takeLog()).toBe("beforeOpen preOpen afterOpen afterEaseIn");

  // An open screen is not prepared or animated again: preOpen and afterEaseIn are left out, but
  // afterOpen still runs.
  open(feature);
  expect(takeLog()).toBe("beforeOpen afterOpen");
  expect(ManagerBase.getOpenedUI("hooks")).toBe(feature.uiLoader?.view);
  feature.closeMe();
  expect(ManagerBase.getOpenedUI("hooks")).toBeUndefined();
});

test("a slave opens with its master, and they close together", () => {
  // The arrow passes the title alone; handing make to map directly would give it the index as a
  // screen class.
  const [master, slave, other] = ["master", "slave", "other"].map(title => make(title));
  // A free screen leaves others open, so the slave doesn't push out the master below it.
  UIStage.getInstance().setFree(slave);
  slave.setMasterManager(master);
  other.setMasterManager(master);
  const state = (): boolean[] => [master.isOpen, slave.isOpen];
  open(slave);
  expect(state()).toEqual([true, true]);
  // The slave is asked twice: first when it is opened itself, and again when the master, now open,
  // brings up the slave it was waiting for.
  expect(takeLog()).toMatch(
    /^slave.beforeOpen master.beforeOpen .*master.afterOpen slave.beforeOpen .*slave.afterOpen/,
  );
  // With true the master is kept; without it, closing the slave closes the master too.
  slave.closeMe(true);
  expect(state()).toEqual([true, false]);
  open(slave);
  slave.closeMe();
  expect(state()).toEqual([false, false]);
  open(slave);
  master.closeMe();
  expect(state()).toEqual([false, false]);
});

test("a slave that could not open does not come up later", () => {
  const [master, slave] = ["gate", "guest"].map(title => make(title));
  slave.setMasterManager(master);
  // The slave agrees but its master refuses, so the master must forget for whom it was opening.
  // Otherwise its next opening would bring the slave along.
  master.refuses = true;
  expect(slave.openMe()).toBe(false);
  master.refuses = false;
  open(master);
  expect([master.isOpen, slave.isOpen]).toEqual([true, false]);
  master.closeMe();

  // The atlas keeps the master loading. Closing the slave meanwhile withdraws just the slave, and
  // the master still opens when it is loaded.
  const [late, early] = [make("late", undefined, "late.json"), make("early")];
  early.setMasterManager(late);
  early.openMe();
  early.closeMe();
  pass(1000);
  expect([late.isOpen, early.isOpen]).toEqual([true, false]);
  late.closeMe();
});

test("managers of one screen class share the screen; it belongs to who opened it last", () => {
  const screen = makeScreen("shared");
  const [a, b] = ["a", "b"].map(title => make(title, screen));
  const own = make("own", screen, "", false);
  const view = open(a);
  // Both managers are told that the view is loaded, but b prepares its panel later, at its own
  // first opening.
  expect(takeLog()).toBe(
    "a.beforeOpen a.handleViewLoaded b.handleViewLoaded a.initPanel a.preOpen a.initRes a.afterOpen a.afterEaseIn",
  );
  expect(open(b)).toBe(view);
  expect([a.isOpen, b.isOpen]).toEqual([false, true]);
  // With single set to false the manager gets a loader of its own, although the class is the same.
  expect(open(own)).not.toBe(view);
  own.closeMe();
  b.closeMe();
});

test("a screen that is closed while it loads never shows", () => {
  const feature = make("hasty", undefined, "slow.json");
  feature.openMe();
  // Closing cancels the waiting opening but not the loading. The view is still made and prepared,
  // yet preOpen never runs and it gets no parent.
  feature.closeMe();
  pass(1000);
  expect([feature.isOpen, feature.uiLoader?.view?.parent, takeLog()]).toEqual([
    false,
    undefined,
    "hasty.beforeOpen hasty.handleViewLoaded hasty.initPanel",
  ]);
});

test("it stays hidden while anybody wants it hidden, and shown while anybody wants it shown", () => {
  const feature = make("wanted");
  // Each step gives the state expected after it. Showing ends when b, the last to want it, lets
  // go. Hiding ends when the undefined commander, which counts like any other, lets go after a.
  const steps: [run: () => void, open: boolean][] = [
    [() => feature.showByCmder("a", true), true],
    [() => feature.showByCmder("b", true), true],
    [() => feature.showByCmder("a", false), true],
    [() => feature.showByCmder("b", false), false],
    [() => feature.hideByCmder("a", true), false],
    [() => feature.hideByCmder(undefined, true), false],
    [() => feature.hideByCmder("a", false), false],
    [() => feature.hideByCmder(undefined, false), true],
    [() => feature.openOrClose(), false],
  ];
  for (const [run, isOpen] of steps) {
    run();
    pass(500);
    expect(feature.isOpen).toBe(isOpen);
  }
});

test("a screen begins at its start, wherever somebody has scrolled it; one that stays open keeps its place", () => {
  const [below, above] = ["list", "hero"].map(title => make(title));
  UIStage.getInstance().setFree(above);
  // The content is 2000 high in a window of 300, which leaves room to scroll to 700.
  const long = Object.assign(new Panel(), { scroll: "vertical", width: 400, height: 300 });
  long.addChild(new Picture()).size(400, 2000);
  open(below).addChild(long);
  long.scrollTo(700);
  open(above);
  above.closeMe();
  // The screen was never closed, so this opening skips the return to the start. After the closing
  // below, the same call sets the scroll bar to 0.
  open(below);
  expect(long.scrollBar.value).toBe(700);
  below.closeMe();
  open(below);
  expect(long.scrollBar.value).toBe(0);
  below.closeMe();
});

test("a question mark explains the rules", () => {
  class Contest extends Feature {
    /**
     * The number of the row in the text table given above.
     */
    protected override readonly rules = 1;
  }
  const contest = create(Contest, "contest", makeScreen("contest", "btnIntro"));
  tap(open(contest).getChildByName("btnIntro")!);
  expect(screenOf(IntroPanel.getMe()).htmlCotent.html).toContain("三局两胜");
  expect(contest.isOpen).toBe(true);
  IntroPanel.getMe().closeMe();
  contest.closeMe();
});

test("what belongs over a screen waits until that is there", () => {
  const page = make("slowPage", undefined, "page.json");
  const gains = make("gains");
  UIStage.getInstance().setFree(gains);
  page.openMe();
  // The page is still loading, so the act is put off until it has loaded. The last child lies on
  // top, which shows that gains came after the page.
  page.onceThere(() => gains.openMe());
  expect(gains.isOpen).toBe(false);
  pass(1000);
  expect([page.isOpen, ACGRender.myFloat.children.at(-1)]).toEqual([true, gains.uiLoader!.view]);
  // The page is open now, so the act runs at once.
  page.onceThere(() => gains.closeMe());
  expect(gains.isOpen).toBe(false);
  page.closeMe();
});

test("opening an open screen brings it to the front, unless a tab bar asks", () => {
  const [below, above] = ["below", "above"].map(title => make(title));
  UIStage.getInstance().setFree(above);
  const view = open(below);
  const top = open(above);
  const highest = (): Container | undefined => ACGRender.myFloat.children.at(-1);
  // For an open screen the tab bar matters just by being given, so an empty object will do.
  below.openMe({} as TabNav);
  expect(highest()).toBe(top);
  below.openMe();
  expect(highest()).toBe(view);
  below.closeMe();
  above.closeMe();
});

test("a background covers the page, also one that was turned", () => {
  const feature = make("page", makeScreen("page", "imgAdptBg"));
  const view = open(feature);
  const background = view.getChildByName("imgAdptBg")!;
  expect([view.height, background.height]).toEqual([1334, 1334]);
  stage.size(750, 1500);
  expect([view.height, background.height]).toEqual([1500, 1500]);
  feature.closeMe();
  // The screen follows the stage only while it is displayed, so this change is missed and made up
  // for at the next opening.
  stage.size(750, 1334);
  open(feature);
  expect([view.height, background.height]).toEqual([1334, 1334]);
});

test("a painted place covers the tallest phones too", () => {
  const view = open(make("place", makeScreen("place", "imgAdptBg")));
  // The first height is exactly the least that counts as a painting, the second is taller than any
  // stage used here.
  const paintings = [1625, 2080].map(height => {
    const painting = new Picture();
    painting.size(750, height);
    return view.addChild(painting);
  });
  // At 1750 the first painting is stretched and the second already covers the stage. Back at 1334
  // the first returns to its own 1625, because its original height is remembered and acts as a
  // lower limit.
  const heights = [1750, 1334].map(height => {
    stage.size(750, height);
    return paintings.map(painting => painting.height);
  });
  expect(heights).toEqual([
    [1750, 2080],
    [1625, 2080],
  ]);
});

test("messages go out and come in as their schemas say", () => {
  const bodies: unknown[] = [];
  class Stones extends ManagerBase {
    override getNoticeList = (): string[] => ["3.61"];
    /**
     * Ties each command id to a schema, which both directions need before a message can pass.
     */
    override initManager(): void {
      this.registerRpcEncoder("3.60", "netData.pbWearAmulet");
      this.registerRpcDecoder("3.61", "netData.pbWearAmuletRet");
    }
    override exeNotice(notice: TotemNotice): void {
      bodies.push(notice.getBody());
    }
  }
  const manager = create(Stones);
  manager.sendRpcNotice("3.60", { pos: 1 });
  expect(takeRequests()).toEqual([["3.60", { pos: 1 }]]);
  // The cast gets the wrong type past the compiler, so it is the encoder that must object and name
  // the field.
  expect(() => manager.sendRpcNotice("3.60", { pos: "1" as never })).toThrow("pos");
  answer("3.61", { amuletonlyid: 30 });
  // The answer left out thecode, and it arrives as 0.
  expect(bodies).toEqual([{ thecode: 0, amuletonlyid: 30 }]);
  // A second manager of this class registers the same command id again, which is refused with an
  // error that names it.
  expect(() => create(Stones)).toThrow("3.60");
});
