import { CardGrid } from "../card/runtime/CardGrid";
import { OrderSendPanel } from "./OrderSendPanel";

/** A hero who is chosen for an order; a press lets him stay. */
export class OrderTeamBox extends CardGrid {
  protected override clicked(): void {
    OrderSendPanel.getMe().delMember(this.dataSource!);
  }
}
