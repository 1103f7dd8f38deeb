/*
 * Plays the panel stack from outside: small managers open and close their views, taps go in
 * through the pointer, and the children of the float layer are compared as a list of names from
 * bottom to top. Time goes on through `pass`, so a check right after `open` sees the first moment
 * of an animation, and one after 500 ms sees its end. The tests share one `UIStage` and the global
 * `managers`, so what a test registers or replaces there outlives it unless it is taken back.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { managers } from "#client/game/acg/render/managers";
import { Container } from "#engine/Container";
import { pointer } from "#engine/Pointer";
import { stage } from "#engine/Stage";
import { timer } from "#engine/Timer";
import { pass, startScreens } from "#test/kit/screens";
import type { PanelCommander, PanelConfig } from "./PanelConfig";
import { UIStage } from "./UIStage";

startScreens();
const panels = UIStage.getInstance();

/** A manager with a screen of 400 x 600 in the middle. */
class Panel implements PanelCommander {
  readonly view = new Container().size(400, 600);
  readonly uiLoader = { view: this.view };
  master?: unknown;
  afterEaseIn = vi.fn();

  constructor(name: string, config?: PanelConfig) {
    this.view.name = name;
    this.view.takesMouse = true;
    // On a stage of 750 x 1334 this puts the view at x = (750 - 400) / 2 = 175 and y = (1334 -
    // 600) / 2 = 367, the numbers that the tests expect.
    this.view.centerX = this.view.centerY = 0;
    if (config) panels.setStagePosConfig(this.view, config);
  }

  /** Gives it a background, which makes it a full screen. */
  fill(): this {
    // The stack knows a full screen by a child of this name alone; the new size only makes its
    // resting place 0, 0.
    this.view.addChild(new Container()).name = "imgAdptBg";
    this.view.size(750, 1334);
    return this;
  }

  open(): this {
    panels.openByMe(this.view, this);
    return this;
  }

  closeMe(): void {
    // The stack closes a panel by calling its manager's `closeMe`, which comes back here; tests
    // that replace the method change what close-all does.
    panels.closeByMe(this.view);
  }

  get isOpen(): boolean {
    // Turns false when closing begins, while the view may still be shrinking on the layer.
    return panels.isOpen(this.view, this);
  }
}

const float = ACGRender.myFloat;
const shield = Reflect.get(panels, "_uiShield") as Container;
/** What stands on the float layer, from the bottom to the top. */
const stack = (): string[] => float.children.map(child => (child === shield ? "shield" : child.name));
/**
 * A centred panel spans x 175 to 575 and y 367 to 967, so this point meets the shield instead.
 */
const tapBeside = (): void => pointer.tap(5, 5);

beforeEach(() => {
  // Close-all passes over strict panels, slaves and special ones, so a test that leaves such a
  // panel open makes the check below fail for the next test.
  panels.closeALLFloatUI();
  pass(500);
  expect(stack()).toEqual([]);
});

test("a panel closes the one before, and a click beside it closes it", () => {
  const a = new Panel("a").open();
  pass(500);
  expect([stack(), a.afterEaseIn.mock.calls.length]).toEqual([["shield", "a"], 1]);
  const b = new Panel("b").open();
  // Here "b" is still growing, and the shield closes nothing while any view is being animated.
  tapBeside();
  pass(500);
  expect([stack(), a.isOpen, b.isOpen]).toEqual([["shield", "b"], false, true]);
  tapBeside();
  pass(500);
  expect([stack(), panels.hasFloatUI()]).toEqual([[], false]);
});

test("a window stays open for a finger that goes on tapping where it has opened it", () => {
  const panel = new Panel("a");
  const button = new Container().pos(5, 5).size(20, 20);
  button.takesMouse = true;
  button.on("click", button, () => panel.open());
  ACGRender.myMain.addChild(button);
  const tap = () => pointer.tap(10, 10);
  // The taps come at 0, 150, 300 ms and so on, and the panel is at rest after 400 ms. From the
  // fourth tap on, only the shield's `needsLook` keeps the panel open.
  for (let taps = 0; taps < 10; taps++) {
    tap();
    pass(150);
  }
  expect(panel.isOpen).toBe(true);
  // Together with the last 150 ms of the loop this leaves a pause of 450 ms between two taps,
  // after which a tap counts as a new one.
  pass(300);
  tap();
  pass(500);
  expect(panel.isOpen).toBe(false);
  button.destroy();
});

