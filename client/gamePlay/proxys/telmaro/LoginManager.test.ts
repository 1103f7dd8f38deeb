/*
 * Plays the guest login, the account login and the registration through the real forms, with taps
 * and typed text, and checks what reaches the player and the platform adapter. One adapter serves
 * the whole run: its `login` only records calls, and the tests put their own replies in place of
 * the account service's. The message box is mocked too, so a test reads its text and confirms it
 * by calling the callback that the code handed over.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { PfApi } from "#client/pf/PfApi";
import { registerClass } from "#client/vudra/tools/classes";
import type { Container } from "#engine/Container";
import { storage } from "#engine/host/storage";
import { pointer } from "#engine/Pointer";
import { MessageBox } from "#sys/Managers/messageBox/MessageBox";
import { pass, startScreens, tap } from "#test/kit/screens";
import { LoginManager } from "./LoginManager";
import { type AccountReply, PfApiTelmaro } from "./PfApiTelmaro";
import { RegIDManager } from "./RegIDManager";
import { type UserRecord, UserWrapper } from "./UserWrapper";

startScreens().setState("login");
registerClass("gamePlay.proxys.renderImpl.sysImple.Managers.messageBox.MessageBox", MessageBox);

const platform = new PfApiTelmaro();
// The managers fetch their adapter through `PfApiTelmaro.getMe`, which asks `PfApi.getMe`, so this
// hands them the very object whose methods are spied on.
vi.spyOn(PfApi, "getMe").mockReturnValue(platform);
const login = vi.spyOn(platform, "login").mockReturnValue();
const box = vi.spyOn(MessageBox, "showMsg").mockReturnValue(undefined as never);

/**
 * Guest and account share the openid, because a guest who binds an account sends his own along
 * with it.
 */
const guest: UserRecord = { openid: "g1", account: "YKZH1", guest: "true" };
const user: UserRecord = { openid: "g1", account: "wanderer", guest: "false" };
const refused: AccountReply = { errCode: 1, errMsg: "账号或密码错误" };

/** What the last box said, and the player's answer to it. */
const said = () => box.mock.lastCall?.[0];
/**
 * A box that was shown without a callback has nothing to confirm, and then this does nothing.
 */
const confirm = () => box.mock.lastCall?.[1]?.(true);

const middleOf = (button: Container): [x: number, y: number] => {
  const { x, y } = button.localToGlobal({ x: button.width / 2, y: button.height / 2 });
  return [x, y];
};

// Clears the recorded calls but keeps the return values set above, so counts start at zero and
// `login` stays a mock.
beforeEach(() => void vi.clearAllMocks());

function show(record: UserRecord) {
  LoginManager.getMe().showLogin(new UserWrapper({ ...record }));
  pass(100);
  return LoginManager.getMe().uiLoader!.view as InstanceType<typeof import("#ui/denglu3UI").denglu3UI>;
}

test("a guest who logs in with an account is warned first", () => {
  const ui = show(guest);
  expect([ui.boxGuest.visible, ui.boxUser.visible, ui.labGuestID.text]).toEqual([true, false, "YKZH1"]);
  tap(ui.btnUserLogin);
  tap(ui.btnLoginAsUser);
  expect(said()).toBe("请输入账号");
  ui.inputID.typed("wander-er of the world");
  // The minus sign and the spaces drop out before the length is cut: twelve characters remain of
  // "wandereroftheworld". Cut first, only "wandererof" would be left.
  expect(ui.inputID.text).toBe("wandererofth");
  tap(ui.btnLoginAsUser);
  expect(said()).toBe("请输入密码");

  const ask = vi.spyOn(platform, "getUserInfo").mockImplementation((_account, _pwd, hear) => hear(refused));
  ui.inputPwd.typed("sunrise88");
  tap(ui.btnLoginAsUser);
  expect([said(), LoginManager.getMe().isOpen]).toEqual(["账号或密码错误", true]);

  // A copy, because `userAnswered` writes the typed password and the tick into the record that it
  // gets.
  ask.mockImplementation((_account, _pwd, hear) => hear({ errCode: 0, userInfo: { ...user } }));
  tap(ui.btnLoginAsUser);
  // The right password alone doesn't log a guest in; `login` has to wait until he has confirmed
  // the warning.
  expect([said(), login.mock.calls.length]).toEqual(["不进行绑定的游客账号将被清除", 0]);
  confirm();
  expect(login).toHaveBeenCalledWith({ ...user, pwd: "sunrise88", rememberPwd: false });
  expect(LoginManager.getMe().isOpen).toBe(false);
});

