/*
 * Shows the podium and sends the player's worship for one of its places. showPanel turns the
 * message into _places, with a gap for a place nobody holds, and draws it at once or after
 * opening. A click sends the place to the server; after a success the podium is asked for again
 * unless the server tells of it unasked.
 */
import { world } from "#client/game/acg/logic/world";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { timer } from "#engine/Timer";
import { stCrsChampionWorship } from "#messages/codes";
import { askUnlessTold } from "#sys/exchange";
import { SysRef } from "#sys/SysRef";
import { pk9UI } from "#ui/pk9UI";
import { pressedPlace, showPodium, type Worshipped } from "../chapionship/worshipSteps";
import { hearing, ManagerBase } from "../ManagerBase";
import { single } from "../Others/single";
import { CsChapionCmd } from "./CsChapionCmd";
import { CsChapionOperType } from "./CsChapionOperType";

/**
 * The least time between two accepted clicks, in milliseconds.
 */
const PAUSE = 1000;

/** The first three of the championship across servers, each of whom the player can worship once a day. */
export class CsChapionTop extends ManagerBase<pk9UI> {
  protected override readonly keepsOthers = true;

  private _places: readonly (Worshipped | undefined)[] = [];
  /**
   * Starts one pause in the past, so that a click passes even when the timer stands at 0.
   */
  private _lastTime = -PAUSE;

  static readonly getMe = single(() => create(CsChapionTop, pk9UI, "pk9", "pk.json", false));

  protected override readonly hears = hearing({
    [CsChapionCmd.RET_WORSHIP]: ({ nRetcode }) => {
      SendMsgTools.msgByOper(CsChapionCmd.RET_WORSHIP, nRetcode);
      // Other codes end here: nothing was gained, and the podium hasn't changed.
      if (nRetcode !== stCrsChampionWorship.ER_SUCC) return;
      SendMsgTools.message(`获得冠军积分${QueryTools.getConstant(constants.CHAMPION_WORSHIP)}`);
      askUnlessTold(CsChapionCmd.MSG_TOP, () => this.isOpen && SysRef.csChapion.ask(CsChapionOperType.REQ_TOP));
    },
  });

  showPanel(podium?: netData.stReturnCrsChampionTopInfo): void {
    if (podium)
      this._places = podium.infos.slice(0, 3).map((champion, index) => {
        // Each place has its own bit in dailyVal: 2 for the first, 4 for the second, 8 for the
        // third. A value of 6 closes the first two. The player's own place is closed as well.
        const isClosed = (podium.dailyVal & (2 << index)) !== 0 || champion.onlyId === world.data.OnlyId;
        // An empty place becomes undefined and isn't removed, so the index still tells the place.
        return champion.onlyId ? { ...champion, isClosed, worship: champion.nVal } : undefined;
      });
    // Called without a podium, it shows the places known last.
    if (this.isOpen) showPodium(this._ui, this._places);
    else this.openMe();
  }

  override afterOpen(): void {
    showPodium(this._ui, this._places);
  }

  override mouse_click({ target }: ClickEvent): void {
    const tarIndex = pressedPlace(this._ui, target);
    // Places count from 1, so 0 means that the click hit none of them.
    if (!tarIndex) return;
    if (timer.now - this._lastTime < PAUSE) return SendMsgTools.message("点击过快");
    if (!this._places[tarIndex - 1]) return;
    // Set only for a click that is sent; clicks that were too fast or hit an empty place don't
    // prolong the pause.
    this._lastTime = timer.now;
    this.sendRpcNotice(CsChapionCmd.RET_WORSHIP, { tarIndex });
  }
}
