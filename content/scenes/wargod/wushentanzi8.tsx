/*
 * Lists the player's own matches, a row for each with the occasion on top, both sides below and a
 * button for details between them. Side numbers its children by side, as in head1 and res2, so the
 * row's class can fill both halves by the same pattern. The frame behind the level has a name on
 * side 2 alone, which lets code reach that one.
 */
import { Btn, Dialog, Frame, OnDark, Portrait, Sign, Small, Strong } from "#kit";
import { cells, Occasion } from "./_matches";

/**
 * Fits the tray's 692 with 16 to spare on both sides. The places inside are written for this
 * width: the button spans 284 to 376, where side 2 begins, and side 2 ends at 646.
 */
const row = { width: 660, height: 176 } as const;

/** A side of one of the player's matches. */
const Side = ({ side, x }: { side: 1 | 2; x: number }) => (
  <box x={x} y={56} width={270} height={106} mouseThrough>
    <Portrait icon={`head${side}`} frame={`border${side}`} x={0} y={4} size={92} />
    {side === 2 ? (
      <Frame kind="shade" name="levbg" x={2} y={70} width={40} height={26} />
    ) : (
      <Frame kind="shade" x={2} y={70} width={40} height={26} />
    )}
    <OnDark
      name={`lev${side}`}
      x={2}
      y={70}
      width={40}
      height={26}
      align="center"
      valign="middle"
      fontSize={18}
      sample={{ text: "45" }}
    />
    <Strong
      name={`name${side}`}
      x={102}
      y={10}
      width={168}
      fontSize={20}
      sample={{ text: side === 1 ? "s1.晚霞" : "s7.萧知秋" }}
    />
    <Small name={`pt${side}`} x={102} y={50} width={90} />
    <picture
      name={`res${side}`}
      x={200}
      y={42}
      width={62}
      height={62}
      sample={{ skin: `ui/baseUI/img_${side === 1 ? "sheng" : "bai"}.png` }}
    />
  </box>
);

/** The player's matches of this season. */
export default (
  <Dialog title="我的战报" width={740} height={1040}>
    <Frame kind="tray" width={692} height={880}>
      <list
        var="listRecs"
        nothing="本赛季还没有比赛"
        x={16}
        y={16}
        width={row.width}
        height={848}
        spaceY={8}
        scroll="vertical"
        cell={
          <control is={`${cells}.WgRecsBox`} {...row}>
            <Frame kind="row" {...row} />
            <Occasion names word={326} x={-77} y={6} />
            <Side side={1} x={18} />
            <Side side={2} x={376} />
            <Btn name="detail" label="详情" color="blue" size="small" x={284} y={96} width={92} height={46} />
          </control>
        }
      />
      <Sign kind="more" var="imgArrow" x={324} y={846} visible={false} />
    </Frame>
  </Dialog>
);
