/*
 * Lays out a list of chapters, in which a row pairs a gift at the left with a pack at the right.
 * Both halves have a button of their own, btnFree and btnRmb, at the same height, so the two can
 * be claimed or bought apart. The description spans both.
 */
import { ActivityList, ActivityPage, activityRoom, Btn, Frame, Html, IconCell, IconRoom, Mark, Small } from "#kit";

const screens = "gamePlay.proxys.renderImpl.sysImple.Managers.activity.newCard";
/**
 * The left tray is fixed at 170 and ends at 188; the right one starts at 200 and takes what is
 * left up to 18 before the edge, so a wider page widens the pack alone.
 */
const width = activityRoom.width - 40;

/** What a chapter brings: a gift, and a pack beside it. */
const row = (
  <control is={`${screens}.CardPracGiftCell`} width={width} height={228}>
    <Frame kind="row" width={width} height={228} />
    <Html name="labDesc" x={26} y={16} width={width - 52} sample={{ html: "通关英雄试炼第一章" }} />
    <Frame kind="tray" x={18} y={52} width={170} height={164} />
    <IconRoom name="imgIcon" x={56} y={60} scale={0.9} />
    <Btn name="btnFree" label="领取" color="red" size="small" x={41} y={162} />
    <Frame kind="tray" x={200} y={52} width={width - 218} height={164} />
    <list
      name="listRmb"
      x={214}
      y={62}
      width={width - 246}
      height={92}
      spaceX={10}
      scroll="horizontal"
      cell={<IconCell size={92} />}
    />
    <Btn name="btnRmb" label="30元" color="red" size="small" x={width - 158} y={162} />
    <Small name="labLimit" x={216} y={176} width={200} />
  </control>
);

/** Gifts and packs for the chapters of the trial. */
export default (
  <ActivityPage buttons={<Mark kind="help" var="btnIntro" />}>
    <ActivityList more="imgDown" var="listRwd" cell={row} />
    <box var="ani1" width={1} height={1} visible={false} />
  </ActivityPage>
);
