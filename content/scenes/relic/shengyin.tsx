import { Btn, CostLine, Dialog, LimitedAttr, Strong } from "#kit";

/** The emblem of a relic. */
export default (
  <Dialog title="神器圣印" height={640}>
    <list var="listAttrs" width={530} height={254} repeatX={1} spaceY={10} scroll="" cell={<LimitedAttr />} />
    <Strong var="labDesc" width={530} align="center" sample={{ text: "当前可使用圣印石3/12" }} />
    <CostLine var="boxCost" self="center" />
    <Btn var="btnUse" label="使 用" size="wide" self="center" />
  </Dialog>
);
