/*
 * Builds a dialog out of two nested lists: the outer one scrolls through rows, and a row holds an
 * inner list of gem choices with a counter under the icon. The total cost and the two buttons
 * stand below the lists, outside the scrolling part. The arrow imgArrow starts hidden.
 */
import { Btn, CostLine, Dialog, Frame, IconRoom, Mark, Sign, Small, Strong, Text } from "#kit";

const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";

/**
 * A ready element, not a component, so it is handed to the inner list as it is. Four of them fill
 * that list exactly: 4 * 122 + 3 * 14 = 530. Minus, number and plus meet without gaps at x 42 and
 * 80, so widening one means moving its neighbours.
 */
const Choice = (
  <control is={`${screens}.gem.GemChooseBox`} width={122} height={160}>
    <IconRoom x={8} />
    <Mark kind="minus" name="reduce" x={2} y={116} width={40} height={40} />
    <Strong name="num" x={42} y={122} width={38} align="center" sample={{ text: "1" }} />
    <Mark kind="plus" name="add" x={80} y={116} width={40} height={40} />
  </control>
);

/** What comes of all gems for a slot: of each level the player chooses which ones he gets. */
export default (
  <Dialog title="一键合成" height={760} close={false}>
    <Small text="注：可获得的宝石由你挑选，选满才能合成" x={40} y={104} width={570} align="center" />
    <box var="boxGem" x={30} y={140} width={590} height={450}>
      <Frame kind="tray" width={590} height={450} />
      <list
        var="listGem"
        nothing="凑齐三颗同部位、同等级的宝石才能合成"
        x={15}
        y={14}
        width={560}
        height={422}
        repeatX={1}
        spaceY={10}
        scroll="vertical"
        cell={
          <control is={`${screens}.gem.GemComBox`} width={560} height={206}>
            <Frame kind="row" width={560} height={206} />
            <Strong name="name" x={24} y={10} sample={{ text: "[红玛瑙·二]*2" }} />
            <list name="gem" x={16} y={42} width={530} height={160} repeatX={4} spaceX={14} cell={Choice} />
          </control>
        }
      />
    </box>
    <Sign kind="more" var="imgArrow" x={303} y={580} visible={false} />
    <row x={40} y={606} width={570} gap={8} justify="center">
      <Text text="消耗：" />
      <CostLine var="boxCost" />
    </row>
    <Btn var="btnCancel" label="取 消" color="green" x={96} y={656} />
    <Btn var="btnSure" label="确 定" x={364} y={656} />
  </Dialog>
);
