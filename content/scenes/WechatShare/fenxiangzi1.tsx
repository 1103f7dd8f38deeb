import { ActivityList, ActivityPage, Html, OnDark } from "#kit";
import { Counter, RulesAndShop, ShareReward } from "./_sharing";

/** Rewards for shares, or for the friends who come by them. */
export default (
  <ActivityPage banner="imgAD" time={false} buttons={<RulesAndShop />}>
    <Counter>
      <OnDark var="labStr" sample={{ text: "今日已邀请玩家：" }} />
      <Html var="htmlStr" wordWrap={false} sample={{ html: "<span color='#ffe59e'>(1/5)</span>" }} />
    </Counter>
    <ActivityList var="listRwd" more="imgArrow" cell={<ShareReward />} />
  </ActivityPage>
);
