/*
 * Shows a cell before a fight and starts the challenge. showMe stores either the server's detail
 * or a cell of the map, and two getters read it: detail tells whether a player holds the cell, row
 * gives its table row. That choice runs through everything else: the layout set before opening,
 * the texts and rewards filled in afterwards, and the flag sent with the request. A challenge
 * passes its checks first, then the choice of heroes, and only then goes to the server.
 */
import { world } from "#client/game/acg/logic/world";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { readPairs } from "#client/game/resource/format/lists";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import { type CellRow, RAID } from "#client/gamePlay/rules/territories";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { stage } from "#engine/Stage";
import { SysRef } from "#sys/SysRef";
import { xunbao3UI } from "#ui/xunbao3UI";
import { CardCamp } from "../card/type/CardCamp";
import { FeatureTool } from "../feature/FeatureTool";
import type { ItemInfo } from "../item/ItemInfo";
import { ManagerBase } from "../ManagerBase";
import { MessageBox } from "../messageBox/MessageBox";
import { single } from "../Others/single";
import { findCell, type MapCell, readDefenders, toRows } from "./cells";
import { DomainFormat } from "./DomainFormat";
import { DomainListPanel } from "./DomainListPanel";
import { DomainOperType } from "./DomainOperType";

type Detail = netData.pbTerritoryCellDetail;

const REWARD = 106;
const WIDEST = 458;
/** With somebody who holds the cell, and with its guards only. */
const layouts = {
  held: { height: 860, background: 964, box: 369 },
  free: { height: 580, background: 680, box: 122 },
};

/** A cell before a fight: who defends it, and what a victory brings. */
export class DomainChaPanel extends ManagerBase<xunbao3UI> {
  protected override readonly keepsOthers = true;

  private _info?: Detail | MapCell;

  static readonly getMe = single(() => create(DomainChaPanel, xunbao3UI, "xunbao3"));

  /**
   * The cell has to be stored before opening, because preOpen and afterOpen read it through the
   * getters.
   */
  showMe(info: Detail | MapCell): void {
    this._info = info;
    this.openMe();
  }

  /** Somebody who holds the cell; nothing when its guards do. */
  private get detail(): Detail | undefined {
    const { _info: info } = this;
    // A missing or empty player id counts as guards, so a server detail without a holder gets the
    // free layout too.
    return info && "playeronlyid" in info && info.playeronlyid ? info : undefined;
  }

  private get row(): CellRow | undefined {
    // A cell of the map carries its row in data; a detail has only area and index, by which the
    // row is looked up.
    const { _info: info } = this;
    return info && ("data" in info ? info.data : findCell(info.areatype, info.cellindex));
  }

  // ---- what it shows

  override initPanel(): void {
    UITools.bindListScrollTip(this._ui.listItem, this._ui.imgTipNext);
  }

  override preOpen(): void {
    const { _ui: ui } = this;
    const { height, background, box } = this.detail ? layouts.held : layouts.free;
    ui.height = height;
    ui.imgBg.height = background;
    // Centred by the new height, so this has to follow the choice of layout: on a stage 1280 high
    // the free layout starts at (1280 - 580) / 2 = 350.
    ui.y = (stage.height - height) / 2;
    ui.box2.y = box;
  }

  override afterOpen(): void {
    const { _ui: ui, detail, row } = this;
    // Without a row nothing is filled in, and the texts of the last opening stay.
    if (!row) return;
    const isHeld = detail !== undefined;
    ui.box1.visible = isHeld;
    ui.labPanelTitle.text = ui.btnCha.label = isHeld ? "掠夺" : "挑战";
    ui.labTitle.text = isHeld ? "掠夺奖励" : "挂机收益";
    ui.labTip.text = isHeld
      ? "注：战胜后将掠夺对方三分之一挂机收益并占领"
      : "注：挑战成功获得此地寻宝权,概率获得异宝材料";
    if (detail) this.showHost(detail, row);
    else this.showGuards(row);
  }

