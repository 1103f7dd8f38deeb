/*
 * Draws one stage on the chapter map and answers a press on it. CardPractice sets the dataSource
 * with the state already worked out, and it uses the same six boxes for every chapter. A box can
 * therefore go from a cleared stage to an open one and back, and render has to undo what the
 * former stage left behind.
 */
import { world } from "#client/game/acg/logic/world";
import type { SkeletonEffect } from "#client/game/acg/render/gamePlay";
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { formatDuration, inSeconds } from "#client/game/resource/format/times";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { ListCell } from "../../Others/ListCell";
import { CardPracChaPanel } from "./CardPracChaPanel";
import { CardPracTipPanel } from "./CardPracTipPanel";
import type { ShownStage } from "./trialStage";

const OPEN = "1138";
const colors = { text: "#87655e", time: "#3b9063" } as const;
const SIZE = 28;

const say = (text: string, color: string): string => StrTools.getHtmlStr(text, color, SIZE);

/** A stage on the map of its chapter. */
export class CardPracStageCell extends ListCell<ShownStage, { bg: Container; name: Label; eff: Container }> {
  private _effect?: SkeletonEffect;

  protected override prepare(): void {
    this.on("click", this, this.clicked);
  }

  protected override render({ tpl, clear }: ShownStage): void {
    const { bg, name, eff } = this.parts;
    name.text = tpl.txt;
    this.gray = bg.visible = clear;
    // A cleared stage loses its effect, and the field is emptied so that a later stage in this box
    // can start a new one. Otherwise ??= keeps the running effect, so drawing the map again
    // doesn't stack a second one.
    if (clear) {
      this._effect?.destroy();
      this._effect = undefined;
    } else this._effect ??= ResGetTools.playSkEffect(eff, OPEN, "texiao", true);
  }

  private clicked(): void {
    const stage = this.dataSource!;
    const { tpl, canCha, begintime, day } = stage;
    // The missing earlier stage is named first, even when the day hasn't come either; the
    // countdown is shown only if the date is all that is in the way.
    if (!canCha) SendMsgTools.message("请通关前置关卡");
    else if (day >= tpl.openDay) CardPracChaPanel.getMe().showMe(stage);
    else {
      // Seen 30 hours after begintime, a stage with openDay 3 has 72 - 30 = 42 hours left, told as
      // one day and 18 hours. Below a full day the text changes to hours and minutes.
      const left = begintime + inSeconds.day * tpl.openDay - world.data.srvSysSec;
      const time = formatDuration(left, left >= inSeconds.day ? "[day]天[hh]小时" : "[hh]小时[mm]分");
      CardPracTipPanel.getMe().showMe(
        say("此章节尚未开放", colors.text),
        say("距离开放时间还剩", colors.text) + say(time, colors.time),
      );
    }
  }
}
