/*
 * Fills a dialog with one long list, whose cell sets two `Side`s around a versus sign, with the
 * time and a details button below. `Side` returns a fragment, so the fields of both lie directly
 * in the cell and are told apart by the number at the end of their names.
 */
import { battle } from "#builder/art/names";
import { colors } from "#builder/art/palette";
import { Btn, Dialog, Frame, LongList, Portrait, Small, Strong } from "#kit";

/**
 * The list is 672 wide, 32 more than a row.
 */
const row = { width: 640, height: 172 } as const;
/**
 * Width of one side's share of the row. The first runs from 18 to 280, the second from 640 - 262 -
 * 18 = 360 to 622, and the versus sign of 62 stands in the gap of 80 with 9 on either side. Names
 * get 262 - 98 = 164, what the portrait leaves.
 */
const side = 262;

/** One of the two who have met: 1 is the challenger. */
const Side = ({ of: who, x, text }: { of: 1 | 2; x: number; text: string }) => (
  <>
    <Portrait icon={`head${who}`} frame={`border${who}`} level={`lev${who}`} x={x} y={20} size={86} />
    <Strong name={`name${who}`} x={x + 98} y={22} fontSize={20} width={side - 98} sample={{ text }} />
    <Small
      name={`pt${who}`}
      x={x + 98}
      y={62}
      width={104}
      fontSize={18}
      color={colors.text}
      sample={{ text: "积分:1285" }}
    />
    <picture
      name={`res${who}`}
      x={x + side - 62}
      y={52}
      width={62}
      height={62}
      sample={{ skin: `ui/baseUI/img_${who === 1 ? "sheng" : "bai"}.png` }}
    />
  </>
);

/** The player's challenges, and those of others against him. */
export default (
  <Dialog title="对战记录" width={740} height={1100}>
    <LongList
      var="listRecs"
      nothing="还没有交过手"
      more="imgArrow"
      width={672}
      height={940}
      gap={8}
      cell={
        <control is="gamePlay.proxys.renderImpl.sysImple.Managers.crossServer.csArena.RecordCell" {...row}>
          <Frame kind="row" {...row} />
          <Side of={1} x={18} text="s4.白发渔樵" />
          <Side of={2} x={row.width - side - 18} text="s1.晚霞" />
          <picture {...battle.versus} x={row.width / 2 - 31} y={46} width={62} height={46} />
          <Small name="time" x={20} y={134} sample={{ text: "2026-1-6 12:30:08" }} />
          <Btn
            name="detail"
            label="详情"
            color="blue"
            size="small"
            x={row.width - 118}
            y={122}
            width={100}
            height={42}
          />
        </control>
      }
    ></LongList>
  </Dialog>
);
