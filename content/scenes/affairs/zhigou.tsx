/*
 * Builds a full-screen shop of six cards in two rows of three, with a countdown above and a panel
 * of totals, refresh time and tool count below. One cell template serves the whole list, so its
 * parts carry a name, while the single parts of the scene carry a var. Each card holds two faces
 * of equal size, and the price, the sold mark and the buy button are children of the front one, so
 * they stay hidden as long as it does.
 */
import { money, pages, titles } from "#builder/art/names";
import { colors } from "#builder/art/palette";
import { Btn, Frame, Html, IconRoom, Mark, OnDark, Ribbon, Sign, Small } from "#kit";

/**
 * Common start of two class paths: the card's `is` and the computed key in the scripts of imgTool.
 */
const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";
/**
 * Feeds the cell, both faces and the size of the list. Three cards and two gaps of 12 make 672,
 * which from x 39 leaves 39 on the right of the 750 wide scene; two rows and a gap of 14 make 674,
 * so the list ends at 966, above the panel at 986.
 */
const card = { width: 216, height: 330 } as const;
/**
 * Shared by the old and the new price. `as const` keeps valign as the literal "middle"; without it
 * the type would widen to string.
 */
const price = { fontSize: 24, height: 40, valign: "middle" } as const;

/**
 * Both faces anchor at half their width, so a horizontal scale turns them about their middle, and
 * the front starts invisible. The line through the old price is 4 high at y 18, which centres it
 * in the box of 40. btnBuy has an empty label because its ingot and number stand in boxBuy, where
 * mouseEnabled={false} leaves the press to the button.
 */
const cell = (
  <control is={`${screens}.affairs.FanPaiCell`} {...card}>
    <picture name="imgBack" skin="ui/huodong/img_backcard1.png" {...card} anchorX={0.5} />
    <picture name="imgFront" skin="ui/zhigou/di_fanpai.png" {...card} anchorX={0.5} visible={false}>
      <picture skin={titles.tag.skin} sizeGrid={titles.tag.sizeGrid} x={6} y={14} width={92} height={36}>
        <OnDark name="labDiscount" x={8} y={5} width={28} align="center" fontSize={22} sample={{ text: "5" }} />
        <OnDark text="折" x={38} y={5} fontSize={22} />
      </picture>
      <IconRoom name="imgIcon" x={55} y={66} />
      <picture name="imgSold" skin="ui/baseUI/tx_ysq.png" x={48} y={90} visible={false} />
      <box name="boxOrigPrice" x={30} y={190} width={156} height={40}>
        <picture name="imgOrigYB" {...money.ingot} x={10} y={4} width={32} height={32} />
        <Small name="labOrigCost" x={48} {...price} sample={{ text: "600" }} />
        <picture
          name="imgOrigCost"
          skin={titles.line.skin}
          sizeGrid={titles.line.sizeGrid}
          x={46}
          y={18}
          width={56}
          height={4}
        />
      </box>
      <Btn name="btnBuy" label="" x={28} y={242} width={160} height={62}>
        <hbox name="boxBuy" height={40} space={4} align="center" mouseEnabled={false} pin={{ centerX: 0, top: 9 }}>
          <picture name="imgBuyYB" {...money.ingot} width={38} height={38} />
          <OnDark name="labBuyCost" {...price} sample={{ text: "300" }} />
        </hbox>
      </Btn>
    </picture>
  </control>
);

/** The flip-card shop. */
export default (
  <scene width={750} height={1334}>
    <picture var="imgAdptBg" skin={pages.evening.skin} width={750} height={1334} mouse />
    <Ribbon title="翻牌商店" x={165} y={96} />
    <Mark kind="help" var="btnIntro" x={672} y={116} />
    <Frame
      kind="shade"
      direction="row"
      x={245}
      y={196}
      width={260}
      height={44}
      padding={[0, 14]}
      gap={8}
      align="center"
    >
      <Sign kind="clock" width={28} height={28} />
      <OnDark var="labTime" width={190} fontSize={20} sample={{ text: "5天03小时" }} />
    </Frame>
    <OnDark var="labLev" x={75} y={250} width={600} align="center" sample={{ text: "翻开的牌，每张只能买一次" }} />
    <list
      var="listGoods"
      x={39}
      y={292}
      width={3 * card.width + 24}
      height={2 * card.height + 14}
      repeatX={3}
      spaceX={12}
      spaceY={14}
      cell={cell}
    />
    <Frame kind="panel" x={40} y={986} width={670} height={142}>
      <Html var="labSimIntro" x={20} y={16} width={630} align="center" />
      <Small text="已充值" x={60} y={58} />
      <Small var="labUsedRMB" x={138} y={58} width={150} color={colors.strong} sample={{ text: "30元" }} />
      <Small text="已消费" x={350} y={58} />
      <Small var="labUsedYB" x={428} y={58} width={200} color={colors.strong} sample={{ text: "600元宝" }} />
      <box var="boxChanceT" x={60} y={94} width={300} height={30}>
        <Small text="下次刷新" x={0} y={0} />
        <Small var="labChanceT" x={98} y={0} width={150} color={colors.good} sample={{ text: "03:59:59" }} />
      </box>
      <box var="boxTool" x={350} y={84} width={200} height={44}>
        <picture var="imgTool" width={44} height={44} scripts={{ [`${screens}.shop.CoinIcon`]: {} }} mouse />
        <Small var="labToolNum" x={54} y={10} width={100} color={colors.strong} sample={{ text: "3" }} />
      </box>
    </Frame>
    <Btn var="btnRefresh" label="一键翻牌" size="wide" x={240} y={1146} />
    <Mark kind="back" var="btnClose" x={16} y={1240} pin={{ bottom: 18 }} />
  </scene>
);
