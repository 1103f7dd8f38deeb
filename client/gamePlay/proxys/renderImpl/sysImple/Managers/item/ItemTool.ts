import { world } from "#client/game/acg/logic/world";
import { isNone, readInts } from "#client/game/resource/format/lists";
import { formatDuration, inSeconds } from "#client/game/resource/format/times";
import type { Known } from "#client/gamePlay/proxys/logicImpl/containers/Item";
import type { Role } from "#client/gamePlay/proxys/logicImpl/materias/Role";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import { AttrType } from "../attr/AttrType";
import type { ItemInfo } from "./ItemInfo";
import { ItemType } from "./ItemType";

/** An item with its rows. */
export type KnownItem = Known<ItemInfo>;

/** A reward as most messages bring it. */
export interface Reward {
  itemid: number;
  itemcount: number;
  /** The camp that an awakened piece of equipment is marked with. */
  mark?: number;
}

/** Makes something else of an entry than an item's record. */
type Factory<T> = (id: number, count: number) => T;

const EVERY_CLASS = 3;

/** Columns of older equipment by attribute; the rows of today have none of them. */
const baseColumns: Record<number, string> = { 2: "DC", 3: "AC", 1: "maxHP", 10: "accurate", 11: "evasion" };
const baseAttrs = [AttrType.ATK, AttrType.DEF, AttrType.MAX_HP];

/** Makes item records of messages and table texts, and answers what screens ask of an item. */
export class ItemTool {
  // ---- records

  /** Turns rewards into items, in the list itself; with `copy` the list stays as it is. */
  static srv2Client(list: Reward[], copy = false): KnownItem[] {
    const items = list.map(({ itemid, itemcount, mark }) =>
      QueryTools.readItemTemplate<ItemInfo>({ dwBaseId: itemid, dwCount: itemcount, mark }),
    );
    if (!copy) (list as object[]).splice(0, list.length, ...items);
    return items;
  }

  /** A new list of items for rewards without marks. */
  static querySrvItems(list: readonly Reward[]): KnownItem[] {
    return list.map(({ itemid, itemcount }) =>
      QueryTools.readItemTemplate<ItemInfo>({ dwBaseId: itemid, dwCount: itemcount }),
    );
  }

  /** Reads one entry such as "701001_100". The item is known to the tables also when a factory makes the result. */
  static splitAsItem(text: string, separator?: string): KnownItem;
  static splitAsItem<T>(text: string, separator: string, factory: Factory<T>): T;
  static splitAsItem<T>(text: string, separator = "_", factory?: Factory<T>): KnownItem | T {
    const item = QueryTools.readItemTemplate(readEntry(text, separator));
    return factory ? factory(item.dwBaseId, item.dwCount) : item;
  }

  /**
   * Reads "701001_100|701002_5", the way of most rewards in tables; without an inner separator each entry is an id alone.
   * The extra fields go onto every item.
   */
  static splitAsItems(text?: string, outer?: string, inner?: string, factory?: undefined, extra?: object): KnownItem[];
  static splitAsItems<T>(text: string | undefined, outer: string, inner: string, factory: Factory<T>): T[];
  static splitAsItems<T>(text = "", outer = "|", inner = "_", factory?: Factory<T>, extra?: object): KnownItem[] | T[] {
    if (isNone(text)) return [];
    const entries = text.split(outer).map(entry => readEntry(entry, inner));
    if (factory) return entries.map(({ dwBaseId, dwCount }) => factory(dwBaseId, dwCount));
    return entries.map(entry => QueryTools.readItemTemplate<ItemInfo>({ ...entry, ...extra }));
  }

  /** A new record of the same kind of item. */
  static cloneItem(item: ItemInfo, extra?: Partial<ItemInfo>): KnownItem;
  static cloneItem(item: undefined, extra?: Partial<ItemInfo>): undefined;
  static cloneItem(item: ItemInfo | undefined, extra?: Partial<ItemInfo>): KnownItem | undefined {
    if (!item) return undefined;
    const { dwBaseId, arAffix, arAffixAttr, Location } = item;
    return { ...QueryTools.readItemTemplate<ItemInfo>({ dwBaseId, arAffix, arAffixAttr, Location }), ...extra };
  }

