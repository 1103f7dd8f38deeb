/*
 * Builds a dialog with four tabs and four pages that lie on top of each other in one box. Page
 * draws the tray, the list and its text for emptiness, and takes the cell and whatever stands
 * below the list from its caller. The tabs and the pages are tied by order alone: friends,
 * applicants, gifts, blocked. The first tab is selected and boxFriends is the one page that starts
 * visible, so these two must change together. Parts inside the cells carry a name, while those
 * that exist once in the dialog carry a var.
 */
import { colors } from "#builder/art/palette";
import type { Common } from "#builder/scenes/elements";
import type { Children } from "#builder/scenes/jsx-runtime";
import { Btn, Choice, Dialog, Frame, OnDark, PlayerRow, Small, Strong, Tabs, Text } from "#kit";

const friend = "gamePlay.proxys.renderImpl.sysImple.Managers.friend";
const width = 640;
/** What stands in a tab's box: the list, and below it what is told and can be done about all. */
const list = { width, height: 760 };
/**
 * As wide as the list in Page: 640 less 12 on the left and 12 on the right. A row and its gap of 8
 * take 124 of the list's 736, so five rows fit whole and the rest is reached by scrolling.
 */
const row = { width: 616, height: 116 };

/**
 * The index becomes the control's name, item0 to item3, so moving an entry renames its tab. An
 * entry without count gets no badge; where count is given, dot names the badge's picture and count
 * the label inside it.
 */
const tabs = [
  { label: "好 友" },
  { label: "申 请", count: "labAppNum1", dot: "imgTipApp" },
  { label: "礼 物", count: "labGiftNum1", dot: "imgTipGift" },
  { label: "黑名单" },
];
/**
 * Four tabs and three gaps of 8 make 4 * 150 + 24 = 624, which still fits the 640 of the pages
 * below.
 */
const tab = 150;

/** How many there are, at the corner of a tab. */
const Count = ({ var: name, of: label, ...props }: Common & { of: string }) => (
  <picture
    var={name}
    skin="ui/baseUI/img_tip_count.png"
    sizeGrid="0,14,0,14"
    width={40}
    height={30}
    visible={false}
    {...props}
  >
    <OnDark var={label} width={40} height={28} align="center" valign="middle" fontSize={18} sample={{ text: "12" }} />
  </picture>
);

/** Since when he is away. */
const Away = () => <Small name="labOffT" x={230} y={26} fontSize={18} sample={{ text: "(3天前)", color: "#878787" }} />;

/** A button that is a picture with a word. */
const Picture = ({ skin, ...props }: Common & { skin: string }) => (
  <button skin={`ui/haoyou/${skin}.png`} stateNum={1} width={76} height={84} y={16} {...props} />
);

/**
 * The fullest of the four rows: the invite button ends at 324 + 110 = 434, and the pictures at 528
 * and 608 of 616. Hence the invite button has a width and height of its own here; a wider one soon
 * meets the picture at 452.
 */
const friendCell = (
  <PlayerRow is={`${friend}.FriendCell`} {...row}>
    <Away />
    <Btn name="btnSendInvite" label="邀 请" size="small" color="green" x={324} y={62} width={110} height={44} />
    <Picture name="btnPM" skin="sbtn_siliao" x={452} />
    <Picture name="btnSendGift" skin="sbtn_songli" x={532} />
  </PlayerRow>
);

/**
 * Shares Away with the friend's row, so a change to that text's place shows in both.
 */
const giftCell = (
  <PlayerRow is={`${friend}.FriendGiftCell`} {...row}>
    <Away />
    <Btn name="btnGet" label="领 取" size="small" x={478} y={33} />
  </PlayerRow>
);

const applicantCell = (
  <PlayerRow is={`${friend}.FriendAppCell`} {...row}>
    <Btn name="btnReject" label="拒 绝" size="small" color="red" x={352} y={33} />
    <Btn name="btnAgree" label="同 意" size="small" color="green" x={484} y={33} />
  </PlayerRow>
);

const blockedCell = (
  <PlayerRow is={`${friend}.FriendBlockCell`} {...row}>
    <Btn name="btnDel" label="解 除" size="small" color="blue" x={478} y={33} />
  </PlayerRow>
);

