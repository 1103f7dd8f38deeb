/*
 * Composes the growth pack screen: one large frame holding two full-size pages, and a strip of
 * options along the bottom. The page of steps is visible at first, and the page of goods for a
 * chosen hero waits hidden in the same place. Both pages have a countdown and a scrolling list
 * that stretches with the frame. Inside the list cells, parts are found by name because the cells
 * repeat, while the parts of the pages themselves have variables.
 */
import { tabSize } from "#builder/art/activities";
import { cells, pages } from "#builder/art/names";
import { colors } from "#builder/art/palette";
import {
  Btn,
  Frame,
  HeroCell,
  Html,
  HubBar,
  heroCell,
  IconCell,
  Mark,
  PlayerBar,
  RedDot,
  Sign,
  Strong,
  strip,
} from "#kit";

const screens = "gamePlay.proxys.renderImpl.sysImple.Managers.gift";
/**
 * Spread into the option cell and its two background pictures, so they cover each other exactly;
 * the list of options takes its height from here too.
 */
const tab = { width: tabSize, height: tabSize } as const;
/**
 * A step uses both numbers, while goods take just the width and are 168 high. With x 20 the row
 * leaves 20 free at either side of the 734 wide frame.
 */
const row = { width: 694, height: 236 } as const;
const icon = 92;
/**
 * The 60 is three gaps of 20: before, between and after the halves. That gives (694 - 60) / 2 =
 * 317, so the halves start at 20 and 357 and the second ends at 674.
 */
const half = (row.width - 60) / 2;

/**
 * The selected picture starts hidden over the normal one, and the icon comes after both so that it
 * is drawn on top.
 */
const option = (
  <control is={`${screens}.GrowthGiftOptCell`} {...tab} mouse>
    <picture name="imgNormal" {...tab} sample={{ skin: "icon/di_czlb.png" }} />
    <picture name="selectBox" {...tab} visible={false} />
    <picture name="imgIcon" x={16} y={10} width={80} height={80} sample={{ skin: "icon/20204.png" }} />
    <RedDot name="imgDot" x={tabSize - 28} y={0} />
  </control>
);

/** Half of a step: what it brings, and the button below. */
const Half = ({
  x,
  list,
  button,
  label,
  color,
}: {
  /**
   * Left edge of the half within the row. The button is centred from it: for 20 it lands at 20 +
   * (317 - 180) / 2 = 88.5.
   */
  x: number;
  /**
   * Must differ between the halves, because both end up in the same cell, where their parts are
   * told apart by name.
   */
  list: string;
  button: string;
  label: string;
  color: "red" | "orange";
}) => (
  <>
    <list
      name={list}
      x={x}
      y={56}
      width={half}
      height={icon}
      spaceX={8}
      scroll="horizontal"
      cell={<IconCell size={icon} />}
    />
    <Btn name={button} label={label} color={color} x={x + (half - 180) / 2} y={160} width={180} height={62} />
  </>
);

const step = (
  <control is={`${screens}.GrowthGiftItemCell`} {...row}>
    <Frame kind="row" {...row} />
    <Html name="htmlDesc" x={24} y={18} width={row.width - 48} sample={{ html: "霜小满升到六星" }} />
    <Half x={20} list="listFree" button="btnFree" label="领取" color="red" />
    <Half x={40 + half} list="listCost" button="btnCost" label="30元" color="orange" />
  </control>
);

/**
 * Items keep to the left, up to x 472, and the limit and price share a column from 494. Four icons
 * need 4 * 92 + 3 * 8 = 392 and fit into the 450; a fifth makes the list scroll.
 */
const goods = (
  <control is={`${screens}.CusGrowGoodsCell`} width={row.width} height={168}>
    <Frame kind="row" width={row.width} height={168} />
    <Html name="labDesc" x={24} y={16} width={440} sample={{ html: "英雄达到六星后可以购买" }} />
    <list
      name="listItem"
      x={22}
      y={56}
      width={450}
      height={icon}
      spaceX={8}
      scroll="horizontal"
      cell={<IconCell size={icon} />}
    />
    <Html name="labRestNum" x={494} y={28} width={170} align="center" sample={{ html: "限购2次" }} />
    <Btn name="btnBuy" label="68元" x={494} y={70} width={170} height={64} />
  </control>
);

