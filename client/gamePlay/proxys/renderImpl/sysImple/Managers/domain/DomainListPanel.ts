/*
 * Draws the map of one area from the cell list that the domain manager receives, and leads from
 * there to the neighbouring screens. showMe keeps the list and either redraws at once or opens the
 * panel, whose afterOpen then draws. Drawing joins the holders that the server names with the
 * table rows of the area, kept by position; the pressed cell is remembered by its position alone,
 * so it follows every redraw. The countdowns for protection and for new challenges are stopped and
 * set anew each time.
 */
import { world } from "#client/game/acg/logic/world";
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { formatDuration } from "#client/game/resource/format/times";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { Drag } from "#engine/controls/Drag";
import { create } from "#engine/create";
import { stage } from "#engine/Stage";
import { SysRef } from "#sys/SysRef";
import { xunbao5UI } from "#ui/xunbao5UI";
import { ManagerBase } from "../ManagerBase";
import { countDown, stopCountDown } from "../Others/countDown";
import { IntroPanel } from "../Others/IntroPanel";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { single } from "../Others/single";
import { CoinType } from "../shop/CoinType";
import { ItemTips } from "../tips/ItemTips";
import { AvoidPanel } from "./AvoidPanel";
import { cellsOf, isMine, type MapCell } from "./cells";
import type { DomainCell } from "./DomainCell";
import { DomainGift } from "./DomainGift";
import { DomainTypePanel } from "./DomainTypePanel";
import { MyDomainPanel } from "./MyDomainPanel";

const RULES = 1022;
/** Where the second box stands while the first one is unfolded. */
const BELOW = 234;
const ICON = 106;

const protectionText = (text: string, color: string): string => RTTool.cStr(text, color, 22);
const challengeText = (text: string, color = "#ffe59e"): string => RTTool.cStr(text, color, 24);
const GREEN = "#50bc83";
const GREY = "#c5c5c5";

/** The map of an area: who holds its cells, and what the player has to fight with. */
export class DomainListPanel extends ManagerBase<xunbao5UI> {
  protected override readonly keepsOthers = true;

  private _info?: netData.pbTerritoryUIList;
  /** The cells by their positions. */
  private readonly _data = new Map<number, MapCell>();
  /** The cell that was pressed last. */
  private _index = 0;
  /** Nobody attacks the player's cells. */
  private _isProtect = false;
  /** Which of the two boxes are unfolded. */
  private _show = false;
  private _show1 = false;
  private _drag!: Drag;

  static readonly getMe = single(() => create(DomainListPanel, xunbao5UI, "xunbao5", "luedixunbao.json"));

  /** Shows a list; with `redraws` the map is open already. */
  showMe(list: netData.pbTerritoryUIList, redraws = false): void {
    // Kept before openMe, because afterOpen draws from this field and not from an argument.
    this._info = list;
    if (redraws) this.renderMap(list);
    else this.openMe();
  }

  // ---- for the other screens

  get data(): MapCell | undefined {
    // Undefined until a list has been drawn, and also when the area has no cell at the remembered
    // position.
    return this._data.get(this._index);
  }
  /**
   * The manager sets this before it asks for a cell's details and compares the answer with it, so
   * a late answer for another cell is ignored.
   */
  set index(position: number) {
    this._index = position;
  }
  get isProtect(): boolean {
    return this._isProtect;
  }

  /** The player has given up the cell that was pressed last. */
  refreshList(): void {
    // Empties the cell on the map without waiting for a new list. A cell that is empty already or
    // belongs to somebody else stays untouched, so a second call changes nothing.
    const cell = this.data;
    if (!cell || cell.isnull || !isMine(cell)) return;
    this.showCell({ isnull: true, data: cell.data });
  }

