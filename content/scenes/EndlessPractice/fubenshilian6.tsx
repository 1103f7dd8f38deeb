/*
 * Stacks two layers under three tabs: the list of milestones, and boxRwd with the rewards by rank.
 * boxRwd starts hidden and the tabs start at index -1, so the milestones are what the layout shows
 * before anything is selected. Within boxRwd a panel holds two more boxes on the same spot, one
 * for the player's rank and one for today's highest floor, each with its own reward list. Whoever
 * shows one of such a pair has to hide the other.
 */
import { bars } from "#builder/art/names";
import { sizes } from "#builder/art/palette";
import { Btn, Dialog, Frame, IconCell, OnDark, RedDot, Sign, Small, Strong, Tabs, Text } from "#kit";

const trial = "gamePlay.proxys.renderImpl.sysImple.Managers.EndlessPractice";
/**
 * Five milestones and their gaps take 5 * 142 + 4 * 10 = 750 of the list's 776, so the edge of a
 * sixth hints that there is more.
 */
const goal = { width: 612, height: 142 } as const;
/**
 * Centred in its tray: 14 + 600 + 14 = 628. Four rows are seen whole and most of a fifth.
 */
const place = { width: 600, height: 112 } as const;

/**
 * A sideways row of reward icons, used with `name` inside cells and with `var` on the page. `cell`
 * comes after the spread, so the icons stay 84 high like the list. A width of 420 shows four of
 * them, 4 * 84 + 3 * 8 = 360, and part of a fifth.
 */
const Rewards = (props: { name?: string; var?: string; x: number; y: number; width: number }) => (
  <list height={84} spaceX={8} repeatY={1} scroll="horizontal" {...props} cell={<IconCell size={84} />} />
);

/**
 * btnGo and btnGo1 share one place and only btnGo1 is visible at first, so showing btnGo means
 * hiding the other. The text lies over the bar and has its x, y and width; the samples agree, as
 * 9/15 is 0.6.
 */
const milestone = (
  <control is={`${trial}.EndlessSuperRwdItem`} {...goal}>
    <Frame kind="row" {...goal} />
    <Strong name="labDesc2" x={20} y={14} sample={{ text: "通关15关" }} />
    <bar name="prog" {...bars.green} x={150} y={16} width={280} value={0.6} />
    <OnDark
      name="labDesc"
      x={150}
      y={16}
      width={280}
      height={26}
      align="center"
      valign="middle"
      fontSize={sizes.small}
      sample={{ text: "9/15" }}
    />
    <Rewards name="listRwd" x={18} y={45} width={420} />
    <Btn name="btnGo" label="领取" size="small" x={468} y={42} visible={false} />
    <Btn name="btnGo1" label="前往" color="green" size="small" x={468} y={42} />
    <RedDot name="imgTip" x={576} y={34} />
  </control>
);

/**
 * Picture and number have the same centre, 34 + 32 = 10 + 56 = 66, so either can mark the rank
 * without shifting the row.
 */
const reward = (
  <control is={`${trial}.RankRwdBox`} {...place}>
    <Frame kind="row" {...place} />
    <picture name="imgRank" x={34} y={24} width={64} height={64} sample={{ skin: "ui/baseUI/1st.png" }} />
    <Strong
      name="labRank"
      x={10}
      width={112}
      height={place.height}
      align="center"
      valign="middle"
      fontSize={sizes.tab}
    />
    <Rewards name="listRwd" x={136} y={14} width={440} />
  </control>
);

/** What the endless trial brings. */
export default (
  <Dialog title="试炼奖励" width={700} height={1040}>
    <Tabs var="tabRank" labelSize={sizes.text} labels="首通奖励,排名奖励,每日奖励" selectedIndex={-1} />
    <box width={628} height={780}>
      <list
        var="listSuper"
        x={8}
        y={0}
        width={goal.width}
        height={776}
        spaceY={10}
        scroll="vertical"
        cell={milestone}
      />
      <box var="boxRwd" x={0} y={0} width={628} height={780} visible={false}>
        <Frame kind="tray" x={0} y={0} width={628} height={610}>
          <list
            var="listRwd"
            x={14}
            y={14}
            width={place.width}
            height={582}
            spaceY={8}
            scroll="vertical"
            cell={reward}
          />
        </Frame>
        <Sign kind="more" var="imgArrow" x={292} y={590} />
        <Small var="labTip" text="每日零点按排名发放，奖励由邮件送达" y={616} width={628} align="center" />
        <Frame kind="panel" x={0} y={650} width={628} height={124}>
          <box var="boxMyRank" x={0} y={0} width={628} height={124} mouseThrough>
            <Text text="我的排名" x={24} y={22} />
            <picture var="imgMyRank" x={50} y={54} width={56} height={56} />
            <Strong var="labMyRank" x={24} y={68} width={110} align="center" sample={{ text: "暂未上榜" }} />
            <Rewards var="listRwdRank" x={160} y={20} width={440} />
          </box>
          <box var="boxRank" x={0} y={0} width={628} height={124} mouseThrough>
            <Text text="今日最高" x={24} y={22} />
            <Strong
              var="labCha"
              x={24}
              y={66}
              width={110}
              align="center"
              fontSize={sizes.heading}
              sample={{ text: "16" }}
            />
            <Rewards var="listMyDailyRwd" x={160} y={20} width={440} />
          </box>
        </Frame>
      </box>
    </box>
  </Dialog>
);
