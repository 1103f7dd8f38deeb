/*
 * Shows one of a hero's places for deputies as closed, free or taken, and opens the choice for it
 * when pressed. What is drawn follows from the owner's stars and his `sisCards`; the red dot and
 * the choice itself come from the two deputy managers.
 */
import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import type { Image } from "#client/game/acg/render/sysTools/comp/Image";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Container } from "#engine/Container";
import { SysRef } from "#sys/SysRef";
import { placesOf, placeTypes } from "../../fate/tpl/FateGridTpl";
import { ListCell } from "../../Others/ListCell";
import type { Card } from "../cardBase/Card";
import { CardTool } from "../cardBase/CardTool";
import type { FlatCardGrid } from "../runtime/FlatCardGrid";
import { wishOf } from "./deputies";
import { showWish } from "./showWish";

/** A place for a deputy, from 1, and the hero whom he serves. */
interface DeputyPlace {
  pos: number;
  owner: Card;
}

interface Parts {
  boxCard: FlatCardGrid;
  /** Whom a free place takes. */
  icon: IconApe;
  camp: Image;
  /** The deputy's place isn't open yet. */
  _imgS: Container;
  tip: Container;
}

/** The places behind them never open. */
const OPENING = 2;

/** A place for a deputy: who serves there, or who could. */
export class CardFukushoCell extends ListCell<DeputyPlace, Parts> {
  protected override prepare(): void {
    this.on("click", this, this.open);
  }

  private get isReached(): boolean {
    const { pos, owner } = this.dataSource!;
    // A place without a row in the table asks for 0 stars and so counts as reached.
    return owner.Star >= (placesOf(placeTypes.deputy)[pos - 1]?.star ?? 0);
  }

  protected override render({ pos, owner }: DeputyPlace): void {
    const { boxCard, icon, camp, _imgS, tip } = this.parts;
    const { isReached } = this;
    // Places count from 1 here but from 0 in `sisCards`: `pos` 2 looks for `itemcount` 1.
    const deputy = owner.sisCards.find(({ itemcount }) => itemcount === pos - 1);
    const isFree = isReached && !deputy;
    boxCard.dataSource = isReached && deputy ? CardTool.getCard(deputy.itemid) : undefined;
    _imgS.visible = !isReached;
    icon.visible = camp.visible = isFree;
    icon.gray = camp.gray = true;
    // The search through the candidates runs just for a free place.
    tip.visible = isFree && SysRef.cardFukushoManager.renderBag(owner, pos - 1);
    const wish = wishOf(owner, pos - 1);
    if (isFree && wish) showWish({ icon, camp }, wish);
  }

  private open(): void {
    const { pos, owner } = this.dataSource ?? {};
    // Places 3 and 4 ignore the tap however many stars the owner has.
    if (!pos || !owner || pos > OPENING || !this.isReached) return;
    // Whoever serves another hero can't have deputies himself, so the choice isn't opened for him.
    if (SysRef.cardFukushoGrid.isSISCard(owner.OnlyID))
      return SendMsgTools.message("该英雄已是羁绊英雄无法携带羁绊英雄");
    SysRef.cardFukushoGrid.ShowMe(owner, pos);
  }
}
