import { world } from "#client/game/acg/logic/world";
import { BASE_LOADED, DAY_CHANGED } from "#client/game/acg/netconnection/notice/milestones";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { UINotice } from "#client/game/acg/render/UINotice";
import { formatDuration, inSeconds } from "#client/game/resource/format/times";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { countDown } from "#sys/Managers/Others/countDown";
import { provideManager, SysRef } from "#sys/SysRef";
import { xiangoushangchengUI } from "#ui/xiangoushangchengUI";
import { BtnID } from "../../funEntrance/BtnID";
import { hearing, ManagerBase } from "../../ManagerBase";
import { FunID } from "../../Others/FunID";
import { RDBinder } from "../../Others/RDBinder";
import { RDType } from "../../Others/RDType";
import "../../welfare/WelfareManager";
import type { LimitedPack } from "./LimitShopCell";
import { LimitShopCmd } from "./LimitShopCmd";
import { type LimitShopRow, LimitShopTpl } from "./LimitShopTpl";

/** Its tabs in the hub, from type 1 on, with their banners and dots. */
const tabs = [
  { tag: "oneday", banner: "bg_meiri", dot: RDType.LIMIT_SHOP_DAY },
  { tag: "week", banner: "bg_meizhou", dot: RDType.LIMIT_SHOP_WEEK },
  { tag: "limitmonth", banner: "bg_meiyue", dot: RDType.LIMIT_SHOP_MON },
] as const;
const DAILY = 1;
const FOR_EVER = -1;
/** The constant with the days after which there are packs of the day. */
const QUIET_DAYS = 357;

/** Packs of which there are only so many a day, a week or a month. */
export class LimitShopManager extends ManagerBase<xiangoushangchengUI> {
  private _rows: readonly LimitShopRow[] = [];
  /** How often the player has had each pack; nothing until the server has told. */
  private _times?: Map<number, number>;
  private _type = DAILY;
  /** Groups of which the player has bought something since he came: all of them stays in sight. */
  private readonly _revealed = new Set<number>();

  constructor() {
    super(xiangoushangchengUI);
  }

  protected override readonly hears = hearing({
    [BASE_LOADED]: () => {
      this._rows = TplTable.getTbl("mydb_xiangoushop_tbl").getTplUnits();
      SysRef.funcopenManager.registerFunOpenListener(FunID.LIMIT_SHOP, () => this.checkTips());
    },
    [LimitShopCmd.RET_LIMITSHOP_INFO]: ({ infos }) => {
      this._times = new Map(infos.map(({ nrechargeid, ntimes }) => [nrechargeid, ntimes]));
      for (const row of this._rows) if (!row.hideGroup && this.timesOf(row)) this._revealed.add(row.group);
      this.refresh();
    },
    [DAY_CHANGED]: () => this.refresh(),
    [UINotice.VIP_LEV_CHANGE]: () => this.checkTips(),
    [UINotice.FUNC_CONDITION_INITED]: () => this.checkTips(),
  });

  override initManager(): void {
    this.registerTplParser("mydb_xiangoushop_tbl", LimitShopTpl);
    for (const [place, { tag }] of tabs.entries())
      this.standOnTab(SysRef.welfareManager, "tabWelfare", tag, "boxLimit", () => this.isOffered(place + 1));
  }

  private isOffered(type: number): boolean {
    const isLate = world.data.openSrvDay > QueryTools.getConstant(QUIET_DAYS);
    return SysRef.funcopenManager.sysAvailable(FunID.LIMIT_SHOP) && (type !== DAILY || isLate);
  }

  override beforeOpen(): boolean {
    return SysRef.funcopenManager.panelCanOpen(FunID.LIMIT_SHOP);
  }

  /** The hub opens it with this tab. */
  openByTag(tag: string): void {
    const place = tabs.findIndex(tab => tab.tag === tag);
    if (place >= 0) this.selectChange(place + 1);
  }

  /** Shows the packs of a day, a week or a month: 1 to 3. */
  selectChange(type: number): void {
    this._type = type;
    if (this.isOpen) this.render();
  }

  // ---- the packs

  private timesOf({ nrechargeid }: LimitShopRow): number {
    return this._times?.get(nrechargeid) ?? 0;
  }

  /** The packs that are offered on this day of the server. */
  private get openRows(): LimitShopRow[] {
    const day = world.data.openSrvDay;
    return this._rows.filter(({ openTime: [from, end] }) => from <= day && (end === FOR_EVER || day < end));
  }

  /** The rest of a group shows once one of it was bought. */
  private isRevealed({ group, hideGroup }: LimitShopRow): boolean {
    return !hideGroup || this._revealed.has(group);
  }

  private refresh(): void {
    this.checkTips();
    if (this.isOpen) this.render();
  }

  private checkTips(): void {
    const rows = this._times ? this.openRows : [];
    const waits = tabs.map((_, place) => {
      const type = place + 1;
      return this.isOffered(type) && rows.some(row => row.type === type && row.nrechargeid < 0 && !this.timesOf(row));
    });
    for (const [place, { dot }] of tabs.entries()) RDBinder.sendTip(this, dot, waits[place]);
    RDBinder.sendTip(this, RDType.WELFARE, waits.includes(true));
    SysRef.actEntranceManager?.setBtnState(BtnID.WELFARE, true, this);
  }

  // ---- the screen

  override initPanel(): void {
    UITools.bindListScrollTip(this._ui.listItem, this._ui.imgArrow);
  }

  override afterOpen(): void {
    // whoever didn't come by a tab stands at the first one
    if (this.isOffered(this._type)) this.render();
    else SysRef.welfareManager.UI?.tabWelfare.selectByTag("week");
  }

  private render(): void {
    const { imgBg, labTime, listItem } = this._ui;
    imgBg.skin = getFullResUrl("uiCommon", `${tabs[this._type - 1].banner}.png`);
    listItem.array = this.openRows
      .filter(row => row.type === this._type && this.isRevealed(row))
      .map((tpl): LimitedPack => ({ tpl, times: this.timesOf(tpl) }));
    const { day } = inSeconds;
    countDown(labTime, endOfPeriod(this._type), left =>
      left >= day ? `${Math.floor(left / day)}天` : formatDuration(left),
    );
  }
}

/** The second at which the day, the week or the month of now is over. */
function endOfPeriod(type: number): number {
  const date = new Date(world.data.srvSysSec * 1000);
  const [year, month, day] = [date.getFullYear(), date.getMonth(), date.getDate()];
  const toMonday = (8 - date.getDay()) % 7 || 7;
  const ends = [new Date(year, month, day + 1), new Date(year, month, day + toMonday), new Date(year, month + 1)];
  return ends[type - 1].getTime() / 1000;
}

provideManager("limitShopManager", LimitShopManager);
