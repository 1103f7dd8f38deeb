import { world } from "#client/game/acg/logic/world";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { Button } from "#engine/controls/Button";
import { countDown } from "#sys/Managers/Others/countDown";
import { SysRef } from "#sys/SysRef";
import type { zhandou3UI } from "#ui/zhandou3UI";
import { CardFormatType } from "../../card/format/CardFormatType";
import { ItemTool } from "../../item/ItemTool";
import { CombatType } from "../CombatType";
import type { StageRow } from "./AutoHuntingTpl";
import { askAdventure } from "./askAdventure";

type Controls = Pick<zhandou3UI, "listDropItems" | "labPower" | "btnChlg" | "imgChlg">;

/** The colour of the recommended power, for those who have it and for the others. */
const [REACHED, MISSING] = ["#fff5c2", "#ff8a80"];

/** The player's stage on the controls of the hunt: what falls there, and the way to its boss. */
export class BossChallenge {
  /** How far the player has come, as the server said last. */
  private _info?: netData.pbAdventureInfo;
  private _row?: StageRow;
  private _controls?: Controls;

  /** The present stage. */
  get row(): StageRow | undefined {
    return this._row;
  }

  bind(controls: Controls): void {
    this._controls = controls;
    this.render();
  }

  update(info: netData.pbAdventureInfo): void {
    const chapter = this._row?.chapterID ?? 0;
    this._info = info;
    this._row = QueryTools.findTpl(info.curroundindex, "mydb_maoxianfuben_tbl");
    if (chapter && this._row && this._row.chapterID > chapter) SendMsgTools.message("已解锁下一章");
    this.render();
  }

  /** Why its boss can't be challenged, apart from the time; empty when he can. */
  private get obstacle(): string {
    const { _info: info, _row: row } = this;
    if (!info || !row) return "";
    if (info.curroundindex === info.finishedroundindex) return "已通关";
    return this.lacksLevel ? `${row.bossChlgLev}级开启` : "";
  }

  private get lacksLevel(): boolean {
    return this._row !== undefined && MyLogicData.getLevel() < this._row.bossChlgLev;
  }

  /** Whoever taps the grey button learns where levels come from. */
  explain(): void {
    if (this.lacksLevel) SendMsgTools.message("领取挂机奖励和快速作战可提升角色等级");
  }

  /**
   * Tells on a button why the boss can't be challenged; gives whether he can. After a victory the next one may be away for some
   * hours, which count down.
   */
  showOn(button: Button, usual = "", back: () => void = () => this.showOn(button, usual)): boolean {
    const { obstacle } = this;
    const from = this._info?.elitetick ?? 0;
    const isAway = from > world.data.srvSysSec;
    button.label = obstacle || usual;
    button.disabled = isAway || obstacle !== "";
    if (isAway && !obstacle) countDown(button, from, "[hh]:[mm]:[ss]后开启", back);
    return !button.disabled;
  }

  render(): void {
    const { _controls: controls, _row: row, _info: info } = this;
    if (!controls || !row || !info) return;
    const { listDropItems, labPower, btnChlg, imgChlg } = controls;
    listDropItems.array = ItemTool.splitAsItems(QueryTools.findTpl(row.prevPrize, "mydb_eleprize_tbl")?.prevPrize);
    labPower.text = row.power ? `推荐战力 ${row.power}` : "";
    labPower.color = MyLogicData.getCP() >= row.power ? REACHED : MISSING;
    imgChlg.visible = this.showOn(btnChlg, "", () => this.render());
  }

  /** Some stages want the player to look at his line-up first. */
  reqChlgBoss(): void {
    if (this._row?.format) SysRef.cardFormatManager.openID(CardFormatType.HUNT);
    else askAdventure({ opttype: CombatType.ELITE });
  }
}
