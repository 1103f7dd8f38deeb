import { readPairs } from "#client/game/resource/format/lists";
import { cardFor, type WeekCard, weekCard } from "#client/gamePlay/rules/weekCards";
import { stGetWeekCardPrize } from "#messages/codes";
import {
  bulletin,
  countedStartOf,
  feature,
  type Player,
  type Row,
  record,
  refuseBy,
  sells,
  today,
} from "#server/feature";
import { findRuns, type Run } from "./activities/calendar";
import { activityKind, kindOf } from "./activities/kinds";
import { linesOf } from "./activities/Part";

interface Owned {
  /** How often he has bought it. */
  times: number;
  /** The activity that sold it last, when that had begun, and how many days it ran. */
  activity: number;
  begin: number;
  length: number;
  /** Of so many days he has had the rewards. */
  days: number;
}

/** Players' week cards, by their numbers. */
const kept = record("weekCards", (): Record<number, Owned> => ({}));

const event = activityKind({
  tabs: [13, 14, 15, 22, 29].map(family => [family, 1] as const),
  reaches: () => false,
});

/** The event that sells a card, while it runs. */
const runOf = ({ world }: Player, card: number): Run | undefined =>
  findRuns(world).find(
    ({ row }) => kindOf(row) === event && linesOf(world, row.mainID)[0]?.param3 === Math.floor(card / 10),
  );

/** The card that he has bought in the event that runs. */
function ownedIn({ begin }: Run, player: Player, card: number): Owned | undefined {
  const owned = kept.of(player)[card];
  return owned?.begin === begin ? owned : undefined;
}

const news = bulletin("13.60", player => ({
  infos: Object.entries(kept.of(player)).map(([type, { times, activity, begin, length, days }]) => {
    const run = runOf(player, Number(type));
    // the events keep their version when they come round
    const isNow = run?.begin === begin && run.row.mainID === activity;
    const verno = isNow ? run.row.verNo : 0;
    return { type: Number(type), times, days, verno, duretime: length, begintime: countedStartOf(begin) };
  }),
}));

const dayOf = ({ begin }: Run): number => today() - begin + 1;

const daily = ({ dayRwd }: WeekCard, days: number) =>
  readPairs(dayRwd).map(({ type, value }) => ({ type, value: value * days }));

const cardsIn = ({ world }: Player): readonly WeekCard[] => world.tables.get("mydb_zhouka_tbl").as(weekCard);

/** Whether his next purchase of that card is this row. */
function isNext(player: Player, row: Row): boolean {
  const { id, gear } = row.as(weekCard);
  return cardFor(cardsIn(player), gear, (kept.of(player)[gear]?.times ?? 0) + 1)?.id === id;
}

/** Week cards: something at once and on every day of the event, also for the days before the card was bought. */
export const weekCards = feature({
  enter: news.tell,
  midnight: news.tellNews,

  shop: sells({
    table: "mydb_zhouka_tbl",
    goods: "充值档位id",
    name: "对应名称",
    things(player, row) {
      const card = row.as(weekCard);
      return [...readPairs(card.rwd), ...daily(card, dayOf(runOf(player, card.gear)!))];
    },
    isOpen: isNext,
    isSpare(player, row) {
      const { gear } = row.as(weekCard);
      const run = runOf(player, gear);
      return !run || ownedIn(run, player, gear) !== undefined;
    },
    sold(player, row) {
      const { gear } = row.as(weekCard);
      const own = kept.of(player);
      const run = runOf(player, gear)!;
      const { mainID: activity, stayTime: length } = run.row;
      own[gear] = { times: (own[gear]?.times ?? 0) + 1, activity, begin: run.begin, length, days: dayOf(run) };
      news.tellNews(player);
    },
  }),

  "13.59"(player, { type }) {
    const { EC_SUCC, EC_OPEN, EC_NODATA, EC_GET } = stGetWeekCardPrize;
    const refuse = (code: number) => refuseBy("13.59", { type, code });
    const run = runOf(player, type) ?? refuse(EC_OPEN);
    const owned = ownedIn(run, player, type) ?? refuse(EC_NODATA);
    const waiting = dayOf(run) - owned.days;
    if (waiting <= 0) refuse(EC_GET);
    player.reward(daily(cardFor(cardsIn(player), type, owned.times)!, waiting));
    owned.days += waiting;
    player.send("13.59", { type, code: EC_SUCC });
    news.tellNews(player);
  },
});
