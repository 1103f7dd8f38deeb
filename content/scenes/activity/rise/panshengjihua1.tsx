/*
 * Lays out a page with four layers of choice: chests along a points bar, a strip of days with
 * arrows, four tabs, and the list of goals. Most blocks are pinned by their distance from the
 * bottom, so they keep their places to each other when the scene grows taller. Order matters too:
 * the tabs come after the dialog frame and overlap its top edge by 12, and the preview is last so
 * that it covers the rest. Red dots on the arrows and the preview start hidden.
 */
import { tabSize } from "#builder/art/activities";
import { bars, frames, marks } from "#builder/art/names";
import { colors, sizes } from "#builder/art/palette";
import { Btn, Choice, Frame, Html, IconCell, OnDark, RedDot, Sign, Strong, Tabs } from "#kit";

const screens = "gamePlay.proxys.renderImpl.sysImple.Managers.activity.rise";
/**
 * Width of a day in the strip. Five fill 655, from x 47 to 702, which fits between the two arrows;
 * further days are reached by scrolling.
 */
const day = 131;
/**
 * Three goals with gaps of 8 need 3 * 142 + 2 * 8 = 442 of the list's 446, so a higher goal would
 * be cut off at the bottom.
 */
const goal = { width: 690, height: 142 } as const;
/**
 * The count only spaces the chests: the list is 570 - 20 = 550 wide, five chests take 330, and the
 * four gaps share the other 220, which makes 55 each. A different number of chests needs a new
 * count here.
 */
const chest = { width: 66, count: 5 } as const;
/**
 * Place of the points bar. The chest list hangs on it, starting 40 further right and ending 20
 * past its end.
 */
const track = { x: 130, width: 570 } as const;
/**
 * The index of a label names its tab and its red dot, item0 and imgTipTab0 for the first, so
 * changing the order moves these names to other labels. The width of the tabs counts four pages by
 * a number of its own, which must follow when a label is added.
 */
const pages = ["成 长", "冒 险", "历 练", "特 惠"];
/**
 * Four tabs and three gaps make 4 * 168 + 3 * 6 = 690, the same width as a goal, so tabs and list
 * line up from x 30.
 */
const page = { width: 168, gap: 6 };

/**
 * The selection picture lies at the same place as the day's own and after it, so it covers that
 * one when shown; it starts hidden.
 */
const dayTab = (
  <control is={`${screens}.RiseTabBox`} width={day} height={tabSize} mouse>
    <icon name="res" x={9} width={tabSize} height={tabSize} sample={{ resID: "tab_5001.png" }} />
    <icon name="selectBox" x={9} width={tabSize} height={tabSize} visible={false} />
    <RedDot name="imgTip" x={day - 36} y={0} />
  </control>
);

/** What is to be done, or what is sold. */
const task = (
  <control is={`${screens}.RiseTaskBox`} {...goal}>
    <Frame kind="row" {...goal} />
    <hbox x={22} y={12} gap={5} align="center">
      <Html name="labDesc" wordWrap={false} sample={{ html: "任意英雄达到<span color='#bc3131'>40</span>级" }} />
      <Strong name="labPro" sample={{ text: "12/40" }} />
    </hbox>
    <list name="listItem" x={20} y={44} width={460} height={88} spaceX={10} repeatY={1} cell={<IconCell size={88} />} />
    <Btn name="btnGoto" label="领取" color="red" x={508} y={54} width={162} height={64} />
    <picture name="yb" skin="ui/baseUI/yuanbao.png" x={530} y={66} width={36} height={36} visible={false} />
    <Sign kind="ticked" name="imgHasGet" x={560} y={60} visible={false} />
  </control>
);

/** A box on the way, and the points that open it. */
const box = (
  <control is={`${screens}.RiseChest`} width={chest.width} height={92}>
    <button name="btnRwd" skin="ui/baseUI/img_box.png" stateNum={1} width={chest.width} height={chest.width} />
    <RedDot name="imgTipRwd" x={44} y={-6} />
    <OnDark name="labCnt" y={68} width={chest.width} align="center" fontSize={sizes.small} sample={{ text: "100" }} />
  </control>
);

/** The page of the climbing plan: its boxes, the days, and what is to be done on the selected one. */
export default (
  <scene width={750} height={1334} mouseThrough pin={{ top: 0, bottom: 0 }}>
    <box var="boxPro" y={440} width={750} height={110} mouseThrough pin={{ bottom: 784 }}>
      <Frame kind="shade" x={12} width={726} height={110} />
      <column x={20} y={16} width={100} align="center" gap={2}>
        <OnDark text="登高点数" fontSize={sizes.small} />
        <OnDark
          var="labProRwd"
          width={100}
          align="center"
          fontSize={sizes.heading}
          bold
          color={colors.gold}
          sample={{ text: "150" }}
        />
      </column>
      <bar var="proRwd" {...bars.orange} x={track.x} y={38} width={track.width} value={0.4} />
      <list
        var="listRwd"
        x={track.x + 40}
        y={10}
        width={track.width - 20}
        height={92}
        spaceX={(track.width - 20 - chest.count * chest.width) / (chest.count - 1)}
        repeatY={1}
        cell={box}
      />
    </box>
    <box y={556} width={750} height={tabSize} mouseThrough pin={{ bottom: 1334 - 556 - tabSize }}>
      <list var="listDay" x={47} width={5 * day} height={tabSize} scroll="horizontal" cell={dayTab} />
      <Sign kind="left" var="btnLast" x={4} y={30} width={40} height={52} mouse />
      <Sign kind="right" var="btnNext" x={706} y={30} width={40} height={52} mouse />
      <picture var="imgTipLast" {...marks.redDot} x={26} y={16} visible={false} />
      <picture var="imgTipNext" {...marks.redDot} x={718} y={16} visible={false} />
    </box>
    <Frame kind="dialog" x={8} y={720} width={734} height={510} pin={{ bottom: 104 }} />
    <Tabs
      var="tabType"
      gap={page.gap}
      x={30}
      y={674}
      width={4 * page.width + 3 * page.gap}
      height={58}
      pin={{ bottom: 1334 - 674 - 58 }}
    >
      {pages.map((label, index) => (
        <Choice kind="tab" name={`item${index}`} label={label} width={page.width} height={58}>
          <RedDot var={`imgTipTab${index}`} x={page.width - 24} y={-6} />
        </Choice>
      ))}
    </Tabs>
    <list
      var="listTask"
      x={30}
      y={746}
      width={goal.width}
      height={446}
      spaceY={8}
      scroll="vertical"
      pin={{ bottom: 130 }}
      cell={task}
    />
    <Sign kind="more" var="imgTipDown" x={353} y={1196} pin={{ bottom: 106 }} />
    <picture var="imgPreview" {...frames.tip} x={40} y={300} width={252} height={136} visible={false} mouse>
      <list var="listPreRwd" x={15} y={15} width={440} height={106} spaceX={5} cell={<IconCell />} />
    </picture>
  </scene>
);
