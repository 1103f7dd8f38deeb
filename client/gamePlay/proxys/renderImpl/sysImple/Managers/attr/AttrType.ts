import { world } from "#client/game/acg/logic/world";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { type Pair, readAmounts, readPairs } from "#client/game/resource/format/lists";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import type { Role } from "#client/gamePlay/proxys/logicImpl/materias/Role";
import { type Attribute, attributeIds, attributesById } from "#client/gamePlay/rules/attributes";
import { type AttrValues, campOf, foldAttributes, powerOf, serves } from "#client/gamePlay/rules/combatPower";
import { SysRef } from "#sys/SysRef";
import type { KnownItem } from "../item/ItemTool";

export type { AttrValues };

/** One attribute of something, with what cells show besides. */
export interface Attr extends Pair {
  /** Shows the name as wide as its neighbours'. */
  layout?: boolean;
  noName?: boolean;
  /** The value after the next step. */
  nextValue?: number;
  /** The creature's own totals, where they differ from those of the rest. */
  ability?: Ability;
  /** The place in the line-up that it is for. */
  fmtIndex?: number;
}

/** A creature's totals by attribute, after all that raises them. */
export type Ability = AttrValues;

/** What `splitAsPair` may do beyond reading. */
interface SplitOptions {
  /** The most important attributes first. */
  sorted?: boolean;
  layout?: boolean;
  /** Goes onto every entry; with `fmtIndex` the attributes are those of a place in the line-up. */
  extra?: Partial<Attr>;
}

const TENTH_PERCENT = 10;
const WHOLE = 10_000;

/** The attributes of each place in a line-up have numbers of their own, a thousand apart. */
const PLACE = 1000;
const FIRST_PLACE = 10_000;

const lookUp = (id: number): Attribute | undefined => attributesById.get(id);
/** Hundredths of a percent as players read them; half a tenth counts as a whole one. */
const percentText = (value: number): string =>
  `${((Math.sign(value) * Math.round(Math.abs(value) / TENTH_PERCENT)) / 10).toFixed(1)}%`;
const sum = (values: readonly number[]): number => values.reduce((total, value) => total + value, 0);
const toList = (values: AttrValues): Attr[] =>
  Object.entries(values).map(([type, value]) => ({ type: Number(type), value }));

/** The ids of the attributes by name: `AttrIds.ATK` is 2. */
const AttrIds = Object.assign(class {}, attributeIds);

/**
 * Attributes: their names and texts, how lists of them are read and reckoned with, and the combat power that they give.
 * Operations that change a list put new entries into it; the entries themselves may belong to a table's row.
 */
export class AttrType extends AttrIds {
  static readonly BASE_ATTRS: readonly number[] = [1, 2, 3, 8];
  /** What a full list of attributes shows in any case. */
  static readonly ATTR_SHOW: readonly number[] = [
    ...[1, 2, 3, 8, 9, 10, 11, 12, 13, 15],
    ...[17, 23, 24, 25, 26, 27, 32, 33, 40],
  ];
  static readonly XS_Attr: readonly number[] = [51, 52, 53, 54, 55, 62, 63];
  static readonly _precentAttr: readonly number[] = [6, 4, 5, 7];
  /** From the last to the first. */
  private static readonly _attrRankIndices: readonly number[] = [11, 10, 1, 3, 2];

  // ---- numbers

  /** The attribute without its place in the line-up. */
  static toOrigType(id: number): number {
    return id % PLACE;
  }

  static toFmtType(id: number, fmtIndex: number): number {
    return FIRST_PLACE + PLACE * fmtIndex + id;
  }

  /** The place in the line-up; -1 for attributes of none. */
  static getFmtIndex(id: number): number {
    return id >= FIRST_PLACE ? Math.floor((id - FIRST_PLACE) / PLACE) : -1;
  }

  static isXs(id: number): boolean {
    return AttrType.XS_Attr.includes(id);
  }

  static isPrecent(id: number): boolean {
    return AttrType._precentAttr.includes(id);
  }

  /** The percentage that raises a base attribute; any other stays as it is. */
  static base2Percent(id: number): number {
    return AttrType._precentAttr.find(percent => lookUp(percent)?.raises === id) ?? id;
  }

