import { Btn, Dialog } from "#kit";
import { GearRow } from "./_divineGear";

/** The pieces that another one can use up. */
export default (
  <Dialog title="选择神装" height={829} padding={0}>
    <list
      var="listEquip"
      nothing="没有同部位、同星级的其他神装"
      x={30}
      y={108}
      width={590}
      height={600}
      repeatX={1}
      spaceY={8}
      scroll="vertical"
      cell={
        <GearRow is="RiseListCell">
          <check name="checkBox" skin="ui/baseUI/check.png" x={490} y={54} width={40} height={40} mouse />
        </GearRow>
      }
    />
    <Btn var="btnDone" label="确 定" x={232} y={724} />
  </Dialog>
);
