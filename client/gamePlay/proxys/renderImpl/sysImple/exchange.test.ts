/*
 * These tests check when a missing message is asked for and when a silent state counts as told.
 * Requests go out through SysRef and notices come in through the proxy, which both number what
 * passes; time is then moved beyond the 1000 ms of patience and the requests sent meanwhile are
 * taken.
 */
import { expect, test, vi } from "vitest";
import { UINotice } from "#client/game/acg/render/UINotice";
import { answer, pass, startScreens, takeRequests, tell } from "#test/kit/screens";
import { askUnlessTold, mayBeLeftOut } from "./exchange";
import { RenderProxy } from "./RenderProxy";
import { SysRef } from "./SysRef";

startScreens();

test("what a request has changed is asked for when the server doesn't tell it, before the answer or soon after", () => {
  // Here 8.7 plays the result that leads to the question, and any other id is simply told, so the
  // order of the arguments is the order of arrival.
  const change = (...told: string[]): string[] => {
    SysRef.sendRpcNotice("8.6", {});
    for (const id of told) {
      if (id === "8.7") askUnlessTold("8.2", () => SysRef.sendRpcNotice("8.1", {}));
      else tell(id);
    }
    pass(1500);
    return takeRequests().map(([id]) => id);
  };
  // Told before the result, 8.2 has a higher number than the request and no timer starts. Told
  // after it, the timer finds it and stays silent. An 8.2 from an earlier round has a lower number
  // than the new request and doesn't count.
  expect([change("8.7"), change("8.2", "8.7"), change("8.7", "8.2")]).toEqual([["8.6", "8.1"], ["8.6"], ["8.6"]]);
});

test("news of something else don't count, and each question is asked", () => {
  for (const subid of [101, 102, 103])
    askUnlessTold("28.22", () => SysRef.sendRpcNotice("28.21", { mainid: 1, subid }), { subid });
  // Each subid has a timer of its own, because it is part of the key. This answer settles only
  // 102.
  answer("28.22", { subid: 102 });
  pass(1500);
  expect(takeRequests().map(([, body]) => body)).toMatchObject([{ subid: 101 }, { subid: 103 }]);
});

test("a server that answers and doesn't tell it is asked once, until something else is done", () => {
  const result = (): void => askUnlessTold("8.2", () => SysRef.sendRpcNotice("8.1", {}));
  const questions = [0, 1].map(() => {
    SysRef.sendRpcNotice("8.6", {});
    for (let second = 0; second < 9; second++) {
      result();
      pass(1500);
    }
    return takeRequests().length - 1;
  });
  // After the first question 8.2 is marked as wanted, which ends the later calls early. The next
  // 8.6 clears that mark, so its round may ask once again.
  expect(questions).toEqual([1, 1]);
});

test("a state that a server may leave out counts as told with what else is known of it, unless it is told", () => {
  const exeNotice = vi.fn();
  for (const id of ["2.22", "9.10"]) {
    mayBeLeftOut(id, () => ({ nDayMoney: 60 }));
    RenderProxy._this!.registerNotice(id, { exeNotice });
  }
  answer("2.22", { viplevel: 3 });
  tell(UINotice.FUNC_CONDITION_INITED, undefined, true);
  pass(5000);
  // 2.22 was told, so it is struck off and keeps the body it came with. 9.10 is made up from its
  // decoded empty fields and the 60 that is known from elsewhere.
  expect(exeNotice.mock.calls.map(([notice]) => [notice.getName(), notice.getBody()])).toMatchObject([
    ["2.22", { viplevel: 3 }],
    ["9.10", { nMoney: 0, nDayMoney: 60 }],
  ]);
});
