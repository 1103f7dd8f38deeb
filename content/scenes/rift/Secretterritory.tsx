/*
 * Shows the rifts as one vertical list of wide cards over a full-screen picture. The cell is built
 * once as way and handed to listRifts, which repeats it for its entries. Singletons of the scene
 * carry var, while parts of the cell carry name, since they occur once per card.
 */
import { colors, sizes } from "#builder/art/palette";
import { Frame, Html, IconCell, Mark, OnDark, RedDot, Ribbon, Sign } from "#kit";
import { dream } from "./_dreamland";

/**
 * Sizes the card, its picture and its mask alike, and gives the list its width: 24 + 702 leaves 24
 * free at the right of 750.
 */
const room = { width: 702, height: 262 } as const;
const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";

/**
 * The item list is 5 * 88 = 440 wide, enough for five icons of 80 with four gaps of 8, which take
 * 432. imgMask comes after picture, text and items so that it covers them once shown; it starts
 * hidden.
 */
const way = (
  <control is={`${screens}.rift.RiftCell`} {...room} mouse>
    <icon name="imgBg" {...room} sample={{ resID: "liefeng_huanjing.png" }} />
    <Html
      name="labDesc"
      x={28}
      y={84}
      width={420}
      color={colors.pale}
      mouseEnabled={false}
      sample={{ html: "每天做一个新的梦。<br/>醒来之前，能走多远？" }}
    />
    <list
      name="listItems"
      x={26}
      y={160}
      width={5 * 88}
      height={80}
      spaceX={8}
      repeatY={1}
      cell={<IconCell size={80} />}
    />
    <box name="imgMask" {...room} visible={false} mouseEnabled={false}>
      <Frame kind="shade" x={4} y={4} width={room.width - 8} height={room.height - 12} alpha={0.7} />
      <Sign kind="lock" x={530} y={66} />
      <OnDark name="open" x={418} y={132} width={268} align="center" sample={{ text: "40级开启" }} />
    </box>
    <Html name="star" x={386} y={208} width={300} align="right" fontSize={sizes.small} mouseEnabled={false} />
    <RedDot name="imgTip" x={668} y={-4} />
  </control>
);

/** Where the sky is torn, ways lead to other places. */
export default (
  <scene width={750} height={1334}>
    <picture var="imgAdptBg" skin="ui/baseUI/img_heidi.png" width={750} height={1334} mouse />
    <picture {...dream("bg_liefeng", 750, 1625, "jpg")} pin={{ centerX: 0, centerY: 0 }} />
    <Ribbon title="时空裂缝" x={165} y={16} />
    <list
      var="listRifts"
      x={24}
      y={330}
      width={room.width}
      height={860}
      spaceY={20}
      scroll="vertical"
      cell={way}
      pin={{ top: 330, bottom: 130 }}
    />
    <Mark kind="back" var="btnClose" x={16} y={1240} pin={{ bottom: 18 }} />
  </scene>
);
