/*
 * Lays out the end of a match on a `FightEnd` sheet: the tier, the points, the items won and two
 * buttons. The tier comes in two forms at the same place, `boxLev` with a single badge and
 * `boxUpLev` with an old and a new one. The second starts hidden, so showing it means hiding the
 * first.
 */
import { marks } from "#builder/art/names";
import { sizes } from "#builder/art/palette";
import type { Children } from "#builder/scenes/jsx-runtime";
import { Btn, FightEnd, ShownItem, Small, Strong } from "#kit";
import { sampleTier } from "./_kings";

/**
 * Passed to `FightEnd` and used to centre the content; the arrow, for example, stands at (640 -
 * 48) / 2 = 296.
 */
const sheet = { width: 640, height: 650 } as const;
/**
 * `Tier` takes half of it off `x`: the badge at 320 covers 255 to 385, with its 220 wide label on
 * the same middle.
 */
const badge = 130;

/** A tier with its badge; `x` is where its middle stands. */
const Tier = ({ icon, label, x }: { icon: string; label: string; x: number }) => (
  <>
    <picture var={icon} x={x - badge / 2} y={6} width={badge} height={badge} sample={{ skin: sampleTier.badge }} />
    <Strong
      var={label}
      x={x - 110}
      y={146}
      width={220}
      align="center"
      fontSize={sizes.heading}
      sample={{ text: "将军三阶" }}
    />
  </>
);

/**
 * Ends at 66 + 196 = 262, above the points row at 276. `visible` gets through with the other
 * props.
 */
const Tiers = ({ name, children, ...props }: { name: string; visible?: boolean; children: Children }) => (
  <box var={name} y={66} width={sheet.width} height={196} {...props}>
    {children}
  </box>
);

/** How a match has ended, and what it means for the player's tier. */
export default (
  <FightEnd banner="imgBg" sheet={sheet} fight="诸王争霸">
    <Tiers name="boxLev">
      <Tier icon="imgLev" label="labLev" x={sheet.width / 2} />
    </Tiers>
    <Tiers name="boxUpLev" visible={false}>
      <Tier icon="imgLastLev" label="labLastLev" x={160} />
      <picture {...marks.right} x={(sheet.width - 48) / 2} y={44} width={48} height={56} />
      <Tier icon="imgNewLev" label="labNewLev" x={sheet.width - 160} />
    </Tiers>
    <row y={276} width={sheet.width} height={44} gap={12} justify="center">
      <Strong var="labCurPoitns" width={250} align="right" fontSize={28} sample={{ text: "段位积分：645" }} />
      <picture var="imgPtArrow1" {...marks.up} />
      <Strong var="labAddPoints1" width={110} fontSize={32} sample={{ text: "30", color: "#50bc83" }} />
    </row>
    <Small text="获得物品" y={336} width={sheet.width} align="center" />
    <box y={370} width={sheet.width} height={130} mouseThrough>
      <list
        var="listItems"
        width={328}
        height={110}
        repeatY={1}
        spaceX={12}
        cell={<ShownItem />}
        pin={{ centerX: 0 }}
      />
    </box>
    <row y={546} width={sheet.width} height={64} gap={32} justify="center">
      <Btn var="btnBack2Sys" label="返回玩法" color="blue" width={210} height={64} />
      <Btn var="btnConfirm" label="确 定" width={210} height={64} />
    </row>
  </FightEnd>
);
