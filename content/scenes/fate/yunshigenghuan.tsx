/*
 * Sets the worn fate in a fixed row above a scrolling list of candidates. Both are drawn by
 * `FateRow`, and `worn` switches the frame and swaps the `use` button for `drop` with a caption,
 * so a change to the row shows in both places.
 */
import { colors, sizes } from "#builder/art/palette";
import type { Common } from "#builder/scenes/elements";
import { Btn, Dialog, Frame, IconRoom, Sign, Small, Strong } from "#kit";
import { attrRow } from "../_fates";

/**
 * `FateRow` spreads this before the caller's props, so a caller's size would resize the control
 * but not the `Frame`, which takes its size from here alone. The fixed row ends at 112 + 150 =
 * 262, just above the list at 279; a taller row has to push the list down.
 */
const row = { width: 590, height: 150 } as const;

/** A fate that a hero can wear, or with `worn` the one that he does. */
const FateRow = ({ worn, ...props }: Common & { worn?: boolean }) => (
  <control is="gamePlay.proxys.renderImpl.sysImple.Managers.fate.runtime.FateEquipCell" {...row} {...props}>
    <Frame kind={worn ? "rowSelected" : "row"} {...row} />
    <IconRoom x={20} y={20} />
    <Strong name="name" x={144} y={16} sample={{ text: "武曲当空.8级" }} />
    <Small name="rank" x={144} y={48} color={colors.amber} fontSize={sizes.small} sample={{ text: "战力:200" }} />
    <list
      name="attrs"
      x={144}
      y={76}
      width={280}
      height={64}
      repeatX={1}
      scroll=""
      cell={attrRow("attr.AttrCellA", 280)}
    />
    {worn ? (
      <>
        <Small text="穿戴中" x={446} y={28} width={124} align="center" />
        <Btn name="drop" label="卸 下" size="small" color="blue" x={446} y={62} />
      </>
    ) : (
      <Btn name="use" label="穿 戴" size="small" color="green" x={446} y={50} />
    )}
  </control>
);

/** What a hero can wear in a cell, below what he wears there. */
export default (
  <Dialog title="运势更换" height={829}>
    <FateRow var="boxEquip" worn x={30} y={112} />
    <list
      var="listEquip"
      nothing="背包里没有合适的运势，去占卜看看吧"
      x={30}
      y={279}
      width={590}
      height={441}
      repeatX={1}
      spaceY={8}
      scroll="vertical"
      cell={<FateRow />}
    />
    <Sign kind="more" var="imgArrow" x={303} y={736} visible={false} />
  </Dialog>
);
