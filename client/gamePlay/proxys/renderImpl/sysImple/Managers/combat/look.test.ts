/*
 * Stages a battle between two teams and saves pictures of how the client shows it. The teams come
 * from the game tables, `fight` works out the record on the server's side, and `answer` hands that
 * record to a field registered for `CHAPTER`, which then plays it as `play` moves time on.
 * Environment variables choose the teams, the seed, the moments and two special modes. Nothing is
 * asserted: the result is the files in /tmp/stage.
 */
import { test } from "vitest";
import { baseAttributes, readGrowthConstants } from "#client/gamePlay/rules/heroAttributes";
import { create } from "#engine/create";
import { Dice } from "#server/battle/dice";
import { fight } from "#server/battle/fight";
import { monstersOf, type Side, type Unit } from "#server/battle/teams";
import { warehouse } from "#server/features/warehouse";
import { SysRef } from "#sys/SysRef";
import { play, startAvatars } from "#test/kit/battle";
import { takePicture } from "#test/kit/picture";
import { answer, pass, startScreens, tell } from "#test/kit/screens";
import { giveGameTables } from "#test/kit/tables";
import { joinWorld } from "#test/kit/world";
import { MapActType } from "../Others/MapActType";
import { CombatFieldBase } from "./CombatFieldBase";

startScreens();
giveGameTables();
const server = joinWorld(warehouse);
startAvatars();
const field = create(CombatFieldBase);
SysRef.combatChlgManager.registerChlgField(MapActType.CHAPTER, field);
tell("baseLoadingOk");
pass(100);

const rows = server.player.world.tables;
const constants = readGrowthConstants(row => rows.get("mydb_quanju_tbl").find(row)?.number("值(必填)|value") ?? 0);
/**
 * Spread into the unit, so a form without a row adds neither `spell` nor `task`.
 */
function spellOf(form: number): Partial<Unit> {
  const row = rows.get("mydb_feishengjineng_tbl").rows.find(r => r.number("卡牌id") === form);
  return row ? { spell: { id: row.number("BUFID"), level: row.number("BUFLEV") }, task: 511 } : {};
}
/**
 * Builds a unit from table rows. `insqua` rises by one every 20 levels: level 100 gives floor(99 /
 * 20) = 4. Skills are written "id_level_rank|…", and only those whose rank is at most `insqua` are
 * kept; an entry without a rank compares as false and drops out.
 */
function hero(form: number, lev: number, pos: number): Unit {
  const row = rows.get("mydb_cardobj_tbl").find(form)!;
  const family = rows.get("mydb_cardgrowattr_tbl").find(row.text("英雄标识"));
  const insqua = Math.floor((lev - 1) / 20);
  const grown = { attrs2: row.pairs("基础属性"), starFactors: row.pairs("升星系数"), starUp: row.number("升星次数") };
  const growth = family && { growth: family.pairs("成长属性") };
  const skills = row
    .text("挂接技能")
    .split("|")
    .map(skill => skill.split("_").map(Number));
  return {
    cardid: form,
    lev,
    pos,
    job: row.number("职业"),
    attrs: baseAttributes({ lev, insqua }, grown, growth, { factors: [], fixed: [] }, constants),
    skills: skills.filter(([, , rank]) => rank <= insqua).map(([id, level]) => ({ id, level })),
    model: row.number("战斗模型"),
    ...spellOf(form),
  };
}
const star = Number(process.env.STAR ?? 10);
/**
 * The same seed gives the same team, because the order of the forms comes from the seeded dice
 * alone.
 */
