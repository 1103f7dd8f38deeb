import type { ItemRecord } from "#client/gamePlay/proxys/logicImpl/containers/Item";

/**
 * An item as screens hand it to cells, tips and functions. A reward has little more than an id and a count; everything else
 * is there when a feature knows it, or wants it shown.
 */
export interface ItemInfo extends ItemRecord {
  /** Its own id, when the player owns it. */
  i64Id?: number;
  /** All numbers of the entry that it was read from. */
  tplArgs?: readonly number[];

  // equipment of older kinds: bound, and raised by so much of these attributes
  btBinding?: boolean | number;
  arAffix?: readonly number[];
  arAffixAttr?: readonly number[];
  Location?: object;

  /** Set in entries of the stone and gem bags, which have their own tips; they hold the item itself in `data`. */
  isRune?: boolean;
  isGem?: boolean;
  /** The row of the stone or gem. */
  tpl?: { star?: number; lev?: number; isExp?: number };
  data?: Omit<ItemInfo, "dwBaseId">;
  /** A cell's record around such an entry. */
  info?: Pick<ItemInfo, "data">;

  // what icon cells show besides
  /** A hero that is shown as an item. */
  cardInfo?: { lev: number };
  camp?: number;
  /** The level of a cooker. */
  dwGrade?: number;
  /** How far a treasure is enhanced, and the level of a fairy artifact. */
  jewIntens?: number;
  param1?: number;
  /** The gem in a piece of equipment. */
  gemstoneID?: number;
  /** Puts the gem's badge at the right or left edge of a cell without frame. */
  right1?: number;
  left1?: number;

  /** The running cooldown of its use: its start in device milliseconds, and its length. */
  lastCDTime?: number;
  dwRestCDTime?: number;

  // what they leave out
  blockQBg?: boolean;
  blockQEff?: boolean;
  comEquipStar?: boolean | number;
  gemgrid?: boolean | number;
}
