/*
 * Shows one floor of the tower before a fight: the recommended power, six places for its monsters,
 * the rewards and the records. The monsters are a list laid over six faint empty cells, so a place
 * without a monster still shows its ground. Both layers must keep the same grid.
 */
import { cells, marks } from "#builder/art/names";
import { colors } from "#builder/art/palette";
import { Btn, Dialog, Frame, HeroCell, heroCell, IconCell, Small, Strong, Text } from "#kit";

/**
 * Used for the empty cells, the list's spacing and the size of the field, so the two layers move
 * together when it changes.
 */
const gap = 28;
/**
 * Three columns with two gaps between them, and two rows with one. Cells of 100 by 100 would give
 * 356 by 228. The empty cells follow the same steps but sit 10 further in: place 4 is in column 1
 * and row 1, one cell and one gap plus 10 from the left and from the top.
 */
const field = { width: 3 * heroCell.width + 2 * gap, height: 2 * heroCell.height + gap } as const;

/** A floor of the trial tower: who waits there, and what it pays. */
export default (
  <Dialog title="试炼塔" titleVar="labFloor" plate="imgBg" width={680} height={890} gap={12}>
    <row var="boxCp" gap={8}>
      <picture {...marks.fight} width={30} height={30} />
      <Text text="推荐战力" />
      <Strong var="labRecCP" width={150} sample={{ text: "158200" }} />
    </row>
    <box {...field}>
      {[0, 1, 2, 3, 4, 5].map(place => (
        <picture
          {...cells.empty}
          x={(place % 3) * (heroCell.width + gap) + 10}
          y={Math.floor(place / 3) * (heroCell.height + gap) + 10}
          alpha={0.6}
        />
      ))}
      <list
        var="listCard"
        x={0}
        y={0}
        {...field}
        repeatX={3}
        spaceX={gap}
        spaceY={gap}
        cell={<HeroCell signs={null} />}
      />
    </box>
    <Frame kind="tray" width={580} height={166}>
      <Small text="通关奖励" x={20} y={10} color={colors.text} />
      <Small var="labTip" text="仅限首次通关" x={380} y={10} width={180} align="right" color={colors.amber} />
      <list
        var="listRwd"
        x={20}
        y={44}
        width={540}
        height={106}
        spaceX={8}
        repeatY={1}
        scroll="horizontal"
        cell={<IconCell />}
      />
    </Frame>
    <Frame var="boxRecords" kind="row" width={580} height={100}>
      <Text text="最快通关" x={22} y={16} />
      <Strong var="labFastest" x={140} y={16} width={260} sample={{ text: "s1.慕容雪" }} />
      <Text text="最低战力" x={22} y={56} />
      <Strong var="labLowCP" x={140} y={56} width={260} sample={{ text: "暂无玩家" }} />
      <Btn var="btnView" label="战报" color="blue" size="small" x={438} y={25} />
    </Frame>
    <row gap={40} height={68}>
      <Btn var="btnWipe" label="布 阵" color="green" />
      <Btn var="btnCha" label="挑 战" />
    </row>
  </Dialog>
);
