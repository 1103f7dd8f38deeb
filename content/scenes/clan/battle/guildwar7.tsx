/*
 * Lays out a dialog for one opponent: a panel with his portrait, level and fighting strength, a
 * tray with his line-up in two rows of three, and below that the ways to challenge him. Three
 * Challenge rows share the box boxStarChlg, 86 apart, so each 76 high row leaves a gap of 10. The
 * pursuit button starts hidden because it lies over those same rows; showing it without hiding the
 * box would put one on top of the other.
 */
import { cells, frames } from "#builder/art/names";
import { colors } from "#builder/art/palette";
import { Btn, Frame, Html, LineUpCell, Mark, Portrait, Ribbon, Sign, Small, Strong } from "#kit";

const width = 690;
/**
 * Width of the panels in the dialog: 690 less a margin of 40 on either side.
 */
const inner = 610;
/**
 * Backgrounds of the six line-up cells, filled left to right, then down: place 4 gives x = 100 +
 * 146 = 246 and y = 14 + 124 = 138. The origin repeats that of listCard, and the steps include its
 * gaps of 40 and 10, which leaves 106 by 114 for a cell. Change the list's origin or gaps and
 * these must follow.
 */
const places = [0, 1, 2, 3, 4, 5].map(place => ({ x: 100 + 146 * (place % 3), y: 14 + 124 * Math.floor(place / 3) }));

/**
 * The degree completes both names, so "Hard" gives labDescHard and btnChlgHard. The text ends at
 * 450 and the button starts at 470.
 */
const Challenge = ({ degree, label, y }: { degree: string; label: string; y: number }) => (
  <Frame kind="row" x={0} y={y} width={inner} height={76}>
    <Html var={`labDesc${degree}`} x={20} y={24} width={430} sample={{ html: "挑战成功获得1颗星及18功勋" }} />
    <Btn var={`btnChlg${degree}`} label={label} size="small" x={inner - 140} y={13} />
  </Frame>
);

/** Somebody of the other guild, and for how many stars he can be challenged. */
export default (
  <scene width={width} height={904} pin={{ centerX: 0, centerY: 0 }}>
    <picture var="imgBg" {...frames.dialog} x={0} y={24} width={width} height={880} mouse />
    <Frame kind="panel" x={40} y={98} width={inner} height={150}>
      <Portrait fields icon="imgHead" frame="imgBorder" size={110} x={18} y={20} />
      <Strong var="labName" x={148} y={20} width={300} fontSize={28} sample={{ text: "s2.独孤长风" }} />
      <Strong var="labVip" x={470} y={22} width={120} align="right" color={colors.amber} sample={{ text: "VIP3" }} />
      <Small text="等级" x={148} y={66} />
      <Small var="labLev" x={196} y={66} color={colors.text} sample={{ text: "90" }} />
      <Sign kind="fight" x={146} y={98} width={34} height={34} />
      <Strong var="labCP" x={186} y={98} width={220} fontSize={28} color={colors.amber} sample={{ text: "70000" }} />
      <Small text="剩余挑战" x={420} y={106} width={100} />
      <Small var="labRestT" x={516} y={106} width={74} align="right" color={colors.text} sample={{ text: "2/2" }} />
    </Frame>
    <Frame kind="tray" x={40} y={262} width={inner} height={276}>
      {places.map(place => (
        <picture {...cells.empty} {...place} />
      ))}
      <list
        var="listCard"
        x={100}
        y={14}
        width={410}
        height={250}
        repeatX={3}
        spaceX={40}
        spaceY={10}
        cell={<LineUpCell />}
      />
    </Frame>
    <box var="boxStarChlg" x={40} y={556} width={inner} height={296}>
      <Challenge degree="Simple" label="一 星" y={0} />
      <Challenge degree="Normal" label="二 星" y={86} />
      <Challenge degree="Hard" label="三 星" y={172} />
      <Small text="星数越多，守将越强" y={262} width={inner} align="center" />
    </box>
    <Btn var="btnPursuitChlg" label="追 击" size="wide" color="red" x={(width - 270) / 2} y={576} visible={false} />
    <Ribbon title="敌方据点" x={(width - 420) / 2} y={0} />
    <Mark kind="close" var="btnClose" x={width - 62} y={12} />
  </scene>
);
