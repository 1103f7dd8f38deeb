/*
 * Lays out a dialog that runs from choice to result: a radio group of types, a grid of
 * inscriptions, a panel comparing the chosen one before and after, then the cost and the button.
 * In the panel, boxSkill covers the same area as the two attribute lists and their arrow and
 * starts hidden, so whoever shows it has to hide those, or they overlap. The selection frame in a
 * grid cell takes no mouse input, so it does not get between a click and the cell.
 */
import { colors, sizes } from "#builder/art/palette";
import { Btn, Choice, CostLine, Dialog, Frame, RedDot, Sign, Strong } from "#kit";
import { attribute, InscriptionCell } from "./_inscriptions";

/**
 * The position of a label becomes part of its names: the first is item0 and radio0, the last item4
 * and radio4. Reordering the labels therefore changes which handle a caption belongs to. Choices
 * are 114 wide and start 122 apart, the difference being the group's space of 8; the fifth starts
 * at 488 and ends at 602, within the 610 of the group.
 */
const types = ["筋", "骨", "神", "韵", "名篇"];

/** An inscription's next level: what it becomes, and what that takes. */
export default (
  <Dialog title="铭文提升" width={690} height={970}>
    <radio var="radioGroup" width={610} height={58} space={8}>
      {types.map((label, index) => (
        <Choice name={`item${index}`} var={`radio${index}`} label={label} width={114} x={index * 122} y={0} />
      ))}
    </radio>
    <Frame kind="tray" width={618} height={330}>
      <list
        var="listBag"
        x={24}
        y={16}
        width={570}
        height={300}
        repeatX={4}
        spaceX={12}
        spaceY={6}
        scroll="vertical"
        selectEnable
        cell={
          <InscriptionCell is="runtime.GraphBagGrid">
            <picture
              name="selectBox"
              skin="ui/baseUI/img_select.png"
              sizeGrid="40,40,40,40"
              x={4}
              y={-8}
              width={122}
              height={122}
              visible={false}
              mouseEnabled={false}
            />
            <RedDot name="tip" x={104} y={-4} />
          </InscriptionCell>
        }
      />
    </Frame>
    <Frame kind="panel" width={618} height={230}>
      <InscriptionCell is="runtime.GraphBagGrid2" var="boxGraph" x={24} y={40} />
      <Strong var="labLev" x={170} y={20} width={420} fontSize={sizes.button} sample={{ text: "势如破竹.3级" }} />
      <row x={170} y={62} height={40} gap={8}>
        <Sign kind="fight" />
        <control is="gamePlay.proxys.renderImpl.sysImple.Managers.Others.CPBox" var="boxCP" width={110} height={40}>
          <label
            name="labCP"
            var="labCP"
            y={6}
            fontSize={sizes.button}
            bold
            color={colors.amber}
            sample={{ text: "60" }}
          />
        </control>
        <label var="labAddCP" width={120} fontSize={sizes.button} bold color={colors.good} sample={{ text: "75" }} />
      </row>
      <list
        var="listAttr1"
        x={170}
        y={120}
        width={180}
        height={92}
        repeatX={1}
        spaceY={8}
        scroll=""
        cell={attribute(180, "attr.AttrCellS")}
      />
      <Sign kind="right" var="imgArrow" x={362} y={118} width={26} height={34} />
      <list
        var="listAttr2"
        x={408}
        y={120}
        width={190}
        height={92}
        repeatX={1}
        spaceY={8}
        scroll=""
        cell={attribute(190, "attr.AttrCellS", colors.good)}
      />
      <box var="boxSkill" x={170} y={118} width={430} height={40} visible={false}>
        <Strong var="labSkill1" width={180} sample={{ text: "[千金散尽]" }} />
        <Sign kind="right" var="imgArrowS" x={192} y={0} width={26} height={34} />
        <Strong var="labSkill2" x={238} width={190} sample={{ text: "[千金散尽]" }} />
      </box>
    </Frame>
    <hbox var="boxCost" height={40} gap={40} align="center">
      <CostLine var="boxCost1" />
      <CostLine var="boxCost2" />
    </hbox>
    <Btn var="btnUp" goesInSteps label="升级" size="wide" />
  </Dialog>
);
