/*
 * Lays out a tall dialog with a vertical list of reward rows. Each row holds two lines of
 * progress, its own sideways list of items, and a button with a red dot.
 */
import { Btn, Dialog, Frame, Html, IconCell, RedDot, Sign } from "#kit";

/**
 * Sizes the cell, its frame and the outer list. The list sets height={800} after spreading this,
 * and that order matters: the other way round it would be only one row high. Four rows with gaps
 * take 4 * 186 + 3 * 10 = 774.
 */
const row = { width: 610, height: 186 } as const;

const reward = (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.welfare.lucky.LuckyWelfareBagSvrPointBox" {...row}>
    <Frame kind="row" {...row} />
    <Html name="htmlPoint" x={24} y={18} width={280} sample={{ html: "全服积分360/500" }} />
    <Html name="htmlYb" x={310} y={18} width={280} sample={{ html: "累计充值0/6元" }} />
    <list name="listItem" x={22} y={60} width={400} height={106} spaceX={10} scroll="horizontal" cell={<IconCell />} />
    <Btn name="btnGet" label="领取" color="red" x={440} y={80} width={152} height={64} />
    <RedDot name="imgTip" x={572} y={72} />
  </control>
);

/** Rewards for what all players have gathered together. */
export default (
  <Dialog title="全服福袋" width={690} height={980}>
    <list var="lisgRwd" {...row} height={800} spaceY={10} scroll="vertical" cell={reward} />
    <Sign kind="more" var="imgArrow" x={323} y={926} />
  </Dialog>
);
