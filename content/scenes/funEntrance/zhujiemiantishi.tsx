/*
 * Builds a scene of the size of one button, with an effect over it that lets the mouse pass, and a
 * list that hangs below and to the left, outside the scene's own bounds.
 */
import { frames } from "#builder/art/names";
import { colors, sizes } from "#builder/art/palette";
import { Entrance, OnDark } from "#kit";

/**
 * Five rows and four gaps of 4 give the list its height: 5 * 92 + 16 = 476.
 */
const row = { width: 330, height: 92 } as const;
/**
 * The list starts at 100 - 330 - 100 = -330 and so ends at 0, the button's left edge; the width of
 * the chat stays free under the button.
 */
const entrance = 100;
/** Beside the list hangs the chat. */
const chat = 100;

/**
 * Time and state stand in a row with a gap, so the state's words move along when the time gets
 * longer or shorter.
 */
const play = (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.funEntrance.LimitFunItem" {...row} mouse>
    <picture skin={frames.tip.skin} sizeGrid={frames.tip.sizeGrid} {...row} />
    <icon name="imgFunc" x={14} y={11} width={70} height={70} resize2Text={false} sample={{ resID: "cup_x31.png" }} />
    <OnDark name="labName" x={98} y={15} width={220} color={colors.gold} sample={{ text: "跨服冠军赛" }} />
    <row x={98} y={50} width={220} gap={6}>
      <OnDark name="labOpen" fontSize={sizes.small} sample={{ text: "00:59:59" }} />
      <OnDark name="labState" fontSize={sizes.small} sample={{ text: "后开启" }} />
    </row>
  </control>
);

/** Plays that run at certain hours: a button of the home screen, and the list that it opens. */
export default (
  <scene width={entrance} height={entrance} mouseThrough>
    <Entrance kind="plays" var="btnLimit" x={0} y={0}>
      <picture var="imgTipLimit" width={1} height={1} />
    </Entrance>
    <box
      var="boxEff1"
      width={entrance}
      height={entrance}
      mouseEnabled={false}
      scripts={{ "gamePlay.proxys.renderImpl.sysImple.Managers.Others.runtime.EffBox": { effId: "1032" } }}
    />
    <list
      var="listFun"
      x={entrance - row.width - chat}
      y={entrance + 4}
      width={row.width}
      height={5 * row.height + 16}
      spaceY={4}
      cell={play}
    />
  </scene>
);
