/*
 * Offers the curios in a scrolling grid, where each cell is a `Choice` with two badges and a tick
 * that is hidden until needed. The grid's width is exact: five cells of 106 and four gaps of 11
 * make 574.
 */
import type { Common } from "#builder/scenes/elements";
import { Dialog, Frame, IconRoom, Sign } from "#kit";

/**
 * The badges lie in the upper corners, at 1 and 73, and 73 + 32 leaves 1 pixel on the right too.
 * The step of 72 depends on this size.
 */
const badge = 32;

/** A curio to choose, with whom it is for. */
const Choice = (props: Common) => (
  <control
    is="gamePlay.proxys.renderImpl.sysImple.Managers.activity.Chip.ChipConvertBox"
    width={106}
    height={106}
    mouse
    {...props}
  >
    <IconRoom x={0} y={0} mouseEnabled={false} />
    {["camp", "job"].map((name, index) => (
      <>
        <picture name={`${name}Bg`} x={index * 72 + 1} y={1} width={badge} height={badge} />
        <picture name={name} x={index * 72 + 1} y={1} width={badge} height={badge} />
      </>
    ))}
    <Sign kind="ticked" name="selectBox" x={25} y={29} visible={false} />
  </control>
);

/** The curios that can be put into the balance. */
export default (
  <Dialog title="选择古董" close="btnVis" width={690} height={720}>
    <Frame kind="tray" width={610} height={530}>
      <list
        var="listBag"
        nothing="没有可以置换的古董"
        x={20}
        y={22}
        width={574}
        height={486}
        repeatX={5}
        spaceX={11}
        spaceY={12}
        scroll="vertical"
        selectEnable
        cell={<Choice />}
      />
    </Frame>
    <Sign kind="more" var="imgArrow" x={323} y={668} />
  </Dialog>
);
