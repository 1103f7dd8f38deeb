/*
 * Sets two sides against each other, each with a leader above a list of three teams, and puts the
 * buttons for line-up, challenge and skipping below. Side 2 and `listTeam2` stand on the left,
 * side 1 and `listTeam1` on the right, so leader and list have to be swapped together. The free
 * and the paid challenge button share one place and size, and the paid one starts hidden.
 */
import { battle, marks } from "#builder/art/names";
import { colors, sizes } from "#builder/art/palette";
import { Btn, Dialog, Small } from "#kit";
import { TeamLeader, TeamRow, team } from "./_teams";

/**
 * The right column starts at this width less `team.width`, which keeps it flush with the right
 * edge. The versus picture, 72 wide, begins at 335 - 36 = 299 and so stands in the middle.
 */
const width = 670;

/** The opponent's teams and the player's own, before he challenges him. */
export default (
  <Dialog title="挑战对手" width={740} height={810}>
    <box width={width} height={116} mouseThrough>
      <TeamLeader side={2} x={0} text="s1.晚霞" />
      <TeamLeader side={1} x={width - team.width} text="s4.白发渔樵" />
      <picture {...battle.versus} x={width / 2 - 36} y={30} width={72} height={54} />
    </box>
    <box width={width} height={team.height} mouseThrough>
      <list var="listTeam2" {...team} x={0} y={0} repeatX={1} repeatY={3} spaceY={8} cell={<TeamRow />} />
      <list
        var="listTeam1"
        {...team}
        x={width - team.width}
        y={0}
        repeatX={1}
        repeatY={3}
        spaceY={8}
        cell={<TeamRow />}
      />
    </box>
    <Small text="按住我方队伍上下拖动，可以调整出战顺序" width={width} align="center" />
    <row gap={24} height={70}>
      <Btn var="btnFmt" label="进攻阵容" color="green" size="small" width={160} height={58} />
      <box width={240} height={68} mouseThrough>
        <Btn var="btnChlg2" label="免费挑战" x={0} y={0} width={240} />
        <Btn var="btnChlg" label="   挑 战" x={0} y={0} width={240} visible={false}>
          <icon
            var="imgIcon"
            x={34}
            y={12}
            width={40}
            height={40}
            scripts={{ "gamePlay.proxys.renderImpl.sysImple.Managers.shop.CoinIcon": {} }}
            sample={{ resID: "702001.png" }}
          />
        </Btn>
      </box>
      <check
        var="btnSkip"
        {...marks.check}
        label="跳过战斗"
        width={160}
        height={42}
        labelSize={sizes.text}
        labelColors={colors.text}
      />
    </row>
  </Dialog>
);
