import { readPairs } from "#client/game/resource/format/lists";
import { onDayOf } from "#client/game/resource/format/times";
import { type Mirage, mirageBits, mirage as mirageColumns } from "#client/gamePlay/rules/mirages";
import { stQueryBattleSlBoss as codes } from "#messages/codes";
import { battleKind, waitingKinds } from "#server/battle/battles";
import { monstersOf } from "#server/battle/teams";
import {
  bulletin,
  feature,
  type Player,
  type Row,
  record,
  refuseBy,
  seconds,
  sells,
  WealthType,
} from "#server/feature";
import { hasTeam } from "../heroes/formations";
import { sideOf } from "../heroes/sides";
import { activityKind } from "./kinds";
import { tellDots } from "./news";
import { Part } from "./Part";

/** As battles are numbered. */
const BATTLE = 30;
/** What the whole life of a mirage is worth. */
const POINTS = 100;

/** What the player has done to the mirages of a day, by their rows. */
interface Hunt {
  day: number;
  /** What is left of their lives, as a part of the whole. */
  lives: Record<number, number>;
  bought: number[];
}

const event = activityKind<Hunt>({
  tabs: [[25, 55]],
  start: () => ({ day: 0, lives: {}, bought: [] }),
  // its only line is there for the client
  reaches: () => false,
  dot: part => part.player.wallet.get(WealthType.SLBOSS) >= POINTS || miragesOf(part).some(one => lifeOf(part, one)),
  tell: ({ player }) => news.tell(player),
  ends(world) {
    for (const player of world.online) {
      forgetOld(player);
      tell(player);
    }
  },
});

function huntOf({ kept, day }: Part<Hunt>): Hunt {
  if (kept.day !== day) Object.assign(kept, { day, lives: {}, bought: [] });
  return kept;
}

const rowsOf = ({ world }: Player): readonly Mirage[] =>
  world.tables.get("mydb_shenlonghuanjing_tbl").as(mirageColumns);

/** Today's mirages, floor by floor. */
const miragesOf = ({ player, day }: Part<Hunt>): Mirage[] =>
  rowsOf(player)
    .filter(one => one.day === day)
    .sort((one, other) => one.floor - other.floor);

const lifeOf = (part: Part<Hunt>, { index }: Mirage): number => huntOf(part).lives[index] ?? 1;

const news = bulletin("28.77", player => {
  const part = Part.in(player, event);
  const infos = part && miragesOf(part);
  return {
    infos: infos?.map(one => ({
      itemid: one.index,
      itemcount:
        (lifeOf(part!, one) ? 0 : mirageBits.killed) +
        (huntOf(part!).bought.includes(one.index) ? mirageBits.bought : 0),
    })),
  };
});

function tell(player: Player): void {
  news.tell(player);
  tellDots(player);
}

// ---- points

/** The event in which the player has won his points: they vanish with it. */
const pointsOf = record("miragePoints", () => ({ begin: 0 }));

function forgetOld(player: Player): void {
  const begin = Part.in(player, event)?.run.begin ?? 0;
  if (pointsOf.of(player).begin === begin) return;
  pointsOf.of(player).begin = begin;
  player.wallet.set(WealthType.SLBOSS, 0);
}

// ---- the fight

interface Fight {
  index: number;
  begin: number;
  day: number;
  /** What was left of its life before. */
  life: number;
}

/** A mirage keeps its wounds until the day is over, and each part of its life is paid once. */
const battle = battleKind<Fight>({
  type: BATTLE,
  settle(player, { win, life, data }) {
    const part = Part.in(player, event);
    // what it heals in the fight was no wound of an earlier one
    const left = Math.min(life.right[0], data.life);
    // whoever gives up a fight that he would have won has done nothing
    if (part?.run.begin === data.begin && (win || left)) {
      if (part.day === data.day) huntOf(part).lives[data.index] = left;
      const worth = (rest: number): number => Math.floor(POINTS * (1 - rest));
      forgetOld(player);
      player.wallet.add(WealthType.SLBOSS, worth(left) - worth(data.life));
      tell(player);
    }
    if (!win) return;
    return { things: readPairs(rowsOf(player).find(({ index }) => index === data.index)?.killRwds) };
  },
});

function fight(player: Player, nindex: number): void {
  const refuse = (nRet: number): never => refuseBy("28.78", { nindex, nRet });
  const part = Part.in(player, event);
  if (!part?.isOpen) return refuse(codes.ER_OPEN);
  const mirage = miragesOf(part).find(({ index }) => index === nindex) ?? refuse(codes.ER_BOSS);
  const life = lifeOf(part, mirage);
  if (!life) refuse(codes.ER_BOSS);
  if (seconds() >= onDayOf(seconds(), mirage.time)) refuse(codes.ER_TIME);
  if (!hasTeam(player)) refuse(codes.ER_FORMATION);
  if (waitingKinds(player).includes(BATTLE)) refuse(codes.ER_ING);
  const { units, ...side } = monstersOf(player.world.tables, mirage.insId);
  battle.start(player, {
    insid: mirage.insId,
    left: sideOf(player, BATTLE),
    right: { ...side, units: units.map(unit => ({ ...unit, life })) },
    data: { index: nindex, begin: part.run.begin, day: part.day, life },
  });
}

// ---- packs

/** The player's part, if this mirage stands there today. */
function partWith(player: Player, row: Row): Part<Hunt> | undefined {
  const part = Part.in(player, event);
  return part?.isOpen && part.day === row.as(mirageColumns).day ? part : undefined;
}

/** The dragon breathes three mirages a day: whoever has driven one away can buy more of what it leaves. */
export const mirages = feature({
  enter: forgetOld,

  "28.78": (player, { nindex }) => fight(player, nindex),

  shop: sells({
    table: "mydb_shenlonghuanjing_tbl",
    goods: "充值id",
    things: "追加奖励",
    name: (_, row) => `蜃龙幻境第${row.number("层数")}层`,
    isOpen(player, row) {
      const part = partWith(player, row);
      const one = row.as(mirageColumns);
      return part !== undefined && !lifeOf(part, one) && !huntOf(part).bought.includes(one.index);
    },
    sold(player, row) {
      const part = partWith(player, row);
      if (!part) return;
      huntOf(part).bought.push(row.number("序号"));
      tell(player);
    },
  }),
});
