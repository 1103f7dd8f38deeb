/*
 * Lists the rewards by place in a scrolling tray and repeats the same band below it for the
 * player.
 */
import { sizes } from "#builder/art/palette";
import { Frame, IconCell, Sign, Strong, Text } from "#kit";

const rewards = "gamePlay.proxys.renderImpl.sysImple.Managers.Others.runtime.RankRwdsCell";

const width = 660;
/**
 * The list takes this width too; with 16 on either side it fills the 660.
 */
const band = { width: 628, height: 130 } as const;

/**
 * With `mine` the band gets the field `boxMy` and a position of its own, and drops its frame and
 * rank picture, since the highlighted frame around it is already the background. Without `mine` no
 * position is set, because the list places its cells.
 */
const Band = ({ mine }: { mine?: boolean }) => (
  <control is={rewards} var={mine ? "boxMy" : undefined} {...band} {...(mine && { x: 16, y: 0 })}>
    {!mine && <Frame kind="row" {...band} />}
    {!mine && <picture name="imgRank" x={26} y={33} width={64} height={64} />}
    <Strong name="labRank" width={126} height={band.height} align="center" valign="middle" sample={{ text: "4~10" }} />
    <list name="rwds" x={140} y={12} width={480} height={106} repeatY={1} spaceX={12} cell={<IconCell />} />
  </control>
);

/** What the places of a season bring; it stands in the window of the ranking. */
export default (
  <scene width={width} height={930} mouseThrough>
    <Frame kind="tray" x={0} y={0} width={width} height={756}>
      <list var="listRwds" x={16} y={16} width={band.width} height={724} spaceY={6} scroll="vertical" cell={<Band />} />
      <Sign kind="more" var="imgNext" x={308} y={724} visible={false} />
    </Frame>
    <Frame kind="rowSelected" x={0} y={766} width={width} height={130}>
      <Band mine />
    </Frame>
    <Text
      text="赛季结束时，挑战过的玩家按排名通过邮件获得奖励"
      y={902}
      width={width}
      align="center"
      fontSize={sizes.small}
    />
  </scene>
);
