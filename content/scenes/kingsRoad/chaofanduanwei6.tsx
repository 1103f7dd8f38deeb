/*
 * Builds the result sheet of a duel from top to bottom: the tier, its progress bars, two changes
 * of points, the items won and three buttons. The tier area holds two boxes of equal size in the
 * same place: boxLev with a single tier, and boxUpLev with the last and the new tier, which starts
 * hidden. Code that shows one has to hide the other, or their emblems and names overlap.
 */
import { bars, marks } from "#builder/art/names";
import { colors, sizes } from "#builder/art/palette";
import { Btn, FightEnd, ItemCell, OnDark, Small, Strong } from "#kit";

/**
 * Centred positions derive from this width: the single tier stands at 320, the pair at 160 and 640
 * - 160 = 480, with the arrow from 296 to 344 between them. The box of the items keeps the full
 * width but is scaled, so 640 * 0.78 = 499.2, and its x of 70 centres it to within a pixel.
 */
const sheet = { width: 640, height: 640 } as const;

/** A tier whose emblem plays above its name. */
const Tier = ({ eff, label, x }: { eff: string; label: string; x: number }) => (
  <>
    <box var={eff} x={x} y={90} width={1} height={1} scale={0.54} />
    <Strong
      var={label}
      x={x - 110}
      y={162}
      width={220}
      align="center"
      fontSize={sizes.heading}
      sample={{ text: "侠士三阶" }}
    />
  </>
);

/** A change of points, with an arrow up or down. */
const Change = ({
  label,
  arrow,
  add,
  text,
  y,
}: {
  label: string;
  /**
   * Field of the arrow; its picture is the one pointing up, so a loss needs it turned or replaced
   * at runtime.
   */
  arrow: string;
  add: string;
  /**
   * Goes only into the sample of the label, not into a field name.
   */
  text: string;
  /**
   * Rows are 36 high: the first, at 330, ends at 366, just above the second at 368.
   */
  y: number;
}) => (
  <row y={y} width={sheet.width} height={36} gap={10} justify="center">
    <Strong var={label} width={220} align="right" sample={{ text }} />
    <box width={26} height={28}>
      <picture var={arrow} {...marks.up} x={0} y={0} anchorX={0.5} anchorY={0.5} />
    </box>
    <Strong var={add} width={120} color={colors.amber} sample={{ text: "25" }} />
  </row>
);

/** How a duel has ended, and what it means for the player's tier. */
export default (
  <FightEnd banner="imgAdptBg" sheet={sheet} fight="王者之路">
    <box y={66} width={sheet.width} height={206}>
      <box var="boxLev" width={sheet.width} height={206}>
        <Tier eff="boxLevEff" label="labLev" x={sheet.width / 2} />
      </box>
      <box var="boxUpLev" width={sheet.width} height={206} visible={false}>
        <Tier eff="boxLastLevEff" label="labLastLev" x={160} />
        <picture {...marks.right} x={(sheet.width - 48) / 2} y={52} width={48} height={56} />
        <Tier eff="boxNewLevEff" label="labNewLev" x={sheet.width - 160} />
      </box>
    </box>
    <box y={276} width={sheet.width} height={50}>
      <bar {...bars.orange} var="prgUpLev" x={120} width={400} value={0.6} />
      <OnDark
        var="labPoints"
        x={120}
        width={400}
        height={26}
        align="center"
        valign="middle"
        fontSize={sizes.small}
        sample={{ text: "60/100" }}
      />
      <bar {...bars.blue} var="prgDownLev" x={180} y={30} width={280} height={14} value={1} />
    </box>
    <Change label="labCurPoitns" arrow="imgPtArrow" add="labAddPoints" text="段位积分：60" y={330} />
    <Change label="labTotalPoints" arrow="imgPtArrow1" add="labAddPoints1" text="精英积分：560" y={368} />
    <Small text="获得物品" y={414} width={sheet.width} align="center" />
    <box y={440} width={sheet.width} height={116}>
      <box width={sheet.width} height={148} scale={0.78} x={70} mouseThrough>
        <list
          var="listItems"
          width={218}
          height={148}
          repeatY={1}
          spaceX={16}
          cell={<ItemCell />}
          pin={{ centerX: 0 }}
        />
      </box>
    </box>
    <row y={558} width={sheet.width} height={60} gap={20} justify="center">
      <Btn var="btnStatistics" label="战斗统计" color="green" width={176} height={60} />
      <Btn var="btnBack2Sys" label="返回玩法" color="blue" width={176} height={60} />
      <Btn var="btnConfirm" label="确 定" width={176} height={60} />
    </row>
  </FightEnd>
);
