import { Btn, Dialog, Sign } from "#kit";
import { GemRow } from "./_gems";

/** The gems that another one can use up to break through. */
export default (
  <Dialog title="宝石列表" titleVar="labPanelTitle" height={800}>
    <list
      var="listBag"
      nothing="没有同部位同等级的宝石，去合成几颗吧"
      x={30}
      y={116}
      width={590}
      height={560}
      repeatX={1}
      spaceY={8}
      scroll="vertical"
      cell={
        <GemRow>
          <check name="checkState" skin="ui/baseUI/check.png" x={486} y={56} width={40} height={40} mouse />
        </GemRow>
      }
    />
    <Sign kind="more" var="imgTipDown" x={303} y={680} visible={false} />
    <Btn var="btnOper" label="确 定" x={230} y={706} />
  </Dialog>
);
