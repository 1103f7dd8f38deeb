/*
 * Lays out a dialog for one packet: the sender's tray on top, a scrolling list of takers in the
 * middle and the time left at the bottom. The dialog's own parts are reached by var, while the
 * parts inside a list row carry a name, since the row is repeated for each taker. Both plates in a
 * row start hidden, because neither use of Tag passes visible to override its default, so the
 * row's class has to show them where they apply.
 */
import { colors, sizes } from "#builder/art/palette";
import { Dialog, Frame, Portrait, Small, Strong, Text } from "#kit";

/**
 * Shared by the sender's tray and the list box, so that both have the same edges.
 */
const width = 610;
/**
 * The width is 610 less a margin of 12 on both sides, and must follow it if that changes. With 8
 * between rows, the list's height of 476 shows four rows (4 * 92 + 3 * 8 = 392) and 76 of the
 * fifth.
 */
const row = { width: 586, height: 92 };

/** A word on a small plate beside a name. */
const Tag = ({ name, text, color, ...props }: { name: string; text: string; color: string; x: number; y: number }) => (
  <picture
    name={name}
    skin="ui/baseUI/di_lv2.png"
    sizeGrid="0,12,0,12"
    width={76}
    height={28}
    visible={false}
    {...props}
  >
    <Small
      text={text}
      width={76}
      height={28}
      align="center"
      valign="middle"
      fontSize={18}
      color={colors.pale}
      stroke={2}
      strokeColor={color}
    />
  </picture>
);

/**
 * The plate "top" ends at 310 + 76 = 386, clear of the coin picture at 426. The amount starts 8
 * after that picture and ends at 572, inside the row's 586, so a wider amount would need the
 * picture moved left.
 */
const grab = (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.clan.redBag.RedBagGrabCell" {...row}>
    <Frame kind="row" {...row} />
    <icon name="sex" x={16} y={12} width={68} height={68} sample={{ resID: "head_nzj.png" }} />
    <Strong name="name" x={100} y={14} fontSize={sizes.text} sample={{ text: "s1.慕容雪" }} />
    <Text name="job" x={210} y={14} fontSize={sizes.text} sample={{ text: "(族长)" }} />
    <Tag name="top" text="手气最佳" color="#d8452f" x={310} y={14} />
    <Small name="time" x={100} y={54} sample={{ text: "12:30:05" }} />
    <Tag name="me" text="我" color={colors.good} x={200} y={52} />
    <picture name="res" x={426} y={26} width={38} height={38} sample={{ skin: "ui/baseUI/yuanbao.png" }} />
    <Strong name="num" x={472} y={30} width={100} sample={{ text: "36" }} />
  </control>
);

/** Who has taken how much of a packet. */
export default (
  <Dialog width={680} height={900}>
    <picture var="imgTitle" height={58} width={166} sample={{ skin: "ui/guild/tx_hongbao2.png" }} />
    <Frame kind="tray" width={width} height={116}>
      <Portrait icon="imgIcon" frame="imgBorder" fields size={88} x={16} y={14} />
      <Strong var="labName" x={122} y={20} sample={{ text: "s1.慕容雪" }} />
      <Small var="labDesc" x={122} y={64} width={320} color={colors.text} sample={{ text: "红光满面，财源广进" }} />
      <Small text="剩余份数" x={468} y={22} />
      <Strong var="labNum" x={468} y={56} width={126} fontSize={sizes.heading} sample={{ text: "4/15" }} />
    </Frame>
    <box width={width} height={500}>
      <Frame kind="tray" x={0} y={0} width={width} height={500} />
      <list var="listGrab" x={12} y={12} width={row.width} height={476} spaceY={8} scroll="vertical" cell={grab} />
    </box>
    <row gap={10}>
      <Small text="剩余时间" />
      <Text var="labTime" width={160} sample={{ text: "23小时12分" }} />
    </row>
  </Dialog>
);
