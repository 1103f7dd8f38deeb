/*
 * Puts two views under one pair of tabs, both in the same box: offers from friends, and the heroes
 * the player has sent. The second view starts hidden and the tabs start at index -1, so no tab is
 * selected until something sets one. `Offer` draws the rows of both; with `friend` it adds the
 * owner's name and a warning that lies over the same spot as the button. All heights follow from
 * the constants below.
 */
import { heroSigns } from "#builder/art/names";
import { colors, sizes } from "#builder/art/palette";
import type { Common } from "#builder/scenes/elements";
import { Btn, Dialog, Frame, HeroCell, RedDot, Small, Strong, Tabs, Text } from "#kit";

/**
 * `Offer` spreads its other properties after this size, so a width or height passed by a caller
 * would win over it.
 */
const row = { width: 612, height: 150 } as const;
/**
 * Used between rows in both lists and between boxSupport and its list, so the height sums below
 * hold for each.
 */
const gap = 8;
/** So many rows are seen at a time. */
const seen = 5;
/**
 * 5 * (150 + 8) + 12 = 802. Less the 20 of padding, 782 is left, exactly five rows and four gaps:
 * 750 + 32. In the second view boxSupport takes the first place, and the list keeps 802 - 20 - 150
 * - 8 = 624, which is four rows and three gaps.
 */
const tray = { width: 628, height: seen * (row.height + gap) + 12 } as const;
/** Above the tray of those whom the player has sent. */
const caption = 36;

/** A hero to lend. Those of friends have an owner, and can be too strong. */
const Offer = ({ friend, ...props }: Common & { friend?: boolean }) => (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.EndlessPractice.SupportMeBox" {...row} {...props}>
    <Frame kind="row" {...row} />
    <HeroCell name="boxCard" signs={null} x={16} y={8} />
    <picture name="imgJob" x={160} y={18} width={36} height={36} sample={{ skin: heroSigns.jobs[1].skin }} />
    <Strong name="labName" x={200} y={22} sample={{ text: "【慕容雪】" }} />
    <row x={164} y={70} gap={6}>
      <Text text="战力" />
      <Strong name="labCP" width={140} sample={{ text: "15820" }} />
    </row>
    {friend && <Small name="labOthersName" x={164} y={108} sample={{ text: "s1.晚霞" }} />}
    <Btn name="btnChoose" label="招募" size="small" x={468} y={50} />
    {friend && (
      <Text
        name="labOverCP"
        text="战力过高"
        x={448}
        y={60}
        width={150}
        align="center"
        color={colors.bad}
        fontSize={sizes.text}
      />
    )}
  </control>
);

/** Heroes whom friends lend each other. */
export default (
  <Dialog title="好友支援" width={700} height={1100}>
    <box width={628} height={58}>
      <Tabs var="tabSupport" labelSize={sizes.text} labels="招募援军,我的派遣" selectedIndex={-1} x={190} y={0} />
      <RedDot var="imgTipSupport" x={420} y={-8} />
    </box>
    <box width={tray.width} height={caption + tray.height}>
      <Frame var="boxSupportMe" kind="tray" x={0} y={caption / 2} {...tray}>
        <list
          var="listSupportMe"
          nothing="今天还没有好友派出英雄"
          x={8}
          y={10}
          width={row.width}
          height={tray.height - 20}
          spaceY={gap}
          scroll="vertical"
          cell={<Offer friend />}
        />
      </Frame>
      <box var="boxMySupport" x={0} y={0} width={tray.width} height={caption + tray.height} visible={false}>
        <Text var="labState" y={0} width={628} align="center" sample={{ text: "今日派遣" }} />
        <Frame kind="tray" x={0} y={caption} {...tray}>
          <vbox x={8} y={10} width={row.width} gap={gap}>
            <Offer var="boxSupport" />
            <list
              var="listMySupport"
              width={row.width}
              height={tray.height - 20 - row.height - gap}
              spaceY={gap}
              scroll="vertical"
              cell={<Offer />}
            />
          </vbox>
        </Frame>
      </box>
    </box>
  </Dialog>
);
