import { ActivityList, ActivityPage, activityRoom, Btn, Frame, Html, OnDark, RewardRow } from "#kit";

const names = { rewards: "rwds", button: "done", dot: "tip" };

/** A gift, and the way to the ingot shop until it is reached. */
const Gift = () => (
  <RewardRow folder="welfare.leap" is="WealLeapBox" names={names}>
    <Btn name="charge" label="充值" color="blue" x={506} y={76} width={162} height={64} visible={false} />
  </RewardRow>
);

/** Gifts for the days on which a player recharges. */
export default (
  <ActivityPage
    skin="ui/common/bg_leichong.png"
    time={false}
    buttons={
      <Frame kind="shade" direction="row" width={240} height={48} padding={[0, 16]} gap={8} align="center">
        <OnDark text="今日已充值" />
        <OnDark var="labYB" width={80} color="#ffd75e" sample={{ text: "6元" }} />
      </Frame>
    }
  >
    <Html var="htmlDesc" x={0} y={24} width={activityRoom.width} align="center" />
    <ActivityList
      var="listRwds"
      more="imgMore"
      y={62}
      height={activityRoom.height - 92}
      pin={{ top: 62, bottom: 30 }}
      cell={<Gift />}
    />
  </ActivityPage>
);
