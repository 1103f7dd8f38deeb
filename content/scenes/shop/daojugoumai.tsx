import { titles } from "#builder/art/names";
import { OnDark } from "#kit";
import { BuyDialog } from "./_buying";

/** Goods of the mall. */
export default (
  <BuyDialog title="购 买" buy="购买">
    <picture
      var="imgCount"
      skin={titles.tag.skin}
      sizeGrid={titles.tag.sizeGrid}
      x={0}
      y={0}
      width={80}
      height={32}
      visible={false}
    >
      <OnDark var="labCounts" x={2} y={5} width={64} align="center" fontSize={18} sample={{ text: "8折" }} />
    </picture>
  </BuyDialog>
);
