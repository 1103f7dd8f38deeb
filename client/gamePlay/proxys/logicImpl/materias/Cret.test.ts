/*
 * Checks a creature's statuses, target lock and skill use against a fake map. Before each test the
 * clock is set to 100,000 ms, `world` gets fresh data and the status table is replaced by three
 * rows, so times and rounds can be worked out by hand. Commands to the avatars end in one mock,
 * while a creature with a `model` shows its statuses there instead. The skill test moves two
 * clocks: the one behind `Date.now()` and the engine's timer, which advances through
 * `timer.update`.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { type AvatarSide, world } from "#client/game/acg/logic/world";
import { timer } from "#engine/Timer";
import { SysRef } from "#sys/SysRef";
import { BehaveCmd } from "../behave/BehaveCmd";
import { Constant } from "../Constant";
import { Data } from "../Data";
import { QueryTools } from "../QueryTools";
import type { SkillRow, StatusRow } from "../rows";
import { Cret } from "./Cret";
import { Role } from "./Role";
import type { Status } from "./Status";

/**
 * Rows 1 and 2 share `spEffect` 3, so either alone is enough to paralyse. An alpha of -1 and a
 * model of "0" mean that the status leaves these as they are.
 */
const statusRows: { [id: number]: Partial<StatusRow> } = {
  1: { spEffect: 3, lastRound: 2, changeAlpha: -1, changeModel: "0", dyeType: 4 },
  2: { spEffect: 3, lastRound: 1, changeAlpha: 50, changeModel: "77", fashionModel: 1 },
  3: { spEffect: 4, lastRound: 9, changeAlpha: -1, changeModel: "0" },
};
/**
 * Change kind 1 counts as newly put on, so `attachState` overwrites `dwRestRound` with the row's
 * `lastRound`.
 */
const put = (dwStatusId: number, more: Partial<Status> = {}): Status => ({
  dwStatusId,
  dwLevel: 1,
  changetype: 1,
  ...more,
});

const commands = vi.fn();
const doll = { scaleX: 1, scaleY: 1, pause: vi.fn(), resume: vi.fn() };
const model = { stayAlpha: -1, filters: [], doll, changeModel: vi.fn(), addStateEff: vi.fn(), delStateEff: vi.fn() };
/**
 * A creature's temporary id is also its x, so ids 1 and 2 stand one cell apart. `isMoving` has to
 * be true, or `stopMove` would send nothing.
 */
const avatarProxy = {
  getRole: () => ({ isMoving: true, dir: 2 }),
  getRoleGridPoint: (tmpId: number) => ({ x: tmpId, y: 0 }),
  getRolePixPoint: (tmpId: number) => ({ x: tmpId * 54, y: 0 }),
  getMasterMotionCycleTime: () => 400,
};

beforeEach(() => {
  vi.useFakeTimers({ now: 100_000 });
  vi.clearAllMocks();
  vi.spyOn(QueryTools, "getLevelTpl").mockImplementation((id: number) => ({ id, ...statusRows[id] }) as never);
  world.data = new Data();
  world.avatar = { handleLogicCommand: commands, avatarProxy: avatarProxy as unknown as AvatarSide };
});
afterEach(() => {
  vi.useRealTimers();
  world.avatar = world.render = undefined;
});

test("a status replaces the one of its id and moves to the end of the list", () => {
  const cret = new Cret();
  for (const id of [1, 3]) cret.attachState(put(id));
  cret.states.get(1)!.dwRestRound = 7;
  // Kind 0 is not newly put on: the 7 rounds of the replaced status carry over instead of starting
  // again at 2.
  cret.attachState(put(1, { changetype: 0 }));
  expect(cret.stateArr.map(status => status.dwStatusId)).toEqual([3, 1]);
  expect([cret.states.get(1)?.dwRestRound, cret.states.get(3)?.bNew]).toEqual([7, false]);
  expect([cret.paralysis, cret.skillSilent, cret.shackled]).toEqual([true, true, false]);
  expect(commands, "a paralysed creature stands still").toHaveBeenCalledWith("moveMudule", expect.anything());
});

test("what a status keeps one from lasts until the last of its kind is gone", () => {
  const cret = new Cret();
  cret.refreshStates([put(1), put(2)]);
  // With `again` set, the flags are cleared and worked out from the statuses left; status 1 sets
  // paralysis once more.
  cret.deleteStatus(2, true);
  expect(cret.paralysis).toBe(true);
  cret.deleteStatus(1, true);
  expect([cret.paralysis, cret.states.size, cret.stateArr.length]).toEqual([false, 0, 0]);
});

test("rounds run down; a status that is over stays without its effect, or goes", () => {
  const cret = new Cret();
  cret.attachState(put(2));
  // Status 2 lasts one round, so 1 - 1 = 0 ends its effect. Without `autoDelBuf` it stays listed
  // with 0 rounds.
  cret.updateStatesAfterRound();
  expect([cret.paralysis, cret.states.get(2)?.dwRestRound]).toEqual([false, 0]);
  cret.autoDelBuf = true;
  cret.attachState(put(2));
  cret.attachState(put(3));
  // Putting status 2 on again gave it a fresh round, which ends here and removes it; status 3 goes
  // from 9 to 8.
  cret.updateStatesAfterRound();
  expect([...cret.states.keys()]).toEqual([3]);
});

