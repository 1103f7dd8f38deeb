/*
 * Draws a small plate with a round of icon and count at the left, and the task's text above its
 * progress bar at the right. The sample values agree with each other: 3/12 is the bar's 0.25.
 */
import { bars, cells, frames } from "#builder/art/names";
import { colors, sizes } from "#builder/art/palette";
import { OnDark } from "#kit";

/**
 * The shade starts at 20 and takes the rest, 290, so it ends at the scene's edge.
 */
const width = 310;
/**
 * Also the side of the square icon and the width of its count, so changing it moves more than the
 * scene's height.
 */
const height = 90;

/** The task of the main quest, on the home screen. */
export default (
  <scene width={width} height={height}>
    <picture
      skin={frames.shade.skin}
      sizeGrid={frames.shade.sizeGrid}
      x={20}
      y={5}
      width={width - 20}
      height={80}
      mouse
    />
    <picture var="imgIcon" x={12} width={height} height={height} sample={{ skin: cells.ring[3].skin }} />
    <OnDark
      var="labCnt"
      x={12}
      y={62}
      width={height}
      align="center"
      fontSize={sizes.count}
      mouseEnabled={false}
      sample={{ text: "1000" }}
    />
    <OnDark
      var="labDesc"
      x={108}
      y={14}
      width={200}
      height={32}
      valign="middle"
      fontSize={sizes.small}
      color={colors.pale}
      sample={{ text: "通关冒险第12关" }}
    />
    <bar {...bars.green} var="proTask" x={108} y={50} width={126} value={0.25} />
    <OnDark
      var="labProTask"
      x={236}
      y={50}
      width={70}
      height={26}
      align="center"
      valign="middle"
      fontSize={sizes.small}
      sample={{ text: "3/12", color: "#fa5050" }}
    />
  </scene>
);
