import type { Image } from "#client/game/acg/render/sysTools/comp/Image";
import type { Container } from "#engine/Container";
import type { Button } from "#engine/controls/Button";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import type { Card } from "../card/cardBase/Card";
import type { CardGrid } from "../card/runtime/CardGrid";
import { CardJob } from "../card/type/CardJob";
import { showBasePicture } from "../grid/basePicture";
import { makeCard } from "../Others/DisTool";
import { ListCell } from "../Others/ListCell";
import { ExpdCmd } from "./ExpdCmd";

interface Offer {
  /** A value of `SupportFuncType`. */
  fromType: number;
  /** The player has hired somebody today or, with his own heroes, has dispatched one. */
  isDone: boolean;
}

/** A friend's hero. */
export interface FriendsOffer extends Offer {
  info: netData.stDispatchAndHireSimpleData;
  hired: boolean;
  /** The player is strong enough for him. */
  canHire: boolean;
}

/** A hero of the player, or the record of the one whom he has dispatched. */
export interface OwnOffer extends Offer {
  card?: Card;
  info?: netData.stDispatchAndHireSimpleData;
  isDispatched: boolean;
}

interface Parts {
  boxCard: CardGrid;
  labName: Label;
  labCP: Label;
  imgJob: Image;
  btnChoose: Button;
  /** Only friends' heroes have an owner, and can be too strong. */
  labOthersName?: Label;
  labOverCP?: Container;
}

/** A hero whom friends lend each other. */
export class SupportMeBox extends ListCell<FriendsOffer | OwnOffer, Parts> {
  protected override prepare(): void {
    this.parts.btnChoose.on("click", this, this.choose);
  }

  protected override render(offer: FriendsOffer | OwnOffer): void {
    const { boxCard, labName, labCP, imgJob, btnChoose } = this.parts;
    const { info } = offer;
    const own = "card" in offer ? offer.card : undefined;
    const card = own ?? makeCard({ cardid: info!.cardid, cardlev: info!.cardLev, iscrystalslothero: 0 });
    boxCard.dataSource = card;
    boxCard.mouseEnabled = own !== undefined;
    labName.text = `【${card.Name}】`;
    labCP.text = own?.Cp ?? info!.scoreVal;
    showBasePicture(imgJob, CardJob.getIcon(card.job));
    btnChoose.disabled = offer.isDone;
    if ("canHire" in offer) this.showFriend(offer);
    else btnChoose.label = offer.isDispatched ? "已支援" : "支援";
  }

  private showFriend({ info, hired, canHire }: FriendsOffer): void {
    const { labOthersName, labOverCP, btnChoose } = this.parts;
    labOthersName!.text = info.szName;
    labOverCP!.visible = !canHire;
    btnChoose.visible = canHire;
    btnChoose.label = hired ? "已招募" : "招募";
  }

  private choose(): void {
    const offer = this.dataSource!;
    const { fromType, isDone } = offer;
    if (isDone) return;
    if ("canHire" in offer) {
      const { onlyId, cardonlyid: cardonlyId } = offer.info;
      SysRef.sendRpcNotice(ExpdCmd.REQ_HIRE, { onlyId, cardonlyId, fromType });
    } else SysRef.sendRpcNotice(ExpdCmd.REQ_DISPATCH, { cardonlyId: offer.card!.OnlyID, fromType });
  }
}
