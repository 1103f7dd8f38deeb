/*
 * Lays out a dialog that lists the single battles of a fight, each with time, rounds, both sides
 * and buttons for statistics and replay. The two sides come from the shared `FightSide`, and the
 * width of a cell comes from the same module, so a change there reaches this dialog too.
 */
import { battle } from "#builder/art/names";
import { Btn, Dialog, Frame, LongList, Small } from "#kit";
import { FightSide, row as fight } from "../video/_fights";

const screens = "gamePlay.proxys.renderImpl.sysImple.Managers.teamArena";
/**
 * Both sides of a cell use this one class; they differ by name, position and the `right` flag.
 */
const side = `${screens}.TeamArenaRecordDetailFmtGrid`;

/**
 * The height stands after the spread so that 312 wins over any height in `fight`. It has to hold
 * the buttons, which end at 258 + 46 = 304. The list is 28 wider than this row, which leaves room
 * for its padding of 14 on either side.
 */
const row = { ...fight, height: 312 } as const;

/** The battles of a fight that is over. */
export default (
  <Dialog title="战斗详情" width={744} height={1130} padding={[94, 32, 0]}>
    <LongList
      var="listVideo"
      more="imgNext"
      width={row.width + 28}
      height={980}
      padding={[14, 14]}
      gap={8}
      cell={
        <control is={`${screens}.TeamArenaRecordDetailBox`} {...row}>
          <Frame kind="row" {...row} />
          <Small name="time" x={18} y={14} sample={{ text: "2026-1-5 12:30:08" }} />
          <Small name="round" x={row.width - 190} y={14} width={174} align="right" sample={{ text: "8/15回合" }} />
          <FightSide is={side} name="boxLeft" x={17} y={50} />
          <FightSide is={side} name="boxRight" x={row.width - 304} y={50} right />
          <picture {...battle.versus} x={row.width / 2 - 24} y={118} width={48} height={36} />
          <Btn name="btnData" label="统 计" color="blue" size="small" x={410} y={258} width={110} height={46} />
          <Btn name="btnLook" label="回 放" size="small" x={530} y={258} width={110} height={46} />
        </control>
      }
    />
  </Dialog>
);
