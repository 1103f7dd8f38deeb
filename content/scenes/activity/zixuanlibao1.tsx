/*
 * Works through a pack slot by slot: the upper list selects a slot, the lower one selects a thing
 * for it, and the panel below describes the thing. The description has a scrolling panel of its
 * own, so a long text does not push the buttons away.
 */
import { cells } from "#builder/art/names";
import { Btn, Dialog, Frame, Html, IconRoom, Strong } from "#kit";
import { SlotCell } from "./_choice";

/**
 * Common width of the tray, the panel and the buttons. Less 36 it leaves the lower list 554,
 * enough for four things: 4 * 122 + 3 * 20 = 548.
 */
const inside = 590;
/**
 * Comes before the icon in the cell and so lies beneath it.
 */
const chosen = <picture {...cells.selected} name="selectBox" x={0} y={0} width={122} height={122} visible={false} />;

const thing = (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.Others.IconGridNameCellL" width={122} height={122} mouse>
    {chosen}
    <IconRoom x={8} y={8} mouseEnabled={false} />
  </control>
);

/** Chooses what is in a pack: its slots above, and below what the chosen one can hold. */
export default (
  <Dialog title="自选奖励" width={670} height={780} align="center">
    <list var="listItem1" width={3 * 106 + 2 * 30} height={106} spaceX={30} selectEnable cell={<SlotCell />} />
    <Frame kind="tray" width={inside} height={290}>
      <list
        var="listItem2"
        x={18}
        y={16}
        width={inside - 36}
        height={258}
        spaceX={20}
        spaceY={12}
        scroll="vertical"
        selectEnable
        cell={thing}
      />
    </Frame>
    <Frame kind="panel" width={inside} height={124}>
      <Strong var="labName" x={22} y={14} width={inside - 44} sample={{ text: "请选择你的奖励" }} />
      <panel var="pDesc" x={22} y={48} width={inside - 44} height={64} scroll="vertical">
        <box var="boxDesc" x={0} y={0} width={inside - 44} height={64}>
          <Html var="htmlDesc" x={0} y={0} width={inside - 50} wordWrap />
        </box>
      </panel>
    </Frame>
    <row width={inside} justify="around">
      <Btn var="btnCancel" label="取消" color="green" />
      <Btn var="btnGet" label="下一个" />
    </row>
  </Dialog>
);
