/*
 * Lays out the end of a team fight: the kind of fight, the tier, the points with their change, and
 * two buttons. The tier area holds two boxes on the same spot. The first shows a single badge; the
 * second, hidden at the start, shows the old and the new badge with an arrow between them, so just
 * one of the boxes should be visible.
 */
import { marks, teamArena } from "#builder/art/names";
import { colors, sizes } from "#builder/art/palette";
import { Btn, FightEnd, Small, Strong } from "#kit";

/**
 * Size of the sheet, passed to `FightEnd` and used to centre its content. The last row ends at 366
 * + 68 = 434 of 470.
 */
const sheet = { width: 620, height: 470 } as const;
/**
 * Side of a badge, set after the tier's own values so that it overrides their size. A single badge
 * stands at (620 - 150) / 2 = 235; a pair stands at 84 and 386, with the arrow's middle at 310.
 */
const badge = 150;

/** A tier with its badge. */
const Tier = ({ name, label, x, tier }: { name: string; label: string; x: number; tier: number }) => (
  <>
    <picture var={name} {...teamArena.tiers[tier]} x={x} y={0} width={badge} height={badge} />
    <Strong
      var={label}
      x={x - 20}
      y={badge + 4}
      width={badge + 40}
      align="center"
      fontSize={sizes.heading}
      sample={{ text: "黄金" }}
    />
  </>
);

/** How a fight of teams has ended, and what it means for the player's tier. */
export default (
  <FightEnd banner="imgAdptBg" sheet={sheet} y={250} height={760}>
    <Small var="labFuben" y={34} width={sheet.width} align="center" sample={{ text: "组队竞技" }} />
    <box y={78} width={sheet.width} height={210}>
      <box var="boxLev" width={sheet.width} height={210}>
        <Tier name="imgLev" label="labLev" x={(sheet.width - badge) / 2} tier={2} />
      </box>
      <box var="boxUpLev" width={sheet.width} height={210} visible={false}>
        <Tier name="imgLastLev" label="labLastLev" x={84} tier={1} />
        <picture {...marks.right} x={286} y={50} width={48} height={56} />
        <Tier name="imgNewLev" label="labNewLev" x={sheet.width - badge - 84} tier={2} />
      </box>
    </box>
    <row y={300} width={sheet.width} height={40} gap={8} justify="center">
      <Strong var="labCurPoitns" width={190} align="right" sample={{ text: "段位积分：680" }} />
      <picture var="imgPtArrow1" width={22} height={24} sample={{ skin: marks.up.skin }} />
      <Strong var="labAddPoints1" width={70} color={colors.amber} sample={{ text: "32" }} />
    </row>
    <row y={366} width={sheet.width} height={68} gap={30} justify="center">
      <Btn var="btnBack2Sys" label="返回组队" color="blue" />
      <Btn var="btnConfirm" label="确 定" />
    </row>
  </FightEnd>
);
