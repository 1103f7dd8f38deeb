/*
 * Lists patterns as full-width rows in one scrolling column, each with its power, its two parts, a
 * nested list of attributes and a button to choose it.
 */
import { colors, sizes } from "#builder/art/palette";
import { Btn, Dialog, Frame, IconRoom, RedDot, Sign, Small, Strong } from "#kit";
import { attrRow } from "../_fates";

/**
 * Shared by the control and its `Frame`, so that the background covers the whole row. The width
 * equals that of `listEquip`; the height must hold `attrs`, which ends at 72 + 96 = 168.
 */
const row = { width: 590, height: 176 } as const;

/**
 * The attributes end at x 144 + 280 = 424, which leaves 22 before the button.
 */
const product = (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.fate.divine.divineFuse.DivineFuseRuneCell" {...row}>
    <Frame kind="row" {...row} />
    <IconRoom x={20} y={32} />
    <Strong name="name" x={144} y={14} sample={{ text: "武贪同行.10级" }} />
    <Small name="rank" x={330} y={18} color={colors.amber} fontSize={sizes.small} sample={{ text: "战力:360" }} />
    <Small name="parts" x={144} y={46} sample={{ text: "武曲当空 + 贪狼当空" }} />
    <list
      name="attrs"
      x={144}
      y={72}
      width={280}
      height={96}
      repeatX={1}
      scroll=""
      cell={attrRow("attr.AttrCellA", 280)}
    />
    <Btn name="use" label="选 择" size="small" color="green" x={446} y={62} />
    <RedDot name="_useImg" x={550} y={54} />
  </control>
);

/** All patterns that two stars can make. */
export default (
  <Dialog title="双星格局" height={900}>
    <list
      var="listEquip"
      x={30}
      y={112}
      width={590}
      height={716}
      repeatX={1}
      spaceY={8}
      scroll="vertical"
      cell={product}
    />
    <Sign kind="more" var="imgArrow" x={303} y={838} visible={false} />
  </Dialog>
);
