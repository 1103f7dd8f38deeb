import { world } from "#client/game/acg/logic/world";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { formatDuration } from "#client/game/resource/format/times";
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

/** After a victory the next boss may be away for some hours. */
const AWAY = "后";
const WAIT = `[hh]:[mm]:[ss]${AWAY}`;

type Controls = Pick<zhandou3UI, "listDropItems" | "btnChlg" | "imgChlg">;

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

  /** Why its boss can't be challenged; empty when he can. */
  get obstacle(): string {
    const { _info: info, _row: row } = this;
    if (!info || !row) return "";
    if (info.curroundindex === info.finishedroundindex) return "已通关";
    if (MyLogicData.getLevel() < row.bossChlgLev) return `${row.bossChlgLev}级开启`;
    const left = info.elitetick - world.data.srvSysSec;
    return left > 0 ? formatDuration(left, WAIT) : "";
  }

  /** Tells on a button why the boss can't be challenged, and counts down while he is away. */
  showOn(button: Button, usual = "", back = () => this.showOn(button, usual)): void {
    const { obstacle, _info: info } = this;
    button.label = obstacle || usual;
    button.disabled = obstacle !== "";
    if (obstacle.endsWith(AWAY)) countDown(button, info!.elitetick, WAIT, back);
  }

  render(): void {
    const { _controls: controls, _row: row, _info: info, obstacle } = this;
    if (!controls || !row || !info) return;
    const { listDropItems, btnChlg, imgChlg } = controls;
    listDropItems.array = ItemTool.splitAsItems(QueryTools.findTpl(row.prevPrize, "mydb_eleprize_tbl")?.prevPrize);
    this.showOn(btnChlg, "", () => this.render());
    imgChlg.visible = obstacle === "";
  }

  /** Some stages want the player to look at his line-up first. */
  reqChlgBoss(): void {
    if (this._row?.format) SysRef.cardFormatManager.openID(CardFormatType.HUNT);
    else askAdventure({ opttype: CombatType.ELITE });
  }
}
