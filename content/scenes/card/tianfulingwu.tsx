/*
 * Lays out a dialog where a hero's new skill is picked from a scrolling grid and shown in detail
 * in the panel above. The list has selectEnable, and every cell carries its own selectBox, state
 * picture and red dot for its runtime class to find by name. The costs and the learn button share
 * the bottom row.
 */
import { Btn, Dialog, Frame, Html, RedDot, Strong, Text } from "#kit";
import { SkillCosts, SkillPicture } from "./_skills";

/**
 * Five cells and four gaps make the list 5 * 102 + 4 * 8 = 542 wide, which leaves 14 on both sides
 * of the 570 tray. Its height of 408 shows three full rows, 3 * 132 + 2 * 6.
 */
const cell = { width: 102, height: 132 } as const;

/** The choice of a skill that a hero is to learn: the chosen one above, all of them below. */
export default (
  <Dialog title="领悟绝学" height={930}>
    <Frame kind="panel" width={570} height={146}>
      <SkillPicture var="imgIcon" x={20} y={20} />
      <Strong var="labName" x={146} y={24} fontSize={28} sample={{ text: "燕子三抄水" }} />
      <Html
        var="htmlDesc"
        x={146}
        y={66}
        width={400}
        height={62}
        sample={{
          html: "永久生效：攻击提高<span color='#bc3131'>8%</span>，伤害加深提高<span color='#bc3131'>6%</span>。",
        }}
      />
    </Frame>
    <Frame kind="tray" width={570} height={436}>
      <list
        var="listSkill"
        x={14}
        y={14}
        width={5 * cell.width + 4 * 8}
        height={408}
        spaceX={8}
        spaceY={6}
        scroll="vertical"
        selectEnable
        cell={
          <control is="gamePlay.proxys.renderImpl.sysImple.Managers.card.runtime.SkillLearnBox" {...cell} mouse>
            <SkillPicture name="icon" size={96} x={3} y={4} />
            <picture name="selectBox" skin="ui/baseUI/img_select.png" x={-4} y={-3} width={110} height={110} />
            <picture name="state" x={0} y={0} sample={{ skin: "ui/baseUI/tx_klw.png" }} />
            <Text name="name" y={104} width={cell.width} align="center" fontSize={19} sample={{ text: "燕子三抄水" }} />
            <RedDot name="tip" x={cell.width - 24} y={-4} />
          </control>
        }
      />
    </Frame>
    <row width={570} justify="between" align="center" padding={[0, 20]}>
      <SkillCosts />
      <Btn var="btnLearn" label="领 悟" />
    </row>
  </Dialog>
);
