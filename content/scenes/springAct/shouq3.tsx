/*
 * Shows the record of money in a single list under two tabs. Both tabs share that list and one
 * kind of row, so the list has to be filled again when the tab changes, and the order of the tab
 * labels decides which index means payouts (0) and which means tasks (1).
 */
import { colors, sizes } from "#builder/art/palette";
import { Frame, Mark, Ribbon, Small, Strong, Tabs, Text } from "#kit";

/**
 * The width is that of the tray, 702, less 20 on each side. The title ends at 108 + 340 = 448,
 * just where the amount begins (662 - 214), so neither can widen without the other giving way.
 */
const row = { width: 662, height: 100 };

/** A withdrawal or a task, when it was, and how much it paid. */
const logCell = (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.springAct.QQHBLogCell" {...row}>
    <Frame kind="row" {...row} />
    <picture skin="ui/baseUI/s_hongbao1.png" x={20} y={14} width={68} height={68} />
    <Strong name="labTitle" x={108} y={18} width={340} sample={{ text: "成功提现" }} />
    <Small name="labTime" x={108} y={56} width={340} sample={{ text: "27-02-06" }} />
    <Text
      name="labNum"
      x={row.width - 214}
      y={30}
      width={190}
      align="right"
      bold
      color={colors.bad}
      fontSize={sizes.heading}
      sample={{ text: "6.66元" }}
    />
  </control>
);

/** What tasks have paid, and what was paid out. */
export default (
  <scene width={750} height={1334}>
    <picture var="imgAdptBg" skin="ui/shouq/bg_xinchun.jpg" x={0} y={0} width={750} height={1334} mouse />
    <Ribbon title="红包记录" x={165} y={24} />
    <Tabs var="tabType" labels="提现,任务" x={44} y={142} />
    <Frame kind="tray" x={24} y={198} width={702} height={1030} pin={{ top: 198, bottom: 106 }}>
      <list
        var="listLog"
        nothing="还没有记录"
        x={20}
        y={18}
        width={row.width}
        height={994}
        spaceY={8}
        scroll="vertical"
        cell={logCell}
        pin={{ top: 18, bottom: 18 }}
      />
    </Frame>
    <Mark kind="back" var="btnClose" x={16} y={1240} pin={{ bottom: 18 }} />
  </scene>
);
