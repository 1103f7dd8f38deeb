/*
 * Shows a scrolling grid of inscriptions under a row of type tabs, which starts on the first tab,
 * with one button below to confirm.
 */
import { Btn, Choice, Dialog, Frame, Sign } from "#kit";
import { InscriptionCell } from "./_inscriptions";

/**
 * The order gives the names item0 to item4 and the positions, so 名篇 is item4 at 488 and ends at
 * 602 of 610.
 */
const types = ["筋", "骨", "神", "韵", "名篇"];

/** All inscriptions that there are, as they are in the end. */
export default (
  <Dialog title="碑 林" width={690} height={640}>
    <tabs var="tabSkill" width={610} height={58} space={8} selectedIndex={0}>
      {types.map((label, index) => (
        <Choice name={`item${index}`} label={label} width={114} x={index * 122} y={0} />
      ))}
    </tabs>
    <Frame kind="tray" var="boxBag" width={618} height={330}>
      <list
        var="listGraph"
        x={24}
        y={24}
        width={570}
        height={290}
        repeatX={4}
        spaceX={12}
        spaceY={10}
        scroll="vertical"
        cell={<InscriptionCell />}
      />
      <Sign kind="more" var="imgArrow" x={287} y={296} visible={false} />
    </Frame>
    <Btn var="btnSure" label="确 定" />
  </Dialog>
);
