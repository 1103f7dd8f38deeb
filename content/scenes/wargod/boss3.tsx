import { frames } from "#builder/art/names";
import { colors } from "#builder/art/palette";
import { Btn, ItemCell, Strong, Text } from "#kit";

/** A defeat by Chiyou, and what it has brought all the same. */
export default (
  <scene width={750} height={1334} mouseThrough>
    <picture var="imgAdptBg" skin="ui/baseUI/zhezhao1.png" sizeGrid="15,15,15,15" width={750} height={1334} mouse />
    <box x={0} y={340} width={750} height={620} pin={{ centerY: -20 }} mouseThrough>
      <picture var="imgState" {...frames.dialog} x={30} y={190} width={690} height={410} mouse />
      <box var="imgEff" x={375} y={106} width={1} height={1} />
      <Text text="当前战斗：蚩尤挑战" y={236} width={750} align="center" />
      <Strong text="获得奖励" y={284} width={750} align="center" color={colors.amber} />
      <box x={30} y={326} width={690} height={150}>
        <list var="listRwd" width={500} height={148} repeatY={1} spaceX={16} cell={<ItemCell />} pin={{ centerX: 0 }} />
      </box>
      <Btn var="btnStatistics" label="统计" color="blue" size="small" x={54} y={220} />
      <Btn var="btnReturn" label="返 回" color="blue" x={150} y={496} />
      <Btn var="btnSure" label="确 定" color="red" x={410} y={496} />
    </box>
  </scene>
);
