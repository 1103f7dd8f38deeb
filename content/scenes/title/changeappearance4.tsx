/*
 * Lays out a page with one scrolling column of titles. Each cell shows the title's picture, a
 * nested list of what it adds, the condition for winning it, and at the right the button to wear
 * it with the time left. The page's size comes from the shared `page`.
 */
import { colors, sizes } from "#builder/art/palette";
import { Btn, Frame, Html, Small, Strong } from "#kit";
import { page } from "../_looks";

const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";
/**
 * Size of a title's cell; its width is also that of the list, which keeps 12 free above and below.
 */
const row = { width: 616, height: 216 };

/**
 * One gain of a title. Three fit in the nested list, 3 * 126 + 2 * 8 = 394 of 410.
 */
const gain = (
  <control is={`${screens}.attr.AttrCellAdd`} width={126} height={30}>
    <Strong name="labAttr" fontSize={sizes.small} color={colors.good} sample={{ text: "攻击+3.0%" }} />
  </control>
);

const title = (
  <control is={`${screens}.title.TitleItem`} {...row}>
    <Frame kind="row" {...row} />
    <box x={16} y={10} width={420} height={108}>
      <icon
        name="imgTitle"
        resize2Text
        height={108}
        width={340}
        pin={{ centerX: 0 }}
        sample={{ resID: "title_crown_5_1.png" }}
      />
    </box>
    <list name="listAttr" x={24} y={124} width={410} height={30} repeatY={1} spaceX={8} cell={gain} />
    <Html
      name="htmlAct"
      x={24}
      y={158}
      width={420}
      height={52}
      fontSize={sizes.small}
      sample={{ html: "每日零点位列<span color='#3b9063'>战力榜</span>第一名时获得，持续一天" }}
    />
    <picture name="imgWear" x={482} y={22} sample={{ skin: "ui/baseUI/img_pdz.png" }} />
    <Btn name="btnWear" label="佩 戴" size="small" color="red" x={472} y={84} />
    <box x={446} y={146} width={168} height={56}>
      <Small name="labEnd" text="到期时间" width={168} align="center" />
      <Strong name="labTime" y={28} width={168} align="center" fontSize={sizes.small} sample={{ text: "12天08小时" }} />
    </box>
  </control>
);

/** All titles that there are, with what they give and how they are won. */
export default (
  <scene {...page}>
    <Frame kind="tray" x={0} y={0} {...page}>
      <list
        var="listTitle"
        x={12}
        y={12}
        width={row.width}
        height={page.height - 24}
        repeatX={1}
        spaceY={8}
        scroll="vertical"
        cell={title}
      />
    </Frame>
  </scene>
);
