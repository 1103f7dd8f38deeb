/*
 * Shows the three podium places and keeps them current from messages. Opening requests the ranking
 * and meanwhile draws the list held from before, if there is one; the answer replaces that list
 * and draws again. A thumb that succeeds is counted in the held list, without asking for the
 * ranking anew.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { SysRef } from "#sys/SysRef";
import type { kuafuleitai5UI } from "#ui/kuafuleitai5UI";
import { hearing, ManagerBase } from "../../ManagerBase";
import { CSArenaCmd } from "./CSArenaCmd";

type Place = netData.pbLeiTaiRankSingleInfo;

/** The first three of the arena, who get thumbs. */
export class ThumbTip extends ManagerBase<kuafuleitai5UI> {
  protected override readonly keepsOthers = true;

  private _places?: readonly Place[];

  protected override readonly hears = hearing({
    [CSArenaCmd.RET_RANKS]: ({ infos }) => {
      this._places = infos;
      this.renderPlaces();
      SysRef.csArenaManager.refreshThumbTip();
    },
    [CSArenaCmd.RET_THUMB]: ({ thecode, targetonlyid }) => {
      SendMsgTools.msgByOper(CSArenaCmd.RET_THUMB, thecode);
      const place = this._places?.find(({ sinfo }) => sinfo?.onlyId === targetonlyid);
      // A nonzero code means that the thumb didn't count; its message has been handed on by then.
      if (thecode || !place) return;
      place.thumnum++;
      this.renderPlaces();
    },
    // The boxes are drawn again because their buttons are disabled by hasThumbTime.
    [CSArenaCmd.MSG_TIMES]: () => this.renderPlaces(),
  });

  /** Somebody is there who could get one; nobody knows before the list has come. */
  get thumb(): boolean {
    return this._places?.slice(0, 3).some(({ sinfo }) => sinfo) ?? true;
  }

  override afterOpen(): void {
    SysRef.csArenaManager.reqMsg(CSArenaCmd.TYPE_RANK);
    this.renderPlaces();
  }

  private renderPlaces(): void {
    // A message can come before the panel has its UI; the list is kept, and afterOpen draws it.
    if (!this._ui) return;
    const { box1, box2, box3 } = this._ui;
    // The index comes last, so nothing in the place can override it. A missing place leaves just
    // the index, which ThumbBox draws as vacant.
    for (const [index, box] of [box1, box2, box3].entries()) box.dataSource = { ...this._places?.[index], index };
  }
}
