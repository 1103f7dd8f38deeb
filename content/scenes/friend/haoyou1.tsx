/*
 * Builds a dialog with a name field and its add button on top, a scrolling list of recommended
 * players in the middle, and the buttons for the whole list below. The rows come from one cell,
 * whose own btnAdd is a name within the row, apart from the var btnAdd beside the field.
 */
import { frames } from "#builder/art/names";
import { Btn, Dialog, Field, Frame, PlayerRow, Text } from "#kit";

/**
 * The width equals the list's, 620 less 12 on both sides. Four rows with three gaps of 8 take 472
 * of the list's 480.
 */
const row = { width: 596, height: 112 };

const recommended = (
  <PlayerRow is="gamePlay.proxys.renderImpl.sysImple.Managers.friend.FriendRecCell" {...row}>
    <Btn name="btnAdd" label="添 加" size="small" color="green" x={458} y={31} />
  </PlayerRow>
);

/** Finds new friends, by their names or among those whom the server recommends. */
export default (
  <Dialog title="添加好友" width={690} height={866}>
    <box var="boxAddFriends" width={620} height={710}>
      <row x={0} y={0} width={620} height={64} gap={14}>
        <picture {...frames.input} width={436} height={56}>
          <Field var="inputName" skin="" x={16} y={0} width={404} prompt="输入玩家名字" maxChars={15} />
        </picture>
        <Btn var="btnAdd" label="添 加" width={170} />
      </row>
      <Frame kind="tray" x={0} y={84} width={620} height={504} />
      <list
        var="listRecFriends"
        nothing="附近没有可以推荐的玩家"
        x={12}
        y={96}
        width={596}
        height={480}
        spaceY={8}
        scroll="vertical"
        cell={recommended}
      />
      <Text var="labFriendNum1" x={12} y={632} sample={{ text: "好友数 12/50" }} />
      <Btn var="btnRefreshRec" label="换一批" color="blue" x={224} y={612} />
      <Btn var="btnAddAllRec" label="全部添加" color="green" x={430} y={612} />
    </box>
  </Dialog>
);