test("free, friendly, strict and special panels stay, and so do slaves", () => {
  const friend = new Panel("friend").open();
  const host = new Panel("host");
  panels.setFriend(host, friend);
  host.open();
  const free = new Panel("free");
  panels.setFree(free);
  free.open();
  const strict = new Panel("strict", { strict4Close: true }).open();
  const special = new Panel("special");
  panels.addSpeCmder(special);
  // Being special only keeps it from being closed; it must be free as well, or its own opening
  // would close the panels before it.
  panels.setFree(special);
  special.open();
  const slave = new Panel("slave");
  slave.master = host;
  panels.setFree(slave);
  slave.open();
  pass(500);
  expect(stack()).toEqual(["friend", "host", "free", "strict", "special", "shield", "slave"]);

  // It is neither free nor a friend, so it closes "friend", "host" and "free". The slave is kept
  // by its `master`, "special" because no tap led on from it, and "strict" because it isn't on the
  // list that close-all goes through.
  const last = new Panel("last").open();
  pass(500);
  expect(stack()).toEqual(["strict", "special", "slave", "shield", "last"]);
  for (const top of [last, slave, special]) {
    tapBeside();
    pass(500);
    expect(top.isOpen).toBe(false);
  }
  // Only "strict" is left, and it was never on the list of panels that a click closes, so the tap
  // does nothing.
  tapBeside();
  pass(500);
  expect(stack()).toEqual(["shield", "strict"]);
  strict.closeMe();
});

test("an open panel only comes to the front, with its shield", () => {
  const [a, b] = ["a", "b"].map(name => {
    const panel = new Panel(name);
    panels.setFree(panel);
    return panel.open();
  });
  pass(500);
  expect(stack()).toEqual(["a", "shield", "b"]);
  // Adding "a" again gives shield, b, a. The shield at 0 lies below the highest panel at 2, so it
  // goes in at 2 - 1 = 1, since taking it out first moves the others down by one.
  a.open();
  expect([stack(), panels.uiTweening(a.view)]).toEqual([["b", "shield", "a"], false]);
  panels.closeUIInStack();
  pass(500);
  expect([stack(), b.isOpen]).toEqual([["shield", "b"], true]);
});

test("an ordinary panel grows from the middle, a full screen slides in and hides the activity buttons", () => {
  const hideByCmder = vi.fn();
  const keepChatFrom = vi.fn();
  Object.assign(managers, {
    actEntranceManager: { hideByCmder },
    funEntranceManager: { keepChatFrom, checkShowCPChangeTips() {} },
  });
  const small = new Panel("small").open();
  expect([small.view.x, small.view.y, small.view.scaleX]).toEqual([375, 667, 0]);
  pass(100);
  // The animation takes 400 ms, so this tap falls into it and is ignored.
  tapBeside();
  expect(small.isOpen).toBe(true);
  pass(300);
  expect([small.view.x, small.view.y, small.view.scaleX, small.isOpen]).toEqual([175, 367, 1, true]);
  expect([hideByCmder, keepChatFrom].map(({ mock }) => mock.calls)).toEqual([[], [[small.view]]]);

  const full = new Panel("full").fill().open();
  expect([full.view.x, full.view.y]).toEqual([-750, 0]);
  expect(keepChatFrom.mock.lastCall).toEqual([full.view]);
  pass(500);
  expect([full.view.x, hideByCmder.mock.lastCall]).toEqual([0, [full.view, true]]);
  full.closeMe();
  // A full screen leaves without animation and its shield doesn't wait for a follower, so the
  // layer is empty without any `pass`.
  expect([stack(), hideByCmder.mock.lastCall]).toEqual([[], [full.view, false]]);

  const story = new Panel("zhandou2").fill().open();
  pass(500);
  // Still the two calls for "full": a screen of this name is exempt from hiding the buttons.
  expect(hideByCmder).toHaveBeenCalledTimes(2);
  story.closeMe();
  managers.actEntranceManager = managers.funEntranceManager = undefined;
});

test("opening and closing at once leaves nothing half-done", () => {
  const panel = new Panel("panel").open();
  pass(50);
  panel.closeMe();
  pass(20);
  // The shrinking takes 100 ms and is cut off after 20. It has to be completed first, because
  // opening takes the view's current x and y as its resting place.
  panel.open();
  pass(500);
  expect([stack(), panel.isOpen, panel.view.scaleX, panel.view.x]).toEqual([["shield", "panel"], true, 1, 175]);
  expect(panel.view.mouseEnabled).toBe(true);
});

