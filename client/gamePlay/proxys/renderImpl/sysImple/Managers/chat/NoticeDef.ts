/*
 * Turns an announcement into rich text. The notice's nID finds the template, and each placeholder
 * in it goes to a filler that is picked by its kind and reads the notice's lists at its place.
 * Fillers throw when a list is too short or a hero is unknown; getFmtedMsg catches that and gives
 * an empty text, which NoticeManager doesn't show. Other ids that no table knows become a readable
 * substitute or nothing, and the rest of the text stays. Names are escaped before they get their
 * colour, so that markup in them is shown and not obeyed.
 */
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { escapeMarkup } from "#client/game/resource/format/markup";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { HeroRow } from "#client/gamePlay/proxys/logicImpl/rows";
import { Framework } from "#client/vudra/framework/Framework";
import { CardTool } from "../card/cardBase/CardTool";
import { QualityType } from "../item/QualityType";

type Notice = netData.stChatNotice;
/** The text of a placeholder, from what stands at its place in the announcement. */
type Fill = (notice: Notice, place: number, template: string) => string;

const colors = {
  name: "#516baa",
  thing: "#3b9063",
  number: "#f85e01",
  vip: "#fa5050",
  realm: "#bc3131",
  none: "#ffffff",
};

/** A link {text|action}, in whose text there may be placeholders, or a placeholder [kind|place]. */
const marks = /\{([^{}]*)\|(\d+)\}|\[(\d+)\|(\d+)\]/g;

/** What the text writes in front of a VIP level; the number shows it in its own colour. */
const vipWord = /S?VIP/;
/** Notices of this kind write their greeting by themselves, others as the template does. */
const GREETS_VIP = 0;
/**
 * In these notices the first VIP word is cut from the template, and tellNumber writes it again
 * together with the level, so that both have one colour. Without the cut the word would stand
 * there twice.
 */
const vipNotices = new Set([GREETS_VIP, 1, 11]);

/**
 * Actions of the link on a player's name; the second is for notices in CROSS_NOTICE.
 */
const VISIT = 81;
const VISIT_GUEST = 82;
const FIRST_REALM = 13;

/**
 * Throws instead of giving undefined, so that a notice with too few values is dropped as a whole.
 * Only the upper end is checked: places come from digits in the template and can't be negative.
 */
const at = <Value>(list: readonly Value[], place: number): Value => {
  if (place >= list.length) throw new RangeError(`nothing stands at ${place}`);
  return list[place];
};

/**
 * Without a quality the text is white. Quality 0 counts as a quality and gets its colour from
 * QualityType.
 */
const inColor = (text: string, quality?: number): string =>
  RTTool.cStr(escapeMarkup(text), quality === undefined ? colors.none : QualityType.getDeepColor(quality));

/**
 * The number may be a hero's id or the id of an item whose cardID names the hero. Heroes are tried
 * first, so an id that both tables know means the hero. If the item is missing too, the search
 * goes on with 0 before it gives up.
 */
function heroOf({ nParam }: Notice, place: number): HeroRow {
  const id = at(nParam, place);
  const find = (hero = 0) => QueryTools.findTpl(hero, "mydb_cardobj_tbl");
  const row = find(id) ?? find(QueryTools.findTpl(id, "mydb_item_base_tbl_utf8")?.cardID);
  if (!row) throw new RangeError(`no hero ${id}`);
  return row;
}

function tellItem({ itemid, itemcount }: netData.stBaseItemInfo): string {
  const row = QueryTools.findTpl(itemid, "mydb_item_base_tbl_utf8");
  // One piece is shown without a count: 1 gives nothing, 3 gives "x3".
  const count = itemcount > 1 ? `x${itemcount}` : "";
  return inColor(`[${row?.name ?? "无效的物品id"}]${count}`, row?.quality);
}

