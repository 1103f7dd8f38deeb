/*
 * Lets the player pick heroes or seals as material, with a count of those chosen and a button for
 * automatic choice. Both lists lie on the same spot in one tray, so they are alternatives and must
 * be switched together with their arrows and ribbons.
 */
import { Btn, Dialog, Frame, OfferCell, Ribbon, Sign, Small, Strong } from "#kit";

/**
 * Shared by both title boxes, so swapping them does not move the heading.
 */
const ribbon = { x: 115, y: 0, width: 420, height: 86 } as const;

/** One of the two lists, each with the arrow that tells of more below. */
const Offers = ({ list, arrow, nothing }: Record<"list" | "arrow" | "nothing", string>) => (
  <>
    <list
      var={list}
      nothing={nothing}
      x={14}
      y={20}
      width={542}
      height={676}
      repeatX={4}
      spaceX={11}
      spaceY={12}
      scroll="vertical"
      cell={<OfferCell />}
    />
    <Sign kind="more" var={arrow} x={263} y={684} visible={false} />
  </>
);

/**
 * The dialog gets no title of its own; imgTitle and the hidden imgTitle2 stand in for it.
 */
export default (
  <Dialog height={990} close={false}>
    <box height={26} />
    <Frame kind="tray" width={570} height={716}>
      <Offers list="listCard" arrow="imgArrow" nothing="没有符合条件的英雄" />
      <Offers list="listXiyin" arrow="imgArrow2" nothing="没有符合条件的玺印" />
    </Frame>
    <row width="100%" justify="between" align="center">
      <Small var="labDesc" width={430} text="注：回退时100%返还消耗的英雄" />
      <row gap={6} align="center">
        <Small text="已选" />
        <Strong var="labCnt" text="0/3" fontSize={28} width={70} align="right" />
      </row>
    </row>
    <row gap={60}>
      <Btn var="btnAuto" label="自动选择" color="green" />
      <Btn var="btnSure" label="确 定" />
    </row>
    <box var="imgTitle" {...ribbon}>
      <Ribbon title="选择英雄" x={0} y={0} />
    </box>
    <box var="imgTitle2" {...ribbon} visible={false}>
      <Ribbon title="选择玺印" x={0} y={0} />
    </box>
  </Dialog>
);
