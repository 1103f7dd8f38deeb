/*
 * Puts the places of a trade above a tray of heroes, with a line of text between them and one
 * button to confirm. Both lists can be selected from: the upper one picks a place, the lower one a
 * hero. A place has its own frame for the selection, hidden at first and 2 pixels larger on each
 * side, so that it surrounds the icon.
 */
import { cells } from "#builder/art/names";
import { Btn, ChosenMark, Dialog, Frame, Html, heroCell, OfferedHero, Sign } from "#kit";

/**
 * Holds the classes of both cells. Two places of 106 and a gap of 18 fill the upper list's 230,
 * while the tray shows two full rows of heroes and part of a third.
 */
const screens = "gamePlay.proxys.renderImpl.sysImple.Managers.activity.CardConvert";

/** A place of the trade, and the hero who is chosen for it. */
const Place = () => (
  <control is={`${screens}.CardConvertBagItemBox`} width={106} height={106} mouse>
    <picture skin="ui/baseUI/icon.png" width={106} height={106} sizeGrid="20,20,24,20" />
    <box name="imgIcon" width={106} height={106} mouseEnabled={false} />
    <Sign kind="plus" name="imgAdd" x={30} y={30} />
    <picture {...cells.selected} name="selectBox" x={-2} y={-2} width={110} height={110} visible={false} />
  </control>
);

/** A hero who could go there. */
const Candidate = () => (
  <control is={`${screens}.CardConvertBagBox`} width={heroCell.width} height={160} mouse>
    <OfferedHero />
    <ChosenMark name="imgConvert" />
  </control>
);

/** Chooses the heroes who go. */
export default (
  <Dialog title="选择英雄" width={720} height={960}>
    <list var="listItem" width={230} height={106} spaceX={18} repeatY={1} selectEnable cell={<Place />} />
    <Html var="htmlDesc" width={630} height={76} align="center" sample={{ html: "铁锅将军焦大釜，擅长前排守护。" }} />
    <Frame kind="tray" width={640} height={500}>
      <list
        var="listCard"
        nothing="没有符合条件的英雄"
        x={32}
        y={22}
        width={596}
        height={456}
        repeatX={4}
        spaceX={22}
        spaceY={14}
        scroll="vertical"
        selectEnable
        cell={<Candidate />}
      />
    </Frame>
    <Btn var="btnSure" label="确 定" />
    <Sign kind="more" var="imgArrow" x={338} y={806} />
  </Dialog>
);
