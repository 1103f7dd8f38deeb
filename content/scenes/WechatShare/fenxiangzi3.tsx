/*
 * Shows one reward list under two level tabs. `listRwd` and the counter exist once, so both have
 * to be filled anew when the other tab is chosen.
 */
import { ActivityPage, activityRoom, Choice, OnDark, RedDot, Sign, Tabs } from "#kit";
import { Counter, RulesAndShop, ShareReward } from "./_sharing";

/**
 * Width of one tab. The bar is 2 * 200 + 12 = 412 wide, and the 2 is written out, so a third tab
 * needs those sums changed.
 */
const tab = 200;
/**
 * From left to right; each entry gives a tab its label and var, and names the red dot inside it.
 */
const tabs = [
  { label: "三十级", name: "btnLev30", dot: "img30Tips" },
  { label: "六十级", name: "btnLev60", dot: "img60Tips" },
];

/** Rewards for friends who have reached a level. */
export default (
  <ActivityPage banner="imgAD" time={false} buttons={<RulesAndShop />}>
    <Counter>
      <picture var="imgLev" width={72} height={36} sample={{ skin: "ui/baseUI/tx_30.png" }} />
      <OnDark text="好友" />
      <OnDark var="labStr" sample={{ text: "(2/7)" }} />
    </Counter>
    <Tabs var="tabLevFunc" x={(activityRoom.width - 2 * tab - 12) / 2} y={28} gap={12} width={2 * tab + 12} height={58}>
      {tabs.map(({ label, name, dot }) => (
        <Choice kind="tab" var={name} label={label} width={tab}>
          <RedDot var={dot} x={tab - 24} y={-6} />
        </Choice>
      ))}
    </Tabs>
    <list
      var="listRwd"
      x={20}
      y={96}
      width={activityRoom.width - 40}
      height={activityRoom.height - 126}
      spaceY={10}
      scroll="vertical"
      pin={{ top: 96, bottom: 30 }}
      cell={<ShareReward />}
    />
    <Sign
      kind="more"
      var="imgArrow"
      x={(activityRoom.width - 44) / 2}
      y={activityRoom.height - 36}
      pin={{ bottom: 4 }}
    />
  </ActivityPage>
);
