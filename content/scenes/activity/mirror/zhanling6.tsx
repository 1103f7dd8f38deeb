/*
 * Lays out a pass page: a banner, a shade bar with the star count, and a dialog frame that fills
 * the activity room with a header tray and a scrolling list of pass rows. The names map tells
 * PassRow what to call its parts for the cell class that drives them, so both must change
 * together. Frame and list are pinned at top and bottom, so the list takes up the change when the
 * scene's height differs from 1334.
 */
import { bannerSize } from "#builder/art/activities";
import { activityRoom, Btn, Frame, Mark, OnDark, PassRow, Sign, Strong, TimeLeft } from "#kit";

/**
 * Leaves 20 on either side, which matches the x of the tray and the list. The buy button counts
 * back from it: 212 less than this, at 200 wide, ends 12 short of the tray's right edge.
 */
const width = activityRoom.width - 40;

/** The pass of the match-3 event, whose points are its stars. */
export default (
  <scene width={750} height={1334} mouseThrough pin={{ top: 0, bottom: 0 }}>
    <picture var="imgBg" {...bannerSize} x={0} y={0} sample={{ skin: "ui/common/bg_43043.png" }} />
    <Mark kind="help" var="btnIntro" x={690} y={126} />
    <Frame
      kind="shade"
      direction="row"
      x={20}
      y={344}
      width={236}
      height={52}
      padding={[0, 14]}
      gap={10}
      align="center"
    >
      <Sign kind="star" />
      <OnDark text="星数" />
      <OnDark var="labPoints" width={80} color="#ffd75e" sample={{ text: "36" }} />
    </Frame>
    <TimeLeft x={460} y={350} />
    <Frame
      kind="dialog"
      {...activityRoom}
      pin={{ top: activityRoom.y, bottom: 1334 - activityRoom.y - activityRoom.height }}
    >
      <Frame kind="tray" x={20} y={26} width={width} height={86}>
        <Strong text="免费" x={114} y={30} width={106} align="center" />
        <Strong text="进阶" x={238} y={30} width={106} align="center" />
        <picture var="imgActiveTip" skin="ui/zhanling/img_wjh.png" x={346} y={25} />
        <Btn var="btnActive" label="68元购买" x={width - 212} y={9} width={200} height={68} />
      </Frame>
      <list
        var="listRwd"
        x={20}
        y={120}
        width={width}
        height={activityRoom.height - 142}
        scroll="vertical"
        pin={{ top: 120, bottom: 22 }}
        cell={
          <PassRow
            is="activity.mirror.zl.MirrorZLCell"
            names={{ goal: "labPro", free: "ctn", freeGot: "act", paid: "rwd", button: "btnGet", dot: "tip" }}
          >
            <OnDark name="name" x={0} y={122} width={98} align="center" fontSize={16} sample={{ text: "征战犒赏点" }} />
          </PassRow>
        }
      />
    </Frame>
  </scene>
);
