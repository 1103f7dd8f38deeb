/*
 * Runs stage fights in which the player leads lent heroes, and pays for the progress made there. A
 * request is checked against the running activity, the stage and the chosen team before a battle
 * starts; the battle's result then moves `cleared` forward by one. That single number decides
 * which chapter chests and gifts are within reach, and the gifts look it up in the trial's part
 * because they keep no progress themselves.
 */
import { readPairs } from "#client/game/resource/format/lists";
import { readLent, trialStage } from "#client/gamePlay/rules/heroTrial";
import { emHerobattleRet as codes, pbQueryFightResultRet } from "#messages/codes";
import { battleKind, waitingKinds } from "#server/battle/battles";
import { feature, type Player, refuse } from "#server/feature";
import { activityKind } from "../activities/kinds";
import { tellChange } from "../activities/news";
import { Part } from "../activities/Part";
import { BAD_INPUT, offerCommand, readNumber } from "../developers";
import { arrays } from "../heroes/formations";
import { type LentHero, lentSide } from "../heroes/sides";
import { isUnlocked } from "../relics/relicBook";

const BATTLE = 35;
/** The battle of a stage is its number and this. */
const FIRST_BATTLE = 350_000;
/**
 * In `setinfos`, `itemcount` is the place of a hero; this value marks the entry whose `itemid` is
 * the relic instead.
 */
const RELIC = -1;
const PLACES = 6;

/**
 * One number is enough, as stages are cleared strictly in order: 4 means that stages 1 to 4 are
 * done.
 */
interface Kept {
  /** The last stage that the player has cleared. */
  cleared: number;
}

const stagesOf = ({ world }: Player) => world.tables.get("mydb_shilianfuben_tbl").as(trialStage);

/** Whether a player has cleared all stages of a chapter. */
const hasCleared = ({ player, kept }: Part<Kept>, chapter: number): boolean =>
  stagesOf(player).every(stage => stage.chapter !== chapter || stage.index <= kept.cleared);

/** Stages that are fought with lent heroes. Each line is the chest of a chapter. */
const trial = activityKind<Kept>({
  tabs: [[34, 72]],
  start: () => ({ cleared: 0 }),
  // A chapter without stages counts as cleared, since `every` holds for an empty list.
  reaches: (part, { subID }) => hasCleared(part, subID),
  staysReached: true,
  // Gathers the gifts of cleared chapters that the player hasn't claimed. `gifts` is declared
  // further down, which works because this runs only after the module has loaded.
  takeRest: part =>
    part.family
      .filter(({ kind }) => kind === gifts)
      .flatMap(one => one.lines.filter(line => !one.claimsOf(line) && hasCleared(part, line.param2)))
      .flatMap(({ rwd0 }) => readPairs(rwd0, "|", ":")),
  tell: ({ player, kept, run }) => player.send("28.107", { nIndex: kept.cleared, nVer: run.row.verNo }),
});

const partOf = (player: Player): Part<Kept> | undefined => Part.in(player, trial);

/** A free gift for each chapter, and a pack beside it. */
const gifts = activityKind({
  tabs: [[34, 102]],
  // Without a running trial there is no progress to read, so no gift is reached.
  reaches({ player }, { param2 }) {
    const part = partOf(player);
    return part !== undefined && hasCleared(part, param2);
  },
  packs: { isOpen: (part, pack) => part.lines.some(line => line.param1 === pack && part.hasReached(line)) },
});

/**
 * `begin` and `stage` travel with the battle, so that the result can be matched to the run and
 * stage it was fought for.
 */
const battle = battleKind<{ begin: number; stage: number }>({
  type: BATTLE,
  settle(player, { win, data: { begin, stage } }) {
    const part = partOf(player);
    // A fight begun in an earlier run must not advance the present one. This also covers a trial
    // that is gone, as `part` is undefined then.
    if (part?.run.begin !== begin) return { thecode: pbQueryFightResultRet.EC_OTHERDAY };
    // Only the next stage counts: with 4 cleared, a win at stage 5 pays, while winning stage 3
    // again changes nothing and gives no reward.
    if (!win || part.kept.cleared !== stage - 1) return;
    part.kept.cleared = stage;
    return {
      things: readPairs(stagesOf(player).find(({ index }) => index === stage)!.rwd),
      afterwards: () => tellChange(part),
    };
  },
});

type Chosen = readonly { itemid: number; itemcount: number }[];

/** The heroes that a player has chosen, as the stage lends them. */
function readTeam(stage: ReturnType<typeof stagesOf>[number], chosen: Chosen): LentHero[] {
  const { preset, pool } = readLent(stage);
  const lent = [preset, ...pool];
  // Rank and level come from the stage's own list; the client decides only who goes and where he
  // stands.
  const team = chosen.map(({ itemid, itemcount: pos }) => {
    const {
      template: cardid,
      rank: insqua,
      level: lev,
    } = lent.find(hero => hero.template === itemid) ?? refuse(codes.FM_CARD);
    return { cardid, insqua, lev, pos };
  });
  if (!team.length) refuse(codes.EC_FORMATION);
  // The preset hero has to be in the team; those of the pool are optional.
  if (!team.some(({ cardid }) => cardid === preset.template)) refuse(codes.FM_CARD);
  if (new Set(team.map(({ cardid }) => cardid)).size < team.length) refuse(codes.FM_REPEAT);
  // Places run from 0 to 5, and two heroes can't share one: places 0, 2, 2 make a set of two for
  // three heroes.
  if (team.some(({ pos }) => pos < 0 || pos >= PLACES) || new Set(team.map(({ pos }) => pos)).size < team.length)
    refuse(codes.FM_POS);
  return team;
}

/** The trial of a new hero: whoever fights a stage leads the heroes that it lends. */
export const heroTrial = feature({
  "28.108"(player, { nIndex, setinfos, zhenfatype }) {
    const part = partOf(player) ?? refuse(codes.EC_OPEN);
    const stage = stagesOf(player).find(({ index }) => index === nIndex) ?? refuse(codes.EC_INDEX);
    // With 4 cleared, stages up to 5 may be fought, earlier ones included.
    if (nIndex > part.kept.cleared + 1) refuse(codes.EC_INDEX);
    // A stage with `openDay` 2 can first be fought on day 3.
    if (part.day <= stage.openDay) refuse(codes.EC_ENTER);
    if (zhenfatype && !arrays.of(player).active.includes(zhenfatype)) refuse(codes.FM_ZF);
    // 0 stands for no relic and skips the check for an unlocked one.
    const relic = setinfos.find(({ itemcount }) => itemcount === RELIC)?.itemid ?? 0;
    if (relic && !isUnlocked(player, relic)) refuse(codes.FM_GODWEAPON);
    const team = readTeam(
      stage,
      setinfos.filter(({ itemcount }) => itemcount !== RELIC),
    );
    // Refused before anything starts, so a second trial battle can't be begun while one is
    // waiting.
    if (waitingKinds(player).includes(BATTLE)) refuse(codes.EC_NONE);
    battle.start(player, {
      insid: FIRST_BATTLE + nIndex,
      left: lentSide(player, team, zhenfatype, relic),
      data: { begin: part.run.begin, stage: nIndex },
    });
    return codes.FM_SUCC;
  },
});

offerCommand(157, "英雄试炼", "输入关卡序号，进行中的英雄试炼视为已通关至该关", (player, input) => {
  const part = partOf(player) ?? refuse(BAD_INPUT);
  // Sets the progress directly, down as well as up, and pays no stage rewards for what is skipped.
  part.kept.cleared = readNumber(input, 1, stagesOf(player).length);
  tellChange(part);
});
