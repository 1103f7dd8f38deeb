/*
 * Lays out a scrolling list of friends with a count below it; the cell adds a time and a button
 * for choosing to the shared PlayerRow.
 */
import { Btn, Dialog, Frame, PlayerRow, Small, Text } from "#kit";

const width = 640;
/**
 * Leaves 12 on both sides of the 640 wide tray. The list takes its width from here as well.
 */
const row = { width: 616, height: 116 };

/**
 * Parts of the repeated cell carry a name, while those of the dialog carry a var.
 */
const friend = (
  <PlayerRow is="gamePlay.proxys.renderImpl.sysImple.Managers.activity.fest.rose.runtime.RoseFriendCell" {...row}>
    <Small name="labOffT" x={230} y={26} fontSize={18} sample={{ text: "3天前", color: "#878787" }} />
    <Btn name="btnAdd" label="选 择" size="small" x={478} y={33} />
  </PlayerRow>
);

/** Which friend gets the roses? */
export default (
  <Dialog title="选择好友" width={710} height={900}>
    <Frame kind="tray" width={width} height={690}>
      <list
        var="listFriend"
        nothing="还没有好友，先去认识几位吧"
        x={12}
        y={12}
        width={row.width}
        height={666}
        spaceY={8}
        scroll="vertical"
        cell={friend}
      />
    </Frame>
    <Text var="labNum" sample={{ text: "好友数：12/50" }} />
  </Dialog>
);