  static percent2Base(id: number): number {
    return (AttrType.isPrecent(id) && lookUp(id)?.raises) || id;
  }

  // ---- names and texts

  /** The name; in columns, where names of two characters are drawn apart, unless `layout` is off. */
  static toName(id: number, layout = true, asBase = false): string {
    const plain = AttrType.toOrigType(id);
    const attribute = lookUp(asBase ? AttrType.percent2Base(plain) : plain);
    return (layout ? attribute?.layoutName : attribute?.name) ?? "未知属性类型";
  }

  /** The value as players read it. */
  static toStr(id: number, value: number): string {
    return lookUp(AttrType.toOrigType(id))?.percent ? percentText(value) : String(Math.round(value));
  }

  /** "攻击+10", with "+" between. */
  static toDesc(id: number, value: number, between: string): string {
    return AttrType.nameOf(id) + between + AttrType.exactText(id, value);
  }

  /** "+10攻击", with "+" in front. */
  static toDescR(id: number, value: number, before: string): string {
    return before + AttrType.exactText(id, value) + AttrType.nameOf(id);
  }

  private static nameOf(id: number): string {
    return lookUp(id)?.name ?? "未知属性类型";
  }

  private static exactText(id: number, value: number): string {
    return lookUp(id)?.percent ? percentText(value) : String(value);
  }

  static getSimbolRes(id: number): string {
    return getFullResUrl("icon", `img_attr${id}.png`);
  }

  /** The white one, for dark ground. */
  static getSimbolRes2(id: number): string {
    return getFullResUrl("icon", `imgw_attr${id}.png`);
  }

  // ---- camps

  /** The camp whose attacks or resistance an elemental attribute is about; -1 for those that serve all. */
  static getAttrCamp(id: number): number {
    return campOf(id);
  }

  /** Whether an attribute is of use to a hero of the camp. */
  static checkCampAttr(id: number, camp: number): boolean {
    return serves(id, camp);
  }

  static filterAttr<T extends Attr>(list: readonly T[], hero: { Camp: number }): T[] {
    return list.filter(({ type }) => AttrType.checkCampAttr(type, hero.Camp));
  }

  // ---- reading

  /** Reads "2_100|3_50" in its order, repeated attributes too. */
  static splitAsPair(text: string | undefined, between = "|", within = "_", options: SplitOptions = {}): Attr[] {
    const { sorted, layout = false, extra } = options;
    const list = readPairs(text, between, within).map(({ type, value }) => ({
      layout,
      type: extra?.fmtIndex === undefined ? type : AttrType.toFmtType(type, extra.fmtIndex),
      value,
      ...extra,
    }));
    if (sorted) AttrType.sortAttrsByRank(list);
    return list;
  }

  /** Reads it as a map, in which repeated attributes are added up; `swapped` texts have the value first. */
  static splitAsObj(
    text: string | undefined,
    between: string,
    within: string,
    swapped = false,
  ): Record<number, number> {
    if (!swapped) return readAmounts(text, between, within);
    const values: Record<number, number> = {};
    for (const { type: value, value: id } of readPairs(text, between, within))
      values[Math.trunc(id)] = (values[Math.trunc(id)] ?? 0) + value;
    return values;
  }

  /** Reads it as a list in rising order, in which repeated attributes are added up. */
  static splitAsArr(text: string | undefined, between = "|", within = "_"): Attr[] {
    const sums: Record<number, number> = {};
    for (const { type, value } of readPairs(text, between, within)) sums[type] = (sums[type] ?? 0) + value;
    return toList(sums);
  }

  /** An entry for each of these attributes, 0 for those that the text doesn't name. */
  static splitAsFixPairs(text: string | undefined, between: string, within: string, ids: readonly number[]): Attr[] {
    const values = AttrType.toDic(readPairs(text, between, within));
    return ids.map(type => ({ type, value: values[type]?.value ?? 0 }));
  }

  /** Adds what a text says to a list; attributes that it lacks come behind. The extra fields go onto all that changed. */
  static accumAttrs(list: Attr[], text: string | undefined, between: string, within: string, extra?: object): void {
    const values = readAmounts(text, between, within);
    list.forEach((attr, index) => {
      if (!(attr.type in values)) return;
      list[index] = { ...attr, value: attr.value + values[attr.type], ...extra };
      delete values[attr.type];
    });
    list.push(...toList(values).map(attr => ({ ...attr, ...extra })));
  }

