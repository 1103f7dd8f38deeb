/*
 * Shows a scrolling list of guild members, each with a button to invite, above a green button for
 * going alone. Both buttons are called btnChoose: the one in the cell by name, once for each row,
 * and the one in the dialog by var.
 */
import { colors } from "#builder/art/palette";
import { Btn, Dialog, Frame, Portrait, Small, Strong } from "#kit";

/**
 * Cell, row frame and list share this size. The tray is 612 wide, so 16 stay free on both sides:
 * 16 + 580 + 16.
 */
const row = { width: 580, height: 126 } as const;

const member = (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.Escort.EscortClanHelpBox" {...row}>
    <Frame kind="row" {...row} />
    <Portrait icon="imgHead" frame="border" level="levl" x={20} y={18} size={90} />
    <Strong name="labName" x={128} y={28} sample={{ text: "慕容雪舞" }} />
    <Small name="labJob" x={240} y={32} sample={{ text: "(空闲)", color: "#3b9063" }} />
    <Small name="labCP" x={128} y={72} color={colors.text} sample={{ text: "战力：128450" }} />
    <Btn name="btnChoose" label="邀 请" size="small" x={432} y={38} />
  </control>
);

/** Members of the guild who could help with a cart. */
export default (
  <Dialog title="家族协助" width={660} height={920}>
    <Small text="协助者的英雄会接替倒下的英雄" color={colors.text} />
    <Frame kind="tray" width={612} height={620}>
      <list
        var="listSupportMe"
        nothing="没有可以协助的家族成员"
        x={16}
        y={14}
        width={row.width}
        height={592}
        spaceY={8}
        scroll="vertical"
        cell={member}
      />
    </Frame>
    <Btn var="btnChoose" label="独自护送" color="green" />
  </Dialog>
);
