/*
 * Shows one hero of the contest of kings with his attributes, skills and gear, and works out which
 * gear a tier gives him. The two jobs meet in the hero's record: ZhuwangHeroPool calls newEquip
 * while it makes a hero and stores the pieces in his display data, and afterOpen reads them back
 * from there without asking for the tier again. A hero has to be handed over through showCard,
 * which keeps him before the panel opens.
 */
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { zhengba8UI } from "#ui/zhengba8UI";
import { AttrSection } from "../../arena/info/AttrSection";
import { HeroHead } from "../../arena/info/HeroHead";
import type { InfoSection } from "../../arena/info/InfoSection";
import type { ShownCard } from "../../arena/info/ShownCard";
import { SkillSection } from "../../arena/info/SkillSection";
import type { Card } from "../../card/cardBase/Card";
import { EquipType } from "../../item/EquipType";
import type { ItemInfo } from "../../item/ItemInfo";
import { ManagerBase } from "../../ManagerBase";
import { single } from "../../Others/single";

/** A hero as the contest of kings makes everybody, with the treasure and the fairy artifact that his tier gives him. */
export class ZhuwangCardInfo extends ManagerBase<zhengba8UI> {
  protected override readonly keepsOthers = true;

  // what heroes can wear, by their families, templates and buffs
  private readonly _treasures = byFirst(QueryTools.getTplList("mydb_yibao_tbl_utf8"), ({ card }) => card);
  /**
   * A key without a row is simply absent from these maps, and a table that isn't there gives an
   * empty map. They are filled once, with the instance, so the tables have to be loaded before the
   * first getMe.
   */
  private readonly _ascensions = byFirst(QueryTools.getTplList("mydb_feishengjineng_tbl"), ({ cardID }) => cardID);
  /**
   * Rows without expd are dropped before the first row of each con is taken; otherwise such a row
   * could hide the wanted one.
   */
  private readonly _artifacts = byFirst(
    QueryTools.getTplList("mydb_xianqiqianghua_tbl")?.filter(({ expd }) => expd),
    ({ con }) => con,
  );

  private _hero!: Card;
  private _head!: HeroHead;
  private _sections: readonly Pick<InfoSection, "show">[] = [];

  /**
   * Must not be called while this module is still loading: the fields above use byFirst, a
   * constant that is set only further down.
   */
  static readonly getMe = single(() => create(ZhuwangCardInfo, zhengba8UI));

  /** What a hero wears in a tier: first his treasure, then his artifact, as far as there are any. */
  newEquip(rankId: number, { CardID, Sign }: Card): ItemInfo[] {
    // An unknown tier leaves both levels at 0, and makePiece then yields nothing.
    const { jewelLev = 0, fairyLev = 0 } = SysRef.zhuwang.getTplByRankId(rankId) ?? {};
    // Ascensions go by the template, treasures by the family (Sign). Without an ascension the buff
    // is 0 and no artifact is looked up.
    const buff = this._ascensions.get(CardID)?.buffID ?? 0;
    const treasure = this._treasures.get(Sign)?.id;
    const artifact = buff ? this._artifacts.get(buff)?.id : undefined;
    return [...makePiece(treasure, jewelLev), ...makePiece(artifact, fairyLev)];
  }

  showCard(hero: Card): void {
    this._hero = hero;
    this.openMe();
  }

  override initPanel(): void {
    this._head = new HeroHead(this._ui);
    this._sections = [new AttrSection(this._ui), new SkillSection(this._ui)];
  }

  override afterOpen(): void {
    const { Tpl: tpl, playerOnlyID: onlyId, Data } = this._hero;
    const hero: ShownCard = { tpl, onlyId, display: Data.disInfo };
    const pieces = (Data.disInfo?.equips ?? []) as readonly ItemInfo[];
    this._head.show(hero);
    for (const section of this._sections) section.show(hero);
    // The list has two fixed slots. newEquip leaves out missing pieces, so a piece is found by its
    // own index, not its position: a hero with only an artifact gives an empty object, then the
    // artifact.
    this._ui.listJewel.array = [EquipType.JEWEL, EquipType.FAIRY].map(
      slot => pieces.find(({ equipInfo }) => equipInfo?.index === slot) ?? {},
    );
  }
}

/** The first row of each key. */
const byFirst = <Row>(rows: readonly Row[] = [], keyOf: (row: Row) => number): ReadonlyMap<number, Row> =>
  new Map(rows.toReversed().map(row => [keyOf(row), row]));

/**
 * The level goes into both fields: template 716104 at level 5 becomes one item with param1 5 and
 * gemstoneID 5.
 */
const makePiece = (dwBaseId: number | undefined, level: number): ItemInfo[] =>
  dwBaseId && level ? [QueryTools.readItemTemplate({ dwBaseId, param1: level, gemstoneID: level })] : [];
