import { Btn, Mark, RewardCell, Strong } from "#kit";
import { Outcome, TimeLeft } from "../_outcome";

/** The victory after which the player may go straight on. */
export default (
  <Outcome corner={<Mark kind="close" var="btnBack" x={664} y={182} />}>
    <Strong var="labMapType" width={415} height={29} align="center" sample={{ text: "竹林口" }} />
    <list
      var="listItems"
      width={590}
      height={146}
      spaceX={15}
      spaceY={8}
      scroll="vertical"
      cell={<RewardCell height={142} />}
    />
    <row gap={40}>
      <Btn var="btnClose" label="返 回" color="green" />
      <Btn var="btnConfirm" label="继续挑战" size="wide" />
    </row>
    <TimeLeft var="labCloseCD" />
  </Outcome>
);
