/*
 * Plays the choice of sex and name on a single open panel, with the name table, the word check and
 * the login replaced. What the panel says and what it hands to createAvatar are the two results
 * that count.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { PfApi } from "#client/pf/PfApi";
import { open, startScreens, tap, tapAtOnce, tell } from "#test/kit/screens";
import { CreateRolePanel } from "./CreateRolePanel";

startScreens();

const createAvatar = vi.fn();
const message = vi.spyOn(SendMsgTools, "message").mockReturnValue();
/** Gives "男1", "女2" and so on, as the name table would. */
let names = 0;
/**
 * Writes the name into the object it is given, for that is where the panel looks for it.
 */
const dice = {
  handleLogicCommand: (_command: string, role: { sex: number; szName?: string }) => {
    role.szName = `${role.sex ? "男" : "女"}${++names}`;
  },
};
vi.spyOn(ACGRender, "resourceLoader", "get").mockReturnValue(dice as unknown as typeof ACGRender.resourceLoader);
ACGRender.acgLogin = { createAvatar } as unknown as typeof ACGRender.acgLogin;
const ui = open(CreateRolePanel.getMe());

beforeEach(() => {
  // The panel lives on through all tests. The refused answer below ends a request that an earlier
  // test left open, so the next one can confirm again.
  vi.clearAllMocks();
  tell("1.10", { errorcode: 1 });
});

test("the die names whoever has typed nothing", () => {
  const { inputName, btnFemale, btnMale, btnDice } = ui;
  tap(btnFemale);
  // Throwing the die also makes the panel forget a typed name, so the test starts the same way
  // whatever came before.
  btnDice.event("click");
  names = 0;
  tap(btnMale);
  expect([inputName.text, btnMale.selected, btnFemale.selected]).toEqual(["男1", true, false]);
  tap(btnFemale);
  expect([inputName.text, btnMale.selected, btnFemale.selected]).toEqual(["女2", false, true]);
  // Space, punctuation and the accented letter are dropped while typing.
  inputName.typed("慕容 雪!。É");
  expect(inputName.text).toBe("慕容雪");
  tap(btnMale);
  expect(inputName.text).toBe("慕容雪");
  // its picture, which gives it its size, is not there
  btnDice.event("click");
  // The die itself drew number 3 and made the name its own again, so the change of sex draws
  // number 4.
  tap(btnFemale);
  expect(inputName.text).toBe("女4");
});

test.each([
  ["", "名字不能为空"],
  ["一二三四五"],
  ["一二三四五六", "角色名过长"],
  ["Ab12345"],
  ["WWWWWWWWWWWW", "角色名过长"],
  ["iiiiiiiiiiiiiiiiiiiiiiiiiiiiiii", "角色名过长"],
  ["坏名字", "名称中含有敏感词"],
])("the name %j", (name, refusal?: string) => {
  vi.spyOn(PfApi.getMe(), "checkContentSensitive").mockImplementation((text, decide) =>
    decide(text === "坏名字", text),
  );
  ui.inputName.typed(name);
  // A name that is too long already brings a message while it is typed; only the one after the tap
  // counts here.
  message.mockClear();
  tap(ui.btnConfirm);
  expect([message.mock.lastCall?.[0], createAvatar.mock.lastCall?.[0]?.roleName]).toEqual(
    refusal ? [refusal, undefined] : [undefined, name],
  );
});

test("one tap makes one role, however often the player presses until the answer", () => {
  vi.spyOn(PfApi.getMe(), "checkContentSensitive").mockImplementation((text, decide) => decide(false, text));
  ui.inputName.typed("晨星");
  // Either the answer or a lost connection lets the player try again.
  for (const answer of ["1.10", "logicShowOffLine"]) {
    createAvatar.mockClear();
    tap(ui.btnConfirm);
    tapAtOnce(ui.btnConfirm);
    expect(createAvatar).toHaveBeenCalledTimes(1);
    tell(answer, {});
    tap(ui.btnConfirm);
    expect(createAvatar).toHaveBeenCalledTimes(2);
    tell(answer, {});
  }
});
