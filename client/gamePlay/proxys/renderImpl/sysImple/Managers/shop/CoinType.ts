import { world } from "#client/game/acg/logic/world";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { SysRef } from "#sys/SysRef";
import { MyClanData } from "../clan/MyClanData";
import { found } from "../found";

/** The wallet's types of currencies that the table lacks. */
const walletTypes: Record<number, number> = {
  1: 3,
  2: 5,
  6: 37,
  8: 7,
  12: 15,
  13: 20,
  15: 21,
  16: 22,
  17: 23,
  20: 26,
  21: 27,
  22: 28,
  27: 34,
  33: 44,
};
/** The currencies that a wallet's type stands for when no row tells. */
const coins: Record<number, number> = { 3: 1, 15: 12, 23: 17, 5: 2, 7: 8 };
/** The items whose ways to get them serve currencies without an item. */
const wayItems: Record<number, number> = {
  4: 701004,
  6: 701005,
  7: 701007,
  8: 701013,
  9: 701008,
  11: 701010,
  12: 701011,
  13: 701012,
  14: 701014,
  15: 701017,
  16: 701018,
  17: 701009,
  23: 701025,
  26: 701031,
};

const rowOf = (coin: number) => QueryTools.findTpl(coin, "mydb_ziyuanmeiju_tbl");
const itemRow = (item: number) => QueryTools.findTpl(item, "mydb_item_base_tbl_utf8");

/** The currencies as costs, prices and rewards number them: their items, amounts and sources. */
export class CoinType {
  static readonly VALID = 0;
  static readonly GOLD = 1;
  /** Ingots, the currency that is bought. */
  static readonly YB = 2;
  static readonly EXP = 3;
  static readonly SHIP_POINT = 4;
  static readonly KING_YB = 5;
  static readonly CLAN_CONTRI = 6;
  static readonly JJ_POINT = 7;
  static readonly CARD_EXP = 8;
  static readonly HERO_EXPD_POINT = 9;
  static readonly RECRUIT_POINT = 10;
  static readonly FELLOW_SPIRIT = 11;
  static readonly EXPERIENCE = 12;
  static readonly PREST = 13;
  static readonly LADDER = 14;
  static readonly DOMAIN = 15;
  static readonly CARD_SOUL = 16;
  static readonly ENERGY = 17;
  static readonly DAILY_SCORE = 18;
  static readonly WAR_SCORE = 19;
  static readonly AFK_COIN1 = 20;
  static readonly AFK_COIN2 = 21;
  static readonly AFK_COIN3 = 22;
  static readonly WISH_POINT = 23;
  static readonly GRT_DWR = 24;
  static readonly KR_RANK = 25;
  static readonly TURNTABLE = 26;
  static readonly TIME_ZL_POINT = 27;
  static readonly AFK_COIN4 = 28;
  static readonly GRT_SLBOSS = 33;
  static readonly CARD_SCORE1 = 34;
  static readonly CARD_SCORE2 = 35;
  static readonly TIME_ZL_POINT1 = 36;
  static readonly WELFARE = 37;
  static readonly CS_CHAPION = 38;
  static readonly PLAYER_ZL = 40;
  static readonly OP_REWARD = 41;

  // ---- the item that stands for it

  /** The item's id; a number that is no currency is taken for an item already. */
  static getCoinItem(coin: number): number {
    return rowOf(coin)?.item ?? coin;
  }

  static getCoinName(coin: number): string {
    const row = rowOf(coin);
    return (row && itemRow(row.item)?.name) ?? "";
  }

  /** The file of its picture. */
  static getCoinResId(coin: number): string | undefined {
    const row = rowOf(coin);
    return row && CoinType.getItemIcon(row.item);
  }

  /** The address of its picture. */
  static getCoinIcon(coin: number): string {
    const file = CoinType.getCoinResId(coin);
    return file ? getFullResUrl("icon", file) : "";
  }

  /** The file of an item's picture. */
  static getItemIcon(item: number): string | undefined {
    const row = itemRow(item);
    return row && `${row.icon}.png`;
  }

  // ---- what the player has

  static getWealthTypeByType(coin: number): number {
    return rowOf(coin)?.wealth ?? walletTypes[coin] ?? 0;
  }

  static getTypeByWealthType(wealthType: number): number {
    const row = QueryTools.getTplList("mydb_ziyuanmeiju_tbl")?.find(({ wealth }) => wealth === wealthType);
    return row?.id ?? coins[wealthType] ?? 0;
  }

  /** The wallet's types of the currencies among these items. */
  static walletTypesOf(items: readonly number[]): number[] {
    const rows = QueryTools.getTplList("mydb_ziyuanmeiju_tbl") ?? [];
    return rows.filter(({ item }) => items.includes(item)).map(({ wealth }) => wealth);
  }

  static getCoinNum(coin: number): number {
    const amount =
      coin === CoinType.CLAN_CONTRI
        ? MyClanData.MyContribute
        : world.data.wealth.getNumByType(CoinType.getWealthTypeByType(coin));
    return Math.max(0, amount);
  }

  /** Opens the place where the player can get more. */
  static getCoinWay(coin: number): void {
    if (coin === CoinType.GOLD) return void SysRef.goldManager?.openMe();
    if (coin === CoinType.YB) return void SysRef.rechargeManager?.openMe();
    const item = CoinType.getCoinItem(coin) || wayItems[coin];
    if (item) found("GetWayTip")?.getMe().openID(item);
  }
}
