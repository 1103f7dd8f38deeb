import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { IconGrid } from "#sys/Managers/grid/IconGrid";
import { QueryTools } from "../QueryTools";

/** What the wallet holds: the server's types of value changes, and a few of the client's own. */
export class WealthType {
  static readonly ALL = 0;
  static readonly CUR_EXP = 1;
  /** What the next level takes. */
  static readonly MAX_EXP = 2;
  static readonly GOLD = 3;
  static readonly VAULT_GOLD = 4;
  /** Ingots, the currency that is bought. */
  static readonly YB = 5;
  static readonly LEVEL = 6;
  static readonly HERO_EXP = 7;
  /** Unlocked kinds of companion cards. */
  static readonly FMT_ACTIVE_STATE = 8;
  static readonly FRIEND_POINT = 9;
  /** Points of the hero expedition. */
  static readonly HERO_EXPD_POINT = 10;
  /** Arena points. */
  static readonly JJ_POINTS = 11;
  static readonly LADDER_SCORE = 12;
  /** Companion spirit. */
  static readonly FELLOW_SPIRIT = 13;
  /** Insight. */
  static readonly EXPERIENCE = 15;
  static readonly FUND_CHAP = 16;
  static readonly FUND_WING = 17;
  static readonly FUND_BEAM = 18;
  static readonly RUNE_SCORE = 19;
  /** Prestige. */
  static readonly PREST = 20;
  /** Ore essence, from the territory raid. */
  static readonly DOMAIN = 21;
  static readonly CARD_SOUL = 22;
  static readonly ORDER_ENERGY = 23;
  static readonly DAILY_SCORE = 24;
  /** Campaign points. */
  static readonly WAR_SROCE = 25;
  /** What the exchanges of the opening week and of the idle cycles take. */
  static readonly AFK_COIN1 = 26;
  static readonly AFK_COIN2 = 27;
  static readonly AFK_COIN3 = 28;
  static readonly VIDEO_LIKE = 29;
  /** Points of the prophet's draw. */
  static readonly WISH_POINT = 30;
  /** Wins of ranked matches. */
  static readonly VCT_DWR = 31;
  /** Tokens of ranked matches. */
  static readonly KR_RANK = 32;
  static readonly TURNTABLE = 33;
  /** Points of the timed pass. */
  static readonly TIME_ZL_POINT = 34;
  /** Rebirths done today. */
  static readonly REBORN_TIMES = 35;
  /** 1 while the reward of a ranking achievement waits. */
  static readonly CHARTACH_AWARD_DOT = 36;
  static readonly CONTRIBUTE = 37;
  /** Tokens of the fortune character. */
  static readonly AFK_COIN4 = 38;
  /** Treasures split. */
  static readonly GOLDEGG = 39;
  /** Points of the mirage dragon. */
  static readonly SLBOSS = 44;
  /** Points of the two hero passes. */
  static readonly CARD_SCORE = 45;
  static readonly CARD_SCORE2 = 46;
  static readonly TIME_ZL_POINT1 = 47;
  /** Points of the lucky bags. */
  static readonly WELFARE = 48;
  /** Points of the cross-server championship. */
  static readonly CS_CHAPION = 49;
  /** Points of the pass for returning players. */
  static readonly PLAYER_ZL = 50;
  /** Points of the pass with rewards to choose. */
  static readonly OP_REWARD = 51;
  /** Stars of the match-3 event. */
  static readonly MATCH_STARS = 52;
  /** Guild merit. */
  static readonly CLAN_GONGXUN = 53;
  /** What was put into the guild's treasury today. */
  static readonly CLAN_CTDAYTIMES = 54;
  /** From here on the server knows nothing of them. Expedition points again. */
  static readonly YZ_POINTS = 997;
  static readonly FATE_EXP = 998;
  static readonly TH_CREDIT = 100002;

  /** The wallet's type of each kind of resource that the server names in costs and rewards. */
  private static readonly _byResType: { [resType: number]: number } = { 1: 3, 2: 5, 6: 37 };
  /** The item that shows a currency, its small icon and its picture. */
  private static readonly _items: { [type: number]: number } = {
    1: 701003,
    3: 701001,
    5: 701002,
    7: 701013,
    21: 701017,
    37: 701005,
  };
  private static readonly _icons: { [type: number]: string } = {
    3: "jinbi.png",
    5: "yuanbao.png",
    7: "shengjidan.png",
    37: "gongxun.png",
  };
  private static readonly _pictures: { [type: number]: string } = {
    3: "41122.png",
    5: "41123.png",
    7: "41057.png",
    37: "icon_banggong.png",
  };

  /** The wallet's type of a resource, -1 for those that are not in the wallet. */
  static getTypeByBaseInfo(resType: number): number {
    return this._byResType[resType] ?? -1;
  }

  /** The item that shows the currency; a type without one stands for itself. */
  static getCurrencyID(type: number): number {
    return this._items[type] ?? type;
  }

  static getCurrencyIDByBaseInfo(resType: number): number {
    return this.getCurrencyID(this.getTypeByBaseInfo(resType));
  }

  static getCurNameBySrvType(resType: number): string {
    const row = QueryTools.getTpl(this.getCurrencyIDByBaseInfo(resType), "mydb_item_base_tbl_utf8");
    return row?.name ?? "未处理货币";
  }

  /** A cell that shows so much of the currency. */
  static getCurrencyGrid(type: number, count = 0, width = 106, height = 106): IconGrid {
    return IconGrid.getItemGrid(this.getCurrencyID(type), count, width, height);
  }

  /** The address of the currency's small icon. */
  static getTypeIcon(type: number): string | undefined {
    const icon = this._icons[type];
    return icon && getFullResUrl("uiACBase", icon);
  }

  static getIconByBaseInfo(resType: number): string | undefined {
    return this.getTypeIcon(this.getTypeByBaseInfo(resType));
  }

  static getResID(type: number): string | undefined {
    return this._pictures[type];
  }
}
