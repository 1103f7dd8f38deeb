import { colors, sizes } from "#builder/art/palette";
import type { Common } from "#builder/scenes/elements";
import type { Children } from "#builder/scenes/jsx-runtime";
import { Frame, IconRoom, pieceRow, Small, Strong, Text } from "#kit";
import { SkillNames } from "../_stones";

// Gems as their screens show them.

const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";

/** A gem with what it gives; what can be done with it stands at the right. */
export const GemRow = ({ worn, children, ...props }: Common & { worn?: boolean; children?: Children }) => (
  <control is={`${screens}.gem.GemBagBox`} {...pieceRow} {...props}>
    <Frame kind={worn ? "rowSelected" : "row"} {...pieceRow} />
    <IconRoom x={20} y={20} mouse />
    <Strong name="name" x={144} y={14} sample={{ text: "紫晶石·七" }} />
    <Small text="评分：" x={300} y={18} color={colors.amber} />
    <Small name="score" x={356} y={18} color={colors.amber} sample={{ text: "408" }} />
    <list
      name="attr"
      x={144}
      y={50}
      width={308}
      height={60}
      repeatX={1}
      spaceY={2}
      cell={
        <control is={`${screens}.Others.AttrCell`} width={290} height={28}>
          <Text name="labName" fontSize={sizes.small} sample={{ text: "攻击:" }} />
          <Strong name="labAttr" x={60} fontSize={sizes.small} sample={{ text: "204" }} />
        </control>
      }
    />
    <SkillNames x={144} y={112} width={290} height={28} />
    {children}
  </control>
);

/** A single gem in a grid. */
export const gemCell = (is: string, children: Children) => (
  <control is={`${screens}.gem.${is}`} width={106} height={106} mouse>
    <IconRoom name="imgIcon" mouse />
    {children}
  </control>
);
