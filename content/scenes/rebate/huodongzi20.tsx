/*
 * Builds a recharge rebate window around a banner: the art is scaled to the window first, and
 * everything below it is placed from the height that results. Two shaded strips lie over the
 * banner's lower edge, and the box beneath holds two tabs, one list shared by both and an arrow.
 * The entry animation names that box as a string, so boxList must be renamed in both places.
 */
import { bannerSize } from "#builder/art/activities";
import { Choice, Frame, Mark, OnDark, RedDot, RewardRow, Sign, Tabs } from "#kit";

const width = 694;
const scale = width / bannerSize.width;
/**
 * Rounding keeps the positions below whole. Art of 1388 by 401 would give a scale of 0.5 and a
 * height of 201; boxList would then start at 237 and, being 913 high, still end at 1150, as it
 * does for any banner height.
 */
const banner = { width, height: Math.round(bannerSize.height * scale) };

const names = { rewards: "rwd", button: "btnGet", dot: "tip" };
const Rebate = () => (
  <RewardRow folder="rebate" is="RebateCell" names={names} width={width - 40}>
    <picture name="got" skin="ui/baseUI/tx_ydc.png" x={width - 206} y={68} visible={false} />
  </RewardRow>
);

/** What comes back of recharging. */
export default (
  <scene width={750} height={1180} pin={{ centerX: 0, centerY: 0 }}>
    <Frame kind="dialog" x={0} y={0} width={750} height={1180} mouse />
    <picture var="img_BJ" x={28} y={26} {...banner} sample={{ skin: "ui/common/bg_mrfl.png" }} />
    <Mark kind="close" var="btnClose" x={682} y={-6} />
    <Mark kind="help" var="btnIntro" x={44} y={42} />
    <Frame kind="shade" x={44} y={banner.height - 30} width={250} height={44}>
      <OnDark text="今日已充值" x={16} y={10} />
      <OnDark var="labDay" x={140} y={10} color="#ffd75e" sample={{ text: "30元" }} />
    </Frame>
    <Frame kind="shade" x={486} y={banner.height - 30} width={220} height={44}>
      <Sign kind="clock" x={14} y={8} width={28} height={28} />
      <OnDark var="labTime" x={54} y={10} sample={{ text: "08:12:45" }} />
    </Frame>
    <box var="boxList" x={28} y={banner.height + 36} width={width} height={1180 - banner.height - 66}>
      <Tabs var="tabType" x={20} width={width - 40} height={58} gap={12}>
        <Choice name="item0" label="每日返利" width={321} />
        <Choice name="item1" label="终身返利" width={321}>
          <RedDot var="imgTipTab2" x={298} y={-4} />
        </Choice>
      </Tabs>
      <list
        var="listRwd"
        x={20}
        y={72}
        width={width - 40}
        height={1180 - banner.height - 176}
        spaceY={8}
        scroll="vertical"
        cell={<Rebate />}
      />
      <box var="boxArrow" x={325} y={1180 - banner.height - 100} width={44} height={32}>
        <Sign kind="more" var="imgArrow" />
      </box>
    </box>
    <control is="game.acg.render.sysTools.comp.EntryAni" var="ani1" parts="boxList" x={0} y={0} width={1} height={1} />
  </scene>
);
