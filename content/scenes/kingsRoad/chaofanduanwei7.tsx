/*
 * Lists past duels under two tabs, each entry with its time, two players facing each other and a
 * button for details. The same Side component draws both players and mirrors its parts for the
 * right one. Inside an entry the parts carry a name and not a var, because the list repeats the
 * cell; fields of the dialog itself use var.
 */
import { battle } from "#builder/art/names";
import { colors } from "#builder/art/palette";
import { Btn, Dialog, Frame, Portrait, Sign, Small, Strong, Tabs } from "#kit";
import { screens } from "./_kingsRoad";

const width = 676;
/**
 * The list is inset by 14 on both sides of the tray: 14 + 648 + 14 = 676.
 */
const row = { width: 648, height: 172 } as const;
/**
 * The left side spans 14 to 276 of a row and the right one 372 to 634, which leaves 96 for the
 * versus sign.
 */
const side = { width: 262, height: 120 } as const;

/** One of the two of a duel, the right one turned to the left one. */
const Side = ({ name, right }: { name: string; right?: boolean }) => {
  // Keeps the words clear of the portrait, 92 wide: on the left they start at 106, on the right
  // they end at 156 and the portrait starts at 170.
  const words = { x: right ? 0 : 106, width: 156, align: right ? "right" : "left" } as const;
  // Both sides use the same inner names, so a part such as labName has to be looked up within
  // boxLeft or boxRight, not within the whole row.
  return (
    <control
      is={`${screens}.KRChlgRcdPlayerCell`}
      name={name}
      x={right ? row.width - side.width - 14 : 14}
      y={42}
      {...side}
    >
      <Portrait level="labLev" x={right ? side.width - 92 : 0} y={8} size={92} />
      <Strong name="labName" y={10} {...words} fontSize={20} sample={{ text: right ? "s2.慕容雪" : "s1.晚霞" }} />
      <Small name="labKRLev" y={42} {...words} color={colors.amber} sample={{ text: "侠士三阶" }} />
      <Small name="labRank" y={70} {...words} sample={{ text: "排名：26" }} />
      <picture
        name="imgRst"
        x={right ? side.width - 34 : 62}
        y={-10}
        width={44}
        height={44}
        sample={{ skin: `ui/baseUI/img_${right ? "bai" : "sheng"}.png` }}
      />
    </control>
  );
};

/** Duels of the kings' road. */
export default (
  <Dialog title="对战记录" width={744} height={1100} padding={[98, 32, 0]}>
    <Tabs var="tabRcdType" width={width} height={58} gap={6} words={["我的记录", "大神风采"]} choice={335} />
    <Frame kind="tray" width={width} height={820}>
      <list
        var="listRcd"
        nothing="还没有对战记录"
        x={14}
        y={14}
        width={row.width}
        height={792}
        spaceY={8}
        scroll="vertical"
        cell={
          <control is={`${screens}.KRChlgRcdCell`} {...row}>
            <Frame kind="row" {...row} />
            <Small name="labChlgT" x={18} y={14} sample={{ text: "2026-01-05 12:30" }} />
            <Side name="boxLeft" />
            <Side name="boxRight" right />
            <picture {...battle.versus} x={(row.width - 56) / 2} y={52} width={56} height={42} />
            <Btn
              name="btnDetail"
              label="详 情"
              color="blue"
              size="small"
              x={(row.width - 104) / 2}
              y={112}
              width={104}
              height={46}
            />
          </control>
        }
      />
      <Sign kind="more" var="imgTipMore" x={316} y={790} visible={false} />
    </Frame>
    <Strong var="labMyLev" width={width} align="center" sample={{ text: "当前您的段位：侠士三阶" }} />
  </Dialog>
);
