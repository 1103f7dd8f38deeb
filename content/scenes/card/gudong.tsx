/*
 * Lays out two views of one room that share the background, the cabinet picture and the row of
 * buttons in the middle. boxChip has the 7 by 5 grid above and the filtered bag below. boxChip2,
 * hidden at first, has the places for collecting above and its own bag, listBag2, below. Both
 * boxes cover the whole scene, so they need mouseThrough, or they would lie in the way of buttons
 * drawn before them, such as btnPrev and btnCollect. boxFilter comes last, so that it opens over
 * the bag.
 */
import { curios, frames } from "#builder/art/names";
import { colors } from "#builder/art/palette";
import { Btn, CampTabs, Frame, Html, Mark, OnDark, RedDot, Sign, Tabs } from "#kit";
import { brass, CurioCell, chip } from "./_curios";

/**
 * The height kept free at the foot of the screen. The panel behind the bag ends there, at 1334 -
 * 128 = 1206, and the lists in it stop 14 earlier, at 1192. The number goes into both the fixed
 * heights and the bottom pins. The pins keep the distance to the lower edge when the scene is
 * given another height, so a change must reach both, as it does through this constant.
 */
const bottom = 128;
/**
 * The upper edge of the bag's panel. Its tabs, filter button, counter, heading, lists and the
 * filter box are placed from here, so they move along with it. A list starts 74 lower, at 766, and
 * is 1334 - 128 - 692 - 88 = 426 high, where 88 is those 74 and the 14 left free below. The row of
 * buttons above is not tied to this value: its box with btnAutoSet ends at 628 + 54 = 682, so a
 * smaller number soon pushes the panel under it.
 */
const bagTop = 692;

/** A cell of a hero's grid; what is held over it colours it. */
const cell = (
  <control is={`${chip}.runtime.ChipBox`} width={92} height={92}>
    <picture name="bg" {...curios.cell} />
    <picture name="en" {...curios.free} visible={false} />
    <picture name="dis" {...curios.refused} visible={false} />
  </control>
);

/** A place of the cabinet: what stands there and what it gives, or how it is opened. */
const place = (
  <control is={`${chip}.runtime.ChipCollectBox`} width={218} height={236} mouse>
    <picture {...curios.niche} width={218} height={236} />
    <icon name="icon" x={64} y={34} width={90} height={90} />
    <OnDark
      name="attr"
      x={20}
      y={158}
      width={178}
      height={58}
      align="center"
      valign="middle"
      fontSize={20}
      leading={4}
      sample={{ text: "攻击:100\n生命:1200" }}
    />
    <Sign kind="lock" name="lock" x={87} y={22} visible={false} />
    <Html name="desc" x={26} y={76} width={168} align="center" fontSize={18} visible={false} />
    <Btn name="btn" label="放 入" size="small" x={47} y={66} visible={false} />
  </control>
);

/** What the player has, in a drawer below. */
const Drawer = ({ list, is }: { list: string; is: string }) => (
  <list
    var={list}
    nothing="没有这样的古董"
    nothingColor={colors.pale}
    x={34}
    y={bagTop + 74}
    width={690}
    height={1334 - bottom - bagTop - 88}
    pin={{ top: bagTop + 74, bottom: bottom + 14 }}
    repeatX={6}
    spaceX={10}
    spaceY={8}
    scroll="vertical"
    cell={
      <CurioCell is={is} onDark>
        <Frame kind="shade" name="equip1" x={20} y={36} width={66} height={30} visible={false}>
          <OnDark text="已用" width={66} height={30} align="center" valign="middle" fontSize={18} />
        </Frame>
        <Frame kind="shade" name="equip2" x={20} y={36} width={66} height={30} visible={false}>
          <OnDark text="当前" width={66} height={30} align="center" valign="middle" fontSize={18} color={brass} />
        </Frame>
      </CurioCell>
    }
  />
);

/** The room of a collector in a hero's screen: his grid or his cabinet above, and what the player has below. */
export default (
  <scene width={750} height={1334}>
    <picture
      var="imgAdptBg"
      skin={frames.shade.skin}
      sizeGrid={frames.shade.sizeGrid}
      width={750}
      height={1334}
      mouse
    />
    <picture {...curios.room} x={0} y={-291} pin={{ bottom: 0 }} />
    <Btn var="btnGo" label="寻 宝" size="small" color="blue" x={18} y={26} />
    <Mark kind="left" var="btnPrev" x={222} y={14} />
    <Frame kind="shade" x={282} y={22} width={186} height={52}>
      <OnDark var="labName" width={186} height={52} align="center" valign="middle" fontSize={28} bold color={brass} />
    </Frame>
    <Mark kind="right" var="btnNext" x={476} y={14} />
    <Btn var="btnCollect" label="前往收藏" size="small" color="green" x={608} y={26} />
    <picture {...curios.cabinet} x={22} y={98} width={706} height={516} mouse />
    <picture
      skin={frames.shade.skin}
      sizeGrid={frames.shade.sizeGrid}
      x={16}
      y={bagTop}
      width={718}
      height={1334 - bottom - bagTop}
      pin={{ top: bagTop, bottom }}
      mouse
    />
    <box var="boxChip" width={750} height={1334} mouseThrough pin={{ top: 0, bottom: 0 }}>
      <control
        is={`${chip}.runtime.ChipList`}
        var="listChip"
        x={44}
        y={120}
        width={662}
        height={472}
        repeatX={7}
        repeatY={5}
        spaceX={3}
        spaceY={3}
        cell={cell}
      />
      <Tabs var="tabType" kind="pill" labels="全部,大件,横件,竖件,小件" labelSize={22} x={34} y={bagTop + 16} />
      <Mark kind="drop" var="btnBoxFilter" x={616} y={bagTop + 28} />
      <Drawer list="listBag" is="runtime.ChipItemGrid" />
    </box>
    <box var="boxChip2" width={750} height={1334} mouseThrough visible={false} pin={{ top: 0, bottom: 0 }}>
      <list var="listChip2" x={44} y={118} width={666} height={480} repeatX={3} spaceX={4} spaceY={4} cell={place} />
      <OnDark text="可以收藏的红色古董" x={38} y={bagTop + 24} color={brass} />
      <Drawer list="listBag2" is="runtime.ChipItemGridC" />
    </box>
    <Tabs var="tabTask" kind="pill" labels="古董柜,收藏槽" labelSize={22} x={26} y={630} />
    <Btn var="btnAutoOff" label="全部卸下" size="small" color="blue" x={266} y={628} />
    <Btn var="btnAttr" label="古董属性" size="small" color="green" x={398} y={628} />
    <box x={530} y={628} width={130} height={54} mouseThrough>
      <Btn var="btnAutoSet" label="一键放入" size="small" x={0} y={0} />
      <RedDot var="imgTip" x={106} y={-8} />
    </box>
    <Mark kind="help" var="btnIntro" x={676} y={630} />
    <OnDark
      var="labCount"
      x={650}
      y={bagTop + 28}
      width={76}
      align="right"
      fontSize={18}
      sample={{ text: "200/200" }}
    />
    <Frame kind="tip" var="boxFilter" x={60} y={bagTop + 64} width={660} height={168} visible={false} mouse>
      <CampTabs var="tabCamp" x={20} y={16} />
      <Tabs var="tabJob" kind="pill" labels="全部,战士,法师,坦克,辅助" labelSize={20} x={24} y={104} />
    </Frame>
  </scene>
);
