import { buttons, titles } from "#builder/art/names";
import { colors } from "#builder/art/palette";
import type { Common, Elements } from "#builder/scenes/elements";
import type { Children } from "#builder/scenes/jsx-runtime";
import { Btn, Dialog, IconRoom, OnDark, Sign, Small, Strong } from "#kit";

const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";

/** A niche of a shop's shelf; three of them fill a row. */
const niche = { width: 216, height: 262 };
export const shelfWidth = 3 * niche.width + 2 * 8;

/** Shows a currency or an item, with its tip. */
const coinIcon = { scripts: { [`${screens}.shop.CoinIcon`]: {} }, mouse: true };

type GoodsProps = Common & {
  /** The class that fills it, in the folder of the shops. */
  is: string;
};

/** Goods on their shelf: how often they can be bought, and what they cost. */
export const Goods = ({ is, children, ...props }: GoodsProps) => (
  <control is={`${screens}.${is}`} {...niche} mouse {...props}>
    <picture skin="ui/shop/di_huojia.png" {...niche} />
    <IconRoom x={55} y={20} />
    <picture name="nil" skin="ui/baseUI/tx_ysq.png" x={50} y={40} visible={false} />
    <picture
      name="imgCount"
      skin={titles.tag.skin}
      sizeGrid={titles.tag.sizeGrid}
      x={2}
      y={14}
      width={86}
      height={34}
    />
    <OnDark name="count" x={4} y={19} width={70} align="center" fontSize={20} sample={{ text: "热卖" }} />
    <picture name="imgLadder" x={110} y={14} width={90} height={30} visible={false} />
    <Strong name="name" x={14} y={144} width={188} align="center" fontSize={22} sample={{ text: "高级招募令" }} />
    <row y={174} width={niche.width} justify="center" gap={6}>
      <Small name="ldesc" width={76} align="right" fontSize={18} sample={{ text: "每日限购" }} />
      <Small name="limit" width={52} fontSize={18} sample={{ text: "0/10" }} />
    </row>
    <html
      name="htmlVIP"
      x={14}
      y={174}
      width={188}
      align="center"
      fontSize={18}
      visible={false}
      sample={{ html: "<span color='#bc3131'>VIP5</span>专属" }}
    />
    <picture
      name="wealthBg"
      skin={buttons.orange.small.skin}
      sizeGrid={buttons.orange.small.sizeGrid}
      x={28}
      y={198}
      width={160}
      height={50}
    />
    <icon name="wealthType" x={46} y={203} width={36} height={36} mouse sample={{ resID: "701002.png" }} />
    <OnDark name="money" x={82} y={207} width={84} align="center" fontSize={24} sample={{ text: "120" }} />
    {children}
  </control>
);

/** Goods that were drawn, with the hero who has the skill that they teach. */
export const DrawnGoods = () => (
  <Goods is="shop.randShop.RandShopCell">
    <icon name="head" x={14} y={84} width={46} height={46} mouseEnabled={false} />
  </Goods>
);

/** The goods of a shop. */
export const Shelf = (props: Omit<Elements["list"], "scroll">) => (
  <list width={shelfWidth} repeatX={3} spaceX={8} spaceY={8} scroll="vertical" {...props} />
);

type PurseProps = Common & { icon: string; amount: string };

/** What the player has of a currency or an item; the names are those of the screen's fields. */
export const Purse = ({ icon, amount, children, ...props }: PurseProps) => (
  <picture skin={titles.purse.skin} sizeGrid={titles.purse.sizeGrid} width={176} height={44} {...props}>
    <picture var={icon} x={0} y={0} width={44} height={44} {...coinIcon} />
    <OnDark
      var={amount}
      x={46}
      width={96}
      height={44}
      align="center"
      valign="middle"
      color={colors.white}
      sample={{ text: "1280" }}
    />
    {children}
  </picture>
);

/** A button that tells what it costs; the names are those of the screen's fields. */
export const PaidButton = ({
  icon,
  label,
  children,
  ...props
}: Common & Record<"icon" | "label", string> & { children?: Children }) => (
  <Btn color="green" size="small" width={206} height={52} {...props}>
    <hbox height={36} space={6} align="center" mouseEnabled={false} pin={{ centerX: 0, top: 6 }}>
      <picture var={icon} width={36} height={36} scripts={coinIcon.scripts} />
      <OnDark var={label} fontSize={22} sample={{ text: "80重置" }} />
    </hbox>
    {children}
  </Btn>
);

/** When a shop gets other goods: by itself, and for those who don't want to wait. */
export const NewGoods = (props: Common) => (
  <box width={690} height={84} mouseThrough {...props}>
    <Purse icon="imgIcon" amount="labNum" x={0} y={4} />
    <OnDark var="labTimeDesc" text="新货" x={12} y={51} fontSize={20} />
    <OnDark var="labTime" x={60} y={51} width={240} fontSize={20} sample={{ text: "07:12:9后刷新" }} />
    <PaidButton var="btnReset" icon="imgResetIcon" label="labReset" x={484} y={0}>
      <OnDark text="余" x={134} y={51} fontSize={20} />
      <OnDark var="labTimeRef" x={158} y={51} width={44} fontSize={20} sample={{ text: "3/3" }} />
      <OnDark var="labTimeFree" x={-56} y={51} width={84} fontSize={20} align="right" sample={{ text: "01:12:09" }}>
        <OnDark text="后免费+1" x={85} fontSize={20} />
      </OnDark>
    </PaidButton>
  </box>
);

const front = { width: 740, height: 1090 };

/** A shop in a window, with a wooden front that holds its shelf. */
export const ShopWindow = ({
  title,
  head = 84,
  cell,
  children,
}: {
  title: string;
  /** The height of what stands above the shelf. */
  head?: number;
  cell: Children;
  children: Children;
}) => (
  <Dialog title={title} titleVar="labTitle" {...front}>
    <picture skin="ui/shop/di_menmian.png" sizeGrid="40,40,40,40" x={18} y={84} width={704} height={front.height - 110}>
      <box x={14} y={14} width={676} height={head} mouseThrough>
        {children}
      </box>
      <Shelf
        var="listItem"
        x={(704 - shelfWidth) / 2}
        y={head + 20}
        height={front.height - 110 - head - 56}
        cell={cell}
      />
      <Sign kind="more" var="imgArrow" x={330} y={front.height - 110 - 36} />
    </picture>
  </Dialog>
);
