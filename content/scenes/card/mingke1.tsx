import { Btn, CostLine, Dialog, Mark } from "#kit";
import { MarkRing } from "./_marks";

/** A piece of equipment gets its first mark. */
export default (
  <Dialog title="印记铭刻" height={720}>
    <MarkRing />
    <CostLine var="boxCost" pin={{ centerX: 0 }} />
    <Btn var="btnDone" label="铭 刻" />
    <Mark kind="help" var="btnIntro" x={560} y={606} />
  </Dialog>
);
