/*
 * Checks what the leader sends as RestLogin once startLogin comes, with the platform's login
 * replaced by a spy. Calling start makes a new leader and returns a function that delivers the
 * notice and gives back the last message sent, so calling that function twice plays two logins of
 * one leader.
 */
import { afterEach, expect, test, vi } from "vitest";
import { PfApi } from "#client/pf/PfApi";
import type { BundleContext } from "#client/vudra/framework/BundleContext";
import { TotemNotice } from "#client/vudra/framework/TotemNotice";
import { create } from "#engine/create";
import { Global } from "../bootstrap/Global";
import { LoginInfo } from "../login/business/LoginInfo";
import { ACGDemo } from "./ACGDemo";

const login = vi.spyOn(PfApi.prototype, "initSdkNLogin");

afterEach(() => {
  Global.CVER = Global.CVER_INTERNAL;
  // The in-house test expects no call of the platform's login, so the calls recorded by the test
  // before must be gone.
  vi.clearAllMocks();
});

/** A leader, and what it tells the login when the loading is done. */
function start() {
  const leader = create(ACGDemo, { getHeader: () => undefined } as unknown as BundleContext);
  const send = vi.spyOn(leader, "send").mockReturnValue();
  return () => {
    leader.execute(new TotemNotice("startLogin"));
    return send.mock.lastCall;
  };
}

test("the platform's proof goes on to the login, or else what the launch query says, as it was at first", () => {
  Object.assign(LoginInfo, { appID: "8", client: "web", verify: 1, time: "99", qid: "me", ext: "x" });
  Global.CVER = Global.CVER_GOOGLE;
  const begin = start();
  login.mockImplementation((_url, done) => done("proof"));
  expect(begin()).toMatchObject(["RestLogin", { checkParam: "proof", szAccount: "me", username: "me" }]);
  // An empty proof falls back to the check text made at the first login: 8, web, 1, 99, me and x
  // join to 8web199mex. The account is read anew, so it is already the other one.
  login.mockImplementation((_url, done) => {
    LoginInfo.qid = "other";
    done("");
  });
  expect(begin()).toMatchObject(["RestLogin", { checkParam: "8web199mex", szAccount: "other" }]);
});

test("in-house the account of the launch query logs in, without a platform", () => {
  LoginInfo.qid = "tester";
  expect(start()()).toMatchObject([
    "RestLogin",
    { szAccount: "tester", checkParam: expect.stringContaining("tester") },
  ]);
  expect(login).not.toHaveBeenCalled();
});
