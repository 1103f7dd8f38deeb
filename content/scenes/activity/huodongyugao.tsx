/*
 * Lays out a centred window with a scrolling list of notices, each a picture with a countdown on
 * it. The blocks follow one another downwards: the title in the first 84, the list from 90 to 838,
 * and the arrow for more from 850.
 */
import { noticeSize } from "#builder/art/activities";
import { Frame, Mark, OnDark, Ribbon, Sign } from "#kit";

/**
 * Width of the window; title, list and arrow are centred from it.
 */
const width = 690;
/**
 * The width is renamed because that name is taken by the window. The countdown is measured from
 * the right and lower edges: the shade at cell - 278 is 268 wide and so ends 10 before the edge,
 * whatever noticeSize says.
 */
const { width: cell, height } = noticeSize;

/** An activity that begins soon. */
const notice = (
  <control
    is="gamePlay.proxys.renderImpl.sysImple.Managers.activity.notice.ActivityNoticeBox"
    width={cell}
    height={height}
  >
    <picture name="imgBg" width={cell} height={height} sample={{ skin: "ui/common/yg_4002.png" }} />
    <Frame kind="shade" x={cell - 278} y={height - 50} width={268} height={40} />
    <Sign kind="clock" x={cell - 268} y={height - 44} width={28} height={28} />
    <OnDark x={cell - 234} y={height - 42} text="距开启" fontSize={19} />
    <OnDark
      name="labTickAct"
      x={cell - 166}
      y={height - 44}
      width={142}
      align="center"
      color="#ffe27a"
      sample={{ text: "2天08小时" }}
    />
  </control>
);

/** Tells which activities begin soon. Its blocks stand one below the other. */
export default (
  <scene width={width} height={900} pin={{ centerX: 0, centerY: 0 }}>
    <Frame kind="dialog" name="backGround" width={width} height={900} mouse />
    <box width={width} height={84}>
      <Ribbon title="活动预告" x={(width - 420) / 2} y={-24} />
      <Mark kind="close" var="btnClose" x={width - 62} y={-14} />
    </box>
    <list
      var="listImage"
      x={(width - cell) / 2}
      y={90}
      width={cell}
      height={748}
      spaceY={12}
      scroll="vertical"
      cell={notice}
    />
    <box y={850} width={width} height={20}>
      <Sign kind="more" var="imgArrow" x={(width - 44) / 2} y={4} />
    </box>
  </scene>
);
