/*
 * Runs the gem stages: request 13.15 either starts a battle or claims one of three kinds of
 * rewards. The battle carries its stage and the stars it can earn until it is settled, and only a
 * victory writes them down. Cleared stages and claims for stars and chapters last, while the count
 * of first victories and the daily claim start anew each day. Whatever changes these records tells
 * the player by `news`, which also goes out on entering and at midnight.
 */
import { readPairs } from "#client/game/resource/format/lists";
import { constants } from "#client/gamePlay/rules/constants";
import { functions } from "#client/gamePlay/rules/functions";
import { conditionsOf, gemChapter, gemStage, gemStars, isMet, STARS, starsOf } from "#client/gamePlay/rules/gemDungeon";
import { emPbGemInsOptRet as codes, eGemInsLeveDoneType as Done, pbGemInsQueryOpt } from "#messages/codes";
import { battleKind, waitingKinds } from "#server/battle/battles";
import { answeredAs, bulletin, dailyRecord, feature, type Player, record, refuse } from "#server/feature";
import { isOpen } from "./functions";
import { ADVENTURE, membersOf } from "./heroes/formations";
import { sideOf } from "./heroes/sides";

const { EGIOT_FIGHT, EGIOT_DAILYPRIZE, EGIOT_STARSPRIZE, EGIOT_CHAPTERPRIZE } = pbGemInsQueryOpt;
const BATTLE = 17;
/** All that comes of a request comes under one number. */
const RESULT = "13.16";

/** The stars of each cleared stage as bits, and the claimed rewards: for stars by their count, for perfect chapters. */
const kept = record("gemDungeon", () => ({
  stages: {} as Record<number, number>,
  stars: [] as number[],
  chapters: [] as number[],
}));
/**
 * `claimed` is a number, 0 or 1, because it is sent as it is.
 */
const todays = dailyRecord("todaysGemDungeon", () => ({ victories: 0, claimed: 0 }));

/**
 * Each claimed chapter is a bit: chapters 1 and 3 give 2 + 8 = 10. Adding works because no chapter
 * can be claimed twice. A stage is listed only once it is cleared, and its first reward came with
 * that victory, so the bit for it is set on each.
 */
const news = bulletin("13.17", player => {
  const { stages, stars, chapters } = kept.of(player);
  const { victories, claimed } = todays.of(player);
  return {
    dailyprizegetlog: claimed,
    firstdoneusecount: victories,
    chapterprizegetlog: chapters.reduce((bits, chapter) => bits + 2 ** chapter, 0),
    leveldoneinfos: Object.entries(stages).map(([insindex, done]) => ({
      insindex: Number(insindex),
      doneinfo: done + 2 ** Done.GILDT_FIRSTDONEPRIZEGOT,
    })),
    starsprizegetlog: stars,
  };
});

const stagesOf = ({ world }: Player) => world.tables.get("mydb_gemFB_tbl").as(gemStage);

// ---- battles

const battle = battleKind<{ stage: number; stars: number }>({
  type: BATTLE,
  // Stars of several victories add up: 5 from one line-up and 3 from another make 7. A defeat
  // leaves no trace and uses up none of the day's first victories.
  settle(player, { win, data: { stage, stars } }) {
    if (!win) return;
    const { stages } = kept.of(player);
    // Must be asked before the stars are written, as any victory leaves at least one bit.
    const isFirst = !stages[stage];
    stages[stage] = (stages[stage] ?? 0) | stars;
    if (isFirst) todays.of(player).victories++;
    news.tell(player);
    return { things: isFirst ? readPairs(stagesOf(player).find(({ index }) => index === stage)!.firstRwd) : [] };
  },
});

/** The stars that the line-up earns if it wins, as bits. */
function starsFor(player: Player, stage: ReturnType<typeof stagesOf>[number]): number {
  const heroes = membersOf(player, ADVENTURE).map(({ hero }) => {
    const { camp, job, star } = player.heroes.formOf(hero);
    return { camp, job, star, level: hero.lev };
  });
  // Bit 0 stands for the victory itself and the conditions follow from bit 1, so meeting only the
  // second gives 1 + 4 = 5. This is reckoned at the start of the battle; later changes of the
  // line-up don't touch it.
  return conditionsOf(stage).reduce(
    (bits, condition, index) => bits | (Number(isMet(condition, heroes)) << (index + 1)),
    1,
  );
}

