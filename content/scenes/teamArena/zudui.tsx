/*
 * Builds the team arena page in three parts: the season's state on top, the two members in the
 * middle, and the match button, chests and links at the bottom. In the middle, btnMyRace and
 * boxOther share the right half, and the first starts hidden; labRace lies over both cards and
 * starts hidden too. The y values and pins of the two lower parts describe the same places at a
 * height of 1334: 1334 - 806 - 400 = 128, and 370 + 210 = 580 lies 87 above the middle, 667.
 * Change them together.
 */
import { bars, marks, teamArena } from "#builder/art/names";
import { colors, fonts, sizes } from "#builder/art/palette";
import { Btn, Frame, Mark, OnDark, Page, Portrait, RedDot, ShownItem, Small, Strong } from "#kit";

/**
 * Start of the class paths for the member card and the chest cell.
 */
const screens = "gamePlay.proxys.renderImpl.sysImple.Managers.teamArena";

/**
 * Width shared by the three parts. With an x of 24, the lower two end at 726, which leaves 24 on a
 * page 750 wide.
 */
const width = 702;
/**
 * Spread into both the member cards and the panel that invites a partner, so the two can take each
 * other's place exactly. The right card starts at 702 - 336 = 366, which leaves a gap of 30.
 * Contents are centred from the width, as the head is at (336 - 120) / 2 = 108.
 */
const card = { width: 336, height: 420 } as const;

/** One of the two who belong to the player's team. */
const Member = ({ name, x, text }: { name: string; x: number; text: string }) => (
  <control is={`${screens}.TeamArenaMemberBox`} var={name} x={x} y={0} {...card}>
    <Frame kind="panel" {...card} />
    <box name="boxHead" x={(card.width - 120) / 2} y={24} width={120} height={120}>
      <Portrait icon="imgMyIcon" frame="imgMyBorder" size={120} />
    </box>
    <Strong name="labMyName" y={158} width={card.width} align="center" sample={{ text }} />
    <Small
      name="labCp"
      y={194}
      width={card.width}
      align="center"
      color={colors.text}
      sample={{ text: "战力：158200" }}
    />
    <picture name="imgPointIcon" {...teamArena.tiers[2]} x={40} y={230} />
    <Strong name="labRank" x={146} y={244} width={170} sample={{ text: "段位：黄金" }} />
    <Strong name="labPoint" x={146} y={282} width={170} color={colors.amber} sample={{ text: "680分" }} />
    <Btn
      name="btnOption"
      label="退出队伍"
      color="blue"
      size="small"
      x={(card.width - 170) / 2}
      y={346}
      width={170}
      height={54}
    />
  </control>
);

/**
 * A small button of the bottom row that takes whatever Btn takes. The props are spread last so
 * that a caller can override the defaults: btnFmt passes green and gets it, but with the spread in
 * front it would stay blue. Callers place the buttons 142 apart, 132 for the width and 10 for the
 * gap.
 */
const Way = (props: Parameters<typeof Btn>[0]) => (
  <Btn size="small" color="blue" y={0} width={132} height={54} {...props} />
);

/** The chests stand at even distances along their bar, the last one at its end. */
const chest = { width: 72, height: 108 } as const;
/**
 * The part of the bar that the chests depend on. The list reads the same x and width, so moving or
 * stretching the bar takes the chests along.
 */
const bar = { x: 116, width: 540 } as const;
/**
 * Both the list's repeatX and the divisor of the bar, so one change keeps them in step.
 */
const chests = 6;
/**
 * Distance between the centres of two chests, 540 / 6 = 90. The first centre is at 116 + 90 = 206,
 * so the list starts half a chest earlier, at 170, and the gap is 90 - 72 = 18. The sixth centre
 * falls on 116 + 540 = 656, the bar's end. The step has to stay at 72 or more: eight chests would
 * make it 67.5 and the gap -4.5, and they would overlap.
 */
const step = bar.width / chests;

