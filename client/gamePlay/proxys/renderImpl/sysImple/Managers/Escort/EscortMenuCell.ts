/*
 * Draws one cart as a row of the menu and hands a click on its button to the escort manager.
 * Whether the button works and why a robbery is refused are asked anew at each drawing.
 */
import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import type { Container } from "#engine/Container";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { FeatureTool } from "../feature/FeatureTool";
import { countDown } from "../Others/countDown";
import { ListCell } from "../Others/ListCell";
import { flagOf } from "./EscortCell";
import type { Cart } from "./EscortRoad";
import { shortVip } from "./shortVip";

interface Parts {
  labName: Label;
  border: IconApe;
  imgHead: IconApe;
  levl: Label;
  labAssistName: Label;
  labVIPLev: Label;
  imgPz: Picture;
  labTime: Label;
  labRefusal: Label;
  btnChoose: Container;
}

/** Somebody's cart, who defends it, and when it arrives. */
export class EscortMenuCell extends ListCell<Cart, Parts> {
  protected override prepare(): void {
    // The cart is read at the click, so this one handler serves whichever cart the row holds by
    // then.
    this.parts.btnChoose.on("click", this, () => SysRef.escort.choose(this.dataSource!.playeronlyid));
  }

  protected override render(cart: Cart): void {
    const { labName, border, imgHead, levl, labAssistName, labVIPLev, imgPz, labTime, labRefusal, btnChoose } =
      this.parts;
    labName.text = cart.playername;
    FeatureTool.setCosPortBorder(border, cart.headframeid);
    imgHead.resID = FeatureTool.getIcon(cart.headid);
    levl.text = cart.playerlev;
    labAssistName.text = cart.assistname ? `[${cart.assistname}]` : "暂无协助者";
    labVIPLev.text = shortVip(cart.playerviplev);
    imgPz.skin = flagOf(cart.quality);
    // canLoot also wants a positive player id and quality, so the button can be disabled while the
    // refusal text is empty.
    btnChoose.disabled = !SysRef.escortMenu.canLoot(cart);
    labRefusal.text = SysRef.escort.refusalOf(cart) ?? "";
    // The callback redraws the whole menu, which keeps only carts ending after the server's
    // present second, so an arrived one drops out.
    countDown(labTime, cart.escortendtick, "[hh]:[mm]:[ss]", () => SysRef.escortMenu.renderPanel());
  }
}
