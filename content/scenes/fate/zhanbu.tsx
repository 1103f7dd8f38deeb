import { divination } from "#builder/art/names";
import { Choice, Mark, PlayerBar, RedDot } from "#kit";

/** The terrace above the clouds: the frame of all that is done with fortunes. */
export default (
  <scene width={750} height={1334}>
    <picture var="imgAdptBg" skin="ui/baseUI/kuang_shade.png" sizeGrid="20,20,20,20" width={750} height={1334} mouse />
    <picture {...divination.sky} x={0} y={-291} pin={{ bottom: 0 }} />
    <box var="boxDivinate" width={750} height={1334} mouseThrough pin={{ top: 0, bottom: 0 }} />
    <PlayerBar purses={[15, 5]} />
    <tabs var="tabFate" x={300} y={1246} width={150} height={64} visible={false} pin={{ bottom: 24 }}>
      <Choice name="item0" kind="tab" label="占卜" width={150} x={0} y={0}>
        <RedDot var="imgTipDivine" x={124} y={-6} />
      </Choice>
    </tabs>
    <RedDot var="imgTipFate" x={0} y={0} width={1} height={1} />
    <Mark kind="back" var="btnClose" x={16} y={1240} pin={{ bottom: 18 }} />
  </scene>
);
