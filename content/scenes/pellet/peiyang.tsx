import { Btn, CostLine, Dialog, Frame, Html, LimitedAttr } from "#kit";

/** Gives a hero elixirs. */
export default (
  <Dialog title="服用仙丹" height={710}>
    <Html
      var="htmlDesc"
      width={560}
      height={118}
      sample={{ html: "每颗仙丹会随机化作攻击、防御或生命，永久提升这位英雄。" }}
    />
    <Frame kind="tray" width={570} height={292}>
      <list var="listAttrs" x={20} y={18} width={530} height={260} repeatX={1} spaceY={10} cell={<LimitedAttr />} />
    </Frame>
    <CostLine var="boxCost" width={110} />
    <Btn var="btnUse" label="服 用" size="wide" />
  </Dialog>
);
