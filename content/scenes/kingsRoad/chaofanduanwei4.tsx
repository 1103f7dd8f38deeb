/*
 * Lays out the reward dialog of the kings' road: two tabs above one list of tiers with their
 * rewards, and a highlighted strip for the player's own tier below it. In that strip listMyRwd and
 * labFirstDesc both start at x 158 and overlap. The text starts hidden, so code that shows it has
 * to hide the list.
 */
import { colors } from "#builder/art/palette";
import { Dialog, Frame, LongList, ShownItem, Small, Strong, Tabs } from "#kit";
import { screens } from "./_kingsRoad";

/**
 * Shared by the tabs, the list, the strip and the closing line, so their edges agree.
 */
const width = 660;
/**
 * Sizes both the cell and the frame behind it; the rewards end at 142 + 470 = 612, inside the 628.
 */
const row = { width: 628, height: 134 } as const;

/** What the tiers of the kings' road bring. */
export default (
  <Dialog title="段位奖励" width={720} height={1130}>
    <Tabs var="tabRwdType" width={width} height={58} gap={6} words={["首达奖励", "段位奖励"]} choice={327} />
    <LongList
      var="listLevRwd"
      more="imgTipMore"
      width={width}
      height={736}
      cell={
        <control is={`${screens}.KRLevRwdCell`} {...row}>
          <Frame kind="row" {...row} />
          <icon name="imgLev" x={22} y={8} width={88} height={88} sample={{ resID: "img_wzdw12.png" }} />
          <Strong name="labLevName" y={98} width={132} align="center" fontSize={20} sample={{ text: "将军三阶" }} />
          <list name="listRwd" x={142} y={14} width={470} height={106} repeatY={1} spaceX={8} cell={<ShownItem />} />
        </control>
      }
    />
    <Frame kind="rowSelected" width={width} height={134}>
      <Small text="我的段位" x={20} y={34} />
      <Strong var="labCurLev" x={20} y={64} width={130} sample={{ text: "侠士三阶" }} />
      <list var="listMyRwd" x={158} y={14} width={470} height={106} repeatY={1} spaceX={8} cell={<ShownItem />} />
      <Small
        var="labFirstDesc"
        text="每个赛季首次提升到对应段位后手动领取"
        x={158}
        y={56}
        width={480}
        align="center"
        color={colors.text}
        visible={false}
      />
    </Frame>
    <box width={width} height={28}>
      <Small var="labSeasonRwd" text="赛季结束后邮件发放奖励" width={width} align="center" color={colors.text} />
    </box>
  </Dialog>
);
