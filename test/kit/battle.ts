import { ACGAvatar } from "#client/game/acg/avatar/ACGAvatar";
import { world } from "#client/game/acg/logic/world";
import { LoaderTask } from "#client/game/resource/loader/impl/LoaderTask";
import { AvatarProxy } from "#client/gamePlay/proxys/avatarImpl/AvatarProxy";
import { SkEffect } from "#client/gamePlay/proxys/avatarImpl/animation/SkEffect";
import { SkRtEff } from "#client/gamePlay/proxys/avatarImpl/animation/SkRtEff";
import { EffectManager } from "#client/gamePlay/proxys/avatarImpl/effect/EffectManager";
import { TotemNotice } from "#client/vudra/framework/TotemNotice";
import { registerClass } from "#client/vudra/tools/classes";
import { Logger } from "#client/vudra/tools/log/Logger";
import { create } from "#engine/create";
import { loader } from "#engine/load/Loader";
import { getPainter } from "#engine/Painter";
import "#sys/Managers/combat/CombatChlgManager";
import type { CombatFieldBase } from "#sys/Managers/combat/CombatFieldBase";
import { InsTpl } from "#sys/Managers/combat/InsTpl";
import { MapActType } from "#sys/Managers/Others/MapActType";
import { SkillTpl } from "#sys/Managers/skill/SkillTpl";
import { StatusTpl } from "#sys/Managers/skill/StatusTpl";
import "#sys/Managers/funcOpen/FuncOpenManager";
import "#sys/Managers/funEntrance/ActEntranManager";
import "#sys/Managers/funEntrance/FunEntranceManager";
import "#sys/Managers/sound/SoundCtrl";
import { SysRef } from "#sys/SysRef";
import { pass } from "./screens";
import { giveTables, tableFor } from "./tables";
import { endAfterTests } from "./tests";

type Cells = Record<string, string | number>;

/** The battle that test records belong to. */
export const INSTANCE = 9_000_001;

const notHere = () => Promise.reject(new Error("there are no files here"));

/**
 * Lets figures and effects be made, as in the game. Called once in a test file, after `startScreens` and the tables; with
 * `#test/kit/picture` a battle can be looked at as well.
 */
export function startAvatars(): void {
  registerClass("gamePlay.proxys.avatarImpl.AvatarProxy", AvatarProxy);
  registerClass("gamePlay.proxys.avatarImpl.animation.SkEffect", SkEffect);
  registerClass("gamePlay.proxys.avatarImpl.animation.SkRtEff", SkRtEff);
  registerClass("gamePlay.proxys.avatarImpl.effect.EffectManager", EffectManager);
  // nothing can be had without the picture kit, and that shows at once
  if (!getPainter()) loader.source = { ...loader.source, text: notHere, picture: notHere };
  const leader = create(ACGAvatar, { logger: Logger.getMe() } as never);
  leader.execute(new TotemNotice("gamePlayLoaded"));
  world.avatar = leader;
  endAfterTests(leaveBattles);
}

/** Battles that still run are over, and nobody asks for their results. */
function leaveBattles(): void {
  const fields: Map<number, CombatFieldBase> = Reflect.get(SysRef.combatChlgManager, "_fields");
  for (const field of fields.values()) {
    field.loading.resetLoading();
    field.cleanField();
    for (const name of ["_chlgInfo", "_insTpl"]) Reflect.set(field, name, undefined);
  }
}

/** Tables for a battle, from the fields that matter. The instance is that of `INSTANCE`. */
export function giveBattleTables(instance: Cells = {}, skills: Cells[] = [], statuses: Cells[] = []): void {
  const place = {
    id: INSTANCE,
    name: "竹林小径",
    maxRound: 15,
    mapActType: MapActType.CHAPTER,
    mapRes: 1,
    combatType: 1,
  };
  giveTables(
    tableFor("mydb_fightins_tbl", InsTpl, { ...place, ...instance }),
    tableFor("mydb_skillinfo_tbl", SkillTpl, ...skills.map(row => ({ level: 1, ...row }))),
    tableFor("mydb_status_tbl", StatusTpl, ...statuses.map(row => ({ level: 1, show: 1, ...row }))),
  );
}

/** Lets a battle run, whose figures and effects come in their own time. */
export async function play(ms: number): Promise<void> {
  for (let passed = 0; passed < ms; passed += 16) {
    pass(16);
    LoaderTask.checkQueue();
    await new Promise(resolve => setTimeout(resolve, 0));
  }
}

type Side = "left" | "right";

/** A unit of a record: its position, and its id in the battle, which is 1 to 6 on the left and 11 to 16 on the right. */
export function unit(side: Side, cardpos: number, more: Partial<netData.pbCardObjOnMap> = {}) {
  const isplayerteam = side === "left";
  const tmpid = cardpos + (isplayerteam ? 1 : 11);
  const body = 10_001 + (tmpid % 4);
  return {
    cardid: 1_000_001,
    cardlev: 1,
    isplayerteam,
    cardpos,
    tmpid,
    nowhp: 1000,
    maxhp: 1000,
    feature: [body],
    ...more,
  };
}

/** A record with the rounds unpacked, to be brought with `answer("7.11", ...)`. */
export const record = (
  carobjs: netData.Body<netData.pbCardObjOnMap>[],
  rounds: netData.Body<netData.pbSingleRound>[],
  more: netData.Body<netData.pbFightResult> = {},
): netData.Body<netData.pbFightResult> => ({
  ver: 1,
  insid: INSTANCE,
  attackername: "s1.慕容雪",
  carobjs,
  newrounds: { rounds },
  ...more,
});

/** An action that casts a skill at somebody. */
export const cast = (
  tmpid: number,
  skillid: number,
  target: number,
  changehp: number,
  finalhp: number,
  more: netData.Body<netData.pbSingleCardAction> = {},
): netData.Body<netData.pbSingleCardAction> => ({
  tmpid,
  castskills: {
    skillid,
    skilllv: 1,
    targets: [{ maineffect: { tmpid: target, attackertmpid: tmpid, changehp, finalhp, damagemask: 1 } }],
  },
  ...more,
});
