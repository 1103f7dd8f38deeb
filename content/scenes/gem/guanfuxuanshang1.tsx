import { Dialog } from "#kit";
import { Reward } from "./_mines";

/** What all stars together bring. */
export default (
  <Dialog title="星级奖励" width={700} height={1000}>
    <list var="listRwd" width={620} height={826} spaceY={10} scroll="vertical" cell={<Reward />} />
  </Dialog>
);
