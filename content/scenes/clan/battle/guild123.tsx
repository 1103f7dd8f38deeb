/*
 * Shows two groups of trophies, the fixed and the random ones, in a panel that scrolls. The ribbon
 * and the close button come after the background and so lie on top of it.
 */
import { frames } from "#builder/art/names";
import { IconCell, Mark, Ribbon, Sign, Small, Strong } from "#kit";

const width = 670;
/**
 * The panel starts at 40, so this leaves 40 at both sides: 670 - 2 * 40.
 */
const inner = 590;

const Trophies = ({
  box,
  list,
  title,
  text,
  y,
}: {
  /**
   * `box` and `list` become vars of the screen, so they must differ between the two groups.
   */
  box: string;
  list: string;
  title: string;
  text: string;
  /**
   * The second group stands at 180: 160 for the first and 20 between.
   */
  y: number;
}) => (
  <box var={box} x={0} y={y} width={inner} height={160}>
    <Strong text={title} x={10} y={0} />
    <Small text={text} x={130} y={4} />
    <list var={list} x={10} y={40} width={574} height={106} repeatX={5} spaceX={11} spaceY={11} cell={<IconCell />} />
  </box>
);

/** What a won match brings the guild's treasury. */
export default (
  <scene width={width} height={560} pin={{ centerX: 0, centerY: 0 }}>
    <picture var="imgBg" {...frames.dialog} x={0} y={24} width={width} height={536} mouse />
    <panel var="panelTrophies" x={40} y={108} width={inner} height={400} scroll="vertical">
      <Trophies box="boxRwd" list="listWarTrophies" title="固定奖励" text="获胜后存入家族宝库" y={0} />
      <Trophies box="boxRandomRwd" list="listRandomWarTrophies" title="随机奖励" text="可能获得其中一件" y={180} />
    </panel>
    <Sign kind="more" var="imgArrow" x={313} y={500} visible={false} />
    <Ribbon title="家族战利品" x={(width - 420) / 2} y={0} />
    <Mark kind="close" var="btnClose" x={width - 62} y={12} />
  </scene>
);
