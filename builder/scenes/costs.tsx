import { heroSigns } from "../art/names";
import { colors } from "../art/palette";
import type { Common } from "./elements";
import { ChosenMark, heroCell, StarList } from "./heroes";
import { OnDark, RedDot, Sign, Small, Strong } from "./parts";

// Cells of what heroes grow with: the costs of a growth step, and what the picker offers to pay them.

const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";

/** How large the cell of a cost is. */
const costCell = { width: 127, height: 158 } as const;

/** Heroes or items that a growth step takes, and how many of them are chosen; a press opens the picker. */
export const CostCell = ({ is = `${screens}.card.runtime.CardStarBox`, ...props }: Common & { is?: string }) => (
  <control is={is} {...costCell} mouse {...props}>
    <picture name="imgQua" x={10} width={106} height={106} sample={{ skin: heroSigns.frames[2].skin }} />
    <icon name="imgIcon" x={18} y={8} width={90} height={90} sample={{ resID: "20104.png" }} />
    <picture name="imgCamp" x={6} y={-4} width={36} height={36} sample={{ skin: heroSigns.emblems[0].skin }} />
    <StarList name="listStar" size={20} y={82} pin={{ centerX: 0 }} />
    <Small name="labName" y={110} width={127} align="center" color={colors.text} sample={{ text: "孟小糖" }} />
    <Strong name="labCnt" y={134} width={127} align="center" fontSize={22} sample={{ text: "0/3" }} />
    <RedDot name="imgTip" x={98} y={-8} />
  </control>
);

/** What a picker shows of a hero: portrait, kind, level, stars and name. */
export const OfferedHero = () => (
  <>
    <picture
      name="imgQua"
      width={127}
      height={127}
      sizeGrid="22,22,26,22"
      sample={{ skin: heroSigns.frames[2].skin }}
    />
    <icon name="imgHead" x={11} y={10} width={105} height={104} sample={{ resID: "20104.png" }} />
    <picture name="imgMask" {...heroSigns.level} x={7} y={7} width={70} />
    <picture name="imgType" x={0} y={-4} width={38} height={38} sample={{ skin: heroSigns.emblems[0].skin }} />
    <OnDark
      name="labLev"
      x={37}
      y={9}
      width={36}
      height={24}
      align="center"
      valign="middle"
      fontSize={18}
      color={colors.white}
      stroke={0}
      sample={{ text: "120" }}
    />
    <StarList name="listStar" size={23} y={100} pin={{ centerX: 0 }} />
    <Small
      name="labName"
      y={132}
      width={heroCell.width}
      align="center"
      fontSize={17}
      color={colors.text}
      sample={{ text: "孟小糖" }}
    />
  </>
);

/** A hero or an item that the picker offers, with a tick while it is chosen. */
export const OfferCell = (props: Common) => (
  <control is={`${screens}.card.runtime.CardBagBox`} width={heroCell.width} height={160} mouse {...props}>
    <OfferedHero />
    <picture name="_sis" x={68} y={36} visible={false} />
    <picture name="imgConfer" skin="ui/baseUI/tx_fengshen.png" x={72} y={32} visible={false} />
    <Sign kind="lock" name="imgLock" x={78} y={6} width={40} height={45} visible={false} />
    <ChosenMark name="imgSelect" />
  </control>
);
