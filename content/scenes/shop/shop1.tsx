/*
 * Shows costumes in a scrolling grid of two columns, filtered by the camp tabs above it. Each card
 * stacks a large costume picture, its name, up to three extras in view and a buy button. The grid
 * is pinned at top and bottom, so a taller screen shows more cards, and the arrow, the back button
 * and the collection button keep their places below it.
 */
import { Btn, CampTabs, Frame, IconCell, Mark, Sign } from "#kit";

const screens = "gamePlay.proxys.renderImpl.sysImple.Managers.shop.limitShop";
/**
 * The costume picture. The panel starts 30 above its lower edge, at y = 354, and is drawn first,
 * so the picture hides the seam; the name strip at y = 318 lies wholly on the picture.
 */
const window = { width: 336, height: 384 } as const;
/**
 * Everything under the picture has to fit in 560 - 384 = 176: the extras take y = 390 to 474, the
 * button 480 to 544.
 */
const card = { width: window.width, height: 560 } as const;
/**
 * Three with gaps of 10 are 272 wide, so the list starts at (336 - 272) / 2 = 32 to be centred.
 */
const icon = 84;
/**
 * Used between columns and between rows. Two cards and one gap make 690, which leaves a margin of
 * 30 at each side of the 750 screen.
 */
const gap = 18;

/** A hero in his costume; below it what comes with it, and its price. */
const costume = (
  <control is={`${screens}.FashionShopCell`} {...card}>
    <Frame kind="panel" y={window.height - 30} width={card.width} height={card.height - window.height + 30} />
    <icon name="imgBg" {...window} mouse sample={{ resID: "costume_204001.png" }} />
    <box y={window.height - 66} width={card.width} height={54} mouseEnabled={false}>
      <icon name="imgAdv" height={54} pin={{ centerX: 0 }} sample={{ resID: "costume_name_204001.png" }} />
    </box>
    <list
      name="listRwd"
      x={(card.width - 3 * icon - 20) / 2}
      y={window.height + 6}
      width={3 * icon + 20}
      height={icon}
      spaceX={10}
      cell={<IconCell size={icon} />}
    />
    <Btn name="btnBuy" label="98元" x={(card.width - 200) / 2} y={card.height - 80} width={200} height={64} />
  </control>
);

/** The costume shop on a bright morning. */
export default (
  <scene width={750} height={1334}>
    <picture var="imgAdptBg" skin="ui/baseUI/img_heidi.png" width={750} height={1334} mouse />
    <picture skin="ui/shop/bg_nichang.jpg" width={750} height={1625} pin={{ centerX: 0, centerY: 0 }} />
    <box y={24} width={750} height={54}>
      <picture var="imgCampTitle" pin={{ centerX: 0 }} sample={{ skin: "ui/shop/img_1sz.png" }} />
    </box>
    <Frame kind="shade" x={61} y={92} width={628} height={88}>
      <CampTabs var="tabCamp" x={13} y={8} />
    </Frame>
    <list
      var="listFashion"
      nothing="裁缝正在赶制这一系的新衣，过几天再来看看。"
      x={(750 - 2 * card.width - gap) / 2}
      y={196}
      width={2 * card.width + gap}
      height={1010}
      spaceX={gap}
      spaceY={gap}
      scroll="vertical"
      pin={{ top: 196, bottom: 128 }}
      cell={costume}
    />
    <Sign kind="more" var="imgTipMore" x={353} pin={{ bottom: 100 }} />
    <Mark kind="back" var="btnClose" x={16} pin={{ bottom: 18 }} />
    <Btn var="btnCollect" label="皮肤收藏" color="blue" x={540} pin={{ bottom: 30 }} />
  </scene>
);
