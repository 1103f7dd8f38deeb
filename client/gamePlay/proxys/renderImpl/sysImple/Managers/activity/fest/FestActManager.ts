import { DAY_CHANGED } from "#client/game/acg/netconnection/notice/milestones";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import type { ActivityRow } from "#client/gamePlay/rules/activityTables";
import type { List } from "#engine/controls/List";
import { provideManager, SysRef } from "#sys/SysRef";
import { huodongzhuUI } from "#ui/huodongzhuUI";
import { BtnID } from "../../funEntrance/BtnID";
import { hearing } from "../../ManagerBase";
import { RDType } from "../../Others/RDType";
import { ActivityType } from "../ActivityType";
import { AdventureManager } from "../adventure/AdventureManager";
import { CardTable } from "../cardTable/CardTable";
import type { TabEntry } from "../listTabs";
import { AfkRwdActManager } from "../newSer/afkAct/AfkRwdActManager";
import { TabHub } from "../TabHub";
import { FestDiscManager } from "./FestDiscManager";
import { FestShopAct } from "./FestShopAct";
import { FestSummonAct } from "./FestSummonAct";
import { FestTomb } from "./FestTomb";
import { FestType } from "./FestType";
import { HuntTaskManager } from "./HuntTaskManager";
import { QixiLootManager } from "./qixi/QixiLootManager";
import { SevenAct } from "./SevenAct";

/** The kind of the roses among the events that several servers share. */
const ROSES = 1;

/** The hub of festivals. A second hub with the same pages serves the next festival. */
export class FestActManager extends TabHub<huodongzhuUI> {
  /** Dots on which pages insist until the next day, by the kinds of their tabs. */
  private readonly _forceTip = new Map<number, boolean>();

  constructor() {
    super(huodongzhuUI, "huodongzhu", "huodong.json", false);
  }

  protected override readonly hears = hearing({ [DAY_CHANGED]: () => this._forceTip.clear() });

  override get MainID(): readonly number[] {
    return [ActivityType.FEST];
  }

  override get ButtonID(): number {
    return BtnID.FEST_ACT;
  }

  override get RdType(): number {
    return RDType.FEST;
  }

  override initManager(): void {
    this.makeTabs({
      [FestType.AFK_RWD]: AfkRwdActManager,
      [FestType.SEVEN_DAY]: SevenAct,
      [FestType.SHOP]: FestShopAct,
      [FestType.SUMMON_ACT]: FestSummonAct,
      [FestType.CARD_TABLE]: CardTable,
      [FestType.TOMB]: FestTomb,
      [FestType.HUNTTASK]: HuntTaskManager,
      [FestType.ADVENTURE]: AdventureManager,
      [FestType.WHEEL]: FestDiscManager,
      [FestType.RAFFLE]: QixiLootManager,
    });
  }

  // ---- dots

  /** Festivals call only for what waits. */
  protected override get isUnseen(): boolean {
    return false;
  }

  protected override sendTip(on: boolean): void {
    super.sendTip(on || Boolean(this.roses?.checkTip()));
  }

  /** A page tells whether something waits on its tab, of which the server doesn't know: that holds until the next day. */
  updateSubActTipForce(type: number, subType: number, dot: boolean): void {
    this._forceTip.set(subType, dot);
    this.updateSubActTip(type, subType, dot);
  }

  protected override onSubActChange(): void {
    for (const slots of this._actInfo.values())
      for (const [subType, slot] of slots) if (slot.subid) slot.hasdot = this._forceTip.get(subType) ?? slot.hasdot;
  }

  // ---- roses, which aren't an activity of this server

  protected get roses(): typeof SysRef.roseAct | undefined {
    return SysRef.roseAct?.version ? SysRef.roseAct : undefined;
  }

  /** Their tab is the last one; its kind is 0. */
  protected override showTabs(list: List, entries: readonly TabEntry[]): void {
    const { roses } = this;
    const row = roses && TplTable.getTbl("mydb_kuafuhuodong_tbl").getTplInfo(ROSES)?.[roses.version];
    if (!row) return super.showTabs(list, entries);
    const tpl = { btnRes: row.btnRes, btnRes2: row.btnRes2, type: this.MainID[0], subType: 0 } as ActivityRow;
    super.showTabs(list, [...entries, { tpl, dot: roses.checkTip() }]);
  }

  protected override openTab(row: ActivityRow): void {
    if (row.subType) return super.openTab(row);
    this._man = this.roses;
    this._man?.openMe();
  }
}

provideManager("festActManager", FestActManager);
