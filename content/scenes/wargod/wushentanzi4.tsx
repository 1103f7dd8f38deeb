import { Btn } from "#kit";
import { MatchView } from "./_matches";

/** The player's match of this round. */
export default (
  <MatchView title="我的对阵" height={830}>
    <Btn var="btnFormat" label="调整阵容" width={230} height={72} />
  </MatchView>
);
