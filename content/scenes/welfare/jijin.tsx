/*
 * Lays out a fund page in three layers: a list of funds among the page's buttons, a panel on the
 * chosen fund with its price button, and a list of rewards below. Two lines of text share one
 * place in the panel, and the second is hidden at first, so only one of them should be visible at
 * a time.
 */
import { sizes } from "#builder/art/palette";
import { ActivityList, ActivityPage, activityRoom, Btn, Mark, OnDark, RedDot, RewardRow } from "#kit";

/**
 * Only the fund cell needs the full path; RewardRow is given just a folder and a class name.
 */
const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";
/**
 * Leaves 20 free on each side, as the panel starts at x 20.
 */
const width = activityRoom.width - 40;
/**
 * Where the rewards begin. The panel ends at 24 + 244 = 268, which leaves a gap of 18. The list's
 * y, height and pin all use this value, so they move together.
 */
const top = 286;

const Fund = () => (
  <control is={`${screens}.welfare.fund.FundTabCell`} width={170} height={62} mouse>
    <picture name="fund" skin="ui/fuli/btn_jijin1.png" width={170} height={62} />
    <RedDot name="tip" x={148} y={-4} />
  </control>
);

/**
 * Tells RewardRow what to call each of its parts: the goal text becomes "name", for instance, and
 * the button "btnGet".
 */
const names = { goal: "name", rewards: "listItem", progress: "pro", button: "btnGet", dot: "tip" };

/** Funds that are bought by stages, with rewards for how far the player comes. */
export default (
  <ActivityPage
    skin="ui/common/bg_jijin.png"
    time={false}
    buttons={
      <>
        <list var="listType" width={360} height={62} spaceX={16} cell={<Fund />} />
        <Mark kind="help" var="btnIntro" />
      </>
    }
  >
    <picture skin="ui/fuli/di_jijin.png" x={20} y={24} width={width} height={244} />
    <picture var="imgRes" x={32} y={22} width={236} height={236} sample={{ skin: "ui/jijin/img_jijin1.png" }} />
    <OnDark var="labGrade" x={286} y={48} fontSize={sizes.title} sample={{ text: "第1期" }} />
    <hbox var="boxTip" x={286} y={108} height={40} space={6} align="center">
      <OnDark text="可领" />
      <OnDark var="lab1" fontSize={32} color="#ffd75e" sample={{ text: "1500" }} />
      <OnDark text="元宝，超值" />
      <OnDark var="lab2" fontSize={32} color="#ffd75e" sample={{ text: "5" }} />
      <OnDark text="倍" />
    </hbox>
    <hbox var="boxTip2" x={286} y={108} height={40} space={6} align="center" visible={false}>
      <OnDark text="可领" />
      <OnDark var="lab3" fontSize={32} color="#ffd75e" sample={{ text: "1500" }} />
      <OnDark text="元宝" />
    </hbox>
    <Btn var="btnBuy" label="30元购买" x={286} y={172} />
    <ActivityList
      var="listItem"
      more="imgMore"
      y={top}
      height={activityRoom.height - top - 30}
      pin={{ top, bottom: 30 }}
      cell={<RewardRow folder="welfare.fund" is="FundRwdBox" names={names} />}
    />
  </ActivityPage>
);
