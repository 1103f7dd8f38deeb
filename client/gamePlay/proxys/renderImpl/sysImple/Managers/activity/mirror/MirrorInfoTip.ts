/*
 * Shows a stage's prizes and the player's best game from what it was opened with, and asks the
 * server for the ranking, which is filled in when the answer comes. From here the player starts
 * the stage on MirrorManager's board. The window may also stand above a board whose game has
 * ended; closing it without starting a new game then closes that board too.
 */
import { world } from "#client/game/acg/logic/world";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { placeInEdition } from "#client/gamePlay/rules/matchThree";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { huodongzi221UI } from "#ui/huodongzi221UI";
import { ItemTool } from "../../item/ItemTool";
import { hearing } from "../../ManagerBase";
import { single } from "../../Others/single";
import { placesOf } from "../../rank/places";
import { RankCmd } from "../../rank/RankCmd";
import { RankType } from "../../rank/RankType";
import { TipsBase } from "../../tips/TipsBase";
import { MirrorManager } from "./MirrorManager";
import type { MirrorStage } from "./runtime/MirrorStageBox";

/** A stage before it is played: its prizes, the player's best game and everybody's. */
export class MirrorInfoTip extends TipsBase<huodongzi221UI, Omit<MirrorStage, "canEnter">> {
  static readonly getMe = single(() => create(MirrorInfoTip, huodongzi221UI, "huodongzi221", "guanfuxuanshang.json"));

  protected override readonly hears = hearing({
    [RankCmd.RET_RANK_INFO]: answer => {
      // The listener can be called while the window has no screen yet, and answers for other
      // rankings come by here as well.
      if (this._ui && answer._type === RankType.MIRROR) this._ui.listRank.array = placesOf(answer);
    },
  });

  override renderInfo(): void {
    // A stage that was never counted has no data: score and stars read 0, and its prizes aren't
    // marked as taken.
    const { tpl, data } = this._info;
    const { labChapterName, labStageName, listRwd, listRank, labPt, labStep } = this._ui;
    labChapterName.text = StrTools.num2Char(tpl.chapter);
    labStageName.text = `第${tpl.stage}关`;
    listRwd.array = ItemTool.splitAsItems(tpl.rwds, "|", "_", undefined, { got: data?.firstprize ?? false });
    labPt.text = data?.score ?? 0;
    labStep.text = data?.star ?? 0;
    // Emptied first, so that the places of the stage shown before don't stand here until the
    // answer comes.
    listRank.array = [];
    const xxltype = placeInEdition(tpl.id);
    this.sendRpcNotice(RankCmd.REQ_RANK_INFO, { _type: RankType.MIRROR, onlyid: world.data.OnlyId, xxltype });
  }

  override afterClose(): void {
    // it may have been opened at the end of a game
    MirrorManager.getMe().leaveFinished();
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target !== this._ui.btnCha) return;
    // The new game must begin before the window closes: closing calls leaveFinished, which would
    // shut a board whose old game is over.
    MirrorManager.getMe().open(this._info.tpl);
    this.closeMe();
  }
}
