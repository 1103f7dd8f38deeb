/*
 * Takes the positions of one battle screen through life, death, statuses and walks. The tests
 * share a single view, and two of them use the same positions, so each begins with `stageWith`,
 * which puts a new fighter in the place of the former one. Life and statuses show at once after a
 * call, whereas walks, dodges and the return of the fallen need `play` to let time pass before
 * they are looked at.
 */
import { expect, test } from "vitest";
import { Cret } from "#client/gamePlay/proxys/logicImpl/materias/Cret";
import { SimAPI } from "#client/simAPI/SimAPI";
import type { Container } from "#engine/Container";
import type { List } from "#engine/controls/List";
import type { ProgressBar } from "#engine/controls/ProgressBar";
import { create } from "#engine/create";
import { stage as screen } from "#engine/Stage";
import { giveBattleTables, play, startAvatars } from "#test/kit/battle";
import { startScreens } from "#test/kit/screens";
import { giveGameTables } from "#test/kit/tables";
import { zhandouUI } from "#ui/zhandouUI";
import { BuffUpdateType } from "./BuffUpdateType";
import type { CombatStage } from "./CombatStage";
import type { StatusChange } from "./FightRecord";

const [BLESSED, HIDDEN, RISING] = [1, 2, 3];
/** The power of fire, which those of its camp bear while they rise. */
const FIRE = 700_000;
const [FIRE_MONSTER, FIRE_HERO] = [1_000_002, 10_105];

startScreens();
giveGameTables();
giveBattleTables(
  {},
  [],
  [{ id: BLESSED, lastRound: 3 }, { id: HIDDEN, show: 0 }, { id: RISING, isRise: 1, lastRound: 3 }, { id: FIRE }],
);
startAvatars();
// The times given to `play` below reckon with a battle clock at normal speed, such as 250 ms for a
// walk of 160.
SimAPI.combatTimer.scale = 1;
const view = screen.addChild(create(zhandouUI));

/** A position with a fighter of 500 life. */
function stageWith(position: CombatStage, values: object = {}, template = FIRE_MONSTER): CombatStage {
  // Side and index are read from the name: "boxTarStage1" is a foe with index 1. This has to
  // precede `attachCret`, which needs the root, bars and walk that `checkInit` sets up.
  position.checkInit(position.name.startsWith("boxTar"));
  position.index = Number(position.name.at(-1));
  const cret = new Cret(template);
  // Given values win over the 500. They are set before the fighter is attached, since `attachCret`
  // already shows his life and would let him fall at 0.
  for (const [key, value] of Object.entries({ curHP: 500, maxHP: 500, ...values })) cret.sv(key as "curHP", value);
  position.attachCret(cret);
  return position;
}
const hud = (stage: CombatStage) => stage.root.getChildByName("boxHud")!;
const bar = (stage: CombatStage, name: string) =>
  hud(stage).getChildByName<Container>("imgHPBg")!.getChildByName<ProgressBar>(name)!;
const change = (statusid: number): StatusChange => ({
  changetype: BuffUpdateType.ADD,
  statusid,
  statuslv: 1,
  statusplies: 1,
  changehp: 0,
  finalhp: 0,
  shield: 0,
  xsshield: 0,
  xsenergy: 0,
});

test("life and shields share one bar", () => {
  const stage = stageWith(view.boxSelfStage0, { curHP: 300, curShield: 300 });
  const [life, shield, spellShield] = ["progHP", "progShield", "progEShield"].map(name => bar(stage, name));
  // Life and shield come to 600, more than the 500 of full life, so each takes 300 / 600 = 0.5 of
  // the bar instead of 0.6.
  expect([life.value, shield.value, spellShield.value]).toEqual([0.5, 0.5, 0]);
  expect(shield.x).toBe(life.x + life.width / 2);
});

test("who falls lies there without bars until he is risen", () => {
  const stage = stageWith(view.boxSelfStage0);
  const show = (hp: number) => {
    stage.cret!.sv("curHP", hp);
    stage.refreshHPNFury();
    return [stage.model!.dead, stage.model!.doll.motion, hud(stage).visible];
  };
  // Set after `stageWith`, because `attachCret` puts the count back to 0. Falling leaves it alone;
  // rising takes one off.
  stage.reliveLater = 1;
  expect([show(0), stage.reliveLater]).toEqual([[true, "die", false], 1]);
  expect([show(200), stage.reliveLater]).toEqual([[false, "idle", true], 0]);
  // With `hideHud` the bars stay away even after he has risen, as rising only brings back what was
  // shown before.
  stage.attachCret(stage.cret!, true);
  show(0);
  expect(show(200)).toEqual([false, "idle", false]);
});

