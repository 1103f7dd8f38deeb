/*
 * Hands PageHub eight tab kinds, each with the name of its tip picture, and five box names, of
 * which only boxReward is laid out here. On that page Points and the time plate share the foot of
 * the banner at y 344. Below them a dialog frame sized by activityRoom holds Tracks and listTask.
 * Tracks ends at 26 + 86 = 112 and the list begins at 120. The list's height is the room's less
 * 142, that is 120 above and 22 below, the same numbers as in its pin, so change them together.
 */
import { hubTabs, marks } from "#builder/art/names";
import { activityRoom, Btn, Frame, Mark, OnDark, PageHub, PassRow, Strong } from "#kit";

/**
 * Prefix for the class path that Points uses as a key in scripts, which ties imgScore to
 * shop.CoinIcon. The path is plain text, so the type checker won't notice when the class is moved
 * or renamed.
 */
const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";
/**
 * The names must match keys of hubTabs.zhanling. Each is used once in items below, next to the tip
 * picture that belongs to it, as tab_richang with imgTipDaily. Swapping two kinds without their
 * dots would put a tip on the wrong tab.
 */
const { tab_richang, tab_zhengzhan, tab_yingxiong, tab_wushen, tab_xianshi, tab_xianshi2, tab_zixuan, tab_jing } =
  hubTabs.zhanling;

/** On the foot of the banner: what the points are, how many the player has, and the way to more. */
const Points = () => (
  <Frame kind="shade" x={20} y={344} width={424} height={52}>
    <OnDark var="labScoreName" x={16} y={12} sample={{ text: "日常积分" }} />
    <box var="boxComm" x={124} width={180} height={52}>
      <picture
        var="imgScore"
        x={4}
        y={6}
        width={40}
        height={40}
        mouse
        scripts={{ [`${screens}.shop.CoinIcon`]: {} }}
        sample={{ skin: "icon/701019.png" }}
      />
      <OnDark var="labScore" x={50} y={12} color="#ffd75e" sample={{ text: "1200" }} />
      <Mark kind="plus" var="btnBuy" x={134} y={4} />
    </box>
    <box var="boxKingRew" x={124} width={180} height={52} visible={false}>
      <OnDark var="labKingRew" x={10} y={12} color="#ffd75e" sample={{ text: "12" }} />
    </box>
    <Btn var="btnGo" label="前往" color="blue" size="small" x={304} y={2} width={112} height={48} />
  </Frame>
);

/** Above the rows: what each of the two tracks is, and the way to the paid one. */
const Tracks = () => (
  <Frame kind="tray" x={20} y={26} width={activityRoom.width - 40} height={86}>
    <Strong var="labLev" x={10} y={30} width={80} align="center" sample={{ text: "1级" }} />
    <Strong text="免费" x={94} y={30} width={106} align="center" />
    <Strong text="进阶" x={218} y={30} width={106} align="center" />
    <picture var="imgState1" skin="ui/zhanling/img_wjh.png" x={322} y={25} />
    <picture var="imgState2" skin="ui/zhanling/img_yjh.png" x={322} y={25} />
    <Btn var="btnAct" label="30元购买" x={activityRoom.width - 256} y={9} width={204} height={68} />
  </Frame>
);

/** All passes. Three of them are the hub's own; the others are pages of their managers. */
export default (
  <PageHub
    tabs="tabReward"
    boxes={["boxContent", "boxTimezl", "boxTimezl1", "boxOpRwd", "boxMirror"]}
    background="fire"
    items={[
      { kind: tab_richang, dot: "imgTipDaily" },
      { kind: tab_zhengzhan, dot: "imgTipWar" },
      { kind: tab_yingxiong, dot: "imgTipCard" },
      { kind: tab_wushen, dot: "imgTipking" },
      { kind: tab_xianshi, dot: "imgTipLimit" },
      { kind: tab_xianshi2, dot: "imgTipLimit2" },
      { kind: tab_zixuan, dot: "imgTipOpRwd" },
      { kind: tab_jing, dot: "imgTipMirror" },
    ]}
  >
    <box var="boxReward" width={750} height={1334} mouseThrough pin={{ top: 0, bottom: 0 }}>
      <picture var="imgBg" width={750} height={480} sample={{ skin: "ui/common/bg_richang.png" }} />
      <Mark kind="help" var="btnIntro" x={690} y={126} />
      <Points />
      <Frame
        kind="shade"
        direction="row"
        x={456}
        y={344}
        width={274}
        height={52}
        padding={[0, 14]}
        gap={8}
        align="center"
      >
        <picture {...marks.clock} width={28} height={28} />
        <OnDark var="labTime" sample={{ text: "12天08小时" }} />
      </Frame>
      <Frame
        kind="dialog"
        {...activityRoom}
        pin={{ top: activityRoom.y, bottom: 1334 - activityRoom.y - activityRoom.height }}
      >
        <Tracks />
        <list
          var="listTask"
          x={20}
          y={120}
          width={activityRoom.width - 40}
          height={activityRoom.height - 142}
          scroll="vertical"
          pin={{ top: 120, bottom: 22 }}
          cell={
            <PassRow
              is="reward.RewardBox"
              names={{ goal: "labPro", free: "ctn", freeGot: "act", paid: "rwd", button: "btnGet", dot: "tip" }}
            >
              <OnDark
                name="name"
                x={0}
                y={122}
                width={98}
                align="center"
                fontSize={16}
                sample={{ text: "日常犒赏点" }}
              />
            </PassRow>
          }
        />
      </Frame>
    </box>
  </PageHub>
);
