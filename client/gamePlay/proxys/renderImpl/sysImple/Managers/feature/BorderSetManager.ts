import { world } from "#client/game/acg/logic/world";
import { BASE_LOADED } from "#client/game/acg/netconnection/notice/milestones";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { UINotice } from "#client/game/acg/render/UINotice";
import { formatDuration, inSeconds } from "#client/game/resource/format/times";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import { SexType } from "#client/gamePlay/proxys/logicImpl/types/SexType";
import type { ClickEvent } from "#engine/ClickEvent";
import { timer } from "#engine/Timer";
import { provideManager, SysRef } from "#sys/SysRef";
import { changeappearance3UI } from "#ui/changeappearance3UI";
import { CardCmd } from "../card/cmd/CardCmd";
import { hearing, ManagerBase } from "../ManagerBase";
import { GameAction } from "../Others/GameAction";
import { FeatureTool } from "./FeatureTool";
import { PortBorderTpl } from "./PortBorderTpl";

const TAB = 1;
const [red, blue] = ["sbtn_red.png", "sbtn_blue.png"].map(file => getFullResUrl("uiACBase", file));

/** A frame, and the record of one that the player has. */
export interface BorderEntry {
  tpl: RowIn<"mydb_touxiangkuang_tbl">;
  /** `itemcount` is the second at which a timed frame ends. */
  ins?: netData.stBaseItemInfo;
}

/** The frames of the player's portrait. */
export class BorderSetManager extends ManagerBase<changeappearance3UI> {
  private _dataArr: BorderEntry[] = [];
  private readonly _dataDic = new Map<number, BorderEntry>();
  private _selectedItem?: BorderEntry;

  constructor() {
    super(changeappearance3UI, "changeappearance3", "changeappearance3.json");
  }

  protected override readonly hears = hearing({
    [BASE_LOADED]: () => this.readFrames(),
    [CardCmd.UPDATE_PORT_BORDER]: ({ infos }) => this.update(infos),
    [UINotice.AVATAR_FEATURE_CHANGE]: () => this._ui && this.showFrames(),
  });

  override initManager(): void {
    this.registerTplParser("mydb_touxiangkuang_tbl", PortBorderTpl);
    SysRef.featureManager.addPage(TAB, this);
  }

  private update(frames: readonly netData.stBaseItemInfo[]): void {
    for (const ins of frames) {
      const entry = this._dataDic.get(ins.itemid);
      if (entry) entry.ins = ins;
    }
    this.showPortrait();
  }

  /** Has everything that shows the player's portrait drawn anew, and again when the next of his frames ends. */
  private showPortrait(): void {
    const now = world.data.srvSysSec;
    const ends = this._dataArr.flatMap(({ ins }) => (ins && ins.itemcount > now ? ins.itemcount : []));
    // the server tells the time in whole seconds, so this clock may be behind by one
    if (ends.length) timer.once((Math.min(...ends) - now + 1) * 1000, this, this.showPortrait);
    ACGRender.proxy?.commandHandler(UINotice.AVATAR_FEATURE_CHANGE);
  }

  private readFrames(): void {
    const rows = [...(QueryTools.getTplList("mydb_touxiangkuang_tbl") ?? [])];
    this._dataArr = rows.sort((a, b) => a.sortIndex - b.sortIndex).map(tpl => ({ tpl }));
    for (const entry of this._dataArr) this._dataDic.set(entry.tpl.id, entry);
  }

  // ---- for others

  /** Whether the player can wear a frame now. */
  isActive(id: number): boolean {
    const { tpl, ins } = this._dataDic.get(id) ?? {};
    return id === 0 || (ins !== undefined && (!tpl?.expireT || ins.itemcount > world.data.srvSysSec));
  }

  /** The second at which a frame of the player ends; 0 for one that lasts, or that he doesn't have. */
  getExpreT(id: number): number {
    return this._dataDic.get(id)?.ins?.itemcount ?? 0;
  }

  // ---- the screen

  override initPanel(): void {
    SysRef.featureManager.holdPage(this._ui);
    this._ui.listBorder.selectHandler = index => {
      if (index < 0) return;
      this._selectedItem = this._dataArr[index];
      this.showSelected();
    };
  }

  override afterOpen(): void {
    this.showFrames();
  }

  /** The worn frame stands first, then those that can be worn. The chosen one stays chosen; at first it is the worn one. */
  private showFrames(): void {
    const { listBorder } = this._ui;
    const worn = FeatureTool.getMyCosBorderID();
    const groupOf = ({ tpl: { id } }: BorderEntry): number => (id === worn ? 0 : this.isActive(id) ? 1 : 2);
    this._dataArr.sort((a, b) => groupOf(a) - groupOf(b) || a.tpl.sortIndex - b.tpl.sortIndex);
    this._selectedItem ??= this._dataArr[0];
    listBorder.selectedIndex = -1;
    listBorder.array = this._dataArr;
    listBorder.selectedIndex = this._dataArr.indexOf(this._selectedItem);
    this.showSelected();
  }

  private showSelected(): void {
    const { boxTips, btnChange, imgName, labDesc, labRestT, imgBorder, imgPort } = this._ui;
    boxTips.visible = btnChange.visible = this._selectedItem !== undefined;
    if (!this._selectedItem) return;
    const { tpl } = this._selectedItem;
    imgName.resID = tpl.namePic;
    labDesc.html = StrTools.formatHTML(tpl.desc, "#87655e", 24);
    labRestT.text = restOf(this._selectedItem);
    imgPort.resID = SexType.getMyIcon();
    FeatureTool.setCosPortBorder(imgBorder, tpl.id);
    Object.assign(btnChange, this.buttonFor(tpl));
  }

  private buttonFor({ id, action }: BorderEntry["tpl"]): { disabled: boolean; label: string; skin: string } {
    if (id === FeatureTool.getMyCosBorderID()) return { disabled: true, label: "已穿戴", skin: red };
    if (this.isActive(id)) return { disabled: false, label: "更换", skin: red };
    return action ? { disabled: false, label: "前往", skin: blue } : { disabled: true, label: "已结束", skin: blue };
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnChange) this.choose(this._selectedItem?.tpl);
  }

  private choose(frame?: BorderEntry["tpl"]): void {
    if (!frame) return SendMsgTools.message("未选择头像框");
    if (this.isActive(frame.id)) SysRef.roleInfoManager.changeSetting("headframeid", frame.id);
    else GameAction.doAction(frame.action);
  }
}

/** How long the player has a frame. */
function restOf({ tpl, ins }: BorderEntry): string {
  if (!ins) return tpl.id === 0 ? "(永久)" : "(未获得)";
  if (!tpl.expireT) return "(永久)";
  const rest = ins.itemcount - world.data.srvSysSec;
  if (rest <= 0) return "(已过期)";
  return formatDuration(rest, rest > inSeconds.day ? "[day]天[h]小时" : "[h]小时[m]分");
}

provideManager("borderSetManager", BorderSetManager);
