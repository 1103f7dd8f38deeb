/*
 * Puts two tabs on top of the shared prize page; each is (640 - 8) / 2 = 316 wide.
 */
import { Tabs } from "#kit";
import { RankPrizes } from "../../_rankPrizes";

const width = 640;

/** What the best of both rankings get. */
export default (
  <RankPrizes width={710} height={1060}>
    <Tabs
      var="tabType"
      width={width}
      height={58}
      gap={8}
      selectedIndex={0}
      words={["魅力榜", "鲜花榜"]}
      choice={(width - 8) / 2}
    />
  </RankPrizes>
);
