/*
 * Builds an activity page from a list of three packs, with a purse above and one wide button for
 * buying them together below. `Pack` is the list's cell, so its parts are found by `name`, whereas
 * the page's own elements have a `var`. Both lists are called `listItem` without a clash, as one
 * is a name inside a cell and the other a var of the page.
 */
import { ActivityPage, activityRoom, Btn, Frame, Html, IconCell, RedDot, Small, Strong } from "#kit";
import { Purse } from "../_goods";

/**
 * Leaves 20 at both sides, matching the list's `x`. Inside a pack the right column starts at width
 * - 196 and is 172 wide, which leaves 24 at the edge; the description and the icons both end at
 * width - 210, 14 before that column.
 */
const width = activityRoom.width - 40;

/** A pack of today. */
const Pack = () => (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.choiceness.ChoicenessBox" width={width} height={184}>
    <Frame kind="row" width={width} height={184} />
    <Strong name="name" x={24} y={16} fontSize={28} sample={{ text: "招募大礼" }} />
    <Html name="desc" x={170} y={20} width={width - 380} sample={{ html: "十连招募还多两次" }} />
    <list
      name="listItem"
      x={20}
      y={62}
      width={width - 230}
      height={106}
      spaceX={10}
      scroll="horizontal"
      cell={
        <IconCell>
          <picture name="imgDouble" skin="ui/baseUI/img_double.png" x={-4} y={-6} visible={false} />
        </IconCell>
      }
    />
    <Small name="count" x={width - 196} y={44} width={172} align="center" sample={{ text: "限购1次" }} />
    <Btn name="btnCharge" label="30元" x={width - 196} y={78} width={172} />
  </control>
);

/** The packs of today, the gift for VIPs, and the way to the small shop beside them. */
export default (
  <ActivityPage
    skin="ui/common/bg_jingxuan.png"
    time={false}
    buttons={[
      <Btn var="btnDaily" label="贵族福利" color="red" size="small" width={150}>
        <RedDot var="imgTipDaily" x={128} y={-8} />
      </Btn>,
      <Btn var="btnShop" label="精选小铺" color="green" size="small" width={150} />,
    ]}
    centred
  >
    <Purse icon="imgIcon" amount="labNum" x={activityRoom.width - 216} y={-54} />
    <list var="listItem" x={20} y={30} width={width} height={3 * 194} spaceY={10} repeatY={3} cell={<Pack />} />
    <Btn var="btn4" label="98元 全部带走" x={(activityRoom.width - 360) / 2} y={636} width={360} height={76}>
      <picture var="imgNow" x={-8} y={-14} sample={{ skin: "ui/baseUI/tx_klw.png" }} />
    </Btn>
  </ActivityPage>
);
