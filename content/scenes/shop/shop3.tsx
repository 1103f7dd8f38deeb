import { CampTabs } from "#kit";
import { Goods, Purse, ShopWindow } from "../_goods";

/** The exchange of heroes, by camps. */
export default (
  <ShopWindow title="英雄兑换" head={80} cell={<Goods is="shop.ShopCell" />}>
    <Purse icon="imgIcon" amount="labNum" x={0} y={16} />
    <CampTabs all={false} var="tabShop" x={186} y={2} scale={0.92} />
  </ShopWindow>
);
