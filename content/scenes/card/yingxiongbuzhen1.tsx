/*
 * Shows the bonuses of a line-up's camps: the current sum in a tray above, and a scrolling column
 * of camps below. boxSum and boxCamps start empty, while the hidden lists listSum and listCamps,
 * just 10 by 10, carry the layouts of the cells. labNone lies over the same strip as boxSum and is
 * meant for a line-up without a bonus.
 */
import { heroSigns } from "#builder/art/names";
import { sizes } from "#builder/art/palette";
import { Dialog, Frame, Line, Sign, Small, Strong, Text } from "#kit";

/**
 * Holds the classes of the camp cell and of the bonus rows within it.
 */
const runtime = "gamePlay.proxys.renderImpl.sysImple.Managers.card.format.runtime";
/**
 * The tray and the box are 20 wider, so the panel at x 10 has equal margins.
 */
const width = 560;

/** A camp with its bonuses one below the other; the game knows how high they are. */
const campCell = (
  <control is={`${runtime}.CampFmtCell`} width={width} height={170}>
    <hbox x={8} y={10} height={40} space={10} align="center">
      <picture name="imgCamp" width={40} height={40} sample={{ skin: heroSigns.emblems[0].skin }} />
      <Strong name="labCamp" sample={{ text: "烽火连天(已激活)" }} />
    </hbox>
    <list
      name="listFmts"
      x={10}
      y={58}
      width={width - 10}
      height={106}
      repeatX={1}
      spaceY={6}
      cell={
        <control is={`${runtime}.FmtCell`} width={width - 10} height={22}>
          <html name="labDesc" width={width - 10} fontSize={18} sample={{ html: "上阵3名火系英雄：攻击提高6%" }} />
        </control>
      }
    />
    <Line name="imgLine" y={168} width={width} />
  </control>
);

/**
 * One bonus in the sum, as a single text of name and value.
 */
const attrCell = (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.Others.AttrCell" width={130} height={26}>
    <Text name="labAttr" fontSize={sizes.text} sample={{ text: "攻击+12.0%" }} />
  </control>
);

/** What the camps of a line-up bring. */
export default (
  <Dialog title="阵营加成" height={1010}>
    <Frame kind="tray" width={width + 20} height={92}>
      <Small text="当前加成" y={10} width={width + 20} align="center" />
      <hbox var="boxSum" y={44} height={26} space={18} pin={{ centerX: 0 }} />
      <Text var="labNone" text="同一阵营上阵3名英雄，即可激活加成" y={46} width={width + 20} align="center" />
      <list var="listSum" width={10} height={10} visible={false} cell={attrCell} />
    </Frame>
    <box width={width + 20} height={726}>
      <panel var="pCampFmt" x={10} width={width} height={726} scroll="vertical">
        <vbox var="boxCamps" width={width} space={4} />
      </panel>
      <list var="listCamps" width={10} height={10} visible={false} cell={campCell} />
      <Sign kind="more" var="imgTipMore" x={268} y={700} visible={false} />
    </box>
  </Dialog>
);