/** Names what a number stands for, by the table that knows it. */
const named =
  (find: (id: number) => { name: string } | undefined, missing: (id: number) => string, color = colors.thing): Fill =>
  ({ nParam }, place) => {
    // Only an id without a name gets the substitute; a place beyond the list still throws.
    const id = at(nParam, place);
    return RTTool.cStr(escapeMarkup(find(id)?.name ?? missing(id)), color);
  };

/**
 * onlyids runs beside szSrcName: the same place holds the name and the id of one player. Where the
 * id is absent or 0, the name is only coloured, as there is nobody to visit. Id 9 gives the link
 * "81?9", or "82?9" in a cross notice.
 */
const tellName: Fill = ({ nID, szSrcName, onlyids }, place) => {
  const name = escapeMarkup(at(szSrcName, place));
  const visit = NoticeDef.CROSS_NOTICE.includes(nID) ? VISIT_GUEST : VISIT;
  return onlyids[place]
    ? RTTool.linkStr(name, `${visit}?${onlyids[place]}`, 0, colors.name)
    : RTTool.cStr(name, colors.name);
};

const tellNumber: Fill = ({ nID, nParam }, place, template) => {
  const value = at(nParam, place);
  if (!vipNotices.has(nID)) return RTTool.cStr(value, colors.number);
  // This reads the word from the uncut template: "SVIP[5|0]" with 3 gives "SVIP3", and a template
  // without the word gives "VIP3". Notice 0 leaves the wording to getVIPStr, which makes "SVIP2"
  // of 12.
  const word = vipWord.exec(template)?.[0] ?? "VIP";
  return RTTool.cStr(nID === GREETS_VIP ? StrTools.getVIPStr(value) : word + value, colors.vip);
};

/** Fills announcements in: who has done what, and with whom. */
export class NoticeDef {
  /**
   * The kinds, as templates write them in front of the bar: [1|0] is the first name, [5|1] the
   * second number. Changing one changes what existing templates mean.
   */
  static readonly ROLE_NAME = 1;
  static readonly MONSTER_NAME = 2;
  static readonly ITEM_N_NUM = 3;
  static readonly CARD_NAME = 4;
  static readonly NUMBER = 5;
  static readonly RELATION = 6;
  static readonly GEM = 7;
  static readonly RANDOM_ITEM_N_NUM = 8;
  static readonly WARBEAM = 9;
  static readonly SKILL_NAME = 12;
  static readonly RAW_STR = 13;
  static readonly MAP = 16;
  static readonly SRV_ID = 18;
  static readonly CARD_LEV = 19;
  static readonly CARD_STAR = 20;
  static readonly WB_GROUP = 21;
  /** Announcements that name players of other servers. */
  static readonly CROSS_NOTICE: readonly number[] = [22];

  /** The rich text of an announcement; empty when anything in it can't be told. */
  static getFmtedMsg(notice: Notice): string {
    // An unknown id gives an empty template and so an empty text, without an error.
    const template = QueryTools.findTpl(notice.nID, "mydb_gonggao_tbl")?.content ?? "";
    const fill = (kind: number, place: number): string => {
      const filled = kinds[kind];
      if (!filled) throw new RangeError(`placeholders of kind ${kind} mean nothing`);
      return filled(notice, place, template);
    };
    // Only the text to be filled loses the word; the fillers still get the whole template, where
    // tellNumber looks for it.
    const text = vipNotices.has(notice.nID) ? template.replace(vipWord, "") : template;
    try {
      // Each link carries the whole notice as JSON behind its action, so that a click has all the
      // values at hand.
      return fillAll(text, fill, JSON.stringify(notice));
    } catch (error) {
      if (Framework.getInstance().isDebug)
        SendMsgTools.message(`错误的公告id${notice.nID}: ${(error as Error).message}`);
      return "";
    }
  }
}