test("a password shows again only when the player wanted that, and never lies in the page's storage", async () => {
  expect(show({ ...user, pwd: "sunrise88" }).inputPwd.text).toBe("");
  expect(show({ ...user, pwd: "sunrise88", rememberPwd: true }).inputPwd.text).toBe("sunrise88");
  new UserWrapper({ ...user, pwd: "sunrise88", rememberPwd: true, ticket: "secret" }).save2CurUser();
  // `save2CurUser` picks the fields that it stores, and neither the password nor the ticket is
  // among them.
  expect(storage.get("login.cur")).not.toMatch(/sunrise88|secret/);
  const last = await UserWrapper.getLastLoginUser();
  // The wish to remember survives in storage, but the password could only come from the browser's
  // credential store, and without it reads as an empty string.
  expect([last?.account, last?.rememberPwd, last?.pwd]).toEqual(["wanderer", true, ""]);
});

test("a new guest who can't be registered is told so, and may try again", async () => {
  const reload = vi.spyOn(platform, "reloadGame").mockReturnValue();
  // The reply has no `errMsg`, so the adapter falls back on its own text.
  vi.stubGlobal("fetch", async () => new Response('{"errCode":3}'));
  platform.createGuestNLogin();
  await vi.waitFor(() => expect(said()).toBe("游客注册失败，请稍后再试"));
  confirm();
  expect([reload.mock.calls.length, login.mock.calls.length]).toEqual([1, 0]);
  vi.unstubAllGlobals();
});

test("a guest gets in whom the service knows, or who isn't asked for a proof because there is no such service", () => {
  const ask = vi.spyOn(platform, "getGuestInfo");
  // The first reply brings the service's record; the second has a negative code and no account,
  // and the guest gets in with the record that the form was opened with.
  for (const reply of [{ errCode: 0, userInfo: guest }, { errCode: -1 }]) {
    ask.mockImplementation((_openid, hear) => hear(reply));
    tap(show(guest).btnLoginAsGuest);
    expect(login).toHaveBeenLastCalledWith(guest);
  }
  expect(login).toHaveBeenCalledTimes(2);
});

test("a second tap asks nothing while the first is being answered", () => {
  const ui = show({ ...user, pwd: "sunrise88", rememberPwd: true });
  // a finger that has pressed there before sees first what lies there now
  pass(500);
  const ask = vi.spyOn(platform, "getUserInfo").mockReturnValue();
  // Presses a place on the screen, so that it depends on the form's `mouseEnabled` whether the
  // button gets it.
  const press = (): void => void pointer.tap(...middleOf(ui.btnLoginAsUser));
  press();
  press();
  expect(ask).toHaveBeenCalledTimes(1);
  // The third argument is the function made by `restUntil`; even a refusal wakes the form, and the
  // next press asks again.
  ask.mock.lastCall![2](refused);
  press();
  expect(ask).toHaveBeenCalledTimes(2);
  ask.mock.lastCall![2]({ errCode: 0, userInfo: { ...user } });
  expect(login).toHaveBeenCalledTimes(1);
});

test("a guest gets an account", () => {
  tap(show(guest).btnRegBind);
  pass(100);
  expect([LoginManager.getMe().isOpen, RegIDManager.getMe().isOpen]).toEqual([false, true]);
  const ui = RegIDManager.getMe().uiLoader!.view as InstanceType<typeof import("#ui/denglu5UI").denglu5UI>;
  const { inID, inPwd, inPwdAgain, checkIDTip, checkPwdTip, checkPwdAgainTip } = ui;
  const bind = vi
    .spyOn(platform, "bindNewUserWithGuest")
    .mockImplementation((_account, _pwd, _openid, hear) => hear({ errCode: 0, userInfo: { ...user } }));
  expect([checkIDTip.visible, checkPwdTip.visible, checkPwdAgainTip.visible]).toEqual([false, false, false]);
  // Each of the first three rows breaks one rule: "short" has 5 letters and "sunrise" 7 where 8
  // are needed, and the last two passwords differ in their final digit.
  for (const [account, pwd, again, refusal] of [
    ["short", "sunrise88", "sunrise88", "用户名过短"],
    ["wanderer", "sunrise", "sunrise", "密码过短"],
    ["wanderer", "sunrise88", "sunrise89", "两次输入密码不一致"],
    ["wanderer", "sunrise88", "sunrise88", undefined],
  ]) {
    inID.typed(account!);
    inPwd.typed(pwd!);
    inPwdAgain.typed(again!);
    expect([checkIDTip.selected, checkPwdTip.selected, checkPwdAgainTip.selected]).toEqual([
      refusal === "用户名过短",
      refusal === "密码过短",
      refusal === "两次输入密码不一致",
    ]);
    tap(ui.btnRegNBind);
    expect(said()).toBe(refusal ?? "注册及绑定成功");
  }
  // Only the fourth row reaches the service. The callback, the fourth argument, is cut off before
  // comparing.
  expect(bind.mock.calls.map(call => call.slice(0, 3))).toEqual([["wanderer", "sunrise88", "g1"]]);
  confirm();
  expect([login.mock.calls, RegIDManager.getMe().isOpen]).toEqual([[[user]], false]);
});
