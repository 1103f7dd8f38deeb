/*
 * These tests tap buttons and feed in answers to check how long a request counts as under way,
 * when its button takes the next tap, and whether an answer still finds the player where he asked.
 * The test kit moves time and plays the server, so gaps between tap and answer are exact. Buttons
 * and followers are taken away after each test, because the stage and the proxy are shared by all
 * of them.
 */
import { expect, onTestFinished, test } from "vitest";
import { Container } from "#engine/Container";
import { pointer } from "#engine/Pointer";
import { stage } from "#engine/Stage";
import { answer, open, pass, startScreens, takeRequests, tapAtOnce, tell } from "#test/kit/screens";
import { ItemGetPanel } from "./Managers/item/ItemGetPanel";
import { RenderProxy } from "./RenderProxy";
import { hasLeft, isUnderWay, underWay } from "./requests";
import { SysRef } from "./SysRef";
import "./Managers/mail/MailManager";

startScreens();

/** A button that sends these requests. */
function buttonFor(...ids: string[]): Container {
  // Each button starts at the same corner and is 100 wide, so a test that needs several at once
  // moves them apart.
  const button = stage.addChild(new Container()).size(100, 100);
  button.takesMouse = true;
  button.on("click", button, () => {
    for (const id of ids) SysRef.sendRpcNotice(id, {});
  });
  onTestFinished(() => void button.removeSelf());
  // the player has seen it
  pass(500);
  return button;
}

/** Does something with each notice of this name. */
function whenTold(name: string, exeNotice: () => unknown): void {
  // The same object has to be handed in for leaving as for joining, since the list finds a
  // listener by identity.
  const follower = { exeNotice };
  RenderProxy._this!.registerNotice(name, follower);
  onTestFinished(() => RenderProxy._this!.unregisterNotice(name, follower));
}

const sent = (): string[] => takeRequests().map(([id]) => id);

test.each([
  ["its own id", "3.29", () => tell("3.29")],
  ["a result that names it", "3.105", () => answer("2.6", { maincmd: 3, subcmd: 105 })],
  ["the id that follows", "3.133", () => tell("3.134")],
  ["the id that the schema names", "8.3", () => tell("8.7")],
  ["the id that the schema names for the plain id", "3.26x", () => tell("3.1")],
  ["a result that names what the schema does", "3.91", () => answer("2.6", { maincmd: 3, subcmd: 89 })],
  ["the end of the connection", "3.29", () => tell("logicShowOffLine")],
  ["something else, behind which nothing comes", "3.29", () => pass(5000)],
])("a button takes the next tap after the answer: %s", (_name, id, answered) => {
  // Two requests are expected in all: one from the first tap and one from the last three. The
  // three taps before the answer and the one 20 ms after it send nothing; only after a further 500
  // ms does a tap count again, and then the new request holds back the rest.
  const button = buttonFor(id);
  tapAtOnce(button);
  tell("8.2");
  answer("2.6", { maincmd: 3, subcmd: 1 });
  for (let tap = 0; tap < 3; tap++) tapAtOnce(button);
  answered();
  pass(20);
  // whoever goes on without a look doesn't ask again
  tapAtOnce(button);
  pass(500);
  for (let tap = 0; tap < 3; tap++) tapAtOnce(button);
  expect(sent()).toEqual([id, id]);
});

test("on a slow line nobody asks twice while the answer is on its way, whatever else comes", () => {
  const button = buttonFor("3.29");
  tapAtOnce(button);
  pass(4000);
  tell("3.29");
  pass(500);
  tapAtOnce(button);
  // The second request waits 60 times 100 ms, or 6000 ms, with other notices coming all along.
  // That is longer than the 5000 ms of silence that free a button in the table above, yet no third
  // request may go out.
  for (let tap = 0; tap < 60; tap++) {
    tell("2.2");
    pass(100);
    tapAtOnce(button);
  }
  expect(sent()).toEqual(["3.29", "3.29"]);
});

test("a request that nobody answers counts as under way no longer than its button rests", () => {
  tapAtOnce(buttonFor("3.29"));
  // The second question names a field that the request sent with an empty body doesn't have, so it
  // isn't the same request.
  const states = [isUnderWay("3.29"), isUnderWay("3.29", { choukatype: 1 } as object)];
  pass(9000);
  states.push(isUnderWay("3.29"));
  pass(1000);
  // With no answer the request still counts after 9000 ms and no longer after 10000 ms.
  expect([...states, isUnderWay("3.29")]).toEqual([true, false, true, false]);
});

test("a result and what comes with it answer one request, not what the next tap has asked for", () => {
  tapAtOnce(...[0, 200, 400].map(x => buttonFor("3.182").pos(x, 0)));
  // Each round brings a result and the message that belongs to it. If the two were counted apart,
  // the first round would already leave 1 of the three requests instead of 2.
  const left = [1, 2].map(() => {
    answer("2.6", { maincmd: 3, subcmd: 180 });
    tell("3.180");
    return underWay("3.182").length;
  });
  expect(left).toEqual([2, 1]);
});

