/*
 * Shows winners in a list of lists: each cell of listRound is a day, and each day holds its own
 * listNames with a place per winner.
 */
import { cells } from "#builder/art/names";
import { Dialog, Frame, Sign, Small, Strong } from "#kit";

/**
 * Both cell classes, for a day and for a place, hang on this path.
 */
const screens = "gamePlay.proxys.renderImpl.sysImple.Managers.activity.koi";
/**
 * Spread for width and height together; the boxes in the dialog set height={830} after the spread,
 * and that order is what lets it win.
 */
const row = { width: 640, height: 198 };
/**
 * Fits the 84 wide head with 6 around it.
 */
const size = 96;

/** A place for a winner. */
const place = (
  <control is={`${screens}.KoiLotteryNameCell`} width={size} height={136}>
    <picture name="headbg" skin={cells.item[0].skin} width={size} height={size} />
    <icon name="imgHead" x={6} y={6} width={84} height={84} sample={{ resID: "20104.png" }} />
    <icon name="imgHeadBox" width={size} height={size} />
    <box name="imgLock" width={size} height={size} mouse visible={false}>
      <picture skin={cells.locked.skin} width={size} height={size} />
    </box>
    <box name="imgAsk" width={size} height={size} visible={false}>
      <picture skin="icon/icon_head3.png" width={size} height={size} alpha={0.75} />
    </box>
    <Small name="name" x={-4} y={106} width={size + 8} align="center" sample={{ text: "云中鹤" }} />
  </control>
);

/**
 * Six places fill the line: 6 * 96 + 5 * 6 = 606 of 608.
 */
const day = (
  <control is={`${screens}.KoiLotteryNamesCell`} {...row}>
    <Frame kind="row" {...row} />
    <Strong name="txtDay" y={16} width={row.width} align="center" sample={{ text: "第1天中奖名额" }} />
    <list name="listNames" x={16} y={54} width={608} height={136} spaceX={6} repeatY={1} cell={place} />
  </control>
);

/** Who has won on each day. */
export default (
  <Dialog title="中奖名单" width={700} height={1000}>
    <box var="boxMark" {...row} height={830} mouseThrough>
      <list var="listRound" {...row} height={830} spaceY={8} scroll="vertical" cell={day} />
    </box>
    <Sign kind="more" var="imgArrow" pin={{ bottom: 6, centerX: 0 }} />
  </Dialog>
);