/**
 * Here label is the variable name for the text, not the text itself. What remains of the props is
 * the position.
 */
const Time = ({ label, ...place }: { label: string; x: number; y: number }) => (
  <Frame kind="shade" direction="row" width={220} height={44} padding={[0, 14]} gap={8} align="center" {...place}>
    <Sign kind="clock" width={28} height={28} />
    <Strong var={label} color={colors.gold} sample={{ text: "6天08小时" }} />
  </Frame>
);

/**
 * Reaches from 118 down to 14 above the height kept for the bottom strip, so a change of
 * strip.height resizes the pages and their lists with it.
 */
const room = { x: 8, y: 118, width: 734, height: 1334 - 118 - strip.height - 14 };
/**
 * The same room expressed as distances to the scene's edges; the bottom works out to strip.height
 * + 14. Derived from room so that the pinned frame matches its drawn size at a height of 1334.
 */
const stretch = { top: room.y, bottom: 1334 - room.y - room.height };

/** Packs for heroes who grow, and offers for one whom the player chooses. */
export default (
  <scene width={750} height={1334}>
    <picture var="imgAdptBg" skin={pages.forest.skin} width={750} height={1334} mouse />
    <PlayerBar />
    <Frame kind="dialog" {...room} pin={stretch}>
      <box
        var="boxGrowthGift"
        x={0}
        y={0}
        width={room.width}
        height={room.height}
        pin={{ top: 0, bottom: 0 }}
        mouseThrough
      >
        <picture var="imgBg" x={20} y={22} width={694} height={230} sample={{ skin: "icon/czlb_204.png" }} />
        <Time label="labTime" x={480} y={196} />
        <Btn var="btnOpenHero" label="查看英雄" color="blue" size="small" x={36} y={36} />
        <row x={20} y={262} width={row.width}>
          <Strong text="免费奖励" width={row.width / 2} align="center" />
          <Strong text="超值礼包" width={row.width / 2} align="center" />
        </row>
        <list
          var="listItem"
          x={20}
          y={298}
          width={row.width}
          height={room.height - 328}
          spaceY={10}
          scroll="vertical"
          pin={{ top: 298, bottom: 30 }}
          cell={step}
        />
        <Sign kind="more" var="imgTipMoreGift" x={345} y={room.height - 36} pin={{ bottom: 4 }} />
      </box>
      <box
        var="boxCusGrow"
        x={0}
        y={0}
        width={room.width}
        height={room.height}
        pin={{ top: 0, bottom: 0 }}
        mouseThrough
        visible={false}
      >
        <picture x={20} y={22} width={694} height={230} skin="icon/czlb_dz.png" />
        <picture
          var="imgSelectedHero"
          skin={cells.add.skin}
          x={474}
          y={36}
          width={148}
          height={148}
          alpha={0.85}
          mouse
        />
        <HeroCell var="boxSelectedCus" x={474 + (148 - heroCell.width) / 2} y={44} signs={null} />
        <Mark kind="plus" var="imgTipSelectCus" x={526} y={88} mouseEnabled={false} />
        <Btn var="btnLockCus" label="锁定" color="green" size="small" x={474} y={190} width={148} height={54} />
        <Mark kind="help" var="btnCusIntro" x={660} y={34} />
        <Time label="labCusCD" x={36} y={36} />
        <list
          var="listCusGoods"
          x={20}
          y={264}
          width={row.width}
          height={room.height - 294}
          spaceY={10}
          scroll="vertical"
          pin={{ top: 264, bottom: 30 }}
          cell={goods}
        />
        <Sign kind="more" var="imgTipMoreCus" x={345} y={room.height - 36} pin={{ bottom: 4 }} />
      </box>
    </Frame>
    <HubBar signs={["btnPrev", "btnNext", "imgTipPrev", "imgTipNext"]}>
      <list
        var="listOpt"
        x={strip.left}
        y={10}
        width={strip.width}
        height={tab.height}
        spaceX={strip.gap}
        scroll="horizontal"
        selectEnable
        cell={option}
      />
    </HubBar>
  </scene>
);
