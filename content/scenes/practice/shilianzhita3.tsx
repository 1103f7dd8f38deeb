/*
 * Shows the ranking of the trial tower in three parts: the podium, a scrolling list of places and
 * the player's own row. The list repeats the shared TowerPlace, while the own row is written out
 * here because its fields are vars of the dialog.
 */
import { frames } from "#builder/art/names";
import { sizes } from "#builder/art/palette";
import { Btn, Dialog, Frame, Podium, Portrait, Small, Strong } from "#kit";
import { TowerPlace } from "./_tower";

/**
 * The own row is 20 wider than a cell of the list, but rank, portrait and name keep the offsets
 * 14, 90 and 184 used there, so change both together. Picture, number and the text for no rank
 * share one spot.
 */
const row = { width: 640, height: 100 } as const;

/** Who has come highest in the trial tower, and the player's own place. */
export default (
  <Dialog title="试炼塔排行" width={730} height={1120} gap={8}>
    <Podium />
    <Frame kind="tray" width={660} height={430}>
      <list
        var="listRank"
        nothing="暂时没有人上榜"
        x={20}
        y={12}
        width={620}
        height={406}
        spaceY={8}
        scroll="vertical"
        cell={<TowerPlace />}
      />
    </Frame>
    <picture skin={frames.rowSelected.skin} sizeGrid={frames.rowSelected.sizeGrid} {...row}>
      <picture var="imgMyRank" x={14} y={18} width={64} height={64} />
      <Strong var="labMyRank" x={14} width={64} height={100} align="center" valign="middle" fontSize={sizes.heading} />
      <Small var="labNoRank" x={4} width={84} height={100} align="center" valign="middle" sample={{ text: "未上榜" }} />
      <Portrait icon="imgMyHead" frame="imgMyBorder" fields size={76} x={90} y={12} />
      <Strong var="labMyName" x={184} height={100} valign="middle" sample={{ text: "s1.慕容雪" }} />
      <Strong var="labMyFloor" x={440} y={18} width={180} align="right" sample={{ text: "12层" }} />
      <Small var="labMyRound" x={440} y={56} width={180} align="right" sample={{ text: "6回合" }} />
    </picture>
    <Btn var="btnReward" label="排行奖励" color="green" size="small" width={160} />
  </Dialog>
);