test("statuses change the model of a fighter and give it back; the map hears nothing of it", () => {
  const cret = new Cret();
  cret.sv("model", model);
  // `attachState` doesn't save the old models itself; `deleteStatus` takes the first entry from
  // here to give the body back.
  cret.origModels = ["5", 0];
  cret.sv("insData", { fashionTpl: { modelOff: 12 } } as never);
  cret.attachState(put(2, { statusplies: 3 }), true);
  // Row 2 has `fashionModel` set, so the skin's offset 12 is put before the model 77 as text, not
  // added.
  expect(model.changeModel).toHaveBeenLastCalledWith({ type: 0, model: "1277" });
  expect([model.stayAlpha, model.addStateEff.mock.calls[0][1], doll.pause.mock.calls.length]).toEqual([0.5, 3, 1]);
  cret.deleteStatus(2, true);
  expect(model.changeModel).toHaveBeenLastCalledWith({ type: 0, model: "5" });
  expect([model.stayAlpha, doll.resume.mock.calls.length]).toEqual([-1, 1]);
  expect(commands).not.toHaveBeenCalled();
});

test("the avatar gets the statuses oldest first, with the time that is left", () => {
  const cret = new Cret();
  cret.sv("tmpId", 8);
  // One of the 5000 ms has gone by in thousands: 5000 - (100,000 - 99,000) leaves 4000. Status 3
  // is attached later but was created earlier, so it comes first.
  cret.attachState(put(1, { dwCreateTime: 99_000, dwRestTime: 5000 }));
  cret.attachState(put(3, { dwCreateTime: 98_000, dwRestTime: Constant.IFINIT_STATE_TIME }), true);
  const states = [
    expect.objectContaining({ dwStatusId: 3, time: Constant.IFINIT_STATE_TIME }),
    expect.objectContaining({ dwStatusId: 1, time: 4000 }),
  ];
  expect(commands).toHaveBeenCalledWith("avatarAcceptStateBuff", { dwTmpId: 8, states });
  // Row 3 has no dye, so the colour 4 of row 1 stands although row 3 comes last.
  expect(commands).toHaveBeenCalledWith("avatarRoleDyeing", { dwTmpId: 8, dwDyeType: 4 });
});

test("a target is locked once, and only if it is there", () => {
  const role = world.data.mainRole;
  const other = new Cret();
  world.data.crets.set(5, other);
  // Id 4 isn't on the map, and the second lock on 5 changes nothing. The avatars hear of a lock
  // only from the role in `operRole`.
  expect([role.lockTarget(4), role.lockTarget(5), role.lockTarget(5), role.targetID]).toEqual([false, true, false, 5]);
  expect(commands).not.toHaveBeenCalled();
  world.data.sv("operRole", role);
  world.render = { logicCommandHandler: vi.fn() };
  role.unLockTarget();
  expect(commands).toHaveBeenLastCalledWith("avatarSelectPlayer", { tmpId: 0 });
  other.sv("feature", { btCretType: 2, Feature: {} });
  expect([role.allowAttackTarget(other), role.allowAttackTarget(undefined)]).toEqual([false, false]);
});

test("a skill is used at its target when it is ready and near, and the server hears of it when the motion is over", () => {
  const send = vi.spyOn(SysRef, "sendRpcNotice").mockImplementation(() => {});
  const role = new Role();
  const foe = new Cret();
  const behave = new BehaveCmd();
  const row = { id: 15, targetType: 2, castDistanceMax: 2 } as SkillRow;
  const skill = { dwBaseId: 15, dwLevel: 1, baseInfo: row };
  const use = () => role.useSkill(skill, behave);
  role.sv("tmpId", 1);
  foe.sv("tmpId", (behave.destId = 2));

  // No skill gives 1; the foe gives 9 until it is in `crets`.
  expect([role.useSkill(undefined, behave), use()]).toEqual([1, 9]);
  world.data.crets.set(2, foe);
  foe.sv("lifeState", 1);
  expect(use()).toBe(10);
  foe.sv("lifeState", 0);
  role.attachState(put(3));
  expect(use()).toBe(5);
  // Clears the silence of status 3, which would otherwise refuse the skill with 5 again.
  role.refreshStates([]);

  expect(use()).toBe(0);
  expect(commands).toHaveBeenCalledWith("avatarPlayerSkill", expect.objectContaining({ dwDir: 2, dwTargetId: 2 }));
  vi.advanceTimersByTime(250);
  // The request time was set ahead by the 400 ms motion, so 250 ms later the difference is -150,
  // still below 300.
  expect(use(), "just asked").toBe(2);
  role.resetSkillReqT();
  expect(use(), "in motion").toBe(3);
  vi.advanceTimersByTime(200);
  Object.assign(skill, { lastCDTime: Date.now(), dwRestCDTime: 5000 });
  // 450 ms have passed, so the motion is over. The cooldown has just begun, and 0 is less than
  // 5000 - 400.
  expect(use(), "cooling down").toBe(4);

  timer.update(0);
  // The request waits for the 400 ms of the motion on the engine's timer, whatever the fake clock
  // says.
  timer.update(399);
  expect(send).not.toHaveBeenCalled();
  timer.update(401);
  expect(send).toHaveBeenCalledWith("7.4x", {
    skillid: 15,
    dir: 0,
    dstX: 2,
    dstY: 0,
    target: 2,
    tpl: row,
    opindex: 0,
  });
});
