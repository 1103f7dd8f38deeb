/*
 * Draws one place of a draw in one of three looks: a winner with portrait and name, a question
 * mark for a place still to be won, or a lock. `render` first decides whether there is a winner to
 * show, and the other parts follow from that. A click on the lock explains the rules.
 */
import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { FeatureTool } from "../../feature/FeatureTool";
import { IntroPanel } from "../../Others/IntroPanel";
import { ListCell } from "../../Others/ListCell";
import { rules } from "./koi";

/** Somebody who has won. */
export interface Winner {
  readonly head?: number;
  readonly headFrame?: number;
  readonly name: string;
}

/** A place for a winner: taken, waiting for the draw, or not open yet. */
export type Place = Winner | "waiting" | "locked";

interface Parts {
  headbg: Container;
  imgHead: IconApe;
  imgHeadBox: IconApe;
  imgLock: Container;
  imgAsk: Container;
  name: Label;
}

export class KoiLotteryNameCell extends ListCell<{ place: Place }, Parts> {
  protected override prepare(): void {
    this.parts.imgLock.on("click", this, () => IntroPanel.getMe().showIntro(rules));
  }

  protected override render({ place }: { place: Place }): void {
    const { headbg, imgHead, imgHeadBox, imgLock, imgAsk, name } = this.parts;
    // 0 is the portrait of whoever never chose one
    const winner = typeof place === "object" && place.head !== undefined ? place : undefined;
    // Visibility is set both ways on each render, so a cell that gets another place keeps nothing
    // of the old one.
    for (const part of [headbg, imgHead, imgHeadBox]) part.visible = winner !== undefined;
    imgLock.visible = place === "locked";
    // A winner who comes without a `head` also falls in here, and is drawn like a place that
    // waits.
    imgAsk.visible = !winner && place !== "locked";
    name.visible = place !== "locked";
    name.text = winner ? StrTools.cutSrvSuffix(winner.name) : "虚位以待";
    name.color = winner ? "#87655e" : "#9a806f";
    // The portrait and its frame need a winner; otherwise they are hidden and may keep their old
    // pictures.
    if (!winner) return;
    imgHead.resID = FeatureTool.getIcon(winner.head);
    FeatureTool.setCosPortBorder(imgHeadBox, winner.headFrame);
  }
}
