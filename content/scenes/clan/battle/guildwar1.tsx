/*
 * Puts three views in one dialog, guilds, players and stage rewards, and lays them at the same
 * spot under a row of tabs. The guild view is visible at first and the others start hidden, so
 * whoever handles the tabs has to show one and hide the rest. The two rankings are built alike: a
 * scrolling list in a tray, and below it the player's own row, made by the same component with
 * `own` set. The reward view pairs its list with a panel for the current stage instead.
 */
import { frames } from "#builder/art/names";
import { colors } from "#builder/art/palette";
import { Dialog, Frame, IconCell, Place, Portrait, Sign, Small, Strong, Tabs } from "#kit";
import { OwnRank } from "../_places";
import { battle } from "./_war";

/**
 * The three tabs fill it exactly: 3 * 216 + 2 * 6 = 660.
 */
const width = 660;
/**
 * 16 less than the view at both sides: 660 - 2 * 16 = 628. With gaps of 6, a ranking list 748 high
 * shows six full rows and 64 of a seventh, which hints that it scrolls.
 */
const row = { width: 628, height: 108 } as const;
/**
 * Higher than a ranking row, since it holds reward icons in a list 106 high. Five rows take 5 *
 * 134 + 4 * 6 = 694 of the 702 in the list.
 */
const stage = { width: 628, height: 134 } as const;
/**
 * The common place of the three views. Its height has to hold the lower part of each: the own row
 * ends at 786 + 108 = 894, the panel of the current stage at 742 + 150 = 892.
 */
const whole = { x: 0, y: 0, width, height: 900 } as const;

/** The ground of a place; the own one is set apart. */
const ground = (own?: boolean) => (own ? frames.rowSelected : frames.row);

/**
 * Serves as list cell and as own row. The own one gets a `var`, by which the screen reaches it,
 * and an `x` of 16, which lines it up with the list inside the tray; a cell gets neither, as the
 * list places it. `OwnRank` replaces `Place` there because the player's guild may have no rank.
 * `row` is spread after the ground, so its size wins over one that the frame brings.
 */
const Clan = ({ own }: { own?: boolean }) => (
  <control is={`${battle}.CBClanRankCell`} var={own ? "boxMyClanRankInfo" : undefined} x={own ? 16 : 0} {...row}>
    <picture {...ground(own)} {...row} />
    {own ? <OwnRank x={10} y={22} /> : <Place x={14} y={22} />}
    <icon name="imgStage" x={92} y={18} width={72} height={72} sample={{ resID: "flag_duanwei1.png" }} />
    <Strong name="labName" x={176} y={18} width={230} sample={{ text: "s2.清风寨" }} />
    <Small text="战力" x={176} y={62} />
    <Small name="labCP" x={222} y={62} width={180} color={colors.text} sample={{ text: "1627500" }} />
    <Strong name="labLev" x={430} y={18} width={180} align="right" color={colors.amber} sample={{ text: "破阵" }} />
    <Small text="积分" x={470} y={62} />
    <Small name="labScore" x={516} y={62} width={94} align="right" color={colors.text} sample={{ text: "126" }} />
  </control>
);

/**
 * Follows the same pattern as `Clan`, with a portrait in place of the stage flag; it ends at 92 +
 * 84 = 176, and the texts start 16 further on.
 */
const Hero = ({ own }: { own?: boolean }) => (
  <control is={`${battle}.CBPlayerRankCell`} var={own ? "boxMyRankInfo" : undefined} x={own ? 16 : 0} {...row}>
    <picture {...ground(own)} {...row} />
    {own ? <OwnRank x={10} y={22} /> : <Place x={14} y={22} />}
    <Portrait x={92} y={12} size={84} />
    <Strong name="labName" x={192} y={18} width={240} sample={{ text: "s1.慕容雪" }} />
    <Small text="战力" x={192} y={62} />
    <Small name="labCP" x={238} y={62} width={180} color={colors.text} sample={{ text: "158200" }} />
    <Small text="功勋" x={450} y={44} />
    <Strong name="labContr" x={500} y={40} width={110} color={colors.amber} sample={{ text: "480" }} />
  </control>
);

/**
 * The name's width of 128 and the reward list at 140 recur in the panel of the current stage
 * below, which also stands at 16, so the columns of both line up.
 */
const stageRow = (
  <control is={`${battle}.CBStageCell`} {...stage}>
    <Frame kind="row" {...stage} />
    <icon name="imgStage" x={22} y={10} width={84} height={84} sample={{ resID: "crown_duanwei6.png" }} />
    <Strong name="labName" x={0} y={96} width={128} align="center" sample={{ text: "无双" }} />
    <list name="listRwd" x={140} y={14} width={470} height={106} repeatY={1} spaceX={12} cell={<IconCell />} />
  </control>
);

/** Guilds and players of the season, and what its stages bring. */
export default (
  <Dialog title="家族战排行" width={720} height={1146}>
    <Tabs
      var="tabRankType"
      width={width}
      height={58}
      gap={6}
      words={["家族排行", "个人排行", "段位奖励"]}
      choice={216}
    />
    <box width={width} height={900} mouseThrough>
      <box var="boxClanList" {...whole}>
        <Frame kind="tray" x={0} y={0} width={width} height={776}>
          <list
            var="listClan"
            x={16}
            y={14}
            width={row.width}
            height={748}
            spaceY={6}
            scroll="vertical"
            cell={<Clan />}
          />
        </Frame>
        <box x={0} y={786} width={width} height={row.height}>
          <Clan own />
        </box>
      </box>
      <box var="boxPlayerList" {...whole} visible={false}>
        <Frame kind="tray" x={0} y={0} width={width} height={776}>
          <list
            var="listPlayer"
            x={16}
            y={14}
            width={row.width}
            height={748}
            spaceY={6}
            scroll="vertical"
            cell={<Hero />}
          />
        </Frame>
        <box x={0} y={786} width={width} height={row.height}>
          <Hero own />
        </box>
      </box>
      <box var="boxStageRwd" {...whole} visible={false}>
        <Frame kind="tray" x={0} y={0} width={width} height={730}>
          <list
            var="listStageRwd"
            x={16}
            y={14}
            width={stage.width}
            height={702}
            spaceY={6}
            scroll="vertical"
            cell={stageRow}
          />
          <Sign kind="more" var="imgTipMoreStage" x={308} y={700} visible={false} />
        </Frame>
        <Frame kind="rowSelected" x={16} y={742} width={628} height={150}>
          <Small text="当前段位" x={0} y={38} width={128} align="center" />
          <Strong var="labMyStage" x={0} y={70} width={128} align="center" sample={{ text: "扬旗" }} />
          <list
            var="listMyStageRwd"
            x={140}
            y={22}
            width={470}
            height={106}
            repeatY={1}
            spaceX={12}
            cell={<IconCell />}
          />
        </Frame>
      </box>
    </box>
  </Dialog>
);
