/*
 * Lays out a page in three bands: a podium, a dialog frame with the player's figures, a short
 * ranking, today's rewards and the start button, and a strip of entrances below. Two cell
 * templates are built first and handed to the lists, `top` to listRank and `reward` to
 * listTodayRwd. Named parts inside a cell carry `name`, since a cell serves many rows, while parts
 * of the page itself carry `var`. The lower two bands are pinned to the bottom, and 500 + 560 +
 * 274 and 1086 + 120 + 128 both make 1334, so y, height and pin have to change together.
 */
import { colors, sizes } from "#builder/art/palette";
import { Btn, Entrance, Frame, Heading, IconRoom, Mark, Page, Podium, RedDot, Small, Strong, Text } from "#kit";

/**
 * Ends at Managers because the cells and the podium go on from there differently: practice, Others
 * and EndlessPractice.
 */
const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";
/**
 * Sizes the ranking's cell and gives listRank its width. At 52 high, three rows fill 156 of the
 * list's 160, so a taller row would push the third partly out of view.
 */
const line = { width: 308, height: 52 } as const;

/**
 * The floor is right-aligned and ends at 210 + 90 = 300, 8 short of the row's edge. The picture is
 * centred in the height: 4 + 44 + 4 = 52.
 */
const top = (
  <control is={`${screens}.practice.PracticeTowerTop`} {...line}>
    <picture name="imgRank" x={4} y={4} width={44} height={44} sample={{ skin: "ui/baseUI/1st.png" }} />
    <Text name="labName" x={54} y={14} width={180} fontSize={sizes.small} sample={{ text: "s12.最长的七字名" }} />
    <Strong name="labFloor" x={210} y={12} width={90} align="right" sample={{ text: "36关" }} />
  </control>
);

/** A reward of today; those for a new floor and those of every floor bear a tag. */
const reward = (
  <control is={`${screens}.Others.IconGridNameCellL`} width={106} height={106}>
    <IconRoom x={0} y={0} />
    {[
      ["first", "首通", "#d8452f"],
      ["daily", "每日", "#3b9063"],
    ].map(([name, text, color]) => (
      <picture name={name} skin="ui/baseUI/di_lv2.png" sizeGrid="0,12,0,12" x={-4} y={-4} width={58} height={28}>
        <Small
          text={text}
          width={58}
          height={28}
          align="center"
          valign="middle"
          fontSize={18}
          color={colors.pale}
          stroke={2}
          strokeColor={color}
        />
      </picture>
    ))}
  </control>
);

/** The endless trial: who has come furthest, where the player is, and the way in. */
export default (
  <Page title="无尽试炼" background="fire">
    <Mark kind="help" var="btnIntro" x={680} y={36} />
    <Podium is={`${screens}.EndlessPractice.TopThreeRoleBox`} value x={55} y={108} />
    <Frame kind="dialog" x={14} y={500} width={722} height={560} pin={{ bottom: 274 }}>
      <Frame kind="tray" x={30} y={30} width={316} height={218}>
        <Text text="今日最高" x={20} y={22} />
        <Strong var="labTodayTopFloor" x={130} y={14} fontSize={sizes.title} sample={{ text: "16" }} />
        <Small var="labTodayFloor" x={20} y={62} width={280} sample={{ text: "今日已通11关" }} />
        <Text text="历史最高" x={20} y={104} />
        <Strong var="labTopFloor" x={130} y={104} sample={{ text: "21" }} />
        <Text text="我的排名" x={20} y={144} />
        <Strong var="labRank" x={130} y={144} sample={{ text: "暂未上榜" }} />
        <Small text="每天都从熟悉的地方出发" x={20} y={184} />
      </Frame>
      <Frame kind="tray" x={360} y={30} width={332} height={218}>
        <list var="listRank" x={12} y={8} width={line.width} height={160} cell={top} repeatX={1} />
        <Text
          var="labRankDetail"
          text="查看排行 >"
          x={170}
          y={178}
          width={146}
          align="right"
          color={colors.good}
          mouse
        />
      </Frame>
      <Heading title="今日奖励" x={201} y={256} />
      <list
        var="listTodayRwd"
        x={36}
        y={308}
        width={650}
        height={112}
        spaceX={14}
        repeatY={1}
        scroll="horizontal"
        cell={reward}
      />
      <Btn var="btnCha" color="red" size="wide" x={226} y={430}>
        <picture var="imgBtn" skin="ui/fuben/tx_jrzz.png" pin={{ centerX: 0, centerY: -3 }} />
        <RedDot var="imgTipFight" x={244} y={-4} />
      </Btn>
      <Small var="labStartFloor" y={514} width={722} align="center" sample={{ text: "（第6关开始）" }} />
    </Frame>
    <box x={0} y={1086} width={750} height={120} mouseThrough pin={{ bottom: 128 }}>
      <Entrance kind="support" var="btnSupport" dot="imgTipFriend" x={190} y={0} />
      <Entrance kind="trialRewards" var="btnRwd" dot="imgTipRwd" x={325} y={0} />
      <Entrance kind="rank" var="btnRank" x={460} y={0} />
    </box>
  </Page>
);