type PageProps = {
  /**
   * Becomes the var of the outer box and also decides whether the page starts visible: the exact
   * text "boxFriends" does, other names do not.
   */
  box: string;
  list: string;
  /**
   * A finished element such as friendCell, not a component to be called.
   */
  cell: Children;
  /** What is said of an empty list. */
  nothing: string;
  /**
   * Placed from the corner of the page and not of the list, so callers add list.height to get
   * below the tray, as in 760 + 16 = 776.
   */
  children?: Children;
};

/**
 * Pages share the corner 0, 0 and the same size, so two visible ones would cover each other. The
 * list is inset by 12 on each side of the tray, which is why 24 is taken from its height: 760 - 24
 * = 736.
 */
const Page = ({ box, list: name, cell, nothing, children }: PageProps) => (
  <box var={box} x={0} y={0} width={width} height={900} visible={box === "boxFriends"}>
    <Frame kind="tray" x={0} y={0} {...list} />
    <list
      var={name}
      nothing={nothing}
      x={12}
      y={12}
      width={row.width}
      height={list.height - 24}
      spaceY={8}
      scroll="vertical"
      cell={cell}
    />
    {children}
  </box>
);

/**
 * The var goes to the number and not to the row, so code that sets the text reaches the number
 * directly; the remaining props, such as x and y, move the whole row.
 */
const Points = ({ var: name, ...props }: Common) => (
  <row gap={8} {...props}>
    <Small text="友情点" />
    <Strong var={name} width={120} color={colors.amber} sample={{ text: "120" }} />
  </row>
);

/**
 * Upper edge of the buttons below a list: 760 + 64 = 824, which leaves 76 for them in a page of
 * 900. The text line above them starts at 776.
 */
const actions = list.height + 64;

/** Whom the player knows: friends, those who want to become it, their gifts, and those of whom he wants to hear nothing. */
export default (
  <Dialog title="好 友" width={710} height={1110}>
    <Tabs var="tabFriendFunc" gap={8} width={4 * tab + 24} height={58} selectedIndex={0}>
      {tabs.map(({ label, count, dot }, index) => (
        <Choice kind="tab" name={`item${index}`} label={label} width={tab}>
          {count && <Count var={dot} of={count} x={tab - 34} y={-8} />}
        </Choice>
      ))}
    </Tabs>
    <box width={width} height={900}>
      <Page box="boxFriends" list="listFriends" cell={friendCell} nothing="还没有好友，点击“添加好友”去认识几位吧">
        <Text var="labFriendNum" x={12} y={list.height + 16} sample={{ text: "好友数 12/50" }} />
        <Points var="labFriendPoint" x={420} y={list.height + 14} />
        <Btn var="btnDelFriend" label="删除好友" color="red" x={12} y={actions} />
        <Btn var="btnAddFriend" label="添加好友" color="green" x={225} y={actions} />
        <Btn var="btnSendAllGift" label="一键赠送" x={438} y={actions} />
      </Page>
      <Page box="boxApplicants" list="listApp" cell={applicantCell} nothing="暂时没有人申请成为你的好友">
        <Text var="labAppNum" x={12} y={list.height + 16} sample={{ text: "申请者 3/50" }} />
        <Btn var="btnRefuse" label="全部拒绝" color="red" x={225} y={actions} />
        <Btn var="btnAgree" label="全部同意" color="green" x={438} y={actions} />
      </Page>
      <Page box="boxGiftList" list="listGifts" cell={giftCell} nothing="暂时没有收到礼物">
        <Text var="labGiftNum" x={12} y={list.height + 16} sample={{ text: "礼物数 3" }} />
        <Points var="labFriendPoint1" x={420} y={list.height + 14} />
        <Btn var="btnGetAllGift" label="一键领取" x={438} y={actions} />
      </Page>
      <Page box="boxBlocked" list="listBlocked" cell={blockedCell} nothing="黑名单里没有人">
        <Text var="labBlockNum" x={12} y={list.height + 16} sample={{ text: "黑名单 1/50" }} />
      </Page>
    </box>
  </Dialog>
);
