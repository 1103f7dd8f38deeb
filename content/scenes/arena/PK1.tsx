/*
 * Shows a scrolling list of past fights, with a line of text for when there are none. Each record
 * sets two Side blocks around a versus sign, with the time and a replay button below. The two
 * sides use the same child names, so a part such as labName has to be looked up inside boxMyInfo
 * or boxRivalInfo, not in the record as a whole.
 */
import { battle } from "#builder/art/names";
import { colors, sizes } from "#builder/art/palette";
import { Btn, Dialog, Frame, Portrait, Sign, Small, Strong } from "#kit";

/**
 * Size of one record. The replay button hangs on the width: 640 - 116 = 524, and 96 more leaves 20
 * at the right.
 */
const row = { width: 640, height: 164 } as const;
/**
 * From x 18 the first side ends at 280, before the versus sign at 286; the second runs from 352 to
 * 614.
 */
const side = { width: 262, height: 106 } as const;

/** One of the two who fought: who he is, and how it went for him. */
const Side = ({ name, x }: { name: string; x: number }) => (
  <box name={name} x={x} y={14} {...side}>
    <Portrait icon="imgHead" frame="border" level="levl" tap x={0} y={4} size={84} />
    <Strong name="labName" x={94} y={4} width={168} fontSize={sizes.small} sample={{ text: "s1.慕容雪" }} />
    <picture name="imgState" x={92} y={34} width={112} height={36} sample={{ skin: "ui/baseUI/tx_jgsl.png" }} />
    <Small name="labChange" x={94} y={74} width={130} color={colors.text} sample={{ text: "积分+20" }} />
    <picture name="imgResult" x={200} y={28} width={62} height={62} sample={{ skin: "ui/baseUI/img_sheng.png" }} />
  </box>
);

/** The player's fights in the arena. */
export default (
  <Dialog title="战斗记录" width={720} height={1040}>
    <Frame kind="tray" width={672} height={880}>
      <list
        var="listRecord"
        x={16}
        y={16}
        width={row.width}
        height={848}
        nothing="还没有战斗记录"
        spaceY={8}
        scroll="vertical"
        cell={
          <control is="gamePlay.proxys.renderImpl.sysImple.Managers.arena.ArenaRecordItem" {...row}>
            <Frame kind="row" {...row} />
            <Small name="labYear" x={20} y={124} sample={{ text: "2026-1-5 12:30:08" }} />
            <Side name="boxMyInfo" x={18} />
            <picture {...battle.versus} x={286} y={34} width={62} height={62} />
            <Side name="boxRivalInfo" x={352} />
            <Btn
              name="btnLook"
              label="回放"
              color="blue"
              size="small"
              x={row.width - 116}
              y={112}
              width={96}
              height={40}
              labelSize={20}
            />
          </control>
        }
      />
      <Sign kind="more" var="imgNext" x={314} y={846} visible={false} />
    </Frame>
  </Dialog>
);
