import { Small } from "#kit";
import { Goods, Purse, ShopWindow } from "../_goods";

/** The shop beside the daily selection. */
export default (
  <ShopWindow title="精选小铺" head={56} cell={<Goods is="shop.limitShop.JingXuanShop.JingXuanShopCell" />}>
    <Purse icon="imgIcon" amount="labNum" x={0} y={6} />
    <Small text="每日精选的礼包里都有精选银票" x={196} y={18} color="#f4d9a8" />
  </ShopWindow>
);
