/*
 * Lays out the dialog before a fight: the leaders on top, the lists of both teams below them, then
 * a hint about dragging and a row with the buttons and the countdown. Leader and list of a side
 * use the same x, which keeps each leader above his team. Measures of the teams come from the
 * shared `team`.
 */
import { battle } from "#builder/art/names";
import { colors, sizes } from "#builder/art/palette";
import { Btn, Dialog, Small, Strong } from "#kit";
import { TeamLeader, TeamRow, team } from "../crossServer/_teams";

/**
 * The second team starts at this width minus `team.width`, so it ends at the right edge. The
 * versus picture is centred: 335 - 36 = 299.
 */
const width = 670;
/**
 * One cell serves both lists, so a change to it shows on both sides.
 */
const member = (
  <TeamRow is="gamePlay.proxys.renderImpl.sysImple.Managers.teamArena.TeamArenaOrderBox" text="s1.慕容雪" />
);

/** Both teams before their fight, in the order in which they meet. */
export default (
  <Dialog title="出战顺序" width={740} height={800}>
    <box width={width} height={116} mouseThrough>
      <TeamLeader side={1} x={0} text="s1.晚霞" />
      <TeamLeader side={2} x={width - team.width} text="s1.慕容雪" />
      <picture {...battle.versus} x={width / 2 - 36} y={30} width={72} height={54} />
    </box>
    <box width={width} height={team.height} mouseThrough>
      <list var="listTeam1" {...team} x={0} y={0} repeatX={1} repeatY={3} spaceY={8} cell={member} />
      <list var="listTeam2" {...team} x={width - team.width} y={0} repeatX={1} repeatY={3} spaceY={8} cell={member} />
    </box>
    <Small text="按住我方队员上下拖动，可以调整出战顺序" width={width} align="center" />
    <row gap={24} height={70}>
      <Btn var="btnFmt" label="调整阵容" color="green" size="small" width={170} height={58} />
      <Btn var="btnChlg2" label="开始战斗" width={220} />
      <row gap={4} width={130}>
        <Strong var="labGot" width={50} align="right" fontSize={28} color={colors.amber} sample={{ text: "58" }} />
        <Small text="秒后开战" fontSize={sizes.small} />
      </row>
    </row>
  </Dialog>
);
