import { OnDark } from "#kit";
import { Goods, PaidButton, Purse, ShopWindow } from "../_goods";

/** A shop of the mall, opened by another feature. */
export default (
  <ShopWindow title="商店" head={56} cell={<Goods is="shop.ShopCell" />}>
    <Purse icon="imgIcon" amount="labNum" x={0} y={6} />
    <box var="imgCost2" x={190} y={6} width={176} height={44}>
      <Purse icon="imgIcon2" amount="labNum2" />
    </box>
    <box var="boxTime" x={380} y={14} width={90} height={30}>
      <OnDark var="labResetTime" width={90} />
    </box>
    <PaidButton var="btnReset" icon="imgReCoin" label="labReCoin" x={470} y={2} />
  </ShopWindow>
);
