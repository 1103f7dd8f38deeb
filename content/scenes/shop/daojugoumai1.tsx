import { BuyDialog } from "./_buying";

/** Goods that are exchanged for something. */
export default (
  <BuyDialog title="兑 换" buy="兑换">
    <picture var="imgCount" skin="ui/baseUI/tx_klw.png" x={4} y={0} visible={false} />
  </BuyDialog>
);
