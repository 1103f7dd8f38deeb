import { colors } from "#builder/art/palette";
import { Strong } from "#kit";
import { HtmlLine } from "../_life";

const width = 582;

/** What came into the treasury and went out of it on one day. */
export default (
  <scene width={width} height={80}>
    <Strong var="labTime" width={width} height={36} color={colors.gold} sample={{ text: "2026/1/5" }} />
    <list
      var="listRec"
      y={38}
      width={width}
      height={24}
      repeatX={1}
      spaceY={6}
      scroll=""
      cell={<HtmlLine width={width} height={24} html="12:30 慕容雪放入高级招募令*1" />}
    />
  </scene>
);