/** The team arena: the player's team, how the season stands, and what it brings. */
export default (
  <Page title="组队竞技" background="teamArena">
    <Frame kind="shade" width={width} height={84}>
      <picture var="imgRType" {...teamArena.stages[2]} x={14} y={12}>
        <OnDark
          var="labRType"
          width={190}
          height={52}
          align="center"
          valign="middle"
          font={fonts.title}
          fontSize={sizes.heading}
          color={colors.white}
          sample={{ text: "比赛期" }}
        />
      </picture>
      <OnDark var="labTeam" x={222} y={28} width={230} sample={{ text: "距离比赛结束还剩" }} />
      <OnDark
        var="labTime"
        x={446}
        y={22}
        width={180}
        color={colors.gold}
        fontSize={32}
        sample={{ text: "105:32:10" }}
      />
      <Mark kind="help" var="btnIntro" x={638} y={18} />
    </Frame>
    <box x={24} y={370} width={width} height={card.height} mouseThrough pin={{ centerY: -87 }}>
      <Member name="boxMy" x={0} text="s1.晚霞" />
      <Frame kind="panel" var="btnMyRace" x={width - card.width} y={0} {...card} mouse visible={false}>
        <picture {...marks.plus} x={128} y={130} width={80} height={80} />
        <Strong text="寻找队友" y={234} width={card.width} align="center" fontSize={28} />
        <Small text="两人同行，胜算更大" y={278} width={card.width} align="center" />
        <RedDot var="imgTipTeamHall" x={card.width - 44} y={10} />
      </Frame>
      <Member name="boxOther" x={width - card.width} text="s1.慕容雪" />
      <Frame kind="shade" var="labRace" x={76} y={110} width={550} height={170} visible={false}>
        <OnDark text="本赛季已经结束" y={42} width={550} align="center" fontSize={32} color={colors.gold} />
        <OnDark text="新赛季开始后可以重新组队" y={98} width={550} align="center" />
      </Frame>
    </box>

    <box x={24} y={806} width={width} height={400} mouseThrough pin={{ bottom: 128 }}>
      <box y={0} width={width} height={110} mouseThrough>
        <Btn var="btnMatch" label="匹配对手" size="wide" pin={{ centerX: 0 }} y={0} width={300} height={82} />
        <box var="boxFightCnt" y={84} width={width} height={30} mouseThrough>
          <row width={width} height={30} gap={10} justify="center">
            <OnDark text="剩余挑战" fontSize={sizes.small} />
            <OnDark
              var="labFifhtCnt"
              width={76}
              fontSize={sizes.small}
              color={colors.gold}
              sample={{ text: "28/30" }}
            />
            <OnDark var="labRecoCnt" width={200} height={28} fontSize={sizes.small} sample={{ text: "01:20:08" }}>
              <OnDark text="后恢复一次" x={92} fontSize={sizes.small} />
            </OnDark>
          </row>
        </box>
      </box>
      <Frame kind="shade" y={132} width={width} height={128}>
        <OnDark text="赛季挑战" x={16} y={30} fontSize={sizes.small} />
        <OnDark var="labBoxCnt" x={16} y={62} color={colors.gold} sample={{ text: "12/60" }} />
        <bar {...bars.orange} var="proRwd" x={bar.x} y={36} width={bar.width} value={0.4} />
        <list
          var="listRwd"
          x={bar.x + step - chest.width / 2}
          y={12}
          width={bar.width}
          height={chest.height}
          repeatX={chests}
          repeatY={1}
          spaceX={step - chest.width}
          cell={
            <control is={`${screens}.TeamArenaBoxRwdBox`} {...chest}>
              <button
                name="btnRwd"
                skin="ui/baseUI/img_box.png"
                stateNum={1}
                x={0}
                y={0}
                width={chest.width}
                height={72}
              />
              <RedDot name="imgTipRwd" x={48} y={0} />
              <OnDark
                name="labCnt"
                y={80}
                width={chest.width}
                align="center"
                fontSize={sizes.small}
                sample={{ text: "10" }}
              />
            </control>
          }
        />
      </Frame>
      <box y={282} width={width} height={54} mouseThrough>
        <Way var="btnRank" label="段位排行" x={0} />
        <Way var="btnDazen" label="大神榜" x={142} />
        <Way var="btnRecord" label="战斗记录" x={284} />
        <Way var="btnShop" label="擂台商店" x={426} />
        <Way var="btnFmt" label="出战阵容" x={568} color="green" />
      </box>
      <Frame kind="tip" var="imgPreviewBG" x={200} y={-12} width={250} height={140} visible={false}>
        <list var="listPrivew" x={12} y={16} width={226} height={106} repeatY={1} spaceX={5} cell={<ShownItem />} />
      </Frame>
    </box>
  </Page>
);
