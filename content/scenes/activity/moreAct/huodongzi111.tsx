/*
 * Builds a shop dialog: vouchers and time left on top, then a scrolling list that repeats one
 * Goods cell. Parts of the cell carry a name because they recur in each row, while parts of the
 * dialog carry a var as single fields, so boxCost can stand in both.
 */
import { Btn, CostLine, Dialog, Frame, IconCell, RedDot, Sign, Small, Strong, TimeLeft } from "#kit";
import { Vouchers } from "./_vouchers";

/**
 * Shared by the cell, its frame and the list's width. With gaps of 10, four rows take 640 of the
 * list's 720, and half of a fifth shows that there is more.
 */
const row = { width: 630, height: 150 } as const;

/** Goods, what they cost, and what opens them. */
const Goods = () => (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.activity.moreAct.MoreActCell" {...row}>
    <Frame kind="row" {...row} />
    <list name="listItem" x={18} y={22} width={222} height={106} spaceX={10} cell={<IconCell />} />
    <Strong name="prog" x={252} y={36} width={190} align="center" sample={{ text: "召唤35/60次" }} />
    <Small name="limit" x={252} y={84} width={190} align="center" sample={{ text: "限购1/5" }} />
    <Btn name="btnGet" label="" x={450} y={44} width={162} height={64}>
      <CostLine name="boxCost" x={34} y={12} color="#ffffff" />
      <RedDot name="imgTip" x={140} y={-8} />
    </Btn>
  </control>
);

/** The shop for those who draw heroes. */
export default (
  <Dialog title="兑换商店" width={710} height={950}>
    <row width={630} height={44} gap={8} align="center" justify="between">
      <Vouchers icon="boxCost" amount="htmlHave" />
      <TimeLeft />
    </row>
    <list var="lisgRwd" width={row.width} height={720} spaceY={10} scroll="vertical" cell={<Goods />} />
    <Sign kind="more" var="imgTipDown" x={333} y={898} />
  </Dialog>
);