test("who falls before his foe isn't seen at home again", async () => {
  const mine = stageWith(view.boxSelfStage3);
  const foe = stageWith(view.boxTarStage1);
  const isHome = () => mine.root.x === mine.origRootX;
  mine.move2Target(foe);
  await play(250);
  mine.cret!.sv("curHP", 0);
  mine.refreshHPNFury();
  // He is dead but still visible, so this doesn't bring him home: it calls itself again after the
  // time of the dying motion, until his alpha is 0.
  mine.recoverStagePos();
  await play(500);
  expect([isHome(), mine.model!.alpha > 0]).toEqual([false, true]);
  await play(600);
  expect([isHome(), mine.model!.alpha]).toEqual([true, 0]);
});

test("statuses come, count down and go; some are not to be seen", () => {
  const stage = stageWith(view.boxSelfStage0);
  const icons = () => hud(stage).getChildByName<List>("listBuffs")!.array.length;
  // Only the first gets in: HIDDEN has `show` 0, and 404 has no row, which is logged as an error.
  for (const id of [BLESSED, HIDDEN, 404]) stage.attachStatus(change(id));
  expect([[...stage.cret!.states.keys()], icons()]).toEqual([[BLESSED], 1]);
  stage.changeStateRound(BLESSED, 2);
  stage.updateStatesAfterRound();
  // 3 rounds from the table, 2 added, 1 gone with the end of the round: 4.
  expect(stage.cret!.states.get(BLESSED)!.dwRestRound).toBe(4);
  stage.deleteStatus(BLESSED);
  expect([stage.cret!.states.size, icons()]).toEqual([0, 0]);
});

test("whoever rises bears the power of his camp", () => {
  const stage = stageWith(view.boxSelfStage0, {}, FIRE_HERO);
  const known = () => [stage.isRising, [...stage.cret!.states.keys()], stage.cret!.stateArr.length];
  stage.attachStatus(change(RISING));
  // The power of the camp is among the states but not in `stateArr`, which therefore holds one
  // entry against two keys.
  expect(known()).toEqual([true, [RISING, FIRE], 1]);
  // With the last rising status gone, `refreshStatusList` takes the camp's power away too.
  stage.deleteStatus(RISING);
  expect(known()).toEqual([false, [], 0]);
});

test("fighters go in front of each other and home again, on any layer", async () => {
  const mine = stageWith(view.boxSelfStage3);
  const foe = stageWith(view.boxTarStage1);
  // Measured on the screen, since `root.x` counts from the parent, and that changes with the
  // layer.
  const at = ({ root }: CombatStage) => {
    const { x, y } = root.localToGlobal({ x: 0, y: 0 });
    return [Math.round(x), Math.round(y)];
  };
  const [[homeX, homeY], [foeX, foeY]] = [at(mine), at(foe)];
  // Neither a walk to himself nor a way back from home takes time.
  expect([mine.move2Target(mine), mine.moveBack(0)]).toEqual([0, 0]);
  // The second call finds him already sent to this foe and adds no time.
  expect([mine.move2Target(foe), mine.move2Target(foe)]).toEqual([160, 0]);
  await play(250);
  expect(at(mine)).toEqual([foeX - 90, foeY]);
  for (const stage of [mine, foe]) stage.changeRootLayer(view.imgFuryMask);
  // A change of layer moves nobody on the screen. Away from his own position the foe's root must
  // carry the mirroring itself, hence -1.
  expect([at(mine), at(foe), foe.root.scaleX]).toEqual([[foeX - 90, foeY], [foeX, foeY], -1]);
  foe.checkDodge();
  // A second dodge during the first must not shift him for good: he has to end at exactly `foeX`.
  foe.checkDodge();
  await play(150);
  expect(at(foe)[0]).toBeGreaterThan(foeX + 60);
  expect(mine.moveBack(0)).toBe(160);
  await play(300);
  expect([at(mine), at(foe)]).toEqual([
    [homeX, homeY],
    [foeX, foeY],
  ]);
});
