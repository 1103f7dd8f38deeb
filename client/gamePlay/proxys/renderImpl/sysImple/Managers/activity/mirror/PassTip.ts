/*
 * Shows the server's verdict on a game and leads on to a replay, the next stage or back to the
 * map. MirrorAct opens it with each answer. What becomes of the board behind it hangs on one flag:
 * the two ways on set it before closing, and without it afterClose lets MirrorManager close a
 * finished board, which brings back the event page.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { SysRef } from "#sys/SysRef";
import { xiaoxiaole1UI } from "#ui/xiaoxiaole1UI";
import { ItemTool } from "../../item/ItemTool";
import { LastingEffect } from "../../Others/LastingEffect";
import { single } from "../../Others/single";
import { EventSoundRes } from "../../sound/EventSoundRes";
import { TipsBase } from "../../tips/TipsBase";
import { MirrorManager } from "./MirrorManager";

const RAYS = "1191";
/** Between the buttons and what stands above them. */
const GAP = 40;

/** The end of a game: its stars, its score, and the ways on. */
export class PassTip extends TipsBase<xiaoxiaole1UI, netData.stXiaoXiaolePrize> {
  private readonly _rays = new LastingEffect();
  /** The player stays at the board. */
  private _goesOn = false;

  static readonly getMe = single(() => create(PassTip, xiaoxiaole1UI, "xiaoxiaole1", "xiaoxiaole.json"));

  override renderInfo(): void {
    const { index, score, star, prizes } = this._info;
    const { imgBg, labPt, imgStar1, imgStar2, imgStar3, btn1, btn3, boxBtn, boxItem, listItems, boxPt } = this._ui;
    // The one window is used again for each result, so the choice made last time must not carry
    // over.
    this._goesOn = false;
    this._rays.play(imgBg, RAYS, "open", "loop");
    SysRef.soundCtrl.playEffectSound(EventSoundRes.ITEM_GOT);
    SendMsgTools.dropGains();
    labPt.text = score;
    // With 2 stars, places 0 and 1 are lit and place 2 is gray.
    for (const [place, picture] of [imgStar1, imgStar2, imgStar3].entries()) picture.gray = star <= place;
    btn3.visible = SysRef.mirrorAct.nextOf(index) !== undefined;
    // Beside the other button it takes the mirrored place: in a box 400 wide with btn3 at 300 it
    // goes to 100. Alone it goes to the middle, 200.
    btn1.x = btn3.visible ? boxBtn.width - btn3.x : boxBtn.width / 2;
    boxItem.visible = prizes.length > 0;
    listItems.array = ItemTool.querySrvItems(prizes);
    boxBtn.y = (boxItem.visible ? boxItem.y + boxItem.height : boxPt.y + boxPt.height) + GAP;
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btn1, btn3, imgClose } = this._ui;
    if (target === btn1) this.playAgain();
    if (target === btn3) this.goOn();
    if (target === imgClose) this.closeMe();
  }

  private playAgain(): void {
    // Set before closing, because afterClose reads it.
    this._goesOn = true;
    MirrorManager.getMe().open(QueryTools.findTpl(this._info.index, "mydb_yuansudazhansanxiao_tbl")!);
    this.closeMe();
  }

  private goOn(): void {
    // Can't be missing here, as btn3 is hidden for the last stage of an edition.
    const next = SysRef.mirrorAct.nextOf(this._info.index)!;
    // Without a star in this stage the next one is closed; the window then stays open with its
    // other ways.
    if (!SysRef.mirrorAct.canEnter(next)) return SendMsgTools.message("请通过前置关卡");
    this._goesOn = true;
    // The stage window takes over the finished board, and closes it if no new game is begun there.
    SysRef.mirrorAct.openInfoTip(next);
    this.closeMe();
  }

  override afterClose(): void {
    this._rays.clear();
    if (!this._goesOn) MirrorManager.getMe().leaveFinished();
  }
}
