import { cells, heroSigns } from "#builder/art/names";
import { colors } from "#builder/art/palette";
import { Btn, ChosenMark, Dialog, Frame, Html, heroCell, OnDark, Sign, Small, StarList } from "#kit";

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
    <picture
      name="imgQua"
      width={127}
      height={127}
      sizeGrid="22,22,26,22"
      sample={{ skin: heroSigns.frames[2].skin }}
    />
    <icon name="imgHead" x={11} y={10} width={105} height={104} sample={{ resID: "20104.png" }} />
    <picture {...heroSigns.level} x={7} y={7} width={70} />
    <picture name="imgType" x={0} y={-4} width={38} height={38} sample={{ skin: heroSigns.emblems[0].skin }} />
    <OnDark
      name="labLev"
      x={37}
      y={9}
      width={36}
      height={24}
      align="center"
      valign="middle"
      fontSize={18}
      color={colors.white}
      stroke={0}
      sample={{ text: "120" }}
    />
    <StarList name="listStar" size={23} y={100} pin={{ centerX: 0 }} />
    <Small
      name="labName"
      y={132}
      width={heroCell.width}
      align="center"
      fontSize={17}
      color={colors.text}
      sample={{ text: "孟小糖" }}
    />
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
