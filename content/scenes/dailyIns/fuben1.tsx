/*
 * Stacks a strip of tabs, a framed list of difficulties and a block of buttons over a full
 * background. Arrows and red dots stand at both ends of the strip, and the dots start hidden. The
 * frame is pinned at top and bottom, and the list inside it is pinned likewise, so both follow the
 * height of the screen, while the buttons keep to the bottom edge. The two cells are built once as
 * elements and handed to their lists.
 */
import { frames, heroSigns, marks, pages } from "#builder/art/names";
import { colors, sizes } from "#builder/art/palette";
import { Btn, Frame, Html, IconCell, Mark, OnDark, RedDot, Ribbon, Sign, Strong } from "#kit";

const kinds = "gamePlay.proxys.renderImpl.sysImple.Managers.dailyIns";

/**
 * Five tabs of 116 with four gaps of 16 make 644, the width of `tabIns`; further ones are reached
 * by scrolling sideways. The height is used for the list as well.
 */
const tab = { width: 116, height: 132 } as const;
/**
 * Leaves 30 on either side within the frame of 722. The width is shared with `listIns`, so cell
 * and list stay equally wide.
 */
const row = { width: 662, height: 134 } as const;

/**
 * The chosen look is an overlay, `selectBox`, that covers the plain frame and icon and starts
 * hidden. Its icon is 88 instead of 76 but has the same horizontal centre, 58. The name, the level
 * and the red dot come after the overlay, so they stay readable above it; moving them before it
 * would hide them on the chosen tab.
 */
const kind = (
  <control is={`${kinds}.DailyInsTab`} {...tab} mouse>
    <Frame kind="row" {...tab} />
    <icon name="icon" x={20} y={12} width={76} height={76} sample={{ resID: "701001.png" }} />
    <box name="selectBox" {...tab} visible={false}>
      <picture skin={frames.rowSelected.skin} sizeGrid={frames.rowSelected.sizeGrid} {...tab} />
      <icon name="iconOn" x={14} y={4} width={88} height={88} />
    </box>
    <Strong name="labName" y={94} width={tab.width} align="center" sample={{ text: "金币" }} />
    <OnDark name="labLev" y={40} width={tab.width} align="center" fontSize={sizes.small} />
    <RedDot name="imgTip" x={92} y={-4} />
  </control>
);

/**
 * Rewards scroll sideways from x 24 to 404, which keeps them clear of the button at 516. `labReq`
 * is aligned to the right edge at 640 and grows to the left, so a text wider than 236 runs over
 * the rewards. The background picture comes first because it fills the whole row and would cover
 * whatever stood before it.
 */
const difficulty = (
  <control is={`${kinds}.DailyInsBox`} {...row}>
    <picture name="imgBg" {...row} sample={{ skin: "ui/richangfuben/di_nandu1.png" }} />
    <OnDark name="labName" x={26} y={14} fontSize={sizes.heading} color={colors.gold} sample={{ text: "寻常" }} />
    <picture name="imgBest" {...heroSigns.level} x={108} y={18} width={64} height={30} sizeGrid="0,12,0,12">
      <OnDark text="推荐" width={64} height={30} align="center" valign="middle" fontSize={18} />
    </picture>
    <list
      name="listRwd"
      x={24}
      y={56}
      width={380}
      height={68}
      spaceX={8}
      repeatY={1}
      scroll="horizontal"
      cell={<IconCell size={66} />}
    />
    <Btn name="btnChlg" label="挑战" color="red" size="small" x={516} y={32} />
    <OnDark
      name="labReq"
      x={340}
      y={92}
      width={300}
      align="right"
      fontSize={18}
      sample={{ text: "战力达到20500开启" }}
    />
  </control>
);

/** The daily instances: kinds side by side, and below them the difficulties of the one that is chosen. */
export default (
  <scene width={750} height={1334}>
    <box var="imgAdptBg" x={0} y={0} width={750} height={1334} />
    <picture
      var="imgBg"
      x={0}
      y={0}
      width={750}
      height={1334}
      mouse
      pin={{ top: 0, bottom: 0 }}
      sample={{ skin: pages.palace.skin }}
    />
    <Ribbon title="日常副本" x={165} y={16} />
    <Mark kind="help" var="btnIntro" x={680} y={36} />
    <Sign kind="left" var="imgArrowL" mouse x={10} y={150} width={36} height={48} />
    <list
      var="tabIns"
      x={53}
      y={112}
      width={644}
      height={tab.height}
      spaceX={16}
      repeatY={1}
      scroll="horizontal"
      cell={kind}
    />
    <Sign kind="right" var="imgArrowR" mouse x={704} y={150} width={36} height={48} />
    <picture var="imgTipPrev" {...marks.redDot} x={30} y={134} visible={false} />
    <picture var="imgTipNext" {...marks.redDot} x={700} y={134} visible={false} />
    <Frame kind="dialog" x={14} y={256} width={722} height={880} pin={{ top: 256, bottom: 198 }}>
      <list
        var="listIns"
        x={30}
        y={28}
        width={row.width}
        height={820}
        spaceY={10}
        scroll="vertical"
        cell={difficulty}
        pin={{ top: 28, bottom: 32 }}
      />
      <Sign kind="more" var="imgArrow" x={339} y={842} pin={{ bottom: 4 }} />
    </Frame>
    <box x={0} y={1144} width={750} height={180} mouseThrough pin={{ bottom: 10 }}>
      <Frame kind="shade" x={205} y={0} width={340} height={44} />
      <Html
        var="htmlTime"
        x={205}
        y={8}
        width={340}
        align="center"
        color={colors.pale}
        sample={{ html: "今日剩余免费挑战2次" }}
      />
      <Btn var="btnFree" label="免费扫荡" color="green" x={188} y={66} />
      <Btn var="btnAuto" label="一键扫荡" x={400} y={66} />
      <Mark kind="back" var="btnClose" x={16} y={92} />
    </box>
  </scene>
);
