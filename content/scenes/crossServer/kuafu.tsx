/*
 * Shows a framed, scrolling list of wide rows under a ribbon, with a hint to close just below the
 * list. Each row is a cell of layered parts: a picture over its whole size, a second one for the
 * right half, the rewards, and a shade with a lock.
 */
import { frames } from "#builder/art/names";
import { colors, sizes } from "#builder/art/palette";
import { Frame, Html, IconCell, OnDark, RedDot, Ribbon, Sign, Small } from "#kit";

/**
 * With the gap of 10, four rows take 4 × 212 + 3 × 10 = 878 of the list's 883.
 */
const row = { width: 702, height: 212 } as const;
/**
 * Width of the right picture, which is set from the right end and so starts at 702 - 346 = 356.
 */
const half = 346;
/**
 * How far the frame reaches past the list on the left, on the right and below, which makes it 702
 * + 44 = 746 wide. At the top it is 70 instead. The pins repeat these distances, so they must
 * change along with x, y and the sizes.
 */
const edge = 22;

/**
 * Stands twice in a row, in the right picture and in the control itself, so two lists are named
 * `listItems` and only their parent tells them apart.
 */
const rewards = (
  <list
    name="listItems"
    x={24}
    y={108}
    width={5 * 84}
    height={76}
    spaceX={8}
    repeatY={1}
    cell={<IconCell size={76} />}
  />
);

/**
 * The right picture and the lock's shade start hidden. The shade and both texts have the mouse
 * turned off, while the pictures and the control have it on.
 */
const ways = (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.rift.RiftCell1" {...row} mouse>
    <icon name="imgBgLeft" {...row} mouse sample={{ resID: "kuafu_zudui.png" }}>
      <RedDot name="imgTip" x={4} y={2} />
    </icon>
    <icon name="imgBgRight" x={row.width - half} width={half} height={row.height} mouse visible={false}>
      {rewards}
    </icon>
    <Html name="labDesc" x={28} y={76} width={420} color={colors.pale} mouseEnabled={false} />
    {rewards}
    <box name="imgMask" {...row} visible={false} mouseEnabled={false}>
      <Frame kind="shade" x={4} y={4} width={row.width - 8} height={row.height - 12} alpha={0.7} />
      <Sign kind="lock" x={530} y={42} />
      <OnDark name="open" x={418} y={108} width={268} align="center" sample={{ text: "40级开启" }} />
    </box>
    <Html name="star" x={386} y={164} width={300} align="right" fontSize={sizes.small} mouseEnabled={false} />
  </control>
);

/** What players of all servers fight for. It is as high as its rows. */
export default (
  <scene width={row.width} height={883} pin={{ centerX: 0, centerY: 0 }}>
    <box width={row.width} height={883}>
      <picture
        {...frames.dialog}
        x={-edge}
        y={-70}
        width={row.width + 2 * edge}
        height={883 + 70 + edge}
        mouse
        pin={{ top: -70, bottom: -edge }}
      />
      <Ribbon title="跨服战场" x={(row.width - 420) / 2} y={-96} />
      <list var="listRifts" width={row.width} height={883} spaceY={10} scroll="vertical" cell={ways} />
      <Sign kind="more" var="imgArrow" x={330} y={850} visible={false} pin={{ bottom: -12 }} />
      <box var="TipsImg" y={883} width={row.width} height={70} mouseEnabled={false}>
        <Small text="点击空白处关闭" y={36} width={row.width} align="center" color={colors.pale} />
      </box>
    </box>
    <box var="ani1" width={1} height={1} visible={false} />
  </scene>
);
