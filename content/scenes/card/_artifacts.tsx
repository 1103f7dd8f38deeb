/*
 * Draws one artifact as a row with its icon, name, score, attributes and a button. The worn flag
 * changes just the frame and the button's label and colour; the part names stay the same, so one
 * class can serve both forms. The caller's props are spread last on the control and can override
 * its size.
 */
import { colors, sizes } from "#builder/art/palette";
import type { Common } from "#builder/scenes/elements";
import { Btn, Frame, IconRoom, Sign, Strong, Text } from "#kit";

/**
 * Prefix for both the row's class and that of its attribute cells. Those cells fill their list
 * exactly with two columns, 2 * 155 + 10 = 320, and two rows, 2 * 24 + 4 = 52.
 */
const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";

/** How large an artifact in a list is. */
const artifactRow = { width: 590, height: 113 } as const;

/** An artifact that a hero can put on, or with `worn` the one that he wears. */
export const ArtifactRow = ({ worn, ...props }: Common & { worn?: boolean }) => (
  <control is={`${screens}.card.FairyBagBox`} {...artifactRow} {...props}>
    <Frame kind={worn ? "rowSelected" : "row"} {...artifactRow} />
    <IconRoom x={16} y={13} scale={0.82} mouse />
    <Strong name="name" x={118} y={14} sample={{ text: "斩仙飞剑(风系)" }} />
    <Sign kind="fight" x={318} y={12} width={28} height={28} />
    <Text name="score" x={350} y={16} fontSize={sizes.small} color={colors.amber} sample={{ text: "1600" }} />
    <list
      name="attr"
      x={118}
      y={48}
      width={320}
      height={52}
      repeatX={2}
      repeatY={2}
      spaceX={10}
      spaceY={4}
      cell={
        <control is={`${screens}.card.runtime.FairyAttrCell`} width={155} height={24}>
          <Text name="labName" fontSize={18} sample={{ text: "攻击" }} />
          <Strong name="labAttr" x={44} fontSize={18} sample={{ text: "306" }} />
        </control>
      }
    />
    <Btn name="btnOper" label={worn ? "卸 下" : "佩 戴"} size="small" color={worn ? "blue" : "green"} x={450} y={31} />
  </control>
);
