import { bars } from "../art/names";
import { colors, sizes } from "../art/palette";
import type { Common } from "./elements";
import { Frame, OnDark, Sign, Strong, Text } from "./parts";

// Parts of the screens of those who stand by heroes, and of what makes heroes stronger up to a limit.

const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";

/** How large the row of such an attribute is. */
const limitedAttr = { width: 530, height: 78 } as const;

/** An attribute that grows up to a limit: its sign, and a bar with how far it has come. */
export const LimitedAttr = (props: Common) => (
  <control is={`${screens}.pellet.PelletAttrCell`} {...limitedAttr} {...props}>
    <Frame kind="row" {...limitedAttr} />
    <picture name="imgType" x={18} y={15} width={48} height={48} sample={{ skin: "ui/baseUI/tx_attr2.png" }} />
    <Strong name="labName" x={78} y={26} sample={{ text: "攻击" }} />
    <box x={150} y={24} width={300} height={30}>
      <bar name="prog" {...bars.green} width={300} value={0.4} />
      <OnDark
        name="labAttr"
        width={300}
        height={28}
        align="center"
        valign="middle"
        fontSize={sizes.small}
        sample={{ text: "300/1200" }}
      />
    </box>
    <Strong name="imgMax" text="已满" x={464} y={26} color={colors.amber} visible={false} />
  </control>
);

const growing = { width: 300, height: 32 } as const;

/** Attributes with what becomes of them: two side by side. */
export const GrowingAttrs = (props: Common) => (
  <list
    width={2 * growing.width + 30}
    height={3 * growing.height + 16}
    repeatX={2}
    spaceX={30}
    spaceY={8}
    cell={
      <control is={`${screens}.Others.AttrCell`} {...growing}>
        <Text name="labName" sample={{ text: "攻击:" }} />
        <Strong name="labAttr" x={60} sample={{ text: "400" }} />
        <box name="boxAddAttr" width={90} height={28} visible={false}>
          <Sign kind="up" name="imgAddArrow" y={2} width={20} height={22} />
          <Text name="labAddAttr" x={24} color={colors.good} sample={{ text: "4" }} />
        </box>
      </control>
    }
    {...props}
  />
);
