/*
 * Shows an item in the upper part of a centred window and a list of ways to get it below.
 */
import { Btn, Frame, Small, Strong, Text } from "#kit";

/**
 * `openDesc` starts hidden and lies partly where `btnGoto` stands, so a row that shows the
 * condition needs the button hidden. Three rows of 95 with gaps of 4 take 293 of the list's 294,
 * so a fourth would not fit.
 */
const way = (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.item.box.GetItemCell" width={472} height={95} mouse>
    <Frame kind="row" x={0} y={2} width={472} height={90} />
    <Text name="textWay" x={28} y={32} sample={{ text: "招募英雄" }} />
    <Small name="openDesc" x={290} y={36} color="#bc3131" visible={false} sample={{ text: "到达30级开启" }} />
    <Btn name="btnGoto" label="前往" size="small" color="green" x={322} y={20} />
  </control>
);

/** What the player lacks, and where he gets it. */
export default (
  <scene width={560} height={560} pin={{ centerX: 0, centerY: 0 }}>
    <picture
      name="backGround"
      skin="ui/baseUI/kuang_dialog.png"
      sizeGrid="56,56,56,56"
      width={560}
      height={560}
      mouse
    />
    <box var="boxItem" x={0} y={0} width={560} height={214}>
      <Strong var="labTitle" x={44} y={36} width={472} align="center" fontSize={30} sample={{ text: "英雄背包" }} />
      <box var="imgCtn" x={44} y={92} width={106} height={106} />
      <Strong var="labName" x={170} y={124} fontSize={30} sample={{ text: "慕容雪" }} />
    </box>
    <box var="boxGetWay" x={0} y={220} width={560} height={300}>
      <list var="listGetWay" x={44} y={6} width={472} height={294} spaceY={4} cell={way} />
    </box>
  </scene>
);
