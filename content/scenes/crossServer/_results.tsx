/*
 * Supplies one scene for both outcomes of a challenge; `won` changes nothing but the banner. Two
 * `Side` boxes stand in `boxRes` with the same child names, so `box1` and `box2` are what tells
 * them apart. The cards come through `listRoll`, whose cell is `card`. That cell is 62 higher than
 * the card's picture, because its button stands below it: 4 of space and 54 of button use 58 of
 * them. The list adds the same 62, so both must change together.
 */
import { crossArena, frames, marks, money } from "#builder/art/names";
import { colors, sizes } from "#builder/art/palette";
import { Btn, Frame, IconRoom, Mark, OnDark, Portrait, Sign, Small, Strong } from "#kit";

// How a challenge in the arena of all servers has ended: who has won what, and three cards.

const screens = "gamePlay.proxys.renderImpl.sysImple.Managers.crossServer.csArena";

/**
 * Size of the dialog; the width also sizes the box around it, which leaves 30 on both sides of the
 * 750. It begins at y 190 and so ends at 910, 14 above the closing hint at 924. The effect box is
 * centred by the formula 690 / 2 = 345, but the banner reaches the same centre by plain numbers,
 * 225 + 240 / 2, and would not follow a new width.
 */
const sheet = { width: 690, height: 720 } as const;
/**
 * The second side is set from the right end of `boxRes`, at 618 - 300 = 318, so 18 stay free
 * between the two. Beyond a width of 309 they would overlap.
 */
const side = { width: 300, height: 236 } as const;

/** One of the two, his points, and how they have changed. */
const Side = ({ name, x, text }: { name: string; x: number; text: string }) => (
  <box name={name} x={x} y={0} {...side}>
    <Frame kind="panel" {...side} />
    <Portrait icon="head" frame="border" level="lev" x={100} y={16} size={100} />
    <Strong name="name" y={126} width={side.width} align="center" sample={{ text }} />
    <Small text="积分" x={44} y={162} />
    <Strong name="rank" x={92} y={156} width={160} fontSize={30} color={colors.amber} sample={{ text: "1165" }} />
    <picture name="arrow" x={118} y={200} width={17} height={18} sample={{ skin: marks.up.skin }} />
    <Strong name="num" x={110} y={196} width={80} align="right" sample={{ text: "42" }} />
  </box>
);

/** A prize, face down until one of the three is taken. */
const card = (
  <control is={`${screens}.RollBox`} width={crossArena.card.width} height={crossArena.card.height + 62}>
    <Frame kind="row" name="bg" width={crossArena.card.width} height={crossArena.card.height - 6} />
    <IconRoom x={22} y={22} />
    <Small
      name="name"
      y={146}
      width={crossArena.card.width}
      align="center"
      fontSize={sizes.small}
      color={colors.text}
      sample={{ text: "高级招募令" }}
    />
    <Sign kind="ticked" name="got" x={47} y={50} visible={false} />
    <picture name="iMask" {...crossArena.card} x={0} y={0} anchorX={0.5} mouse />
    <Btn
      name="done"
      label="　 翻开"
      size="small"
      x={5}
      y={crossArena.card.height + 4}
      width={140}
      height={54}
      visible={false}
    >
      <picture {...money.ingot} x={10} y={9} width={32} height={32} />
    </Btn>
  </control>
);

/**
 * Without `won` the value is undefined, which counts as lost and gives bg_shibai.png; with it the
 * banner is bg_shengli.png. The dark backdrop is pinned 150 beyond the scene at top and bottom, so
 * it still covers a screen higher than 1334. The card list is centred from the card's width: if
 * that were 150, the list would be 3 × 150 + 2 × 36 = 522 wide and start at x 84.
 */
export const Result = ({ won }: { won?: boolean }) => (
  <scene width={750} height={1334} pin={{ centerX: 0, centerY: 0 }}>
    <picture
      skin="ui/baseUI/zhezhao1.png"
      sizeGrid="15,15,15,15"
      x={0}
      y={0}
      width={750}
      height={1334}
      mouse
      pin={{ top: -150, bottom: -150 }}
    />
    <box x={30} y={180} width={sheet.width} height={960} pin={{ centerY: -10 }} mouseThrough>
      <box var="imgEff" x={sheet.width / 2} y={106} width={1} height={1} />
      <picture
        var="imgMyState"
        x={225}
        y={60}
        width={240}
        height={100}
        skin={`ui/common/bg_${won ? "shengli" : "shibai"}.png`}
      />
      <picture {...frames.dialog} y={190} {...sheet}>
        <Strong var="labTypeName" text="跨服擂台" y={28} width={sheet.width} align="center" fontSize={28} />
        <Small var="labType" text="三队两胜" x={440} y={34} />
        <control var="boxRes" is={`${screens}.RankResBox`} x={36} y={74} width={618} height={side.height}>
          <Side name="box1" x={0} text="s1.晚霞" />
          <Side name="box2" x={618 - side.width} text="s4.白发渔樵" />
        </control>
        <Strong var="labFree" text="选一张牌，免费获得奖励" y={326} width={sheet.width} align="center" />
        <list
          var="listRoll"
          x={(sheet.width - 3 * crossArena.card.width - 2 * 36) / 2}
          y={362}
          width={3 * crossArena.card.width + 2 * 36}
          height={crossArena.card.height + 62}
          repeatX={3}
          repeatY={1}
          spaceX={36}
          cell={card}
        />
        <row y={634} width={sheet.width} height={60} gap={40} justify="center">
          <Btn var="btnStatistics" label="统 计" color="blue" size="small" width={150} height={56} />
          <Btn var="btnDone" label="确 定" width={210} height={60} />
        </row>
      </picture>
      <Mark kind="close" var="btnClose" x={sheet.width - 46} y={176} />
      <OnDark
        var="labRestT4Close"
        text="直接离开将获得左边的牌"
        y={924}
        width={sheet.width}
        align="center"
        fontSize={sizes.small}
      />
    </box>
  </scene>
);
