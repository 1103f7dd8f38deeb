import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Container } from "#engine/Container";
import { findStoneObstacle } from "../card/equip/stones";
import { SlotCell } from "../card/runtime/SlotCell";
import { found } from "../found";
import type { ItemInfo } from "../item/ItemInfo";
import { enter } from "../Others/enter";

/** A place of the hero on his screen, and the divine stone in it. */
export interface StonePlace {
  index: number;
  info?: { data: ItemInfo };
}

/** A place for a divine stone on a hero's screen. */
export class RuinItem extends SlotCell<StonePlace, { imgLock: Container }> {
  private get obstacle(): string | undefined {
    const { lev = -1, star = -1 } = found("CardPanel")?.getMe() ?? {};
    return findStoneObstacle(this.dataSource!.index, lev, star);
  }

  protected override render({ info }: StonePlace): void {
    this.showWorn(info?.data);
    this.coverWith(this.parts.imgLock, info ? undefined : this.obstacle);
  }

  protected override clicked(): void {
    const place = this.dataSource;
    if (!place || found("CardPanel")?.getMe().currID === -1) return;
    const obstacle = place.info ? undefined : this.obstacle;
    if (obstacle) SendMsgTools.message(obstacle);
    else enter(found("RuneBagPanel"), Panel => openPlace(Panel.getMe(), place));
  }
}

/** What the player chooses next goes into this place. */
function openPlace(bag: { pos: number; showMe(): void }, place: StonePlace): void {
  bag.pos = place.index;
  if (place.info)
    found("RuneTips")
      ?.getMe()
      .open(place as StonePlace & ItemInfo);
  else bag.showMe();
}
