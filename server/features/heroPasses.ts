/*
 * Registers two passes that run in the first weeks of a server and handles the tasks that go with
 * them. Whether a pass runs follows from the day alone: stageOf derives its span from the opening
 * time. The bulletin, the deeds and the claims all start from roundsFor, which asks for the rounds
 * of the running pass anew, so once no pass runs the list is empty and a claim is refused.
 */
import { readPairs } from "#client/game/resource/format/lists";
import { constants } from "#client/gamePlay/rules/constants";
import { heroPassTask } from "#client/gamePlay/rules/passTasks";
import { stQueryGetHeroHornTaskPrize } from "#messages/codes";
import { bulletin, dayOf, feature, type Player, refuseBy, today, WealthType } from "#server/feature";
import { pass, type Stage, tellPasses } from "./passes";
import { countIn, countOf, isClaimed, isDone, markClaimed, type Round, roundsOf } from "./passTasks";

/** A pass of the server's first weeks. Its first day and how many days it lasts stand in the constants. */
interface HeroPass {
  type: number;
  from: number;
  days: number;
}

const first: HeroPass = { type: 5, from: constants.HERO_PASS_DAY, days: constants.HERO_PASS_DAYS };
const second: HeroPass = { type: 6, from: constants.SECOND_HERO_PASS_DAY, days: constants.SECOND_HERO_PASS_DAYS };

/** The days of a pass while it runs. */
function stageOf({ world }: Player, { from, days }: HeroPass): Stage | undefined {
  // The opening day counts as day 1, hence the minus one, and the end is the first day after the
  // pass. With a first day of 8 and 7 days, begin is the opening day plus 7 and end is the opening
  // day plus 14, so the pass runs on days 8 to 14.
  const begin = dayOf(world.openingTime) + world.tables.constant(from) - 1;
  const end = begin + world.tables.constant(days);
  return today() >= begin && today() < end ? { step: 1, begin, end } : undefined;
}

for (const [own, points, price, item] of [
  [first, WealthType.CARD_SCORE, constants.HERO_PASS_PRICE, constants.HERO_PASS_ITEM],
  [second, WealthType.CARD_SCORE2, constants.SECOND_HERO_PASS_PRICE, constants.SECOND_HERO_PASS_ITEM],
] as const)
  pass({ type: own.type, points, stage: player => stageOf(player, own), sale: { price, item, isAlways: true } });

/** The tasks of the pass that runs. */
function roundsFor(player: Player): Round[] {
  // The later pass is asked first, so it wins if the spans in the constants overlap. Only one pass
  // has tasks at a time.
  const own = [second, first].find(own => stageOf(player, own));
  const book = { table: "mydb_yxzl_tbl", columns: heroPassTask, mainid: own?.type ?? 0 };
  return own ? roundsOf(player, book, stageOf(player, own)!.begin) : [];
}

const news = bulletin("13.63", player => {
  const rounds = roundsFor(player);
  return {
    day: rounds[0]?.round ?? 0,
    tasks: rounds.flatMap(round =>
      round.tasks.map(task => ({
        val1: task.id,
        val2: countOf(player, round, task.reqType),
        val3: Number(isClaimed(round, task)),
      })),
    ),
  };
});

/** The tasks of the hero passes, which bring their points. */
export const heroPassTasks = feature({
  enter: news.tell,
  // A new day can start or end a pass, so the passes and their tasks are both told again.
  midnight(player) {
    player.atEnd(tellPasses);
    player.atEnd(news.tellNews);
  },
  hears(player, deed) {
    for (const round of roundsFor(player)) if (countIn(round, deed).length) player.atEnd(news.tellNews);
  },

  "13.64"(player, { index }) {
    const { ER_OPEN, ER_NODATA, ER_GET, ER_CONDI, ER_SUCC } = stQueryGetHeroHornTaskPrize;
    const refuse = (nRet: number) => refuseBy("13.64", { index, nRet });
    const rounds = roundsFor(player);
    if (!rounds.length) refuse(ER_OPEN);
    const round = rounds.find(({ tasks }) => tasks.some(({ id }) => id === index)) ?? refuse(ER_NODATA);
    // The round was found by this very id, so the task is there.
    const task = round.tasks.find(({ id }) => id === index)!;
    if (isClaimed(round, task)) refuse(ER_GET);
    if (!isDone(player, round, task)) refuse(ER_CONDI);
    // The mark is set before the news goes out, which then shows the task as claimed.
    markClaimed(round, task);
    player.gain(readPairs(task.rwd));
    player.send("13.64", { index, nRet: ER_SUCC });
    news.tellNews(player);
  },
});
