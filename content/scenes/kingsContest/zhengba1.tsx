/*
 * Lays out the contest's main screen in layers, from back to front: a background, a scrolling
 * `listTree`, the `panelIsland`, and over these the plates, progress marks and buttons. The order
 * matters, since later siblings cover earlier ones. `listTree` ignores the mouse, so drags go to
 * what lies with it on the screen. The panel is declared without children and ends 222 pixels
 * above the bottom, so the 230 high band there overlaps it by 8. `Way` builds its picture's path
 * from `kind`: `paihang` gives `ui/zhengba/sbtn_zbpaihang.png`.
 */
import { battle, harbour, kings, marks, pages } from "#builder/art/names";
import { colors, sizes } from "#builder/art/palette";
import type { Common } from "#builder/scenes/elements";
import type { Children } from "#builder/scenes/jsx-runtime";
import { Btn, Mark, OnDark, RedDot, Sign } from "#kit";
import { Silk, sampleTier } from "./_kings";

/** Half of the way from one mark to the next; it fills upwards. */
const half = { length: 30, x: 37 };

/**
 * Both parts are laid out flat and turned by -90 degrees about their own origin, so width runs
 * upwards from `foot` and height runs to the right. With `foot` 124 they cover y 94 to 124. The
 * plate spans x 35 to 49 and the bar x 37 to 47, which leaves a rim of 2 on either side and
 * centres both on 42, the middle of the 84 wide cell. The plate must come first, or it would cover
 * the bar. The bar starts full, with `value` 1.
 */
const HalfWay = ({ ground, fill, foot }: { ground: string; fill: string; foot: number }) => (
  <>
    <picture
      {...battle.barPlate}
      name={ground}
      x={half.x - 2}
      y={foot}
      width={half.length}
      height={14}
      rotation={-90}
    />
    <bar {...battle.life} name={fill} x={half.x} y={foot} width={half.length} height={10} rotation={-90} value={1} />
  </>
);

/**
 * The parts stack without a gap: a half way of 30, the icon of 64 and another 30 make the height
 * of 124. The pieces named `imgUp...` lie at the bottom of the cell, y 94 to 124, and those named
 * `imgDown...` at the top, y 0 to 30. `listRankProgressBar` sets no vertical spacing, so the
 * halves of neighbouring cells meet in one line, and five cells fill it: 5 * 124 = 620. Change the
 * icon's size or `half.length` and the cell's height has to follow.
 */
const mark = (
  <control
    is="gamePlay.proxys.renderImpl.sysImple.Managers.crossServer.kingsContest.ZhuwangPBarCell"
    width={84}
    height={124}
  >
    <HalfWay ground="imgUpBg" fill="imgUpProg" foot={124} />
    <HalfWay ground="imgDownBg" fill="imgDownProg" foot={half.length} />
    <picture name="icon" x={10} y={30} width={64} height={64} mouse sample={{ skin: sampleTier.badge }} />
    <Sign kind="ticked" name="imgAv" x={50} y={66} width={32} height={27} />
  </control>
);

/** The ways to what belongs to the contest, by the ends of their pictures' names. */
const Way = ({ kind, children, ...props }: Common & { kind: string; children?: Children }) => (
  <button skin={`ui/zhengba/sbtn_zb${kind}.png`} width={90} height={100} stateNum={1} {...props}>
    {children}
  </button>
);

/** The islands of all tiers in the noon sky, and the way to everything that belongs to the contest. */
export default (
  <scene width={750} height={1334}>
    <picture var="imgAdptBg" skin={pages.contestOfKings.skin} width={750} height={1334} mouse />
    <list
      var="listTree"
      width={750}
      height={1334}
      scroll="vertical"
      mouseEnabled={false}
      pin={{ top: 0, bottom: 0 }}
      cell={
        <box width={750} height={480}>
          <picture {...kings.drift} />
        </box>
      }
    />
    <panel var="panelIsland" width={750} height={1112} scroll="vertical" pin={{ top: 0, bottom: 222 }} />

    <Silk x={10} y={10} width={330} height={132}>
      <OnDark
        var="labMyRankName"
        x={22}
        y={17}
        width={286}
        fontSize={30}
        bold
        color={colors.gold}
        sample={{ text: "将军三阶" }}
      />
      <row x={22} y={55} height={30} gap={8}>
        <OnDark text="段位积分" fontSize={sizes.small} />
        <OnDark var="labMyPoint" width={120} fontSize={sizes.small} color={colors.white} sample={{ text: "645" }} />
      </row>
      <row x={22} y={84} height={30} gap={8}>
        <OnDark text="赛季剩余" fontSize={sizes.small} />
        <OnDark var="labTime" width={160} fontSize={sizes.small} color={colors.white} sample={{ text: "12天05小时" }} />
      </row>
    </Silk>
    <Silk x={410} y={10} width={330} height={132}>
      <picture var="imgRwd" {...harbour.chests[4]} x={14} y={12} mouse>
        <picture var="imgFirst" {...marks.redDot} x={96} y={-2} visible={false} />
      </picture>
      <OnDark text="首达奖励" x={142} y={24} color={colors.gold} />
      <OnDark var="labRwdRankName" x={142} y={62} width={180} fontSize={18} sample={{ text: "段位达到将军三阶" }} />
    </Silk>

    <list
      var="listRankProgressBar"
      x={6}
      y={150}
      width={84}
      height={620}
      repeatX={1}
      cell={mark}
      sample={{ array: [{ tier: {} }, {}, {}, {}, {}] }}
    />
    <box x={654} y={150} width={90} height={560} mouseThrough>
      <Way kind="paihang" var="btnRank" y={0} />
      <Way kind="renwu" var="btnSeasonTop" y={108}>
        <RedDot var="imgTip" x={66} y={-4} />
      </Way>
      <Way kind="zhanbao" var="btnChlgRcd" y={216} />
      <Way kind="yingxiong" var="btnRwdInfo" y={324} />
      <Way kind="jinengye" var="btnPrefab" y={432} />
    </box>

    <box y={1104} width={750} height={230} pin={{ bottom: 0 }} mouse>
      <Silk x={-8} y={0} width={766} height={246} />
      <OnDark
        var="labRestrict"
        y={18}
        width={750}
        align="center"
        fontSize={sizes.small}
        color={colors.gold}
        sample={{ text: "当前段位只能使用6星140级英雄" }}
      />
      <Mark kind="back" var="btnClose" x={14} y={136} />
      <Way kind="buzhen" var="btnFmt" x={128} y={54} />
      <Way kind="jineng" var="btnSkill" x={532} y={54} />
      <Btn var="btnBattle" label="开始匹配" size="wide" color="orange" x={240} y={62} />
      <row x={170} y={166} width={410} height={40} gap={8} justify="center">
        <OnDark text="剩余挑战" fontSize={sizes.small} />
        <OnDark var="labRestCnt" width={62} fontSize={sizes.small} color={colors.white} sample={{ text: "10/10" }} />
        <OnDark text="可购买" fontSize={sizes.small} />
        <OnDark var="labRestBuyCnt" width={20} fontSize={sizes.small} color={colors.white} sample={{ text: "5" }} />
        <Mark kind="plus" var="btnBuy" width={40} height={40} />
      </row>
      <Mark kind="help" var="btnIntro" x={680} y={150} />
    </box>
  </scene>
);