test("a panel comes to rest where the page has its middle by then", () => {
  const panel = new Panel("panel").open();
  pass(100);
  stage.size(750, 1534);
  pass(500);
  expect([panel.view.x, panel.view.y]).toEqual([175, 467]);
  panel.closeMe();
  pass(50);
  // This time the resize falls into the closing animation; the next opening must still find the
  // new middle, 367 instead of 467.
  stage.size(750, 1334);
  pass(500);
  panel.open();
  pass(500);
  expect([panel.view.x, panel.view.y, panel.view.scaleX]).toEqual([175, 367, 1]);
});

test("features place their panels once: in a box, fixed, or without animation", () => {
  const hub = new Container();
  const page = new Panel("page", { uiStage: hub }).open();
  const fixed = new Panel("fixed", { fixUI: true }).open();
  const still = new Panel("still", { noTween: true, noShield: true }).open();
  expect([page.view.parent, fixed.view.parent]).toEqual([hub, ACGRender.myMain]);
  expect([stack(), panels.uiTweening(still.view)]).toEqual([["still"], false]);
  // The first setting holds, so this one is dropped.
  panels.setStagePosConfig(still.view, { fixUI: true });
  expect(panels.getStagePosConfig(still.view)?.fixUI).toBeUndefined();
  // Panels outside the float layer, and fixed ones, aren't reached by close-all, so they are
  // closed by hand; they go at once, without animation.
  page.closeMe();
  fixed.closeMe();
  expect([page.view.parent, fixed.view.parent]).toEqual([undefined, undefined]);
});

test("screens of the home screen call it first, and close even friends", () => {
  // Closes all in the name of the new panel, as going home is expected to do. The order -2 of that
  // panel's view makes close-all ignore friendship.
  const changeUI2HomeMode = vi.fn((_home: boolean, commander: unknown) =>
    panels.closeALLFloatUI(commander as PanelCommander),
  );
  Object.assign(managers, {
    funEntranceManager: { changeUI2HomeMode, checkShowCPChangeTips: vi.fn(), keepChatFrom() {} },
  });
  const friend = new Panel("friend").open();
  const home = new Panel("home");
  home.view.zOrder = -2;
  panels.setFriend(home, friend);
  home.open();
  pass(500);
  expect([stack(), changeUI2HomeMode.mock.calls]).toEqual([["home"], [[true, home]]]);

  // With a battle field set, an ordinary panel goes home too instead of closing the others itself.
  Object.assign(managers, { combatChlgManager: { curField: {} } });
  const shop = new Panel("shop").open();
  expect(changeUI2HomeMode).toHaveBeenLastCalledWith(true, shop);
  managers.combatChlgManager = managers.funEntranceManager = undefined;
});

test("what stands under a friend stays too", () => {
  const [hall, tasks, prizes] = ["hall", "tasks", "prizes"].map(name => new Panel(name));
  panels.setFriend(tasks, hall);
  // "prizes" names only "tasks" as its friend; "hall" stays because friends of friends are
  // followed as well.
  panels.setFriend(prizes, tasks);
  for (const panel of [hall, tasks, prizes]) panel.open();
  pass(500);
  expect(stack()).toEqual(["hall", "tasks", "shield", "prizes"]);
});

test("the way back from elsewhere leads through the friends that were seen before", () => {
  const [hub, unseen, tower] = ["hub", "unseen", "tower"].map(name => new Panel(name));
  // Without a view in its loader this friend counts as never seen, so its `openMe` isn't called.
  Object.assign(unseen, { uiLoader: {} });
  for (const friend of [hub, unseen]) {
    Object.assign(friend, { openMe: () => friend.open() });
    panels.setFriend(tower, friend);
  }
  panels.openFriends(tower);
  tower.open();
  pass(500);
  expect(stack()).toEqual(["hub", "shield", "tower"]);
});

test("a panel that is destroyed as soon as it has closed takes its shield along", () => {
  // Closing takes 100 ms: the view is destroyed at its start, halfway through, and after it has
  // already left the layer.
  for (const ms of [0, 50, 500]) {
    new Panel("below").open();
    const panel = new Panel("panel");
    panels.setFree(panel);
    panel.open();
    pass(500);
    panel.closeMe();
    pass(ms);
    panel.view.destroy();
    expect(stack()).toEqual(["shield", "below"]);
    tapBeside();
    pass(500);
    expect(stack()).toEqual([]);
  }
});

/** A panel whose whole surface is a button that leads on. */
const leadingTo = (name: string, act: (from: Panel) => void, config?: PanelConfig): Panel => {
  const panel = new Panel(name, config);
  panels.setFree(panel);
  panel.view.on("click", panel, () => act(panel));
  return panel;
};
const tapMiddle = (): void => pointer.tap(375, 667);

