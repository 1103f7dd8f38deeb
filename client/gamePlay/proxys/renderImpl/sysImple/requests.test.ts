import { expect, onTestFinished, test } from "vitest";
import { Container } from "#engine/Container";
import { pointer } from "#engine/Pointer";
import { stage } from "#engine/Stage";
import { answer, pass, startScreens, takeRequests, tapAtOnce, tell } from "#test/kit/screens";
import { RenderProxy } from "./RenderProxy";
import { isUnderWay, underWay } from "./requests";
import { SysRef } from "./SysRef";
import "./Managers/mail/MailManager";

startScreens();

/** A button that sends these requests. */
function buttonFor(...ids: string[]): Container {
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
  for (let tap = 0; tap < 60; tap++) {
    tell("2.2");
    pass(100);
    tapAtOnce(button);
  }
  expect(sent()).toEqual(["3.29", "3.29"]);
});

test("a request that nobody answers counts as under way no longer than its button rests", () => {
  tapAtOnce(buttonFor("3.29"));
  const states = [isUnderWay("3.29"), isUnderWay("3.29", { choukatype: 1 } as object)];
  pass(9000);
  states.push(isUnderWay("3.29"));
  pass(1000);
  expect([...states, isUnderWay("3.29")]).toEqual([true, false, true, false]);
});

test("a result and what comes with it answer one request, not the next of its kind", () => {
  tapAtOnce(buttonFor("3.182", "3.182", "3.182"));
  const left = [1, 2].map(() => {
    answer("2.6", { maincmd: 3, subcmd: 180 });
    tell("3.180");
    return underWay("3.182").length;
  });
  expect(left).toEqual([2, 1]);
});

test.each([
  ["whoever hammers on a button that goes in steps gets as many", true, 10],
  ["whoever hammers on another one wants it once", false, 1],
])("%s", (_name, goesInSteps, times) => {
  const button = buttonFor("3.29");
  button.goesInSteps = goesInSteps;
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
  tapAtOnce(button);
  expect(button.gray).toBe(true);
  pass(500);
  tapAtOnce(button);
  expect(button.gray).toBe(false);
});

test("what an answer leads to belongs to the tap, and so do all requests of one tap", () => {
  const button = buttonFor("7.2", "3.29");
  const fight = { exeNotice: () => SysRef.sendRpcNotice("7.14", {}) };
  RenderProxy._this!.registerNotice("7.3", fight);
  onTestFinished(() => RenderProxy._this!.unregisterNotice("7.3", fight));
  tapAtOnce(button);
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
  const fight = { exeNotice: () => causes.push(pointer.tapped?.target) };
  RenderProxy._this!.registerNotice("7.11", fight);
  onTestFinished(() => RenderProxy._this!.unregisterNotice("7.11", fight));
  tapAtOnce(button);
  tell("7.3");
  tapAtOnce(button);
  tell("7.11");
  pass(100);
  tell("7.11");
  expect([sent(), causes]).toEqual([["7.2"], [button, undefined]]);
});