  // ---- reckoning

  /** Adds a list to another; with `merge` both stay as they are, and the sum is a new one. */
  static addAttrs(list: Attr[], additions: readonly Attr[]): void;
  static addAttrs(list: readonly Attr[], additions: readonly Attr[], merge: true): Attr[];
  static addAttrs(list: Attr[], additions: readonly Attr[], merge = false): Attr[] | void {
    if (merge) return AttrType.mergeAttrs(list, additions);
    const places = new Map(list.map(({ type }, index) => [type, index]));
    for (const { type, value } of additions) {
      const place = places.get(type);
      if (place === undefined) list.push({ type, value });
      else list[place] = { ...list[place], value: list[place].value + value };
    }
  }

  private static mergeAttrs(list: readonly Attr[], additions: readonly Attr[]): Attr[] {
    const [first, second] = [list, additions].map(AttrType.toDic);
    const types = new Set([...list, ...additions].map(({ type }) => type));
    return [...types].map(type => ({ type, value: (first[type]?.value ?? 0) + (second[type]?.value ?? 0) }));
  }

  /** What the first list has more than the second, without what is equal. */
  static subAttr(list: readonly Attr[], less: readonly Attr[]): Attr[] {
    const values = AttrType.toDic(less);
    return list
      .map(({ type, value }) => ({ type, value: value - (values[type]?.value ?? 0) }))
      .filter(({ value }) => value !== 0);
  }

  static scaleAttrs(list: readonly Attr[], factor: number): Attr[] {
    return list.map(attr => ({ ...attr, value: attr.value * factor }));
  }

  static powAttrs(list: readonly Attr[], exponent: number): Attr[] {
    return list.map(attr => ({ ...attr, value: attr.value ** exponent }));
  }

  /** Multiplies the attributes that have a factor by it. */
  static multiplyAttrs(list: Attr[], factors: readonly Attr[]): void {
    const values = AttrType.toDic(factors);
    list.forEach((attr, index) => {
      const factor = values[attr.type];
      if (factor) list[index] = { ...attr, value: attr.value * factor.value };
    });
  }

  /** Raises base attributes by percentages. */
  static rateAttr(list: Attr[], percentages: readonly Attr[]): void {
    for (const { type, value } of percentages) {
      const place = list.findIndex(attr => attr.type === AttrType.percent2Base(type));
      if (place < 0) continue;
      const base = list[place];
      list[place] = { ...base, value: base.value + Math.floor((base.value * value) / WHOLE) };
    }
  }

  /** The attributes by type; of several of one type the last. */
  static toDic(list: readonly Pair[]): Record<number, Attr | undefined> {
    return Object.fromEntries(list.map(({ type, value }) => [type, { type, value }]));
  }

  /** The attributes as they are shown, in whole numbers. */
  static getRoundAttrs(list: readonly (Attr | undefined)[]): Attr[] {
    return list
      .filter(attr => attr !== undefined)
      .filter(({ type }) => type !== AttrType.BOUNS)
      .map(({ type, value, noName }) => ({ type, value: Math.round(value), noName }));
  }

  /** Takes attributes out of a list, or with `copy` gives a new one without them. */
  static skipTypeOfAttrs<T extends Attr>(list: T[], skip = AttrType._precentAttr, copy = false): T[] {
    const rest = list.filter(({ type }) => !skip.includes(type));
    if (copy) return rest;
    list.splice(0, list.length, ...rest);
    return list;
  }

  /** Tells each attribute its next value; what comes new stands behind, with the value 0. */
  static makeUpgradeAttrArr(list: Attr[], next: AttrValues): void {
    const known = new Set<number>();
    list.forEach((attr, index) => {
      const nextValue = next[attr.type];
      if (!nextValue || known.has(attr.type)) return;
      known.add(attr.type);
      list[index] = { ...attr, nextValue };
    });
    for (const { type, value: nextValue } of toList(next))
      if (!known.has(type)) list.push({ type, value: 0, nextValue });
  }

