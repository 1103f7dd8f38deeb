import * as names from "../art/names";
import { colors, sizes, strokes } from "../art/palette";
import type { Common } from "./elements";
import { Btn, Field, Frame, Mark, OnDark, RedDot, Sign, Small, Strong, Text } from "./parts";

// Parts of screens that know what to do with items and with the player: classes of the game with the children they need.

const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";
const cell = 106;

/** Room for an item's icon. */
export const IconRoom = (props: Common) => (
  <picture name="ctn" width={cell} height={cell} sample={{ skin: names.cells.item[3].skin }} {...props} />
);

/** An item in a list: its icon, its name below, and a tick once the player has it. */
export const ItemCell = (props: Common) => (
  <control is={`${screens}.Others.IconGridNameCellL`} width={cell} height={148} {...props}>
    <IconRoom x={0} y={0} />
    <Small name="name" y={116} width={cell} align="center" color={colors.text} sample={{ text: "玄铁重剑" }} />
    <Sign kind="ticked" name="got" x={25} y={29} visible={false} />
  </control>
);

/** The same without the name, for rows of rewards. */
export const IconCell = ({ size = cell, children, ...props }: Common & { size?: number }) => (
  <control is={`${screens}.Others.IconGridNameCellL`} width={size} height={size} {...props}>
    <IconRoom x={0} y={0} scale={size / cell} />
    <Sign kind="ticked" name="got" x={size / 2 - 28} y={size / 2 - 24} visible={false} />
    {children}
  </control>
);

/** A way to get an item: what it is, and the button that goes there or what opens it. */
export const GetWay = ({ width = 520, ...props }: Common & { width?: number }) => (
  <control is={`${screens}.item.box.GetItemCell`} width={width} height={95} mouse {...props}>
    <Frame kind="row" width={width} height={95} />
    <Strong
      name="textWay"
      x={34}
      y={32}
      width={width - 220}
      height={32}
      valign="middle"
      sample={{ text: "日常副本" }}
    />
    <Btn name="btnGoto" label="前往" size="small" x={width - 152} y={23} />
    <Text name="openDesc" x={width - 190} y={34} width={164} align="right" color="#bc3131" />
  </control>
);

const Slider = (props: Common) => <control is={`${screens}.tips.MinSlider`} {...names.bars.slider} {...props} />;

/** Sets a number; the names are those of the screen's fields. */
export const CountSlider = ({ less, slider, more, ...props }: Common & Record<"less" | "slider" | "more", string>) => (
  <row gap={14} {...props}>
    <Mark kind="minus" var={less} />
    <Slider var={slider} width={340} />
    <Mark kind="plus" var={more} />
  </row>
);

/** The same with a field for the number, and buttons for the least and the most. */
export const CountField = ({
  least,
  less,
  field,
  more,
  most,
  slider,
  ...props
}: Common & Record<"least" | "less" | "field" | "more" | "most" | "slider", string>) => (
  <column width={512} gap={20} {...props}>
    <row gap={10}>
      <Btn var={least} label="最少" color="blue" size="small" />
      <Mark kind="minus" var={less} />
      <Field var={field} width={136} align="center" sample={{ text: "10/30" }} />
      <Mark kind="plus" var={more} />
      <Btn var={most} label="最多" color="blue" size="small" />
    </row>
    <Slider var={slider} width={400} />
  </column>
);

/** What something costs beside what the player has; the manager sets the cost. */
export const CostLine = ({
  color = colors.text,
  stroke,
  strokeColor,
  ...props
}: Common & { color?: string; stroke?: number; strokeColor?: string }) => (
  <control is={`${screens}.Others.runtime.CostHtml`} width={160} height={36} {...props}>
    <picture
      name="icon"
      y={1}
      width={34}
      height={34}
      mouse
      scripts={{ [`${screens}.shop.CoinIcon`]: {} }}
      sample={{ skin: names.money.coin.skin }}
    />
    <html
      name="html"
      x={40}
      y={4}
      color={color}
      fontSize={sizes.text}
      stroke={stroke}
      strokeColor={strokeColor}
      sample={{ html: "120/50" }}
    />
  </control>
);

/** An amount of the player's wallet with the way to more; the number is the wallet's type. */
const Purse = ({ type, ...props }: Common & { type: number }) => (
  <box name={`coin${type}`} width={160} height={44} mouse {...props}>
    <picture skin={names.titles.purse.skin} sizeGrid={names.titles.purse.sizeGrid} x={10} width={150} height={44} />
    <icon name="icon" width={44} height={44} />
    <OnDark name="num" x={46} width={82} height={44} align="center" valign="middle" sample={{ text: "12万" }} />
    <picture {...names.marks.plus} x={124} y={5} width={34} height={34} />
    <RedDot name="tip" x={140} y={-6} />
  </box>
);

/** The player at the top of a screen: portrait, name, level, strength, and the purses that matter there. */
export const PlayerBar = ({ purses = [3, 5], ...props }: Common & { purses?: number[] }) => (
  <control is={`${screens}.Others.runtime.RoleHeadBox`} width={750} height={112} {...props}>
    <picture skin={names.titles.topBar.skin} sizeGrid={names.titles.topBar.sizeGrid} width={750} height={96} />
    <picture skin={names.cells.item[0].skin} x={9} y={4} width={96} height={96} />
    <icon name="head" x={15} y={9} width={84} height={84} mouse />
    <icon name="imgBorder" x={6} y={2} width={102} height={102} />
    <RedDot name="headTip" x={88} y={2} />
    <OnDark name="name" x={116} y={10} sample={{ text: "慕容雪" }} />
    <picture {...names.marks.fight} x={114} y={50} width={30} height={30} />
    <label
      name="cp"
      x={146}
      y={52}
      fontSize={sizes.text}
      color={colors.gold}
      bold
      stroke={strokes.count}
      strokeColor={colors.strong}
      sample={{ text: "15820" }}
    />
    <picture skin={names.bars.blue.skin} sizeGrid={names.bars.blue.sizeGrid} x={2} y={100} width={746} height={10} />
    <picture name="imgExp" skin="ui/baseUI/pro_blue$bar.png" x={4} y={102} width={742} height={6} sizeGrid="0,3,0,3" />
    <OnDark name="level" x={16} y={70} width={82} align="right" fontSize={sizes.small} sample={{ text: "36" }} />
    <picture name="vip" x={262} y={10} width={63} height={30} sample={{ skin: "ui/baseUI/vip.png" }} />
    <OnDark name="vipNum" x={330} y={10} color={colors.gold} sample={{ text: "V3" }} />
    {purses.map((type, index) => (
      <Purse type={type} x={750 - (purses.length - index) * 172} y={24} />
    ))}
  </control>
);

/** A reward in a mail or a list; the name takes the colour of the quality. */
export const RewardCell = (props: Common) => (
  <control is={`${screens}.mail.RwdItem`} width={cell} height={148} {...props}>
    <IconRoom name="imgIcon" x={0} y={0} />
    <Small name="labName" y={116} width={cell} align="center" sample={{ text: "玄铁重剑" }} />
  </control>
);