  // ---- questions

  /** The ways to get an item. */
  static getAccessList({ baseInfo }: ItemInfo): RowIn<"mydb_huoqutujing_tbl">[] {
    if (!baseInfo || baseInfo.getWay === "0") return [];
    const rows = readInts(baseInfo.getWay).map(id => QueryTools.findTpl(id, "mydb_huoqutujing_tbl"));
    return rows.filter(row => row !== undefined);
  }

  static canExpire({ baseInfo }: ItemInfo): boolean {
    return baseInfo !== undefined && baseInfo.expireTime > 0;
  }

  /** True once the server's clock has reached the end of an item that can expire. */
  static expired(item: ItemInfo): boolean {
    return ItemTool.canExpire(item) && Boolean(item.endtime) && world.data.srvSysSec >= item.endtime!;
  }

  /** Milliseconds until it expires. */
  static getRestExpireT({ endtime = 0 }: ItemInfo): number {
    return 1000 * (endtime - world.data.srvSysSec);
  }

  /** What is left of an item's time: "3天5小时", without days all in hours. */
  static tellRest(seconds: number, inDays = seconds > inSeconds.day): string {
    return formatDuration(seconds, inDays ? "[day]天[h]小时" : "[hour]小时");
  }

  /** Whether the player's level allows its use, and it has not expired. */
  static available(item: ItemInfo): boolean {
    const { baseInfo } = item;
    return baseInfo !== undefined && world.data.wealth.level >= baseInfo.reqLev && !ItemTool.expired(item);
  }

  static bound(item: ItemInfo): boolean {
    return Boolean(item.btBinding);
  }

  static canEquipByRole(item: ItemInfo, role: Role): boolean {
    const reqClass = item.equipInfo?.reqClass;
    return (
      ItemType.isEquip(item) && ItemTool.available(item) && (reqClass === EVERY_CLASS || reqClass === role.roleClass)
    );
  }

  /** The level that it asks for. */
  static getLevStr(item: ItemInfo): string {
    const rebirths = ItemType.isEquip(item) && item.equipInfo?.reqParagLev;
    return rebirths ? `${rebirths}转` : `${item.baseInfo?.reqLev ?? 0}级`;
  }

  // ---- attributes of older equipment

  /** What its affixes add, by attribute. */
  static getAffixAttrD({ arAffix = [], arAffixAttr = [] }: ItemInfo): Record<number, number> {
    const sums: Record<number, number> = {};
    arAffix.forEach((id, index) => {
      const value = arAffixAttr[index];
      if (value) sums[id] = (sums[id] ?? 0) + value;
    });
    return sums;
  }

  /** Its own attack, defence and life, as far as it has them. */
  static getBaseAttrD(item: ItemInfo): Record<number, number> {
    return Object.fromEntries(baseAttrs.map(id => [id, baseValue(item, id)]).filter(([, value]) => value));
  }

  /** An attribute with what the affixes add to it; they add nothing to defence. */
  static getAttr(item: ItemInfo, id: number): number {
    if (!ItemType.isEquip(item)) return 0;
    const affixes = id === AttrType.DEF ? 0 : (ItemTool.getAffixAttrD(item)[id] ?? 0);
    return baseValue(item, id) + affixes;
  }
}

function readEntry(text: string, separator: string) {
  const tplArgs = separator ? readInts(text, separator) : [Number.parseInt(text, 10)];
  const [dwBaseId, dwCount = 1] = tplArgs;
  return { dwBaseId, dwCount, tplArgs };
}

/** How much of an attribute a piece of equipment has by itself. */
const baseValue = ({ equipInfo }: ItemInfo, id: number): number =>
  Number((equipInfo as Readonly<Record<string, unknown>> | undefined)?.[baseColumns[id]] ?? 0);
