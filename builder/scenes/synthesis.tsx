import { IconRoom } from "./cells";
import type { Common } from "./elements";
import { Choice, Frame, RedDot } from "./parts";

// What the panels of the synthesis share: below what is made stand the slots of equipment and their products.

const cellClass = "gamePlay.proxys.renderImpl.sysImple.Managers.combine.EquipComBox";
const slots = ["武器", "盔甲", "头盔", "靴子"];

/** A piece of equipment with its stars at the lower edge; in a list it may have a dot. */
export const Product = ({ dot, ...props }: Common & { dot?: boolean }) => (
  <control is={cellClass} width={116} height={122} {...props}>
    <picture name="selectBox" skin="ui/baseUI/img_select.png" x={-3} y={-3} width={122} height={122} visible={false} />
    <IconRoom x={5} y={5} />
    <list
      name="listStar"
      y={92}
      width={106}
      height={26}
      spaceX={-10}
      pin={{ centerX: 0 }}
      cell={<picture width={27} height={26} />}
    />
    {dot && <RedDot name="imgTip" x={92} y={-4} />}
  </control>
);

/** The slots as tabs, each with its dot, and all products of the chosen one. */
export const Products = ({ selectedIndex = -1 }: { selectedIndex?: number }) => (
  <>
    <radio var="tabType" x={61} y={546} width={580} height={46} space={20} selectedIndex={selectedIndex}>
      {slots.map((label, index) => (
        <Choice label={label} x={index * 150} y={0} width={130}>
          <RedDot var={`imgTip${index}`} x={108} y={-10} />
        </Choice>
      ))}
    </radio>
    <Frame kind="tray" x={20} y={606} width={662} height={380} pin={{ top: 606, bottom: 24 }}>
      <list
        var="listEquip"
        x={24}
        y={18}
        width={616}
        height={344}
        spaceX={9}
        spaceY={14}
        scroll="vertical"
        pin={{ top: 18, bottom: 18 }}
        cell={<Product dot mouse />}
      />
    </Frame>
  </>
);
