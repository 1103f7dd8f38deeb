import { inSeconds } from "#client/game/resource/format/times";
import { type MomentPack, momentPack } from "#client/gamePlay/rules/momentPacks";
import {
  bulletin,
  type Deed,
  feature,
  findPlace,
  type Player,
  RankKind,
  record,
  seconds,
  sells,
  today,
} from "#server/feature";

interface Offer {
  /** In seconds; 0 for one that he has passed. */
  end: number;
  isBought: boolean;
}

/** What a player was offered, by the packs' numbers, on which day last, and to how many stars he has raised a hero. */
const kept = record("momentPacks", () => ({ day: 0, star: 0, offers: {} as Record<number, Offer> }));

const placeIn = (player: Player, kind: number): number => findPlace(player, kind)?.value ?? 0;

/** What the types of packs ask for. */
const measures: { readonly [type: number]: (player: Player) => number } = {
  1: ({ level }) => level,
  2: player => Math.floor(placeIn(player, RankKind.TOWER) / 1000),
  3: player => placeIn(player, RankKind.STAGE),
  5: player => kept.of(player).star,
};

/** After these he may have reached something. */
const moments: readonly Deed["name"][] = ["levelUp", "towerFloor", "stageCleared", "starUp"];

const packsIn = ({ world }: Player): readonly MomentPack[] => world.tables.get("mydb_qiyulibao_tbl").as(momentPack);

const news = bulletin("9.24", player => {
  const { offers } = kept.of(player);
  return {
    infos: packsIn(player)
      .filter(({ id }) => offers[id]?.end > seconds() && !offers[id].isBought)
      .map(({ id, rechargeID }) => ({ nIndex: rechargeID, bGot: 0, uEndtime: offers[id].end })),
  };
});

/** At most one pack a day comes. Who has come further than several of a type gets the last of them. */
function follow(player: Player): void {
  const own = kept.of(player);
  if (own.day === today()) return;
  const due = packsIn(player).filter(({ id, type, val }) => !own.offers[id] && measures[type]?.(player) >= val);
  const next = due.findLast(({ type }) => type === due[0].type);
  if (!next) return;
  for (const { id, type } of due) if (type === next.type) own.offers[id] = { end: 0, isBought: false };
  own.offers[next.id].end = seconds() + next.duration * inSeconds.hour;
  own.day = today();
  news.tellNews(player);
}

/** Packs that can be bought for some hours after the player has reached something. */
export const momentPacks = feature({
  enter: news.tell,
  hears(player, deed) {
    if (deed.name === "starUp") kept.of(player).star = Math.max(kept.of(player).star, deed.star);
    if (moments.includes(deed.name)) player.atEnd(follow);
  },
  shop: sells({
    table: "mydb_qiyulibao_tbl",
    goods: "充值档位id",
    things: "奖励道具",
    name: "礼包名称",
    isOpen(player, row) {
      const offer = kept.of(player).offers[row.as(momentPack).id];
      return offer?.end > seconds() && !offer.isBought;
    },
    sold(player, row) {
      const offer = kept.of(player).offers[row.as(momentPack).id];
      if (offer) offer.isBought = true;
      news.tellNews(player);
    },
  }),
});
