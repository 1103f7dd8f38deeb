import { colors } from "#builder/art/palette";
import type { Common } from "#builder/scenes/elements";
import { IconRoom, Small, Strong } from "#kit";

// Parts of the screens on which heroes learn skills.

const runtime = "gamePlay.proxys.renderImpl.sysImple.Managers.card.runtime";

/** The picture of a skill in its frame. */
export const SkillPicture = ({ var: icon, name, size = 106, ...props }: Common & { size?: number }) => (
  <box width={size} height={size} mouseEnabled={false} {...props}>
    <picture skin="ui/baseUI/icon.png" width={size} height={size} sizeGrid="20,20,24,20" />
    <icon
      var={icon}
      name={name}
      x={size * 0.09}
      y={size * 0.08}
      width={size * 0.82}
      height={size * 0.82}
      sample={{ resID: "skill_flame_0_109001.png" }}
    />
  </box>
);

const cell = { width: 130, height: 172 } as const;

/** The items that a level of a skill takes, with what the player has of them. */
export const SkillCosts = (props: Common) => (
  <list
    var="listCost"
    width={2 * cell.width + 12}
    height={cell.height}
    repeatY={1}
    spaceX={12}
    cell={
      <control is={`${runtime}.SkillLearnCost`} {...cell}>
        <IconRoom name="imgIcon" x={12} y={0} />
        <Small
          name="labName"
          y={114}
          width={cell.width}
          align="center"
          color={colors.text}
          sample={{ text: "绝学残页" }}
        />
        <Strong
          name="labCnt"
          y={142}
          width={cell.width}
          align="center"
          color={colors.text}
          sample={{ text: "120/50" }}
        />
      </control>
    }
    {...props}
  />
);
