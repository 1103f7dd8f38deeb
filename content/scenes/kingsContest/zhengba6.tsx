/*
 * Shows the daily tasks as a scrolling list in a tray, one row for each. A row pairs the task's
 * words and its rewards at the left with the progress and the button that claims them at the
 * right.
 */
import { colors } from "#builder/art/palette";
import { Btn, Dialog, Frame, Html, ShownItem, Small } from "#kit";
import { screens } from "./_matches";

/**
 * The tray leaves 16 at either side: 16 + 628 + 16 = 660. Rows repeat every 168 + 8 = 176, so 794
 * shows four whole ones and about half of the fifth, which hints that the list goes on.
 */
const goal = { width: 628, height: 168 } as const;

/** What the player can do in the contest of kings each day. */
export default (
  <Dialog title="每日任务" width={720} height={1000}>
    <Frame kind="tray" width={660} height={826}>
      <list
        var="listTask"
        x={16}
        y={16}
        width={goal.width}
        height={794}
        spaceY={8}
        scroll="vertical"
        cell={
          <control is={`${screens}.records.ZhuwangTaskBox`} {...goal}>
            <Frame kind="row" {...goal} />
            <Html name="htmlDesc" x={20} y={16} width={420} sample={{ html: "今日进行3场争霸" }} />
            <list name="listItem" x={20} y={50} width={328} height={106} repeatY={1} spaceX={8} cell={<ShownItem />} />
            <Small
              name="labPoint"
              x={470}
              y={44}
              width={140}
              align="center"
              color={colors.text}
              sample={{ text: "1/3" }}
            />
            <Btn name="btnOper" label="领取" color="red" size="small" x={470} y={78} width={140} height={56} />
          </control>
        }
      />
    </Frame>
  </Dialog>
);
