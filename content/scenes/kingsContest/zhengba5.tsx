/*
 * Lists past matches of the contest, the player's own under one tab and those of strong players
 * under the other. Both tabs share the one list, and a match is one row in it. Side is laid out
 * twice within a row and numbers its fields 1 and 2, so the two halves have the same inner places
 * and differ in x. The button of a row leads to the details of that match.
 */
import { battle, marks } from "#builder/art/names";
import { colors } from "#builder/art/palette";
import { Btn, Dialog, Frame, LongList, Portrait, Small, Strong, Tabs } from "#kit";
import { screens } from "./_matches";

/**
 * The tabs and the list share this width. The tabs' choice follows from it and must be changed
 * with it: (676 - 6) / 2 = 335.
 */
const width = 676;
/**
 * The list pads 14 at either side, hence 676 - 28 = 648. Side 2 starts at 648 - 282 = 366 and its
 * name ends at 366 + 98 + 172 = 636, so a longer name has just 12 left before the edge.
 */
const row = { width: 648, height: 178 } as const;

/** One of the two who have met; his words stand at the side of the other one. */
const Side = ({ of: who, x, text }: { of: 1 | 2; x: number; text: string }) => (
  <>
    <Portrait icon={`head${who}`} frame={`border${who}`} level={`lev${who}`} x={x} y={40} size={86} />
    <Strong name={`name${who}`} x={x + 98} y={44} fontSize={20} width={172} sample={{ text }} />
    <Small
      name={`cp${who}`}
      x={x + 98}
      y={74}
      width={160}
      fontSize={18}
      color={colors.text}
      sample={{ text: who === 1 ? "我的积分：1645" : "积分：1680" }}
    />
    <picture
      name={`res${who}`}
      x={x + 98}
      y={98}
      width={42}
      height={42}
      sample={{ skin: `ui/baseUI/img_${who === 1 ? "sheng" : "bai"}.png` }}
    />
  </>
);

/** Matches of the contest of kings. */
export default (
  <Dialog title="对战记录" width={744} height={1080} padding={[98, 32, 0]}>
    <Tabs var="tabReport" width={width} height={58} gap={6} words={["我的记录", "大神风采"]} choice={335} />
    <LongList
      var="listRecs"
      nothing="还没有对战记录"
      more="imgArrow"
      width={width}
      height={846}
      padding={[14, 14]}
      gap={8}
      cell={
        <control is={`${screens}.records.ZhuwangVedioCell`} {...row}>
          <Frame kind="row" {...row} />
          <Small name="labTime" x={18} y={12} fontSize={18} sample={{ text: "2026-1-5 12:30:8" }} />
          <Side of={1} x={18} text="s1.晚霞落日孤舟客" />
          <Side of={2} x={row.width - 282} text="s4.白发渔樵" />
          <picture {...battle.versus} x={row.width / 2 - 27} y={108} width={54} height={40} />
          <row x={18} y={140} height={28} gap={6}>
            <Small name="pt2" width={88} fontSize={18} sample={{ text: "获得积分:" }} />
            <picture name="imgPtArrow1" {...marks.up} width={18} height={20} />
            <Strong name="pt1" width={60} fontSize={20} sample={{ text: "30", color: colors.good }} />
          </row>
          <Btn
            name="btnStatistics"
            label="详情"
            color="blue"
            size="small"
            x={row.width - 124}
            y={124}
            width={106}
            height={44}
          />
        </control>
      }
    ></LongList>
  </Dialog>
);
