/*
 * Lays out a dialog with the two players' names on top and a list with one cell per fight below. A
 * cell holds two `Side` controls with the buttons between them. `Side` mirrors itself by `right`:
 * the heroes always stand on the inner edge, the result and the array on the outer one. Its parts
 * have the same names on both sides, so they must be looked up within `boxLeft` or `boxRight`.
 */
import { battle } from "#builder/art/names";
import { colors } from "#builder/art/palette";
import { Btn, Dialog, Frame, LineUpCell, LongList, Small, Strong } from "#kit";
import { screens } from "./_matches";

/**
 * The dialog's width less its side padding: 740 - 2 * 34 = 672.
 */
const width = 672;
/**
 * Narrower than the list by its side padding: 672 - 2 * 16 = 640. The control and its frame both
 * take this size.
 */
const row = { width: 640, height: 300 } as const;
/**
 * The left side covers x 17 to 257 and the right one 384 to 624, which leaves 127 between them for
 * the 114 wide buttons.
 */
const side = { width: 240, height: 250 } as const;
/**
 * Room for one hero before scaling; the list of two by three becomes 2 * 106 + 8 = 220 wide and 3
 * * (114 + 8) = 366 high.
 */
const hero = { width: 106, height: 114 } as const;
/**
 * Shrinks the 220 by 366 list to about 136 by 227, which fits below y 8 in a side 250 high. At
 * full size it would run out of the cell.
 */
const scale = 0.62;

/** A team, its result and its formation array beside the heroes. */
const Side = ({ name, x, right }: { name: string; x: number; right?: boolean }) => (
  <control is={`${screens}.records.ZhuwangDetaiPlayerCell`} name={name} x={x} y={52} {...side}>
    <picture
      name="imgState"
      x={right ? side.width - 72 : 6}
      y={50}
      width={66}
      height={66}
      sample={{ skin: `ui/baseUI/img_${right ? "bai" : "sheng"}.png` }}
    />
    <picture
      name="imgZhenfa"
      x={right ? side.width - 84 : 0}
      y={130}
      width={84}
      height={27}
      sample={{ skin: "ui/baseUI/bq_wzf.png" }}
    />
    <list
      name="card"
      x={right ? 8 : side.width - 146}
      y={8}
      width={2 * hero.width + 8}
      height={3 * (hero.height + 8)}
      scale={scale}
      repeatX={2}
      repeatY={3}
      spaceX={8}
      spaceY={8}
      cell={<LineUpCell />}
    />
  </control>
);

/** The fights of a match. */
export default (
  <Dialog title="对战详情" width={740} height={1130} padding={[94, 34, 0]}>
    <Frame kind="panel" width={width} height={70}>
      <Strong var="labLeftName" x={20} y={20} width={270} align="center" sample={{ text: "s1.晚霞" }} />
      <picture {...battle.versus} x={width / 2 - 31} y={12} width={62} height={46} />
      <Strong var="labRightName" x={width - 290} y={20} width={270} align="center" sample={{ text: "s4.白发渔樵" }} />
    </Frame>
    <LongList
      var="listVideo"
      nothing="还没有对战记录"
      more="imgArrow"
      width={width}
      height={896}
      padding={[14, 16]}
      gap={8}
      cell={
        <control is={`${screens}.records.ZhuwangDetailVideoCell`} {...row}>
          <Frame kind="row" {...row} />
          <Strong name="cha" x={30} y={16} width={120} fontSize={20} sample={{ text: "队伍1" }} />
          <Small
            name="round"
            y={18}
            width={row.width}
            align="center"
            color={colors.text}
            sample={{ text: "8/15回合" }}
          />
          <Strong
            name="def"
            x={row.width - 150}
            y={16}
            width={120}
            align="right"
            fontSize={20}
            sample={{ text: "队伍1" }}
          />
          <Side name="boxLeft" x={17} />
          <Side name="boxRight" x={384} right />
          <picture {...battle.versus} x={row.width / 2 - 36} y={82} width={72} height={54} />
          <Btn name="btnLook" label="回 放" size="small" x={row.width / 2 - 57} y={176} width={114} height={48} />
          <Btn
            name="btnData"
            label="统 计"
            color="blue"
            size="small"
            x={row.width / 2 - 57}
            y={236}
            width={114}
            height={48}
          />
        </control>
      }
    />
  </Dialog>
);