  /** Whether the map shows a cell as it is. */
  isEqual({ cellindex, playername, headid, snatchstarttime, formulaitems }: netData.pbTerritoryCellDetail): boolean {
    const cell = this._data.get(cellindex);
    // An unknown or empty cell counts as unchanged, since there is no holder to compare with.
    if (!cell || cell.isnull) return true;
    const isSame = cell.playername === playername && cell.headid === headid && cell.snatchstarttime === snatchstarttime;
    const finds = formulaitems.map(({ itemid }) => itemid);
    // The finds are compared by id and in order: the same ids in another order count as a change,
    // different amounts don't.
    return isSame && finds.length === cell.itemids.length && finds.every((id, index) => id === cell.itemids[index]);
  }

  // ---- the map

  override initPanel(): void {
    const { imgMap, imgIcon, imgTipRecord, imgCostItem } = this._ui;
    this._drag = new Drag(imgMap, { inertia: true, elasticDistance: 0, elasticBackTime: 300, alone: true });
    imgMap.on("mousedown", this, () => this._drag.start());
    UITools.fillIcon2Ctn(this.protectionItem, imgIcon, 1, ICON, ICON);
    imgCostItem.resID = CoinType.getItemIcon(this.raidItem);
    // The manager's hasNews lights this dot in the name of this panel; the dot on the main screen
    // has a type of its own.
    RDBinder.bindRD(imgTipRecord, RDType.DOMAIN_REC_2);
    this.fold();
  }

  override preOpen(): void {
    const { imgMap } = this._ui;
    // The part of the map that doesn't fit on the stage. A map 1500 high on a stage of 1200 leaves
    // 300, so y may run from -300 to 0; a map that fits can't be moved.
    const rest = Math.max(0, imgMap.height - stage.height);
    this._drag.area = { x: 0, y: -rest, width: 0, height: rest };
    // The stage may have grown since the last opening, which would leave the map further up than
    // it may go now.
    imgMap.y = Math.max(imgMap.y, -rest);
  }

  override afterOpen(): void {
    if (this._info) this.renderMap(this._info);
  }

  private renderMap({ areatype, infos }: netData.pbTerritoryUIList): void {
    const info = SysRef.domainManager.myInfo;
    // Positions repeat from area to area, so the cells of the area shown before have to go first.
    this._data.clear();
    this.renderProtection(info?.crossprotectendtime ?? 0);
    this.renderChallenges(info);
    for (const row of cellsOf(areatype)) {
      // The table decides which cells exist and the list only who holds them; a row without an
      // entry is shown as empty.
      const held = infos.find(({ cellindex }) => cellindex === row.pos);
      if (!held) this.showCell({ isnull: true, data: row });
      else {
        // The cell's own protection comes first. If it is 0 and the cell is the player's, his
        // general protection stands in; a stranger's cell stays at 0.
        const protectendtime = held.protectendtime || (isMine(held) && info?.crossprotectendtime) || 0;
        this.showCell({ ...held, protectendtime, data: row });
      }
    }
    const area = QueryTools.findTpl(areatype, "mydb_Territory_tbl");
    this._ui.labName.text = area?.name;
    this._ui.imgMap.skin = getFullResUrl("uiCommon", `lingyu_ditu${areatype}.jpg`);
    this.renderItems();
  }

  private showCell(cell: MapCell): void {
    const { pos } = cell.data;
    this._data.set(pos, cell);
    // Positions count from 1 and the boxes from 0, so position 1 is box0. A position without a box
    // is still kept in the data.
    const box = Reflect.get(this._ui, `box${pos - 1}`) as DomainCell | undefined;
    if (box) box.dataSource = cell;
  }

  private renderProtection(end: number): void {
    const { htmlProtect, labState } = this._ui;
    // The countdown of the last drawing would otherwise go on writing over the new text.
    stopCountDown(htmlProtect);
    // An end that equals the present second is over already, and so is 0, which stands for no
    // protection.
    this._isProtect = end > world.data.srvSysSec;
    if (!this._isProtect) {
      htmlProtect.html = `${protectionText("当前:", GREY)}&nbsp;${protectionText("未保护", "#fa5050")}`;
      labState.text = "点击使用";
      return;
    }
    labState.text = "保护中";
    const tell = (left: number): string =>
      protectionText("剩余时间 ", GREY) + protectionText(formatDuration(left, "[hour]:[mm]:[ss]"), GREEN);
    // When the time is up the method calls itself with 0, which clears the flag and brings back
    // the unprotected text without a message from the server.
    countDown(htmlProtect, end, tell, () => this.renderProtection(0));
  }

