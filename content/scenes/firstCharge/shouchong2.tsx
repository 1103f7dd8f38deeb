/*
 * Builds a dialog with a row of tabs, the offer of one tier and its rewards day by day. Tab and
 * Day are written once as cells, and listTab and listRwds repeat them. The charge and collect
 * buttons lie at the same place in one box, and btnGet starts hidden, so showing both would stack
 * them. The animation at the end finds its targets by the names in parts, so boxTier and listRwds
 * must keep theirs.
 */
import { hubTabs } from "#builder/art/names";
import { colors, sizes } from "#builder/art/palette";
import { Btn, Dialog, Frame, Html, IconCell, OnDark, RedDot, Sign } from "#kit";

const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";
/**
 * In a Day the rewards end at 142 + 354 = 496 and the tick starts at 610 - 92 = 518, so below 588
 * the two would overlap.
 */
const width = 610;
const { tab_haohua1 } = hubTabs.fuli;
/**
 * Also sets the width of listTab: three tabs and two gaps of 20 make 3 * tab + 40.
 */
const tab = tab_haohua1.width;

/**
 * The height follows the spread and so replaces the picture's own, which keeps the button as
 * square as its cell.
 */
const Tab = () => (
  <control is={`${screens}.firstCharge.LuxTabCell`} width={tab} height={tab}>
    <choice name="btn" {...tab_haohua1} height={tab} />
    <RedDot name="tip" x={tab - 26} y={-2} />
  </control>
);

/** A day's rewards. */
const Day = () => (
  <control is={`${screens}.firstCharge.LuxDayCell`} width={width} height={126}>
    <Frame kind="row" width={width} height={126} />
    <picture name="day" x={24} y={47} width={90} height={32} sample={{ skin: "ui/fuli/img_day1.png" }} />
    <list name="rwds" x={142} y={10} width={354} height={106} spaceX={10} cell={<IconCell />} />
    <Sign kind="ticked" name="goted" x={width - 92} y={39} visible={false} />
  </control>
);

/** For who has recharged so much there is something on each of the next days. */
export default (
  <Dialog title="豪华首充" width={690} height={1012}>
    <list var="listTab" width={3 * tab + 40} height={tab} spaceX={20} cell={<Tab />} />
    <box var="boxTier" width={width} height={230}>
      <picture skin="ui/fuli/di_haohua.png" width={width} height={230} />
      <picture var="imgRes" x={24} y={-6} width={230} height={230} sample={{ skin: "icon/img_haohua1.png" }} />
      <Html
        var="htmlVal"
        x={270}
        y={46}
        width={316}
        fontSize={sizes.title}
        color={colors.pale}
        sample={{ html: "充值6元" }}
      />
      <Frame kind="panel" x={262} y={106} width={324} height={94}>
        <Html var="htmlDesc" x={20} y={16} width={290} sample={{ html: "连领三天<br/>累计15张招募令" }} />
      </Frame>
    </box>
    <list var="listRwds" width={width} height={3 * 126 + 16} spaceY={8} cell={<Day />} />
    <row width={width} gap={30} justify="center">
      <Frame kind="shade" width={220} height={48}>
        <OnDark var="labYB" y={11} width={220} align="center" sample={{ text: "0/6元" }} />
      </Frame>
      <box width={190} height={68}>
        <Btn var="btnCharge" label="前往充值" />
        <Btn var="btnGet" label="领取" color="red" visible={false} />
        <RedDot var="imgTip" x={168} y={-4} />
      </box>
    </row>
    <control
      is="game.acg.render.sysTools.comp.EntryAni"
      var="ani1"
      parts="boxTier,listRwds"
      x={0}
      y={0}
      width={1}
      height={1}
    />
  </Dialog>
);
