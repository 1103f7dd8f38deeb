/*
 * Lists packs in a dialog that scrolls, each row with a title, a condition, its items and one
 * button. When there are none, the list shows a line of text instead.
 */
import { Btn, Dialog, Frame, Html, IconCell, Sign, Strong } from "#kit";

/**
 * Sets the list too: 3 * (176 + 10) = 558, three whole rows with their gaps.
 */
const pack = { width: 626, height: 176 } as const;

const row = (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.activity.exclusive.box.QQGiftBox" {...pack}>
    <Frame kind="row" {...pack} />
    <Strong name="labName" x={16} y={16} sample={{ text: "【专属礼包】" }} />
    <Html name="labReqDesc" x={176} y={16} width={420} sample={{ html: "超值好礼" }} />
    <list name="listItem" x={22} y={56} width={410} height={106} spaceX={8} scroll="horizontal" cell={<IconCell />} />
    <Btn name="btnOper" label="6元" color="red" x={446} y={76} width={160} height={64} />
  </control>
);

/** Packs that only some platforms sell. */
export default (
  <Dialog title="专属礼包" width={706} height={690}>
    <list
      var="listTask"
      nothing="还没有专属礼包"
      width={pack.width}
      height={3 * (pack.height + 10)}
      spaceY={10}
      scroll="vertical"
      cell={row}
    />
    <Sign kind="more" var="imgArrow" x={331} y={650} />
    <box var="ani1" width={1} height={1} visible={false} />
  </Dialog>
);
