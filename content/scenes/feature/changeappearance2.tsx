/*
 * Stacks a stand with the chosen figure, a band for its attributes, tabs and the grid of figures.
 * `labNil` and `listAttr` share the band, and the label starts visible, so it has to be hidden
 * once there are attributes to list.
 */
import { colors } from "#builder/art/palette";
import { Btn, Choice, Frame, HeroStand, Html, Strong, Tabs, Text } from "#kit";
import { Looks, page } from "../_looks";

/**
 * The order sets the names `item0` to `item3`. No tab is selected at first, as `selectedIndex` is
 * -1.
 */
const tabs = ["英 雄", "十 星", "飞 升", "皮 肤"];
/**
 * The row is 4 * 130 + 24 = 544 wide, the 24 being three gaps of 8; a fifth tab needs both numbers
 * changed.
 */
const tab = 130;
/**
 * The band below follows this height, but the tabs at 486 do not.
 */
const stand = { width: page.width, height: 440 };

const attribute = (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.Others.AttrCell" width={200} height={34}>
    <Text name="labName" y={2} sample={{ text: "生命加成:" }} />
    <Strong name="labAttr" x={110} y={2} sample={{ text: "3.0%" }} />
  </control>
);

/** The figures that the player can be, with the chosen one on a stand. */
export default (
  <scene {...page}>
    <Frame kind="panel" x={0} y={0} {...stand}>
      <HeroStand figure="boxModel" light="boxLight" x={189} y={-4} scale={0.62} />
      <Html
        var="htmlDesc"
        x={16}
        y={stand.height - 46}
        width={stand.width - 32}
        height={32}
        align="center"
        sample={{ html: "<span color='#87655e'>当前形象已解锁</span>" }}
      />
    </Frame>
    <box x={0} y={stand.height + 6} width={page.width} height={34}>
      <Text
        var="labNil"
        text="无属性加成"
        width={page.width}
        height={34}
        align="center"
        valign="middle"
        color={colors.faint}
      />
      <list var="listAttr" width={200} height={34} repeatY={1} spaceX={10} cell={attribute} pin={{ centerX: 0 }} />
    </box>
    <Tabs var="tabType" gap={8} x={48} y={486} width={4 * tab + 24} height={58} selectedIndex={-1}>
      {tabs.map((label, index) => (
        <Choice kind="tab" name={`item${index}`} label={label} width={tab} />
      ))}
    </Tabs>
    <Looks var="listModel" x={0} y={548} height={282} />
    <Btn var="btnChange" label="替 换" x={225} y={842} />
  </scene>
);
