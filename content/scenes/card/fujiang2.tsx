import { Dialog, Sign } from "#kit";

/** What deputies give by their combat power. */
export default (
  <Dialog title="战力加成" height={640}>
    <panel var="panelAttr" width={560} height={480} scroll="vertical">
      <vbox var="vBox" width={560} space={14} />
    </panel>
    <box width={560} height={10}>
      <Sign kind="more" var="imgTipDown" x={258} y={-24} visible={false} />
    </box>
  </Dialog>
);
