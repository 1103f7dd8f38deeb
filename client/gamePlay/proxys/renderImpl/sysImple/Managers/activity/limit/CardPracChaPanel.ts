/*
 * Shows the rewards of one stage and leads on to the choice of heroes. The stage given to showMe
 * goes through open and is read back as _info, both when the panel is drawn and when its button is
 * pressed.
 */
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { xinyingxiongzi2UI } from "#ui/xinyingxiongzi2UI";
import { ItemTool } from "../../item/ItemTool";
import { TipsBase } from "../../tips/TipsBase";
import { CardPracFmtPanel } from "./others/CardPracFmtPanel";
import type { ShownStage } from "./trialStage";

const REWARD = 106;

/** What a stage of the trial brings, and the way into its battle. */
export class CardPracChaPanel extends TipsBase<xinyingxiongzi2UI, ShownStage> {
  static readonly getMe = single(() =>
    create(CardPracChaPanel, xinyingxiongzi2UI, "xinyingxiongzi2", "guanfuxuanshang.json"),
  );

  showMe(stage: ShownStage): void {
    this.open(stage);
  }

  override renderInfo(): void {
    const { listRwd, labChapterName, labStageName } = this._ui;
    const { tpl, clear } = this._info;
    // Each item is copied before it gets its mark, so the parsed ones stay as they are. All share
    // one mark, since a stage is paid for as a whole.
    const items = ItemTool.splitAsItems(tpl.rwd).map(item => ({ ...item, got: clear }));
    listRwd.array = items;
    // Three items with a spaceX of 10 give 3 * (106 + 10) = 348; the gap after the last one is
    // counted too.
    listRwd.width = items.length * (REWARD + listRwd.spaceX);
    listRwd.gray = clear;
    labChapterName.text = tpl.chapter;
    labStageName.text = tpl.txt;
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target !== this._ui.btnCha) return;
    this.closeMe();
    CardPracFmtPanel.getMe().openStage(this._info.tpl);
  }
}
