import { Btn, Mark } from "#kit";
import { MatchView } from "./_matches";

/** A match of the schedule, on which the player can bet. */
export default (
  <MatchView title="对阵信息" height={830}>
    <box width={660} height={72} mouseThrough>
      <Btn var="btnQuizLeft" label="投注" color="red" x={55} width={200} height={72} />
      <Btn var="btnRecord" label="竞猜记录" color="orange" size="small" x={265} y={8} width={130} height={56} />
      <Btn var="btnQuizRight" label="投注" color="blue" x={405} width={200} height={72} />
      <Mark kind="search" var="btnLook" x={620} y={12} visible={false} />
    </box>
  </MatchView>
);