  /** Sorts so that what stands last in the order comes first: attack, defence, life, hit and dodge, then all others. */
  static sortAttrsByRank(list: Attr[], order = AttrType._attrRankIndices): void {
    list.sort((a, b) => order.indexOf(b.type) - order.indexOf(a.type));
  }

  static transAbility2BaseAttrArr(ability: Ability): Attr[] {
    return [1, 2, 3, 11, 12, 13].map(type => ({ type, value: ability[type] }));
  }

  static transAbility2BaseAttrArr1(ability: Ability): Attr[] {
    return toList(ability);
  }

  /** The attributes in an ability record of the older form, without those that are 0. */
  static analyseAbility2Attrs(record: Readonly<Record<string, number | undefined>>): Record<number, number> {
    const fields = { nDC: 2, nAC: 3, nMaxHP: 1, nBHIT: 12, nAc: 10, nEv: 11, nDamageP: 23, nDamageR: 24, nMaxHPP: 6 };
    const values = Object.entries(fields).map(([field, id]) => [id, record[field]]);
    return Object.fromEntries(values.filter(([, value]) => value));
  }

  /** One entry a type, in rising order, with the percentages worked into what they raise. */
  static getCurrAttr(list: readonly Attr[]): Attr[] {
    return foldAttributes(list);
  }

  /** The same, with the percentages left in the list. */
  static getCurrAttr2(list: readonly Attr[]): Attr[] {
    return foldAttributes(list, true);
  }

  // ---- combat power

  /** What an attribute adds. The bonuses of base attributes count only beside the creature's own totals. */
  static toCP(id: number, value: number, ability: Ability = {}): number {
    return powerOf(id, value, ability);
  }

  static getCPByAttrs(list: readonly Attr[], ability?: Ability, skip: readonly number[] = []): number {
    const counted = list.filter(({ type }) => !skip.includes(AttrType.toOrigType(type)));
    return Math.round(sum(counted.map(attr => AttrType.toCP(attr.type, attr.value, attr.ability ?? ability))));
  }

  static getCPByAttrStr(
    text: string,
    between: string,
    within: string,
    ability?: Ability,
    skip?: readonly number[],
  ): number {
    return AttrType.getCPByAttrs(AttrType.splitAsPair(text, between, within), ability, skip);
  }

  static getCPByAttrDic(values: AttrValues, ability?: Ability, skip: readonly number[] = [23, 24]): number {
    const counted = toList(values).filter(({ type }) => !skip.includes(AttrType.toOrigType(type)));
    return Math.trunc(sum(counted.map(({ type, value }) => AttrType.toCP(type, value, ability))));
  }

  static getMainRoleCP(): number {
    return MyLogicData.getCP();
  }

  /** The combat power of a hero of the player's. */
  static getFellowCP(heroId: number): number {
    return SysRef.cardBagManager?.CardDic.get(heroId)?.Cp ?? 0;
  }

  static getFellowCPOfType(_partnerType: number, heroId: number): number {
    return AttrType.getFellowCP(heroId);
  }

  // ---- equipment of the older role classes

  static getEquipAttrDic({ equipInfo }: Equip): AttrValues {
    return equipInfo?.attrDic ?? {};
  }

  static getEquipTplAttrs({ equipInfo }: Equip): readonly Attr[] {
    return equipInfo?.attrArr ?? [];
  }

  static getEquipCP({ equipInfo }: Equip): number {
    return Math.floor(equipInfo?.cp ?? 0);
  }

  /** The slot. */
  static get2EquipIndex({ equipInfo }: Equip): number | undefined {
    return equipInfo?.index;
  }

  /** Whether a piece is stronger than what the role wears in its slot. */
  static betterThanEquiped(item: Equip, role?: Role): boolean {
    const worn = role?.equipment.indexItems.get(AttrType.get2EquipIndex(item) ?? -1);
    return !worn || AttrType.getEquipCP(item) > AttrType.getEquipCP(worn);
  }

  static betterThanTroopsEquiped(item: Equip): boolean {
    return AttrType.betterThanEquiped(item, world.data.classes.get(item.equipInfo?.reqClass ?? -1));
  }
}

type Equip = Pick<KnownItem, "equipInfo">;
