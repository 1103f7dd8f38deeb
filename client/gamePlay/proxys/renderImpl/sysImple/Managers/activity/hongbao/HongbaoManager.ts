/*
 * Shows whether packets fall now, how long until that changes, and the button for joining. The
 * schedule is worked out from the server's clock by rainAt, while the rains already played come
 * with a sync message. A click only asks to begin; HongbaoAni opens once the answer brings no
 * error. When a countdown ends it calls showSchedule again, so an open page moves from one rain to
 * the next by itself.
 */
import { world } from "#client/game/acg/logic/world";
import { SERVER_READY } from "#client/game/acg/netconnection/notice/milestones";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { type Rain, rainAt } from "#client/gamePlay/rules/packetRain";
import type { ClickEvent } from "#engine/ClickEvent";
import { huodongzi23UI } from "#ui/huodongzi23UI";
import { hearing } from "../../ManagerBase";
import { countDown, fromNow } from "../../Others/countDown";
import { LastingEffect } from "../../Others/LastingEffect";
import { RDBinder } from "../../Others/RDBinder";
import { ActivityImpl, type TabPlace } from "../ActivityImpl";
import { leftText, timeLeft } from "../details";
import { HongbaoAni } from "./HongbaoAni";
import { HongbaoCmd } from "./HongbaoCmd";

const START = "1171";
const colors = { running: "#ffffff", over: "#ffe59e", rules: "#fff5c2" } as const;

/** When packets rain, and the way into the rain. */
export class HongbaoManager extends ActivityImpl<huodongzi23UI> {
  private _playerInfo?: netData.stHongBaoComeSync;
  /** Whether packets fell when the schedule was last shown. */
  private _oldState = false;
  private readonly _glow = new LastingEffect();

  constructor(...place: TabPlace) {
    super(huodongzi23UI, "huodongzi23", "huodong.json", true, place);
  }

  protected override readonly hears = hearing({
    [HongbaoCmd.MSG_HONGBAO]: info => {
      this._playerInfo = info;
      RDBinder.sendTip(this, this.Master.RdType, info.hasdot);
      this.renderBtnState();
    },
    [HongbaoCmd.RET_HONGBAO]: ({ errcode, step }) => {
      // The same command id serves beginning and taking. Only an answer without step opens the
      // game, so the answer to a claim doesn't start it again.
      if (errcode) SendMsgTools.msgByOper(HongbaoCmd.RET_HONGBAO, errcode);
      else if (!step) HongbaoAni.getMe().openMe();
    },
    [SERVER_READY]: () => this.renderBtnState(),
  });

  private get rain(): Rain {
    return rainAt(world.data.srvSysSec, id => QueryTools.getConstant(id));
  }

  /** The page stands by itself, not in a hub. */
  override initPanel(): void {
    this.showStart();
  }

  protected override renderPanel(): void {
    HongbaoAni.getMe().QJHbEndTime = this._subTpls[0].param1;
    this._ui.htmlStr.html = StrTools.formatHTML(this._mainTpl.desc, colors.rules);
    // Set before showSchedule, so that a page opened in the middle of a rain doesn't count as a
    // rain that has just begun; initPanel has started the effect already.
    this._oldState = this.rain.isFalling;
    this.showSchedule();
  }

  private showSchedule(): void {
    const { labStr, labTimer } = this._ui;
    const { isFalling, left } = this.rain;
    // With two hours of the activity left and the next rain five hours away, no other rain comes,
    // so the page reads as over.
    const isOver = timeLeft(this._info) <= left;
    labStr.color = isOver ? colors.over : colors.running;
    labStr.text = isOver ? "已结束" : isFalling ? "当前红包雨结束倒计时:" : "下一波红包雨倒计时";
    if (isOver) countDown(labTimer, 0, () => "");
    else {
      if (isFalling && !this._oldState) this.showStart();
      countDown(
        labTimer,
        fromNow(left),
        rest => (rest ? leftText(rest) : ""),
        () => this.showSchedule(),
      );
    }
    this._oldState = isFalling;
    this.renderBtnState();
  }

  /** The first packets fall. */
  private showStart(): void {
    this._glow.play(this._ui.boxJIhuoEff, START, "show", "loop");
  }

  private renderBtnState(): void {
    // The sync message and SERVER_READY can arrive before the page has been built. The info is
    // kept, and renderPanel draws the button later.
    if (!this._ui) return;
    const { isFalling, index } = this.rain;
    // Each rain has one bit in getlog. For index 2 the mask is 4, so a getlog of 5 means played
    // and 3 means not played. Before the first sync, 0 stands for no rain played.
    const isPlayed = Boolean((this._playerInfo?.getlog ?? 0) & (1 << index));
    this._ui.btnPlay.disabled = !isFalling && isPlayed;
    this._ui.boxJIhuoEff.visible = isFalling && !isPlayed;
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnPlay, boxJIhuoEff } = this._ui;
    // The glow lies in a box of its own, so a click on it or its children has to count as a click
    // on the button.
    if (target === btnPlay || boxJIhuoEff.contains(target)) this.sendRpcNotice(HongbaoCmd.REQ_HONGBAO, { step: false });
  }
}
