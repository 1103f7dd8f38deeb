/*
 * Lays out a crafting screen: three material dishes under the result in `box4`, a button, and a
 * scrolling list of recipes. `Dish` works out its place and its `var` from `index`: x is 88, 298
 * and 508, so the second dish stands right below `box4`, and the names run `box1` to `box3`. The
 * scene is pinned at top and bottom, and so are the tray and its list, so extra height goes to the
 * recipes: 100 pixels more make the tray 560 high instead of 460.
 */
import { bars } from "#builder/art/names";
import { colors, sizes } from "#builder/art/palette";
import { Btn, Frame, IconRoom, OnDark, RedDot, Strong } from "#kit";

/**
 * Shared start of the class paths for the dishes, the result and the recipe cells.
 */
const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";

/** A material in its dish before the censer. */
const Dish = ({ index }: { index: 1 | 2 | 3 }) => (
  <control
    var={`box${index}`}
    is={`${screens}.jewel.runtime.JCombCostBox`}
    x={-122 + index * 210}
    y={252}
    width={106}
    height={140}
    mouse
  >
    <IconRoom mouse />
    <OnDark name="cost" y={112} width={106} align="center" fontSize={sizes.small} sample={{ text: "160/200" }} />
  </control>
);

/**
 * Three cells fill a row of `listItems` exactly: 3 * 200 + 2 * 20 = 640. `selectBox` starts hidden
 * and comes first, so the icon is drawn over it. `srcNum` follows `barNum` for the same reason:
 * its digits must lie on top of the bar.
 */
const recipe = (
  <control is={`${screens}.jewel.runtime.JewCombBox`} width={200} height={184} mouse>
    <picture name="selectBox" skin="ui/baseUI/img_select.png" x={44} y={-3} width={112} height={112} visible={false} />
    <IconRoom x={47} />
    <Strong name="name" y={118} width={200} align="center" fontSize={sizes.small} sample={{ text: "余烬剑鞘" }} />
    <bar name="barNum" {...bars.green} x={30} y={148} width={140} />
    <OnDark name="srcNum" x={30} y={150} width={140} align="center" fontSize={18} sample={{ text: "2/3" }} />
    <RedDot name="tip" x={132} y={-4} />
  </control>
);

/** Souls and old things are burnt in a censer, and a treasure forms in the smoke. */
export default (
  <scene width={702} height={1010} pin={{ top: 0, bottom: 0 }}>
    <picture skin="ui/combine/di_lianbao.png" x={6} y={10} width={690} height={420} />
    <box var="boxEff2" x={351} y={96} width={1} height={1} />
    <control var="box4" is={`${screens}.Others.IconGridNameCellL`} x={298} y={48} width={106} height={106}>
      <IconRoom mouse />
      <OnDark name="name" x={128} y={38} width={200} sample={{ text: "余烬剑鞘" }} />
    </control>
    <Dish index={1} />
    <Dish index={2} />
    <Dish index={3} />
    <Btn var="btnComb" label="合 成" x={256} y={446} />
    <Frame kind="tray" x={6} y={536} width={690} height={460} pin={{ top: 536, bottom: 14 }}>
      <list
        var="listItems"
        x={25}
        y={22}
        width={640}
        height={416}
        repeatX={3}
        spaceX={20}
        spaceY={10}
        scroll="vertical"
        pin={{ top: 22, bottom: 22 }}
        cell={recipe}
      />
    </Frame>
    <OnDark text="英魂入炉，异宝出世" x={30} y={34} color={colors.gold} fontSize={sizes.small} />
  </scene>
);