function fight(player: Player, index: number): void {
  const all = stagesOf(player);
  const place = all.findIndex(stage => stage.index === index);
  const stage = all[place] ?? refuse(codes.ETC);
  const { stages } = kept.of(player);
  // Stages open in the order of the table, whatever their indexes are; the first has none before
  // it.
  if (place && !stages[all[place - 1].index]) refuse(codes.LASTLEVEL);
  if (starsOf(stages[index] ?? 0) === STARS) refuse(codes.PERFECT);
  const isSpent = todays.of(player).victories >= player.world.tables.constant(constants.GEM_FIRST_VICTORIES);
  // The daily limit holds for new stages only. A cleared one can be fought again for its missing
  // stars until it has them all.
  if (!stages[index] && isSpent) refuse(codes.NOTIMES);
  // Victories are counted when a battle is settled, so a second one started meanwhile could pass
  // the limit above.
  if (waitingKinds(player).includes(BATTLE)) refuse(codes.FIGHTING);
  const left = sideOf(player, BATTLE);
  if (!left.units.length) refuse(codes.FORMATION);
  battle.start(player, { insid: stage.insID, left, data: { stage: index, stars: starsFor(player, stage) } });
}

// ---- rewards

const allStars = (player: Player): number =>
  Object.values(kept.of(player).stages).reduce((sum, done) => sum + starsOf(done), 0);

const starRows = ({ world }: Player) => world.tables.get("mydb_gemFBstar_tbl").as(gemStars);

/** Claims what the highest reached row brings every day. */
function claimDaily(player: Player): string {
  const today = todays.of(player);
  if (today.claimed) refuse(codes.ALREADYGOT);
  // Relies on rows that rise by their stars: with rows for 10, 20 and 30, a player with 25 gets
  // that of 20. Below the first row there is nothing, and the day's claim isn't used up.
  const reached = starRows(player).findLast(({ index }) => index <= allStars(player)) ?? refuse(codes.NOSTARS);
  today.claimed = 1;
  return reached.dailyRwd;
}

/**
 * `count` is both the row's key and the number of stars needed. Stars aren't spent, so each row
 * can be claimed in turn.
 */
function claimStars(player: Player, count: number): string {
  const { stars } = kept.of(player);
  const row = starRows(player).find(({ index }) => index === count) ?? refuse(codes.ETC);
  if (stars.includes(count)) refuse(codes.ALREADYGOT);
  if (allStars(player) < count) refuse(codes.NOSTARS);
  stars.push(count);
  return row.stageRwd;
}

function claimChapter(player: Player, chapter: number): string {
  const { stages, chapters } = kept.of(player);
  const row = player.world.tables.get("mydb_gemFBchapter_tbl").find(chapter)?.as(gemChapter) ?? refuse(codes.ETC);
  if (chapters.includes(chapter)) refuse(codes.ALREADYGOT);
  const own = stagesOf(player).filter(stage => stage.chapter === chapter);
  // A stage that was never cleared counts as having no stars.
  if (own.some(({ index }) => starsOf(stages[index] ?? 0) < STARS)) refuse(codes.NOPERFECT);
  chapters.push(chapter);
  return row.rwd;
}

/** Claims by the kind of the request; each gives the things. */
const claims: { readonly [opttype: number]: ((player: Player, param: number) => string) | undefined } = {
  [EGIOT_DAILYPRIZE]: claimDaily,
  [EGIOT_STARSPRIZE]: claimStars,
  [EGIOT_CHAPTERPRIZE]: claimChapter,
};

/** Mines full of gems. Each stage has three stars, and its own ideas of who should come. */
export const gemDungeon = feature({
  enter: news.tell,
  midnight: news.tell,
  "13.15": answeredAs(RESULT, (player, { opttype, param1 }) => {
    if (!isOpen(player, functions.GEM_INS)) refuse(codes.FUNC);
    // Gives no result of its own; the things come when the battle is settled.
    if (opttype === EGIOT_FIGHT) return fight(player, param1);
    const claim = claims[opttype] ?? refuse(codes.ETC);
    player.reward(readPairs(claim(player, param1)));
    player.atEnd(news.tell);
    // The daily reward has no choice to repeat, so 1 stands for claimed.
    return { code: codes.GETPRIZESUCC, parm1: opttype, parm2: opttype === EGIOT_DAILYPRIZE ? 1 : param1 };
  }),
});
