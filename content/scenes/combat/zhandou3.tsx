/*
 * Lays the controls of a battle and those of the hunt into one scene without a picture of its own
 * behind them. Both sets stand on the same ground near the bottom: the small buttons are at y
 * 1146, while the hunt's box runs from 1020 to 1210, so they are meant to be shown in turn. Nearly
 * everything lies in boxHideWLoading, and the back mark stands outside it, so hiding that box
 * leaves the way back on the screen. Empty areas let the mouse through to what is below.
 */
import { battle } from "#builder/art/names";
import { colors } from "#builder/art/palette";
import { Btn, Entrance, IconCell, Mark, OnDark, Progress, RedDot, Sign } from "#kit";

/**
 * The size the scene is designed for; the coordinates inside the full-size boxes count from its
 * top left corner.
 */
const whole = { x: 0, y: 0, width: 750, height: 1334 } as const;
/**
 * Makes the two nested boxes follow their parent's sides. The bottom pins of the buttons are
 * measured from these boxes, so without it the buttons would stay at the height of the 1334 layout
 * on a taller screen.
 */
const filled = { left: 0, right: 0, top: 0, bottom: 0 };
/** Above the bar of the town. */
const foot = { y: 1146, bottom: 138 };
/**
 * Shared by the buttons of the bottom row, which add a var, a colour and an x. Their x values go
 * in steps of 102, from 116 and 218 to 424, 526 and 628, which leaves 6 between buttons 96 wide.
 * The y and the bottom pin describe one position: 1334 - 1146 - 138 = 50 is left for the height,
 * so change them together.
 */
const small = { width: 96, size: "small", y: foot.y, pin: { bottom: foot.bottom } } as const;

/**
 * One battle of a series: a neutral point with the signs for won and lost laid over it. The two
 * signs have names so that they can be switched for each battle, while the point has none and
 * stays as it is. Three cells fit the list, as 3*32 + 2*6 = 108 of its 110.
 */
const round = (
  <box width={32} height={32}>
    <Sign kind="pointOff" x={7} y={7} />
    <Sign kind="ticked" name="win" x={1} y={3} width={30} height={26} />
    <Sign kind="minus" name="lose" x={3} y={3} width={26} height={26} gray />
  </box>
);

/** The controls over a battle, and over the hunt that goes on by itself. */
export default (
  <scene width={750} height={1334} mouseThrough>
    <box var="imgAdptBg" {...whole} mouseEnabled={false} />
    <box var="boxHideWLoading" {...whole} mouseThrough pin={filled}>
      <box var="boxChlgInfoB" {...whole} mouseThrough pin={filled}>
        <Btn {...small} var="btnBuff" label="状态" color="green" x={116} />
        <Btn {...small} var="btnPause" label="暂停" color="blue" x={424} />
        <Btn {...small} var="btnSpeed" color="blue" x={526}>
          <picture var="imgSpeed" x={12} y={1} width={72} height={48} sample={{ skin: "ui/zhandou/2times.png" }} />
        </Btn>
        <Btn {...small} var="btnSkip" label="跳过" x={628} />
      </box>
      <Btn {...small} var="btnBack" label="放弃" color="red" x={218} visible={false} />
      <picture var="imgPlayed" {...battle.round} x={245} y={192}>
        <OnDark var="labPlayed" text="战绩" x={40} width={60} height={40} valign="middle" />
        <control
          is="gamePlay.proxys.renderImpl.sysImple.Managers.combat.RoundBox"
          var="boxRound"
          x={104}
          y={4}
          width={110}
          height={32}
        >
          <list name="rounds" width={110} height={32} spaceX={6} repeatY={1} cell={round} />
        </control>
      </picture>
      <box var="imgTargetHP" x={0} y={104} width={750} height={40}>
        <OnDark text="累计伤害" x={14} y={6} color={colors.gold} />
        <OnDark var="labDmg" x={114} y={6} width={130} sample={{ text: "1258000" }} />
        <Progress var="progTargetHP" color="red" x={510} y={30} width={232} />
        <OnDark
          var="labTargetHP"
          x={494}
          y={4}
          width={248}
          height={26}
          align="right"
          valign="middle"
          fontSize={20}
          sample={{ text: "1258000/3000000" }}
        />
      </box>
      <box var="boxEndless" x={0} y={150} width={750} height={1} mouseThrough />
      <box var="boxFightInfo" x={0} y={1020} width={750} height={190} mouseThrough pin={{ bottom: 124 }}>
        <Entrance kind="formation" var="btnFormat" x={104} y={86} />
        <Entrance kind="relic" var="btnRelic" closes x={206} y={86} dot="imgTipRelic" />
        <Entrance kind="quickHunt" var="btnQuickHunt" closes x={308} y={86} dot="imgTipQuickHunt" />
        <OnDark text="可能掉落" x={436} y={10} fontSize={20} />
        <OnDark
          var="labPower"
          x={522}
          y={10}
          width={200}
          align="right"
          fontSize={20}
          sample={{ text: "推荐战力 183600" }}
        />
        <list
          var="listDropItems"
          x={436}
          y={38}
          width={286}
          height={64}
          spaceX={10}
          repeatY={1}
          scroll="horizontal"
          cell={<IconCell size={64} />}
        />
        <box var="boxChlg" x={452} y={108} width={270} height={82} mouse>
          <Btn var="btnChlg" color="red" size="wide">
            <picture var="imgChlg" skin="ui/zhandou/tx_tzsl.png" pin={{ centerX: 0, centerY: -3 }} />
          </Btn>
        </box>
      </box>
      <box var="boxHuntTreasure" x={275} y={860} width={200} height={170} mouse pin={{ bottom: 304 }}>
        <box var="imgEffRwd" x={100} y={110} width={1} height={1} />
        <box var="imgHuntTreasure" x={100} y={100} width={1} height={1} />
        <Progress var="progHuntT" color="orange" y={140} width={200} />
        <OnDark var="labHuntTime" y={142} width={200} align="center" fontSize={20} sample={{ text: "11:59:59" }} />
        <RedDot var="imgTipRwd" x={160} y={20} />
      </box>
    </box>
    <Mark kind="back" var="btnClose" x={12} y={foot.y - 26} pin={{ bottom: foot.bottom }} />
  </scene>
);
