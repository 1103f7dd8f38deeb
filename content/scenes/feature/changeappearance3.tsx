/*
 * Shows the chosen portrait frame in a panel above a scrolling grid of all frames. The details in
 * `boxTips` and the change button both start hidden, while the panel behind the details is a
 * separate node, so it stays in place when they are hidden.
 */
import { cells } from "#builder/art/names";
import { colors, sizes } from "#builder/art/palette";
import { Btn, Frame, Html, Text } from "#kit";
import { feature, page } from "../_looks";

/**
 * Four cells and three gaps of 13 take 599 of the list's 600, so there is no room for a wider
 * cell.
 */
const cell = { width: 140, height: 164 };
/**
 * Gives panel and details the same area. The tray starts at 306, 16 below it, and does not move
 * with this height. The three pictures of the large portrait share the centre (132, 140), so
 * resizing one means shifting its `x` and `y`.
 */
const shown = { width: page.width, height: 290 };

/**
 * Selection, base and frame are centred on (70, 62) and drawn in that order, so the frame lies on
 * top.
 */
const border = (
  <control is={`${feature}.BorderCell`} {...cell} mouse>
    <picture {...cells.selected} name="selectBox" x={4} y={-4} width={132} height={132} visible={false} />
    <picture skin="ui/baseUI/icon.png" x={20} y={12} width={100} height={100} />
    <icon name="imgBorder" x={11} y={3} width={118} height={118} sample={{ resID: "txk_1.png" }} />
    <Text name="labName" y={130} width={cell.width} align="center" sample={{ text: "青竹" }} />
  </control>
);

/** The frames of portraits, and all about the chosen one. */
export default (
  <scene {...page}>
    <Frame kind="panel" x={0} y={0} {...shown} />
    <box var="boxTips" x={0} y={0} {...shown} visible={false} sample={{ visible: true }}>
      <picture skin="ui/baseUI/icon.png" x={52} y={60} width={160} height={160} />
      <icon var="imgPort" x={63} y={71} width={138} height={138} sample={{ resID: "head_nzj.png" }} />
      <icon var="imgBorder" x={42} y={50} width={180} height={180} sample={{ resID: "txk_1.png" }} />
      <icon var="imgName" resize2Text x={262} y={44} height={54} width={96} sample={{ resID: "txk_name1.png" }} />
      <Html
        var="labDesc"
        x={264}
        y={116}
        width={344}
        height={90}
        sample={{ html: "在<span color='#3b9063'>竞技场</span>中赢得。" }}
      />
      <Text var="labRestT" x={264} y={222} fontSize={sizes.small} color={colors.good} sample={{ text: "(永久)" }} />
    </box>
    <Frame kind="tray" x={0} y={306} width={page.width} height={514}>
      <list
        var="listBorder"
        x={20}
        y={20}
        width={600}
        height={476}
        repeatX={4}
        spaceX={13}
        spaceY={12}
        scroll="vertical"
        cell={border}
      />
    </Frame>
    <Btn var="btnChange" label="更 换" x={225} y={838} visible={false} sample={{ visible: true }} />
  </scene>
);