test("what one tap has asked for at once is answered one after the other, in whatever words", () => {
  tapAtOnce(buttonFor("31.59", "31.59"));
  const left = ["31.60", "31.70"].map(id => {
    tell(id);
    return underWay("31.59").length;
  });
  // Both requests have the same id and come from one tap, yet each answer settles just one of
  // them.
  expect(left).toEqual([1, 0]);
});

test.each([
  ["whoever hammers on a button that goes in steps gets as many", true, 10],
  ["whoever hammers on another one wants it once", false, 1],
])("%s", (_name, goesInSteps, times) => {
  const button = buttonFor("3.29");
  button.goesInSteps = goesInSteps;
  // The run lasts 10 times 100 ms, and each tap but the first comes 50 ms after an answer. For a
  // plain button such steady tapping must not count as a new wish, even though every answer is in.
  for (let tap = 0; tap < 10; tap++) {
    tapAtOnce(button);
    pass(50);
    tell("3.29");
    pass(50);
  }
  expect(sent()).toHaveLength(times);
});

test("a button that turns something on and off stays on for a quick finger", () => {
  const button = buttonFor();
  button.on("click", button, () => {
    button.gray = !button.gray;
  });
  tapAtOnce(button);
  pass(200);
  // No request is involved here, so it is the short gap of 200 ms alone that makes this tap void;
  // otherwise the button would be off again.
  tapAtOnce(button);
  expect(button.gray).toBe(true);
  pass(500);
  tapAtOnce(button);
  expect(button.gray).toBe(false);
});

test("what an answer leads to belongs to the tap, and so do all requests of one tap", () => {
  const button = buttonFor("7.2", "3.29");
  whenTold("7.3", () => SysRef.sendRpcNotice("7.14", {}));
  tapAtOnce(button);
  // After 7.3 the tap still waits for 3.29 and for 7.14, which the follower has just sent. After
  // 3.29 it waits for 7.14 alone, so neither tap sends anything.
  for (const id of ["7.3", "3.29"]) {
    tell(id);
    pass(20);
    tapAtOnce(button);
  }
  expect(sent()).toEqual(["7.2", "3.29", "7.14"]);
});

test("an answer that takes more than a frame is still one answer", () => {
  const button = buttonFor("7.2");
  const causes: unknown[] = [];
  whenTold("7.11", () => causes.push(pointer.tapped?.target));
  tapAtOnce(button);
  tell("7.3");
  tapAtOnce(button);
  tell("7.11");
  pass(100);
  tell("7.11");
  // No time passes between 7.3 and the first 7.11, so that one still has the button as its cause.
  // The second comes 100 ms later and has none.
  expect([sent(), causes]).toEqual([["7.2"], [button, undefined]]);
});

test.each([
  ["has stayed", [], false],
  ["has left", ["closeMe"], true],
  ["has left and come back", ["closeMe", "openMe"], false],
] as const)("an answer can tell whether the player %s", (_name, ways, isGone) => {
  const { mailManager: page } = SysRef;
  const told: boolean[] = [];
  open(page);
  whenTold("3.29", () => told.push(hasLeft()));
  tapAtOnce(buttonFor("3.29"));
  // The page is closed or opened between the tap and its answer, and only where the player stands
  // when the answer comes decides.
  for (const way of ways) page[way]();
  tell("3.29");
  // Outside the delivery of an answer there is no tap to compare with, so the last value is false
  // in each case.
  expect([told, hasLeft()]).toEqual([[isGone], false]);
});

test("prizes that come with the press may be closed before the answer", () => {
  const prizes = ItemGetPanel.getMe();
  // a screen that is seen for the first time would come later than the press
  open(prizes);
  prizes.closeMe();
  open(SysRef.mailManager);
  const told: boolean[] = [];
  whenTold("3.29", () => told.push(hasLeft()));
  const button = buttonFor("3.29");
  // The panel opens within the click itself, so it isn't part of the place from which the player
  // asked. Closing it leaves the mail page open, and that doesn't count as leaving.
  button.once("click", button, () => prizes.showPanel([]));
  tapAtOnce(button);
  expect(prizes.isOpen).toBe(true);
  prizes.closeMe();
  tell("3.29");
  expect(told).toEqual([false]);
});

test("of two answers that come together the second may be for the place where he is now", () => {
  const told: boolean[] = [];
  for (const id of ["2.71", "2.72"]) whenTold(id, () => told.push(hasLeft()));
  // Both buttons send the same id, the first with the mail page open and the second after it has
  // closed. The answers come with no time between them, so the first has to be matched with the
  // older tap and the second with the newer one.
  const [there, here] = [200, 400].map(x => buttonFor("2.70").pos(x, 0));
  open(SysRef.mailManager);
  tapAtOnce(there);
  SysRef.mailManager.closeMe();
  tapAtOnce(here);
  tell("2.71");
  tell("2.72");
  expect(told).toEqual([true, false]);
});
