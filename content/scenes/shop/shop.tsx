/*
 * Builds the mall as a full-screen scene: a header with currencies, reset button and restock time,
 * the goods in the middle, a row of sub-pages below them and the main tabs at the bottom. Two
 * areas share the middle: the shelf, and an empty box, hidden at first, that also reaches up over
 * the header. Both are pinned 300 above the bottom edge, so they stretch with the screen while the
 * tabs keep their room. In the header, the second purse and the hidden point selector both start
 * at x = 208, so they would overlap if shown together.
 */
import { frames, marks, tabs } from "#builder/art/names";
import { colors } from "#builder/art/palette";
import { Btn, Choice, Mark, OnDark, Ribbon, Sign, Strong } from "#kit";
import { Goods, PaidButton, Purse, Shelf, shelfWidth } from "../_goods";

/**
 * Position decides the name of each tab, item0 to item4, and the first one starts selected.
 * Inserting a label in the middle renumbers those after it, so code that relies on the index has
 * to follow.
 */
const types = ["珍宝", "积分", "秘籍", "霓裳", "宝石"];
/**
 * Three colours in one comma-separated string, the form in which the bottom tabs take them; the
 * last one differs from the two before it.
 */
const onWood = `${colors.pale},${colors.pale},${colors.white}`;
/**
 * The step is the width plus a gap of 4. Five tabs span 5 * 126 = 630 from x = 112, which ends at
 * 742 of 750 and leaves the left corner to the back button. A sixth would run off the screen.
 */
const type = { width: 122, step: 126 };
/**
 * Seven in a row need 7 * 96 + 6 * 6 = 708, just inside the list's 710. The layers of a cell all
 * take this size, so the selection picture covers the shade exactly while the name, drawn last,
 * stays readable.
 */
const tab = { width: 96, height: 44 };

/** A page of a shop, in the row above the counter. */
const tabCell = (
  <box {...tab}>
    <picture skin={tabs.pill.skin} sizeGrid={tabs.pill.sizeGrid} {...tab} visible={false} />
    <picture skin={frames.shade.skin} sizeGrid={frames.shade.sizeGrid} {...tab} />
    <picture name="selectBox" skin="ui/baseUI/sbtn_orange_small.png" sizeGrid="20,28,25,28" {...tab} visible={false} />
    <OnDark name="name" {...tab} align="center" valign="middle" fontSize={18} sample={{ text: "竞技场商店" }} />
  </box>
);

/** The mall: its shops along the counter, and their goods on the shelves. */
export default (
  <scene width={750} height={1334}>
    <picture var="imgAdptBg" skin="ui/baseUI/img_heidi.png" width={750} height={1334} mouse />
    <picture skin="ui/shop/bg_jishi.jpg" width={750} height={1625} pin={{ centerX: 0, centerY: 0 }} />
    <Ribbon title="江湖集市" x={165} y={14} />

    <box y={112} width={750} height={96}>
      <picture skin={frames.tip.skin} sizeGrid={frames.tip.sizeGrid} x={8} y={-10} width={734} height={92} />
      <Purse icon="imgCoin" amount="labNum" x={20} y={0}>
        <Mark kind="plus" var="btnAccess" x={140} y={5} width={34} height={34} />
      </Purse>
      <box var="imgCost2" x={208} width={176} height={44}>
        <Purse icon="imgIcon2" amount="labNum2" />
      </box>
      <picture
        var="imgPoint"
        skin={frames.shade.skin}
        sizeGrid={frames.shade.sizeGrid}
        x={208}
        width={196}
        height={44}
        visible={false}
      >
        <OnDark var="labCity" x={10} width={134} height={44} align="center" valign="middle" fontSize={22} />
        <box var="btnArrow2" x={146} y={0} width={50} height={44} mouse>
          <picture var="btnArrow" {...marks.drop} x={11} y={12} anchorX={0.5} anchorY={0.5} />
        </box>
      </picture>
      <Mark kind="help" var="btnTip" x={472} y={-1} />
      <PaidButton var="btnReset" icon="imgReCoin" label="labReCoin" x={526} y={-4} />
      <box var="boxTime" x={0} y={52} width={750} height={30}>
        <OnDark text="限购的商品会按时补货" width={750} align="center" fontSize={20} />
        <Strong var="labResetTime" x={560} width={170} />
      </box>
    </box>

    <box var="boxShop" x={0} y={196} width={750} height={838} pin={{ top: 196, bottom: 300 }}>
      <Shelf
        var="listItem"
        nothing="掌柜说：等你名气再大些，好货自然上架。"
        nothingColor={colors.pale}
        x={(750 - shelfWidth) / 2}
        height={838}
        pin={{ top: 0, bottom: 0 }}
        cell={<Goods is="shop.ShopCell" />}
      />
      <Btn var="btnFashion" label="霓裳商店" color="red" size="small" x={584} y={-84} width={148} />
      <box var="boxArrow" width={44} height={32} pin={{ centerX: 0, bottom: -30 }}>
        <Sign kind="more" var="imgArrow" x={0} y={0} />
      </box>
    </box>
    <box var="boxRankShop" x={0} y={112} width={750} height={922} pin={{ top: 112, bottom: 300 }} visible={false} />

    <box var="boxPoint" width={710} height={48} pin={{ centerX: 0, bottom: 124 }}>
      <list var="listPoint" width={710} height={48} repeatX={7} spaceX={6} spaceY={6} selectEnable cell={tabCell} />
    </box>

    <tabs var="tabShop" x={112} width={types.length * type.step} height={96} selectedIndex={0} pin={{ bottom: 16 }}>
      {types.map((label, index) => (
        <Choice
          name={`item${index}`}
          kind="bottom"
          label={label}
          labelColors={onWood}
          x={index * type.step}
          y={0}
          width={type.width}
        />
      ))}
    </tabs>
    <Mark kind="back" var="btnClose" x={16} y={1240} pin={{ bottom: 22 }} />
  </scene>
);
