/*
 * Drives creature and role AIs through single beats in a mocked world and checks which behaviour
 * is current afterwards. Creatures are put into fresh world data before each test, requests go in
 * through the AI's own methods, and update() then walks or acts. Walk requests end in one shared
 * mock, so no creature really moves: a test sets the location itself to make it arrive.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { type AvatarSide, world } from "#client/game/acg/logic/world";
import { Logger } from "#client/vudra/tools/log/Logger";
import { MapUtil } from "../../mapImpl/MapUtil";
import { Data } from "../Data";
import { Cret } from "../materias/Cret";
import type { MapInfo } from "../materias/MapInfo";
import { Role } from "../materias/Role";
import { QueryTools } from "../QueryTools";
import { SkillUseCode } from "../types/SkillUseCode";
import { AI } from "./AI";
import { BehaveType } from "./BehaveType";
import { RoleAI } from "./RoleAI";

const walks = vi.fn();

/**
 * Registers the creature under its temporary id, where targeting and the search for prey look it
 * up. The template id follows from it, so tmpId 2 gives 1000002.
 */
function place<T extends Cret>(cret: T, tmpId: number, x: number, y: number, btCretType = 3): T {
  cret.sv("tmpId", tmpId);
  cret.sv("location", { wCurX: x, wCurY: y });
  cret.sv("feature", { head: 0, btVipLev: 0, btCretType, dwCretTypeId: 1000000 + tmpId, Feature: {} });
  world.data.crets.set(tmpId, cret);
  return cret;
}

beforeEach(() => {
  // The mock outlives a test, so calls from the one before would still count.
  walks.mockClear();
  world.data = new Data();
  world.data.sv("map", { dwBaseId: 3, templateInfo: { huntRoutine: "0" } } as MapInfo);
  world.map = { handleLogicCommand: walks };
  world.avatar = {
    handleLogicCommand: vi.fn(),
    avatarProxy: {
      // As the role is never moving, an AI that hasn't arrived asks for its walk again on each
      // beat. The direction matters to the formation test.
      getRole: () => ({ isMoving: false, dir: 4 }),
      getRoleGridPoint: () => null,
      getMasterMotionCycleTime: () => 0,
    } as unknown as AvatarSide,
  };
  // Ids from 1000099 up have no template, which lets a test ask for an unknown monster.
  vi.spyOn(QueryTools, "getTpl").mockImplementation((id: number) => (id < 1000099 ? ({ id } as never) : undefined));
});

test("an AI is registered once", () => {
  const warn = vi.spyOn(Logger.prototype, "warn").mockImplementation(() => {});
  const ai = new AI(place(new Cret(), 7, 0, 0));
  const update = vi.spyOn(ai, "update");
  AI.addAI(ai);
  AI.addAI(ai);
  AI.updateIns();
  expect([update.mock.calls.length, warn.mock.calls[0][0]]).toEqual([1, "duplicate ai creation, role id:7"]);
  // The list of AIs is static, so removing this one also keeps it out of later tests.
  AI.deleteAI(ai);
  AI.updateIns();
  expect(update).toHaveBeenCalledTimes(1);
});

test("behaviours are done in turn: what is put first interrupts, what lacks its target is refused", () => {
  const ai = new AI(place(new Cret(), 1, 0, 0));
  ai.changeBehave({ dwType: BehaveType.MOVE, dwGridX: 4, dwGridY: 2 });
  // No creature 99 was placed, so locking the target fails and the walk stays current without
  // being queued a second time.
  ai.unShiftBehave2Queue({ dwType: BehaveType.ATTACK, dwTargetTmpId: 99 });
  expect(ai.curBehave?.type).toBe(BehaveType.MOVE);
  ai.update();
  expect(walks).toHaveBeenCalledWith("mapMove2TaskPos", {
    tmpID: 1,
    dwMapId: 3,
    pos: { x: 4, y: 2 },
    posCanMove: true,
    hideAuto: true,
  });

  place(new Cret(), 2, 1, 0);
  ai.unShiftBehave2Queue({ dwType: BehaveType.ATTACK, dwTargetTmpId: 2 });
  expect([ai.behaveAttacking(), ai.cret.targetID]).toEqual([true, 2]);
  // Clearing the attack lets the next beat take the interrupted walk from the queue. It is already
  // at 4,2 by then, so it ends at once.
  ai.curBehave = undefined;
  ai.cret.sv("location", { wCurX: 4, wCurY: 2 });
  ai.update();
  expect(ai.curBehave, "arrived").toBeUndefined();
  ai.changeBehave({ dwType: BehaveType.AUTO_HUNT, dwBaseId: 1000099 });
  expect(ai.curBehave, "a hunt for an unknown monster").toBeUndefined();
});

