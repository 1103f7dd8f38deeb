/*
 * Asks for a quality and offers to remember the answer. The qualities are cells of a selectable
 * list, while the box for remembering is a separate check outside it, so the two choices don't
 * affect each other in the layout.
 */
import { marks } from "#builder/art/names";
import { Btn, Dialog, Frame, Html, Strong, Text } from "#kit";

/**
 * The radio mark takes no mouse input, so a press on it counts for the whole row and the list can
 * make the selection. Two by two fill the list: 2 * 240 + 20 = 500 wide and 2 * 64 + 16 = 144
 * high.
 */
const Quality = () => (
  <box width={240} height={64} mouse>
    <Frame kind="row" width={240} height={64} />
    <check name="radio" {...marks.radio} x={16} y={11} width={42} height={42} mouseEnabled={false} />
    <Strong name="desc" x={80} y={16} width={140} fontSize={28} sample={{ text: "传说" }} />
  </box>
);

/** Which quality a quick hunt is for. */
export default (
  <Dialog title="自动寻宝" width={620} height={560} close={false}>
    <list
      var="listRadio"
      x={60}
      y={116}
      width={500}
      height={144}
      spaceX={20}
      spaceY={16}
      scroll=""
      selectEnable
      cell={<Quality />}
    />
    <Html
      var="labDesc"
      x={50}
      y={284}
      width={520}
      align="center"
      sample={{ html: "会一直刷新到出现所选品质或更好的任务为止，<br/>最多刷新50次，依次消耗免费次数、刷新券" }}
    />
    <check var="checkAuto" {...marks.check} x={180} y={374} width={42} height={42}>
      <Text text="记住选择，本次登录不再询问" x={52} y={8} width={320} mouseEnabled={false} />
    </check>
    <Btn var="btnCancel" label="取 消" color="green" x={86} y={440} />
    <Btn var="btnConfirm" label="确 定" x={344} y={440} />
  </Dialog>
);