  private renderChallenges(info = SysRef.domainManager.myInfo): void {
    const { htmlTime, labFree } = this._ui;
    const { curchallengecount: left = 0, challengecountlastchangetime: since = 0 } = info ?? {};
    labFree.text = left;
    stopCountDown(htmlTime);
    const tellFull = (): void => {
      htmlTime.html = challengeText("掠地次数已满");
    };
    // Nothing is counted with all challenges at hand or without a time from which recovery began.
    if (left >= QueryTools.getConstant(constants.RAIDS) || !since) return tellFull();
    const tell = (rest: number): string =>
      challengeText(formatDuration(rest, "[hh]:[mm]:[ss]"), GREEN) +
      challengeText("秒后恢复") +
      challengeText("1", GREEN) +
      challengeText("次");
    // The time runs from the last change of the count: a change at second 1000 and a recovery of
    // 600 seconds end the countdown at 1600.
    countDown(htmlTime, since + QueryTools.getConstant(constants.RAID_RECOVERY), tell, tellFull);
  }

  // ---- what the player has

  private get protectionItem(): number {
    return QueryTools.getConstant(constants.PROTECTION_ITEM);
  }
  private get raidItem(): number {
    return QueryTools.getConstant(constants.RAID_ITEM);
  }

  /**
   * Only the two amounts are written anew; the cells and the countdowns go on as they are.
   */
  protected override recount(): void {
    this.renderItems();
  }

  private renderItems(): void {
    const { bag } = world.data;
    this._ui.labCnt.text = `x${bag.getItemCountByBaseId(this.protectionItem)}`;
    this._ui.labCostItem.text = bag.getItemCountByBaseId(this.raidItem);
  }

  /** Shows the two boxes as they are folded. */
  private fold(): void {
    const { boxRecover, boxCost, boxTipItem, imgArrow, imgArrow1 } = this._ui;
    boxRecover.visible = this._show;
    // While the first box is hidden, the second takes its place.
    boxCost.y = this._show ? BELOW : boxRecover.y;
    boxTipItem.visible = this._show1;
    imgArrow.rotation = this._show ? 180 : 0;
    imgArrow1.rotation = this._show1 ? 180 : 0;
  }

  private protect(): void {
    // The limit is checked before the panel opens. As long as the server hasn't told how the
    // player stands, isMaxProtect is false and the panel opens.
    if (SysRef.domainManager.isMaxProtect) SendMsgTools.message("已超出当日使用上限");
    else AvoidPanel.getMe().openMe();
  }

  override mouse_click({ target }: ClickEvent): void {
    const { _ui: ui } = this;
    const ways: readonly (readonly [Container, () => void])[] = [
      [ui.imgCostItem, () => ItemTips.getIns().openId(this.raidItem)],
      [ui.btnFloor, () => DomainTypePanel.getMe().openMe()],
      [ui.btnEarn, () => MyDomainPanel.getMe().showMe(SysRef.domainManager.allDomain)],
      [ui.btnIntrp, () => IntroPanel.getMe().showIntro(RULES)],
      [ui.btnReport, () => DomainGift.getMe().showPanel()],
      [ui.boxTip, () => this.protect()],
      [ui.boxFree, () => this.toggle("_show")],
      [ui.boxClick, () => this.toggle("_show1")],
    ];
    // The first entry that contains the pressed part wins, so a part that lies within another has
    // to stand before it. A click elsewhere does nothing.
    ways.find(([part]) => part.contains(target))?.[1]();
  }

  private toggle(box: "_show" | "_show1"): void {
    this[box] = !this[box];
    this.fold();
  }
}
