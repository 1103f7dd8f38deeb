/*
 * Builds one row template and uses it twice: once as boxEquip at the top, and as the cell of the
 * list below. The worn flag changes the frame, adds a caption and decides which of the two buttons
 * is visible at first. Both buttons exist in either case, so code that looks up use or drop by
 * name finds them in both kinds of row.
 */
import { colors, sizes } from "#builder/art/palette";
import type { Common } from "#builder/scenes/elements";
import { Btn, Dialog, Frame, IconRoom, RedDot, Sign, Small, Strong, Text } from "#kit";
import { attribute, graph } from "./_inscriptions";

/**
 * Size of the control and of the frame behind it. The worn row ends at 106 + 146 = 252, 8 above
 * the list at 260, which equals the list's own spacing; a new height means moving the list too.
 */
const row = { width: 590, height: 146 } as const;

/** An inscription that fits a place, or with `worn` the one that stands there. */
const InscriptionRow = ({ worn, ...props }: Common & { worn?: boolean }) => (
  <control is={`${graph}.runtime.GraphOperCell`} {...row} {...props}>
    <Frame kind={worn ? "rowSelected" : "row"} {...row} />
    <IconRoom x={20} y={20} />
    <Strong name="name" x={144} y={12} sample={{ text: "势如破竹.3级" }} />
    <Small name="cp" x={144} y={42} color={colors.amber} fontSize={sizes.small} sample={{ text: "评分:60" }} />
    <list name="attrs" x={144} y={68} width={290} height={60} repeatX={1} spaceY={2} scroll="" cell={attribute(280)} />
    <list
      name="skill"
      x={290}
      y={40}
      width={150}
      height={28}
      repeatX={1}
      scroll=""
      cell={
        <box width={150} height={28}>
          <box name="skill" width={150} height={28} mouse />
          <Text name="name" fontSize={sizes.small} mouseEnabled={false} sample={{ text: "[千金散尽]" }} />
        </box>
      }
    />
    <RedDot name="tip" x={560} y={0} />
    {worn && <Small text="已放入" x={446} y={26} width={124} align="center" />}
    <Btn name="use" label="放 入" size="small" color="green" x={446} y={48} visible={!worn} />
    <Btn name="drop" label="卸 下" size="small" color="blue" x={446} y={60} visible={worn ?? false} />
  </control>
);

/** What fits a place of the page, below what stands there. */
export default (
  <Dialog title="选择铭文" titleVar="labPanelTitle" height={829}>
    <InscriptionRow var="boxEquip" worn x={30} y={106} />
    <list
      var="listEquip"
      nothing="没有合适的铭文，挂机时多留意路边的石碑"
      x={30}
      y={260}
      width={590}
      height={473}
      repeatX={1}
      spaceY={8}
      scroll="vertical"
      cell={<InscriptionRow />}
    />
    <Sign kind="more" var="imgArrow" x={303} y={740} visible={false} />
  </Dialog>
);
