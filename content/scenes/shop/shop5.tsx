import { DrawnGoods, NewGoods, ShopWindow } from "../_goods";

/** A shop whose goods are drawn, opened by another feature. */
export default (
  <ShopWindow title="商店" cell={<DrawnGoods />}>
    <NewGoods x={-6} y={-2} />
  </ShopWindow>
);
