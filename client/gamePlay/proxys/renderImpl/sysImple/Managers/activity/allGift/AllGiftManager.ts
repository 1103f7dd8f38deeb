/*
 * Shows packs with a stock shared by the whole server, together with the chests that their sales
 * open. The event's lines are joined with the server's details, split into packs and chests, and
 * handed to the list, whose boxes draw them. The same data sets the red dot. A countdown closes
 * the window when the event ends, and a preview inside the window shows what a chest holds.
 */
import { formatDuration, inSeconds } from "#client/game/resource/format/times";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { countDown, fromNow, stopCountDown } from "#sys/Managers/Others/countDown";
import { provideManager } from "#sys/SysRef";
import { quanfuxiangouUI } from "#ui/quanfuxiangouUI";
import { BtnID } from "../../funEntrance/BtnID";
import { ItemTool } from "../../item/ItemTool";
import { RDType } from "../../Others/RDType";
import { claimsOf, hasBit, timeLeft } from "../details";
import { SingleActBase } from "../SingleActBase";
import type { SharedPack } from "./AllGiftBox";
import type { Chest } from "./GiftBox";

/** The lines that are packs; all others are their chests. */
const PACK = 19;
const RULES = 1045;

/** What a thing in the preview takes, what stands around all of them, and how far it keeps from the window's edge. */
const preview = { thing: 111, frame: 30, edge: 24 };

/**
 * Takes the largest unit that fits: 7200 seconds are shown in hours, 90 in minutes.
 */
const formatOf = (left: number): string =>
  left >= inSeconds.day
    ? "[day]天"
    : left >= inSeconds.hour
      ? "[hh]小时"
      : left >= inSeconds.minute
        ? "[mm]分钟"
        : "[ss]秒";

/** Packs of which the whole server has a stock. The more are sold, the more chests open for everybody. */
export class AllGiftManager extends SingleActBase<quanfuxiangouUI> {
  protected override readonly rules = RULES;
  protected override readonly keepsOthers = true;

  constructor() {
    super(quanfuxiangouUI);
  }

  override get MainID(): readonly number[] {
    return [7];
  }
  override get ButtonID(): number {
    return BtnID.ALLGIFT;
  }
  override get RdType(): number {
    return RDType.ALLGIFT;
  }

  // ---- the packs

  private get packs(): SharedPack[] {
    const { infos, canAwardBit, awardedBit } = this._info;
    const lines = this._subTpls.flatMap((tpl, index) => {
      const detail = infos[index];
      // Details are matched by position, so a line whose detail is absent or carries another subID
      // is left out.
      if (detail?.subid !== tpl.subID) return [];
      // A pack also counts as bought once its claims reach the limit; a chest counts only by its
      // bit.
      const hasGet = hasBit(awardedBit, tpl) || (tpl.type === PACK && claimsOf(this._info, tpl) >= tpl.limitCnt);
      return [{ tpl, left: detail.oavalue, canGet: hasBit(canAwardBit, tpl), hasGet }];
    });
    return lines
      .filter(({ tpl }) => tpl.type === PACK)
      .map(pack => ({
        pack,
        chests: lines.filter(({ tpl }) => tpl.type !== PACK && tpl.param3 === pack.tpl.param3),
      }))
      .sort((a, b) => a.pack.tpl.param3 - b.pack.tpl.param3);
  }

  protected override renderPanel(): void {
    const { packs } = this;
    // Only chests light the red dot, and only those that are open and not yet claimed.
    const waits = packs.some(({ chests }) => chests.some(({ canGet, hasGet }) => canGet && !hasGet));
    for (const state of this.ownStates) state.reddot = Number(waits);
    this._ui.listRwd.array = packs;
  }

  protected override renderAD(): void {}

  protected override renderTime(): void {
    const { labTime } = this._ui;
    const show = (left: number): void => {
      labTime.state = left >= inSeconds.minute;
      labTime.text = formatDuration(left, formatOf(left));
    };
    countDown(labTime, fromNow(timeLeft(this._info)), show, () => this.closeMe());
  }

  // ---- what is in a chest

  override afterOpen(): void {
    super.afterOpen();
    // Hides a preview that was left showing when the window was last closed.
    this._ui.imgPreview.visible = false;
  }

  override afterClose(): void {
    super.afterClose();
    stopCountDown(this._ui.labTime);
  }

  /** Shows what a chest holds, below it or, at the foot of the window, above it. */
  showRwd({ tpl }: Chest, button: Container): void {
    const { imgPreview, listShowItem } = this._ui;
    const things = ItemTool.splitAsItems(tpl.rwd0, "|", ":");
    listShowItem.array = things;
    // Two things make 111 * 2 + 30 = 252. The width must be set before the position, which is
    // worked out from it.
    imgPreview.width = preview.thing * things.length + preview.frame;
    const { width, height } = this._ui;
    // The button lies deep inside lists, so its corner is brought to the window's own coordinates
    // by way of the global ones.
    const { x, y } = this._ui.globalToLocal(button.localToGlobal({ x: 0, y: 0 }));
    const below = y + button.height;
    // In a window 600 high, a button at 480 with height 60 and a preview of 140 would need 540 +
    // 140 + 24 = 704, so the preview goes above, to 340.
    const fits = below + imgPreview.height + preview.edge <= height;
    // Near the right edge it moves left: with a window 1000 wide and a preview of 252, a button at
    // 800 gives 724.
    const left = Math.min(x, width - imgPreview.width - preview.edge);
    imgPreview.pos(left, fits ? below : y - imgPreview.height);
    imgPreview.visible = true;
  }

  override mouse_click({ target }: ClickEvent): void {
    const { imgPreview } = this._ui;
    // Presses on a chest's button are left out, or this could hide the preview that the same press
    // has just shown.
    if (target.name !== "btnRwd" && !imgPreview.contains(target)) imgPreview.visible = false;
  }
}

provideManager("allGift", AllGiftManager);
