/*
 * Builds a dialog around one scrolling list whose rows are the areas to choose from.
 */
import { colors, sizes } from "#builder/art/palette";
import { Dialog, Frame, OnDark, Sign } from "#kit";

/**
 * Shared by the row, its picture, its lock and the list. Five rows and four gaps of 8 make 882,
 * the height of the list, so no row is cut off at rest.
 */
const row = { width: 640, height: 170 } as const;

/**
 * The lock ignores the mouse, so a press on a locked row still reaches the control, which has to
 * handle that case itself.
 */
const area = (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.domain.DomainAreaCell" {...row} mouse>
    <picture name="bg" {...row} sample={{ skin: "ui/common/lingyu_qingshi.png" }} />
    <OnDark name="choose" text="前 往" x={28} y={112} fontSize={sizes.heading} color={colors.gold} />
    <box name="lock" {...row} mouseEnabled={false} visible={false}>
      <Frame kind="shade" x={4} y={4} width={row.width - 8} height={row.height - 12} alpha={0.5} />
      <Sign kind="lock" x={298} y={52} />
    </box>
    <OnDark name="lev" x={28} y={116} width={584} sample={{ text: "" }} />
  </control>
);

/** The areas: the player's own, and those in which players of all servers meet. */
export default (
  <Dialog title="选择领域" width={720} height={1052}>
    <list var="listType" {...row} height={882} spaceY={8} scroll="vertical" cell={area} />
    <Sign kind="more" var="imgTipNext" x={338} y={1004} visible={false} />
  </Dialog>
);
