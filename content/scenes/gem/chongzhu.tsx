/*
 * One dialog serves both decomposing and recasting. It opens worded for decomposing; the note for
 * recasting lies hidden in the same spot, and title and button have variables so that their words
 * can change too.
 */
import { Btn, Dialog, Frame, Sign, Small, Strong, Text } from "#kit";
import { gemCell } from "./_gems";

/**
 * The check box sits at y 110, below the 106 high cell, and ends at 150. The list's spaceY of 52
 * makes room for it, so a smaller gap would push it into the next row.
 */
const signs = (
  <>
    <Sign kind="ticked" name="imgMask" x={25} y={29} visible={false} />
    <check name="checkBox" skin="ui/baseUI/check.png" x={33} y={110} width={40} height={40} mouse />
  </>
);

/** Gems that are decomposed, or recast into what they were. */
export default (
  <Dialog title="宝石分解" titleVar="labPanelTitle" height={800}>
    <Small var="labMelt" text="注：分解宝石可获得宝石精魄" x={40} y={104} width={570} align="center" />
    <Small var="labRecast" text="注：重铸返还100%神炼道具" x={40} y={104} width={570} align="center" visible={false} />
    <Frame kind="tray" x={30} y={138} width={590} height={500} />
    <list
      var="listGem"
      nothing="还没有这样的宝石"
      x={50}
      y={150}
      width={550}
      height={480}
      repeatX={4}
      spaceX={42}
      spaceY={52}
      scroll="vertical"
      cell={gemCell("RecastBox", signs)}
    />
    <row x={40} y={650} width={570} gap={4} justify="center">
      <Text text="已选择：" />
      <Strong var="labCount" text="0/15" />
    </row>
    <Btn var="btnAuto" label="一键选择" color="green" x={96} y={700} />
    <Btn var="btnOper" label="分 解" x={364} y={700} />
  </Dialog>
);
