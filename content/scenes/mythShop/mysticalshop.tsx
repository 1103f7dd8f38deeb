/*
 * Sets out the merchant, his words, the goods and the ways to refresh them. The bubble is mirrored
 * with scaleX -1, and labWords is mirrored again inside it so that the text reads the right way
 * round; its x of 312 is therefore its right end within the bubble. btnRefresh and btnRefreshByYB
 * share one place and the second starts hidden, so only one should show at a time.
 */
import { buttons, frames, titles } from "#builder/art/names";
import { colors } from "#builder/art/palette";
import { Btn, Mark, OnDark, RedDot, Strong } from "#kit";

/**
 * Size of one cell and of the picture behind it. The parts inside have fixed places that suit this
 * width: the button leaves 14 on both sides, 14 + 144 + 14 = 172, and imgBg leaves 33. They do not
 * move when the niche changes. The icon and the price lie over the button with the mouse turned
 * off, so a tap on them still reaches btnBuy.
 */
const niche = { width: 172, height: 182 };
/**
 * Room for four niches across and three down with gaps of 6: 4 * 172 + 18 = 706 by 3 * 182 + 12 =
 * 558. The list centres itself from this, at (750 - 706) / 2 = 22, and ends at 586 + 558 = 1144,
 * 12 above the bar below. Its repeatX, spaceX and spaceY repeat the 4 and the 6, so change them
 * together; a fourth row is reached by scrolling.
 */
const shelf = { width: 4 * niche.width + 3 * 6, height: 3 * niche.height + 2 * 6 };

/** Something that the merchant has brought, once. */
const goods = (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.mythShop.MythShopCell" {...niche}>
    <picture skin="ui/shop/di_yehuo.png" {...niche} />
    <picture name="imgBg" x={33} y={16} width={106} height={106} sample={{ skin: "ui/baseUI/icon3.png" }} />
    <picture
      name="imgDiscount"
      skin={titles.tag.skin}
      sizeGrid={titles.tag.sizeGrid}
      x={0}
      y={10}
      width={74}
      height={32}
    />
    <OnDark name="labDiscount" x={2} y={15} width={58} align="center" fontSize={18} sample={{ text: "8折" }} />
    <picture name="imgSold" skin="ui/baseUI/tx_ysq.png" x={28} y={34} mouseEnabled={false} visible={false} />
    <button
      name="btnBuy"
      skin={buttons.orange.small.skin}
      sizeGrid={buttons.orange.small.sizeGrid}
      stateNum={1}
      x={14}
      y={126}
      width={144}
      height={46}
    />
    <icon
      name="imgMoneyType"
      x={26}
      y={131}
      width={32}
      height={32}
      mouseEnabled={false}
      sample={{ resID: "701001.png" }}
    />
    <OnDark
      name="labCost"
      x={58}
      y={134}
      width={86}
      align="center"
      fontSize={22}
      mouseEnabled={false}
      sample={{ text: "18000" }}
    />
  </control>
);

/** The mysterious merchant beside his cart, and what he has spread out before him. */
export default (
  <scene width={750} height={1334}>
    <picture var="imgAdptBg" skin="ui/baseUI/img_heidi.png" width={750} height={1334} mouse />
    <picture skin="ui/shop/bg_yeshi.jpg" width={750} height={1625} pin={{ centerX: 0, centerY: 0 }} />
    <box width={750} height={1334} mouseThrough pin={{ centerY: 0 }}>
      <picture skin="ui/shop/tx_yeshi.png" x={20} y={24} width={420} height={110} />
      <box var="imgModel" x={540} y={556} width={1} height={1} scale={1.3} mouseEnabled={false} />
      <picture
        var="imgWords"
        skin={frames.bubble.skin}
        sizeGrid={frames.bubble.sizeGrid}
        x={410}
        y={236}
        width={330}
        height={112}
        anchorY={1}
        scaleX={-1}
      >
        <Strong
          var="labWords"
          text="夜里的东西，只卖给有缘人。天一亮，可就没有了。"
          x={312}
          y={20}
          width={294}
          scaleX={-1}
          wordWrap
          fontSize={22}
        />
      </picture>
      <list
        var="listGoods"
        x={(750 - shelf.width) / 2}
        y={586}
        {...shelf}
        repeatX={4}
        spaceX={6}
        spaceY={6}
        scroll="vertical"
        cell={goods}
      />
      <picture skin={frames.shade.skin} sizeGrid={frames.shade.sizeGrid} x={112} y={1156} width={626} height={44}>
        <OnDark text="元宝刷新" x={22} y={9} fontSize={20} />
        <OnDark var="labPayChance" x={110} y={9} fontSize={20} color={colors.gold} sample={{ text: "2/2" }} />
        <OnDark
          var="labCD4Chance"
          x={462}
          y={9}
          width={140}
          fontSize={20}
          color={colors.gold}
          sample={{ text: "01:12:09" }}
        >
          <OnDark text="免费刷新恢复" x={-132} fontSize={20} />
        </OnDark>
      </picture>
      <Btn var="btnBuyAll" label="一键购买" color="blue" x={168} y={1222} width={230} />
      <Btn var="btnRefresh" label="刷新(3/3)" color="green" x={456} y={1222} width={230}>
        <RedDot var="imgTip" x={208} y={-8} />
      </Btn>
      <Btn var="btnRefreshByYB" label="50刷新" x={456} y={1222} width={230} visible={false}>
        <icon x={22} y={14} width={38} height={38} resID="701002.png" />
      </Btn>
    </box>
    <Mark kind="back" var="btnClose" x={16} y={1240} pin={{ bottom: 18 }} />
  </scene>
);
