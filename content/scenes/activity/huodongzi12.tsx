import { frames } from "#builder/art/names";
import { LotteryPage } from "../_lottery";

/** Costumes are drawn in the tailor's shop. */
export default (
  <LotteryPage place="ui/choujiang/bg_yunshang.jpg" title="ui/choujiang/tx_yunshang.png">
    <picture
      var="img_BJ"
      skin={frames.shade.skin}
      sizeGrid={frames.shade.sizeGrid}
      x={75}
      y={962}
      width={600}
      height={46}
    />
    <html var="htmlJL" x={75} y={972} width={600} align="center" fontSize={22} />
    <box var="imgMask" width={1} height={1} />
  </LotteryPage>
);
