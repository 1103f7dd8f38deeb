/*
 * Builds a dialog in two parts: a fixed panel for the player's own territory, and below it a
 * scrolling list with a cell for each city taken. Both show a name, a time, earnings and finds,
 * but the panel's parts carry a var since they exist once, while those of the cell carry a name
 * since they are repeated in every row.
 */
import { colors } from "#builder/art/palette";
import { Btn, Dialog, Frame, Sign, Strong } from "#kit";
import { Defenders, Earnings, Find, heldTime } from "./_domain";

/**
 * The width also serves the fixed panel and the list, so that their edges line up. Two cells and
 * the gap of 10 take 758 of the list's 770; further cells are reached by scrolling.
 */
const row = { width: 640, height: 374 } as const;

/** What lies in a territory, in a row that scrolls. */
const rewards = { height: 106, repeatY: 1, spaceX: 8, scroll: "horizontal" } as const;

/**
 * Defenders fill the left, earnings and the two buttons the right, and the finds run below. The
 * right column ends at y 230, before the finds start at 256. Their list ends at x 570, which
 * leaves the arrow at 588 free of it.
 */
const cell = (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.domain.MyDomainCell" {...row}>
    <Frame kind="row" {...row} />
    <Strong name="name" x={20} y={16} width={200} sample={{ text: "【听涛崖】" }} />
    <Sign kind="fight" x={226} y={12} width={34} height={34} />
    <Strong name="cp" x={264} y={16} width={150} color={colors.amber} sample={{ text: "158200" }} />
    <Sign kind="clock" x={470} y={12} />
    <Strong name="time" x={512} y={16} width={110} {...heldTime} />
    <Defenders name="card" x={18} y={60} size={76} />
    <column x={332} y={66} width={290} height={164} gap={12} align="center">
      <Earnings name="rwd" width={290} spaceX={2} />
      <row gap={14} width={290} justify="center">
        <Btn name="btnCancel" label="放弃" color="red" size="small" />
        <Btn name="btnRwd" label="领取" size="small" />
      </row>
    </column>
    <list name="item" x={30} y={256} width={540} {...rewards} cell={<Find />} />
    <Sign kind="right" name="tipNext" x={588} y={288} width={32} height={42} visible={false} />
  </control>
);

/** All that the player holds: his own territory, and the cells that he has taken. */
export default (
  <Dialog title="我的城池" width={720} height={1200}>
    <Frame kind="panel" width={row.width} height={256}>
      <Strong var="labName" x={20} y={20} width={200} sample={{ text: "【桃花坞】" }} />
      <Sign kind="clock" x={226} y={16} />
      <Strong var="labTime" x={268} y={20} width={130} {...heldTime} />
      <Btn var="btnGetRwd" label="领取" size="small" x={492} y={16} />
      <Earnings var="listRwd" x={20} y={74} width={460} />
      <list var="listItem" x={24} y={128} width={550} {...rewards} cell={<Find />} />
      <Sign kind="right" var="imgTipNext" x={588} y={160} width={32} height={42} visible={false} />
    </Frame>
    <box width={row.width} height={770}>
      <list
        var="listDomain"
        nothing="还没有占领城池"
        width={row.width}
        height={770}
        spaceY={10}
        scroll="vertical"
        cell={cell}
      />
      <Sign kind="more" var="imgTipDown" x={298} y={744} visible={false} />
    </box>
    <box var="ani1" width={1} height={1} visible={false} />
  </Dialog>
);