test("it stays dark between a window and the one that the answer to its tap brings", () => {
  const page = new Panel("page").open();
  const result = new Panel("result");
  panels.setFree(result);
  for (const follows of [true, false]) {
    leadingTo("question", question => {
      const answer = pointer.later(() => follows && result.open());
      question.closeMe();
      timer.once(300, {}, answer);
    }).open();
    pass(500);
    tapMiddle();
    // The question has gone after 100 ms, but the answer comes at 300. Until then the shield stays
    // on top and its clicks are ignored, so the tap below doesn't close "page".
    pass(200);
    tapBeside();
    expect([stack(), page.isOpen]).toEqual([["page", "shield"], true]);
    pass(200);
    expect(stack()).toEqual(follows ? ["page", "shield", "result"] : ["shield", "page"]);
    // In the second round nothing has opened, and closing a closed panel does nothing.
    result.closeMe();
    pass(3000);
  }
});

test("what comes by itself opens under a question, what its tap opens over it", () => {
  const news = new Panel("news");
  panels.setFree(news);
  const question = leadingTo("question", () => news.open(), { asks: true }).open();
  pass(500);
  // No tap stands behind this opening, so the question is raised over it again. Further down the
  // tap on the question itself opens the news, and then the question isn't raised.
  news.open();
  expect(stack()).toEqual(["news", "shield", "question"]);
  pass(500);
  news.closeMe();
  pass(500);
  tapMiddle();
  expect(stack()).toEqual(["question", "shield", "news"]);
  question.closeMe();
});

test("a special panel goes when the player goes on from it to a page", () => {
  const page = new Panel("page");
  const reward = leadingTo("reward", () => page.open());
  panels.addSpeCmder(reward);
  reward.open();
  pass(500);
  // Without a tap after the reward opened, the player hasn't gone on from it, so it stays; the
  // later tap on it makes the difference.
  page.open();
  expect(reward.isOpen).toBe(true);
  page.closeMe();
  pass(3000);
  tapMiddle();
  expect([reward.isOpen, page.isOpen]).toEqual([false, true]);
});

test("close-all goes on when a panel refuses to close", () => {
  const stubborn = new Panel("stubborn");
  const good = new Panel("good");
  panels.setFree(good);
  stubborn.open();
  good.open();
  stubborn.closeMe = () => {};
  panels.closeALLFloatUI();
  pass(500);
  expect(stack()).toEqual(["shield", "stubborn"]);
  Reflect.deleteProperty(stubborn, "closeMe");
});

test("of several battle results only one stays", () => {
  const [won, lost, page] = [new Panel("won"), new Panel("lost"), new Panel("page")];
  // Closing "won" opens an ordinary page, which closes others. This must happen before "lost" is
  // put on the stack, or the page would close "lost" too.
  won.closeMe = () => {
    panels.closeByMe(won.view);
    // it leads back to where its battle was started
    page.open();
  };
  for (const panel of [won, lost]) {
    panels.registerChlgRetPanel(panel);
    panels.setFree(panel);
    panel.open();
  }
  expect([won.isOpen, lost.isOpen, page.isOpen]).toEqual([false, true, true]);
  // "won" stays registered as a battle result, and the next result to open calls its `closeMe`
  // even though it is closed; the replaced method would then open "page" in another test.
  Reflect.deleteProperty(won, "closeMe");
});

test("a battle's result isn't closed by a tap that was meant for the battle", () => {
  const won = new Panel("won");
  panels.registerChlgRetPanel(won);
  won.open();
  // The panel rests from 400 ms on and must be readable for 500. The taps come at 450 and 850 ms,
  // 50 and 450 after that; the last one, at 1000, is 600 after it and closes.
  for (const wait of [450, 400]) {
    pass(wait);
    tapBeside();
    expect(won.isOpen).toBe(true);
  }
  pass(150);
  tapBeside();
  expect(won.isOpen).toBe(false);
});

test("what a panel covers isn't drawn until it closes", () => {
  const below = new Panel("below").fill().open();
  pass(500);
  const cover = new Panel("cover", { covers: true, noTween: true }).fill();
  panels.setFree(cover);
  cover.open();
  const above = new Panel("above");
  panels.setFree(above);
  above.open();
  // Only what lies under the last covering panel is hidden, so "above" is drawn although "cover"
  // is open.
  expect([below, cover, above].map(({ view }) => view.visible)).toEqual([false, true, true]);
  cover.closeMe();
  expect([below.isOpen, below.view.visible]).toEqual([true, true]);
});
