/*
 * Shows one round of a draw on a full screen: the time left, the countdown to the draw, the
 * prizes, two lines about numbers, and a strip of packs to buy. Two pictures lie behind it all,
 * and the upper one is 1625 high, centred on a scene of 1334, so about 145 hang over at top and
 * bottom to fill taller screens. The content box is centred in the same way and so keeps its place
 * over the picture, while the back mark is pinned to the bottom and moves apart from them. Parts
 * of a pack carry a name, because the cell is repeated; parts that exist once carry a var.
 */
import { colors, fonts, sizes } from "#builder/art/palette";
import { Btn, Frame, Heading, Html, ItemCell, Mark, OnDark, Ribbon, Sign } from "#kit";

/**
 * One size serves the cell, its frame, the width of its text and the height of the list. Three
 * packs with gaps of 16 fill the list: 3 * 220 + 2 * 16 = 692, and 29 remain on either side of the
 * 750. In the cell, imgBg and imgGift take the same square, 30 + 160 + 30 = 220, and imgGift
 * follows so that it lies on top.
 */
const pack = { width: 220, height: 316 };

/** A pack with a fish that brings numbers. */
const gift = (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.activity.koi.KoiCell" {...pack}>
    <Frame kind="shade" {...pack} />
    <picture name="imgBg" x={30} y={16} width={160} height={160} sample={{ skin: "ui/baseUI/icon3.png" }} />
    <picture
      name="imgGift"
      x={30}
      y={16}
      width={160}
      height={160}
      mouse
      sample={{ skin: "ui/huodong/icon_10028.png" }}
    />
    <Html
      name="desc"
      x={0}
      y={188}
      width={pack.width}
      align="center"
      sample={{ html: "<span color='#c5c5c5'>限购10次</span>" }}
    />
    <Btn name="btnBuy" label="6元" x={18} y={228} width={184} height={74} />
  </control>
);

/** The koi lottery: what can be won today, the player's numbers, and the packs that bring more. */
export default (
  <scene width={750} height={1334}>
    <picture var="imgAdptBg" skin="ui/baseUI/img_heidi.png" width={750} height={1334} mouse />
    <picture skin="ui/common/bg_jinli.jpg" width={750} height={1625} pin={{ centerX: 0, centerY: 0 }} />
    <box width={750} height={1334} mouseThrough pin={{ centerY: 0 }}>
      <Ribbon title="锦鲤大奖" x={165} y={60} />
      <Mark kind="help" var="btnIntro" x={600} y={80} />
      <Frame kind="shade" x={10} y={140} width={176} height={40} />
      <row x={24} y={146} gap={6}>
        <Sign kind="clock" width={28} height={28} />
        <OnDark var="labTime" fontSize={sizes.small} sample={{ text: "6天11小时" }} />
      </row>
      <Btn var="lotteryNames" label="中奖名单" size="small" color="blue" x={590} y={184} width={140} />
      <Btn var="imgWatchReward" label="每轮大奖" size="small" color="green" x={590} y={252} width={140} />
      <Frame kind="shade" x={215} y={300} width={320} height={112}>
        <OnDark text="距离开奖" y={12} width={320} align="center" color={colors.pale} />
        <OnDark
          var="txtRewardTime"
          y={48}
          width={320}
          align="center"
          font={fonts.title}
          fontSize={sizes.title}
          color={colors.gold}
          sample={{ text: "09小时24分钟" }}
        />
      </Frame>
      <Frame kind="dialog" x={115} y={560} width={520} height={220}>
        <Heading title="本轮大奖" x={100} y={12} />
        <list
          var="listRwd"
          x={30}
          y={56}
          width={460}
          height={150}
          spaceX={24}
          repeatY={1}
          cell={<ItemCell />}
          pin={{ centerX: 0 }}
        />
      </Frame>
      <Frame kind="shade" x={95} y={792} width={560} height={84}>
        <Html
          var="selfDesc"
          y={12}
          width={560}
          align="center"
          color={colors.pale}
          sample={{ html: "本轮已获得6个号码" }}
        />
        <Html
          var="lotteryDesc"
          y={46}
          width={560}
          align="center"
          color={colors.pale}
          sample={{ html: "全服再出售42个号码可增加1个中奖名额" }}
        />
      </Frame>
      <list var="listGift" x={29} y={892} width={692} height={pack.height} spaceX={16} repeatY={1} cell={gift} />
    </box>
    <Mark kind="back" var="btnClose" x={16} y={1240} pin={{ bottom: 18 }} />
  </scene>
);