const team = (seed: number): Side => {
  const dice = new Dice(seed);
  const forms = rows
    .get("mydb_cardobj_tbl")
    .rows.filter(row => row.number("星级") === star)
    .map(row => ({ id: row.number("英雄ID"), job: row.number("职业"), chance: dice.next() }))
    .sort((a, b) => a.chance - b.chance);
  // One form for each of the four jobs comes first, a job without any being skipped; the shuffled
  // rest then fills the team up to six.
  const first = [0, 3, 1, 2].flatMap(job => forms.find(form => form.job === job) ?? []);
  const chosen = [...first, ...forms.filter(form => !first.includes(form))].slice(0, 6);
  // The places go by job order: the lowest job stands at 1, the next at 0, then 2, 4, 3 and 5.
  return {
    name: "s1.慕容雪",
    units: chosen.sort((a, b) => a.job - b.job).map(({ id }, index) => hero(id, 100, [1, 0, 2, 4, 3, 5][index])),
  };
};

test("look", { timeout: 600_000 }, async () => {
  const tables = server.player.world.tables;
  // A number above 10000 names a group of monsters, any other is the seed of a hero team; unset,
  // teams 1 and 2 fight.
  const [a, b] = (process.env.TEAMS ?? "1,2").split(",").map(Number);
  const left = a > 10000 ? monstersOf(tables, a) : team(a);
  const right = b > 10000 ? monstersOf(tables, b) : team(b);
  // With PANELS only four units start. The others become backups whose places count from 0 again,
  // so six units give backups at 0 and 1.
  const { record, rounds } = fight(tables, {
    seed: Number(process.env.SEED ?? 7),
    insid: 10012,
    left: process.env.PANELS
      ? { ...left, units: left.units.slice(0, 4), backups: left.units.slice(4).map((u, i) => ({ ...u, pos: i })) }
      : left,
    right,
  });
  console.log(
    "rounds",
    rounds,
    right.units.map(u => u.cardid),
  );
  // `writeFileSync` makes no directories, so /tmp/stage has to exist beforehand.
  (await import("node:fs")).writeFileSync("/tmp/stage/record.json", JSON.stringify(record));
  answer("7.11", record as never);
  if (process.env.PANELS) {
    while (!field.curRound) await play(100);
    await play(200);
    field.assistants.bbSpeak(field.getLeftStage(0)!.model!, "这里交给我，你们先走，晚饭给我留一碗！");
    await play(1800);
    await takePicture("/tmp/stage/00.png", 1);
    await play(12000);
    const { CombatBuffPanel } = await import("./CombatBuffPanel");
    const { BuffListPanel } = await import("./BuffListPanel");
    CombatBuffPanel.getMe().openMe();
    await takePicture("/tmp/stage/01.png");
    // The unit with the most states fills the list best.
    const most = [...field.stageDic.values()]
      .map(s => s.cret!)
      .sort((a, b) => b.stateArr.length - a.stateArr.length)[0];
    BuffListPanel.getMe().showBuffs(most.stateArr);
    await takePicture("/tmp/stage/02.png");
    return;
  }
  // Gives each unit a status by its camp as soon as units stand on the field; camp 2 gets 720000.
  // `attachStatus` is called directly, so nothing that `StatusPlay` shows around it appears.
  if (process.env.RISE) {
    while (!field.stageDic.size) await play(16);
    for (const s of field.stageDic.values())
      s.attachStatus({ changetype: 1, statusid: 700000 + 10000 * s.cret!.getTplInfo()!.camp, statuslv: 1, statusplies: 1, changehp: 0, finalhp: 0, shield: 0, xsshield: 0, xsenergy: 0 });
  }
  // AT is "start,step,count". By default the first picture comes 3000 after a round has begun,
  // followed by up to eleven more.
  const [from, step, count] = (process.env.AT ?? "3000,200,12").split(",").map(Number);
  while (!field.curRound) await play(100);
  await play(from);
  // Stops early once the field has no current round; padded numbers keep the files in order by
  // name.
  for (let i = 0; i < count; i++) {
    if (!field.curRound) break;
    await takePicture(`/tmp/stage/${String(i).padStart(2, "0")}.png`, 1);
    await play(step - 16);
  }
});
