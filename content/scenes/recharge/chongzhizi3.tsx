/*
 * Fills an activity page with a list of gift rows. A row's button has no label of its own: the
 * price is drawn after it at the same x and width, so the two must move together.
 */
import { ActivityList, ActivityPage, activityRoom, Btn, Frame, OnDark, Strong } from "#kit";

const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";
/**
 * Button and price are placed from the right edge: starting at width - 212 and 188 wide, they
 * leave 24 free.
 */
const width = activityRoom.width - 40;

const Gift = () => (
  <control is={`${screens}.recharge.VipIosChargeBox`} width={width} height={124}>
    <Frame kind="row" width={width} height={124} />
    <picture skin="ui/vip/img_lihe.png" x={24} y={14} width={96} height={96} />
    <Strong name="num" x={144} y={46} fontSize={30} sample={{ text: "启程礼包" }} />
    <Btn name="btn" x={width - 212} y={28} width={188} height={68} />
    <OnDark name="price" x={width - 212} y={48} width={188} align="center" sample={{ text: "6元" }} />
  </control>
);

/** Packs for money, on platforms that offer little else. */
export default (
  <ActivityPage skin="ui/common/bg_haoli.png" time={false}>
    <ActivityList var="listItem" more="imgListTip" cell={<Gift />} />
  </ActivityPage>
);
