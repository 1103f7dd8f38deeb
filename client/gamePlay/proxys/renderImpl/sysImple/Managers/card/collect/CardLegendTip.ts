/*
 * Tells the story of a hero from his library entry and lets the player claim the reward for him.
 * The entry supplies text and amount, while `cardLibraManager` knows whether the reward waits or
 * has been claimed. A click only sends the request; once the answer is recorded, the manager calls
 * `refresh` to redraw the button.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { SysRef } from "#sys/SysRef";
import { tujian1UI } from "#ui/tujian1UI";
import { TipsBase } from "../../tips/TipsBase";
import type { Card } from "../cardBase/Card";
import { CardLibraCmd } from "./CardLibraCmd";
import { findEntry } from "./libraryHeroes";

const TEXT = "#6d4226";
const LINE_GAP = 8;

/** What the library tells of a hero, and the reward for having had him. */
export class CardLegendTip extends TipsBase<tujian1UI, Card> {
  static readonly getMe = single(() => create(CardLegendTip, tujian1UI));

  override open(hero: Card): void {
    // The text "0" stands for no story. A hero without an entry gets the same value, so both cases
    // end in the message.
    const { desc = "0" } = findEntry(hero.CardID) ?? {};
    if (desc === "0") SendMsgTools.message("该英雄尚无人物志");
    else super.open(hero);
  }

  override renderInfo(): void {
    const { labName, htmlDesc, boxRwd, labRwd } = this._ui;
    const { CardID, Name, Tpl } = this._info;
    const { desc = "", yb = 0 } = findEntry(CardID) ?? {};
    labName.text = `【${Tpl.title} ${Name}】`;
    htmlDesc.leading = LINE_GAP;
    htmlDesc.html = StrTools.formatHTML(desc, TEXT);
    boxRwd.visible = yb > 0;
    labRwd.text = yb;
    this.refresh();
  }

  /** Shows whether the reward waits; the button is grey while there is none. */
  refresh(): void {
    // The manager calls this after a claim whether or not the tip is open.
    if (!this.isOpen) return;
    const { btnGet, imgTip, imgGot } = this._ui;
    const { CardID } = this._info;
    const library = SysRef.cardLibraManager;
    imgTip.visible = library.isTip(CardID);
    // A waiting reward shows a coloured button, a claimed one the mark in its place. A hero never
    // had, or one worth 0, keeps the grey button.
    btnGet.visible = !library.hasGet(CardID);
    btnGet.gray = !imgTip.visible;
    imgGot.visible = !btnGet.visible;
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnGet } = this._ui;
    if (target === btnGet) this.sendRpcNotice(CardLibraCmd.REQ_GET, { heroId: this._info.CardID });
  }
}
