/*
 * Draws the main screen of the ladder: five rivals on steps in the middle, the season's facts
 * above them, and the player's rank, actions and ways to other dialogs below. The pins repeat the
 * plain positions for a scene 1334 high: the stairs have their middle at 250 + 375 = 625, which is
 * 42 above 667, and the lower box ends at 1318, 16 above the edge. Change y or height there
 * together with the pin. The closing bracket after the purchasable fights is part of labBuyTime's
 * text, so code that fills this label must supply it.
 */
import { colors, sizes } from "#builder/art/palette";
import { Btn, Frame, Mark, OnDark, PlayerBar, RedDot, Ribbon, Strong } from "#kit";

/** Where rivals stand on the stairs, the best above the others. */
const steps = [
  { x: 255, y: 0 },
  { x: 10, y: 120 },
  { x: 500, y: 120 },
  { x: 105, y: 410 },
  { x: 405, y: 410 },
];
/**
 * With this width the top step is centred at 255 + 120 = 375, half of the scene, and the other
 * steps mirror each other around it. The lowest ones end at 410 + 330 = 740, inside the box of
 * 750.
 */
const step = { width: 240, height: 330 } as const;
/**
 * Height within a step at which the figure stands. Cloud, shade, rank and words are all placed
 * relative to it, so changing it moves the whole group; the shade already ends at 236 + 24 + 66 =
 * 326 of 330.
 */
const foot = 236;

/**
 * The index sets the field, box0 to box4, and follows the order of steps, so box0 is the top
 * place. Later steps are drawn over earlier ones where they overlap. The inner names repeat in
 * each box and are unique only within it.
 */
const Rival = ({ index, x, y }: { index: number; x: number; y: number }) => (
  <control
    is="gamePlay.proxys.renderImpl.sysImple.Managers.ladder.RivalInfoBox"
    var={`box${index}`}
    x={x}
    y={y}
    {...step}
    mouse
  >
    <picture skin="ui/ladder/img_yunjie.png" x={0} y={foot - 34} width={step.width} height={110} />
    <Frame kind="shade" x={24} y={foot + 24} width={step.width - 48} height={66} />
    <box name="boxModel" x={step.width / 2} y={foot} width={1} height={1} scale={0.55} />
    <box name="boxRank" x={8} y={foot - 14} width={64} height={64}>
      <picture name="imgRank" skin="ui/ladder/img_mingci.png" width={64} height={64} />
      <Strong
        name="labRank"
        width={64}
        height={62}
        align="center"
        valign="middle"
        fontSize={sizes.small}
        sample={{ text: `${86 + index}` }}
      />
    </box>
    <OnDark name="labName" y={foot + 30} width={step.width} align="center" sample={{ text: "s2.苏小小" }} />
    <OnDark
      name="labCP"
      y={foot + 60}
      width={step.width}
      align="center"
      fontSize={sizes.small}
      color={colors.gold}
      sample={{ text: "战力318200" }}
    />
  </control>
);

/**
 * The defaults stand before the spread, so a caller can override each of them. Buttons of 128
 * placed 152 apart leave gaps of 24. Children pass through as well, as the red dot of the reports
 * does.
 */
const Way = (props: Parameters<typeof Btn>[0]) => (
  <Btn size="small" color="blue" y={0} width={128} height={54} {...props} />
);

/** The ladder: a stair into the sky, on which the players of all servers stand. */
export default (
  <scene width={750} height={1334}>
    <picture var="imgAdptBg" skin="ui/baseUI/img_heidi.png" width={750} height={1334} mouse />
    <picture skin="ui/ladder/bg_tianti.jpg" width={750} height={1625} pin={{ centerX: 0, centerY: 0 }} />
    <PlayerBar />
    <Ribbon title="跨服天梯" x={165} y={120} />
    <Mark kind="help" var="btnIntro" x={686} y={136} />
    <Frame kind="shade" x={8} y={206} width={230} height={42} />
    <Frame kind="shade" x={470} y={206} width={272} height={42} />
    <hbox x={20} y={212} height={32} gap={8} align="center">
      <OnDark text="赛季剩余" fontSize={sizes.small} />
      <OnDark var="labTime2Over" fontSize={sizes.small} color={colors.gold} sample={{ text: "5天08小时" }} />
    </hbox>
    <OnDark
      var="labTipCond"
      text="竞技场历史前100名可参加"
      x={430}
      y={214}
      width={300}
      align="right"
      fontSize={sizes.small}
    />
    <box x={0} y={250} width={750} height={750} mouseThrough pin={{ centerY: -42 }}>
      {steps.map((place, index) => (
        <Rival index={index} {...place} />
      ))}
    </box>

    <box x={24} y={1000} width={702} height={318} mouseThrough pin={{ bottom: 16 }}>
      <Frame kind="shade" width={702} height={76}>
        <OnDark text="我的排名" x={24} y={24} fontSize={sizes.small} />
        <OnDark var="labMyRank" x={118} y={20} width={130} color={colors.gold} sample={{ text: "暂未上榜" }} />
        <OnDark text="天梯积分" x={258} y={24} fontSize={sizes.small} />
        <OnDark var="labMyScore" x={352} y={20} width={150} color={colors.gold} sample={{ text: "1280" }} />
        <Btn var="btnEmbattle" label="天梯阵容" color="green" size="small" x={544} y={11} width={140} height={54} />
      </Frame>
      <row y={92} width={702} height={72} gap={30} justify="center">
        <Btn var="btnRefresh" label="换一批" color="blue" width={200} height={70} />
        <Btn var="btnAuto" label="一键挑战" width={240} height={70} />
      </row>
      <hbox y={176} height={40} gap={6} align="center" pin={{ centerX: 0 }}>
        <OnDark text="今日剩余挑战" fontSize={sizes.small} />
        <OnDark var="labFightTime" fontSize={sizes.small} color={colors.gold} sample={{ text: "5" }} />
        <OnDark text="(可购买" fontSize={sizes.small} />
        <OnDark var="labBuyTime" fontSize={sizes.small} sample={{ text: "5)" }} />
        <Mark kind="plus" var="btnBuyTime" width={40} height={40} />
      </hbox>
      <box y={240} width={702} height={64} mouseThrough>
        <Mark kind="back" var="btnClose" x={-8} y={-10} />
        <Way var="btnRank" label="天梯排行" x={98} />
        <Way var="btnDazen" label="英雄殿" x={250} />
        <Way var="btnReport" label="战 报" x={402}>
          <RedDot var="imgTipRecord" x={106} y={-8} />
        </Way>
        <Way var="btnShop" label="天梯商店" x={554} />
      </box>
    </box>
  </scene>
);
