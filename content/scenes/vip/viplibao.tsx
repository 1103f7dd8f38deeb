/*
 * Lists packs for sale on an activity page without a time. Each pack shows its things on the left,
 * and on the right the old price, struck through by a picture, above a button with the new price.
 */
import { marks, money } from "#builder/art/names";
import { ActivityList, ActivityPage, activityRoom, Btn, Frame, ItemCell, OnDark, Small, Strong } from "#kit";

/**
 * Common start of the class path that the pack's control completes.
 */
const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";
/**
 * Packs are 40 narrower than the activity room, and their right-hand parts are placed back from
 * this width. The things end at width - 230 and the button starts at width - 208, so the two stay
 * 22 apart at any width.
 */
const width = activityRoom.width - 40;

/** A pack: its things, what they are worth, and what they cost. */
const Pack = () => (
  <control is={`${screens}.vip.VipGiftCell`} width={width} height={206}>
    <Frame kind="row" width={width} height={206} />
    <Strong name="desc" x={22} y={14} sample={{ text: "VIP3特惠礼包" }} />
    <list
      name="rwds"
      x={20}
      y={48}
      width={width - 250}
      height={148}
      spaceX={10}
      scroll="horizontal"
      cell={<ItemCell />}
    />
    <Small text="原价" x={width - 196} y={54} />
    <picture {...money.ingot} x={width - 148} y={48} width={32} height={32} />
    <Small name="orig" x={width - 112} y={54} sample={{ text: "1200" }} />
    <picture skin="ui/vip/img_huaxian.png" x={width - 152} y={61} width={108} height={8} />
    <Btn name="done" x={width - 208} y={92} width={188} height={68}>
      <box name="coin" height={40} y={14} width={140} pin={{ centerX: 0 }}>
        <picture {...money.ingot} width={38} height={38} />
        <OnDark name="money" x={42} y={6} sample={{ text: "400购买" }} />
      </box>
    </Btn>
    <picture name="tip" {...marks.redDot} x={width - 40} y={86} />
  </control>
);

/** Packs that VIP levels may buy once, for ingots. */
export default (
  <ActivityPage skin="ui/common/bg_libao.png" time={false}>
    <ActivityList var="listRwds" more="imgArrow" cell={<Pack />} />
  </ActivityPage>
);