/** One pass, so that nothing is filled into what was filled in. */
const fillAll = (text: string, fill: (kind: number, place: number) => string, all: string): string =>
  text.replace(marks, (_, shown?: string, action?: string, kind?: string, place?: string) =>
    action === undefined
      ? fill(Number(kind), Number(place))
      : RTTool.linkStr(fillAll(shown!, fill, all), `${action}?${all}`),
  );

/**
 * This has to stand below the class, because its keys read the class's numbers while the module
 * loads. getFmtedMsg looks into it only when it is called, when it is long filled.
 */
const kinds: { readonly [kind: number]: Fill | undefined } = {
  [NoticeDef.ROLE_NAME]: tellName,
  [NoticeDef.MONSTER_NAME]: named(
    id => QueryTools.findTpl(id, "mydb_monster_tbl"),
    () => "无效的怪物id",
  ),
  // always the first of the numbers
  [NoticeDef.ITEM_N_NUM]: ({ nParam }) => tellItem({ itemid: at(nParam, 0), itemcount: 1 }),
  [NoticeDef.CARD_NAME]: (notice, place) => {
    const { name, quality } = heroOf(notice, place);
    return inColor(`[${name}]`, quality);
  },
  [NoticeDef.NUMBER]: tellNumber,
  [NoticeDef.RELATION]: named(
    id => QueryTools.findTpl(id, "mydb_jiban_tbl"),
    id => `无效的羁绊ID:${id}`,
  ),
  // A gem has no quality of its own here: it takes that of the item that dwBaseId names, or 0 if
  // there is none.
  [NoticeDef.GEM]: ({ nParam }, place) => {
    const id = at(nParam, place);
    const gem = QueryTools.findTpl(id, "mydb_baoshishuxing_tbl");
    return gem
      ? inColor(`[${gem.name}]`, QueryTools.findTpl(gem.dwBaseId, "mydb_item_base_tbl_utf8")?.quality ?? 0)
      : RTTool.cStr(`无效的宝石ID:${id}`, colors.name);
  },
  // Tells all items from the place to the end, not just one. An empty list gives an empty text and
  // doesn't throw, so the rest of the announcement is still shown.
  [NoticeDef.RANDOM_ITEM_N_NUM]: ({ BoardItems }, place) =>
    BoardItems.slice(place)
      .map(item => `${tellItem(item)}&nbsp;`)
      .join(""),
  [NoticeDef.WARBEAM]: ({ nParam }, place) => RTTool.cStr(`无效的法阵ID:${at(nParam, place)}`, colors.name),
  [NoticeDef.SKILL_NAME]: named(
    id => QueryTools.findTpl(id, "mydb_skillinfo_tbl")?.[1],
    () => "无效的技能ID",
  ),
  // Reads the same list as the names of players, but never makes a link.
  [NoticeDef.RAW_STR]: ({ szSrcName }, place) => RTTool.cStr(escapeMarkup(at(szSrcName, place)), colors.name),
  [NoticeDef.MAP]: named(
    id => QueryTools.findTpl(id, "mydb_mapinfo_tbl"),
    id => `无效的地图:${id}`,
    colors.name,
  ),
  [NoticeDef.SRV_ID]: ({ nParam }, place) => RTTool.cStr(`[${at(nParam, place)}区]`, colors.name),
  [NoticeDef.CARD_LEV]: (notice, place) => {
    const { star, quality } = heroOf(notice, place);
    return inColor(`[${star}]`, quality);
  },
  [NoticeDef.CARD_STAR]: ({ nParam }, place) => {
    const star = at(nParam, place);
    // Below 13 nothing is shown, and this is no error: with 5 and 14, "[20|0][20|1]" tells only
    // the realm of 14.
    return star < FIRST_REALM ? "" : RTTool.cStr(`【${CardTool.getRiseTxt(star)}】`, colors.realm);
  },
  [NoticeDef.WB_GROUP]: named(
    id => QueryTools.findTpl(id + 1, "mydb_wushentanfenzu_tbl"),
    () => "",
  ),
};