test("a buff that is due is asked for once, until it has been cast", () => {
  const cret = place(new Cret(), 1, 0, 0);
  const skill = { dwBaseId: 1, baseInfo: { isPositive: 1, addState: 5 } };
  cret.sv("skills", new Map([[1, skill]]) as never);
  // This result counts as waiting, so the skill stays current and is tried again.
  const cast = vi.spyOn(cret, "useSkill").mockReturnValue(SkillUseCode.IN_MOTION);
  const ai = new AI(cret);
  const asked = vi.spyOn(ai, "unShiftBehave2Queue");
  ai.changeBehave({ dwType: BehaveType.MOVE, dwGridX: 4, dwGridY: 2 });
  for (let beat = 0; beat < 5; beat++) ai.update();
  expect([asked.mock.calls.length, ai.curBehave?.skill]).toEqual([1, skill]);

  cast.mockReturnValue(0);
  ai.update();
  // The state must be there before the next beat, or the buff would be due again and asked for
  // twice.
  cret.states.set(5, {} as never);
  ai.update();
  expect([asked.mock.calls.length, ai.curBehave?.type]).toEqual([1, BehaveType.MOVE]);
});

test("a hunter goes for the nearest monster and, without one, along its path", () => {
  // The hunter gets another kind than its prey, because the search doesn't leave out the searcher,
  // who would win at distance 0. Creature 2 is 10 steps away and creature 3 is 3.
  const hunter = new AI(place(new Cret(), 1, 0, 0, 1));
  place(new Cret(), 2, 5, 5);
  place(new Cret(), 3, 2, 1);
  hunter.changeBehave({ dwType: BehaveType.AUTO_HUNT });
  hunter.update();
  expect([hunter.autoHunting, hunter.curBehave]).toMatchObject([true, { type: BehaveType.ATTACK, destId: 3 }]);

  world.data.crets.delete(2);
  world.data.crets.delete(3);
  hunter.changeBehave({ dwType: BehaveType.AUTO_HUNT });
  // The path starts on the hunter's own cell, so the patrol goes straight on to 1,0.
  hunter.setPatrolPath("0,0;1,0");
  hunter.update();
  expect(hunter.curBehave).toMatchObject({ type: BehaveType.MOVE_BY_AUTO_HUTING, destGridX: 1, destGridY: 0 });
  hunter.cret.sv("location", { wCurX: 1, wCurY: 0 });
  // The first beat ends the finished walk; the second resumes the hunt, which finds no cell after
  // 1,0. One more beat would start the path over.
  hunter.update();
  hunter.update();
  expect(hunter.curBehave?.type, "the end of the path").toBe(BehaveType.AUTO_HUNT);
});

test("roles follow the steered one in formation", () => {
  const leader = place(new Role(), 1, 10, 10, 1);
  const follower = new RoleAI(place(new Role(), 2, 2, 10, 1));
  // Index 6 is second in the order below, which puts the follower behind on the left: direction (4
  // + 5) % 8 = 1, from 10,10 to 11,9.
  follower.cret.sv("index", 6);
  world.data.sv("operPrio", [5, 6]);
  const around = vi.spyOn(MapUtil, "getCanMoveSpotAround").mockImplementation((_self, target) => target);
  follower.update();
  expect(follower.curBehave, "nobody is steered").toBeUndefined();
  world.data.sv("operRole", leader);
  follower.update();
  expect(around).toHaveBeenCalledWith({ x: 2, y: 10 }, { x: 11, y: 9 });
  expect(follower.curBehave).toMatchObject({ type: BehaveType.MOVE, destGridX: 11, destGridY: 9 });
});