  private showHost(detail: Detail, row: CellRow): void {
    const { _ui: ui } = this;
    const { heroes, power } = readDefenders(detail);
    ui.labName.text = detail.playername;
    ui.labCP.text = power;
    // The guards' power is written into this other label, which would otherwise keep it from an
    // earlier opening.
    ui.labCp.text = "";
    ui.labLev.text = detail.level;
    ui.labVIPLev.text = StrTools.getVIPStr(detail.viplevel, true);
    ui.labClan.text = detail.clanname || "暂无家族";
    ui.imgIcon.resID = FeatureTool.getIcon(detail.headid);
    FeatureTool.setCosPortBorder(ui.imgPortBorder, detail.headframeid);
    ui.labTipRefresh.visible = !DomainListPanel.getMe().isEqual(detail);
    ui.listRwd.array = SysRef.domainManager.getEarn(row);
    ui.listCard.array = toRows(heroes);
    // Falls back to 0 when the detail brings no formation, the same value that guards get.
    this.showArray(detail.formationInfo?.publicinfos[0]?.publicinfo?.zhenfatype ?? 0);
    this.showRewards(SysRef.domainManager.getLoot(row, detail));
  }

  private showGuards(row: CellRow): void {
    const { _ui: ui } = this;
    const heroes: { tpl: ReturnType<typeof QueryTools.getCretTpl> }[] = [];
    // The second number of a pair is the hero's place and the first the creature: a pair of 101
    // and 3 fills heroes[3]. Places that no pair names stay holes in the array.
    for (const { type, value } of readPairs(QueryTools.findTpl(row.insid, "mydb_insgenmon_tbl")?.monInfo))
      heroes[value] = { tpl: QueryTools.getCretTpl(type) };
    ui.labName.text = row.monName;
    ui.labCp.text = `战力: ${row.cp}`;
    ui.imgIcon.resID = "";
    ui.labTipRefresh.visible = false;
    ui.listCard.array = toRows(heroes);
    this.showArray(0);
    this.showRewards(SysRef.domainManager.getEarn(row));
  }

  private showArray(array: number): void {
    this._ui.imgZhenfa1.skin = CardCamp.getWordRes(array);
  }

  private showRewards(items: readonly ItemInfo[]): void {
    const { listItem } = this._ui;
    const width = REWARD * items.length + listItem.spaceX * (items.length - 1);
    // At a spacing of 10, three items need 338, while five would need 570 and are held at 458.
    // With no items the spacing makes the sum negative, hence the lower bound of 0.
    listItem.width = Math.min(WIDEST, Math.max(0, width));
    listItem.array = items;
  }

  // ---- the challenge

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnCha) this.challenge();
  }

  /**
   * The first check that fails gives its message and ends the attempt. Own cell and protection
   * matter only when a player holds the cell. One raid item is enough when no challenges are left,
   * and the player's own protection asks for consent only before a raid on somebody, not before a
   * fight with guards.
   */
  private challenge(): void {
    const { domainManager } = SysRef;
    const { detail } = this;
    const items = world.data.bag.getItemCountByBaseId(QueryTools.getConstant(constants.RAID_ITEM));
    if (detail?.playeronlyid === world.data.OnlyId) SendMsgTools.message("不可挑战自己");
    else if (detail && detail.protectendtime > world.data.srvSysSec)
      SendMsgTools.message("该城池正处于保护状态，无法掠夺");
    else if (!domainManager.canCha) SendMsgTools.message("占领城池已达上限");
    else if (!domainManager.myInfo?.curchallengecount && !items) SendMsgTools.message("挑战次数不足");
    else if (detail && DomainListPanel.getMe().isProtect)
      MessageBox.showMsg("您正处于保护状态,掠夺他人将强制结束保护状态", () => this.chooseHeroes());
    else this.chooseHeroes();
  }

  /**
   * Runs at once or after the consent, so the row is read again here.
   */
  private chooseHeroes(): void {
    const { row } = this;
    if (!row) return;
    const { type: areatype, pos: cellindex } = row;
    // 1 when a player holds the cell, 0 for guards. Place and flag are fixed before the formation
    // opens, so the later request still means this cell even if the panel has been given another
    // one.
    const param1 = Number(this.detail !== undefined);
    DomainFormat.getMe().open4Fmt(RAID, undefined, () =>
      SysRef.domainManager.ask(DomainOperType.REQ_CHA, { areatype, cellindex, param1 }),
    );
  }
}
