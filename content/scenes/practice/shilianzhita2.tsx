/*
 * Lists the battle records of a floor, with buttons to share or watch each one. The targets for
 * sharing are a second list in a box that starts hidden and, coming last, lies over the records.
 */
import { Btn, Dialog, Frame, Portrait, Small, Strong, Text } from "#kit";

const practice = "gamePlay.proxys.renderImpl.sysImple.Managers.practice";
/**
 * Three rows with two gaps of 14 take 418 of the list's 420.
 */
const row = { width: 600, height: 130 } as const;

/**
 * The text labNoOne covers the same space as the name and the state, so it would overlap them if
 * both had text.
 */
const record = (
  <control is={`${practice}.PracticeTowerVideoItem`} {...row}>
    <Frame kind="row" {...row} />
    <Portrait icon="imgHead" size={84} x={20} y={23} />
    <Strong name="labName" x={126} y={30} sample={{ text: "s1.慕容雪" }} />
    <Text name="labState" x={126} y={72} sample={{ text: "最低回合:5" }} />
    <Small name="labNoOne" x={126} width={300} height={130} valign="middle" sample={{ text: "" }} />
    <picture name="imgState" x={350} y={10} width={90} height={40} sample={{ skin: "ui/baseUI/zuikuai.png" }} />
    <Btn name="btnShare" label="分享" color="green" size="small" x={462} y={10} />
    <Btn name="btnLook" label="观看" size="small" x={462} y={68} />
  </control>
);

/**
 * The ground is 6 shorter than the cell, so with the list's spacing of 4 neighbours stand 10
 * apart.
 */
const target = (
  <control is={`${practice}.ShareItem`} width={250} height={76} mouse>
    <Frame kind="row" width={250} height={70} />
    <Strong name="labShare" width={250} height={70} align="center" valign="middle" sample={{ text: "世界频道" }} />
  </control>
);

/** Who has cleared a floor best, and the player's own victory. */
export default (
  <Dialog title="通关战报" width={690} height={590}>
    <list var="listView" width={row.width} height={420} spaceY={14} cell={record} />
    <box var="boxShare" x={390} y={130} width={280} height={260} visible={false}>
      <Frame var="imgBG" width={280} height={260} />
      <list var="listShare" x={15} y={15} width={250} height={380} spaceY={4} cell={target} />
    </box>
  </Dialog>
);
