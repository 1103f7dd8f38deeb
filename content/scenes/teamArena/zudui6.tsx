import { battle, cells } from "#builder/art/names";
import { colors, sizes } from "#builder/art/palette";
import { Btn, Dialog, Frame, HeroCell, heroCell, Portrait, Small, Strong } from "#kit";

const managers = "gamePlay.proxys.renderImpl.sysImple.Managers";

const width = 670;
const team = { width: 328, height: 390 } as const;
const row = { width: team.width, height: 122 } as const;
/** Heroes stand there in one row, smaller than elsewhere. */
const scale = 0.4;

/** A place of a line-up, which may be a secret. */
const place = (
  <control is={`${managers}.crossServer.csArena.FmtGrid`} width={heroCell.width} height={heroCell.height}>
    <picture {...cells.empty} width={heroCell.width} height={heroCell.width} />
    <box name="hide" width={heroCell.width} height={heroCell.width} visible={false}>
      <Strong text="？" width={heroCell.width} height={heroCell.width} align="center" valign="middle" fontSize={80} />
    </box>
    <HeroCell name="card" signs={null} />
  </control>
);

/** A member of a team with his line-up. */
const member = (
  <control is={`${managers}.teamArena.TeamArenaOrderBox`} {...row} mouse>
    <Frame kind="row" {...row} />
    <Frame kind="rowSelected" name="dragSelect" {...row} visible={false} />
    <Strong name="name" x={14} y={10} width={170} fontSize={20} sample={{ text: "s1.慕容雪" }} />
    <picture
      name="imgZhenfa"
      x={row.width - 100}
      y={8}
      width={88}
      height={28}
      sample={{ skin: "ui/baseUI/bq_wzf.png" }}
    />
    <Frame kind="tray" name="boxPos" x={4} y={58} width={row.width - 8} height={60} />
    <Small text="战力" x={14} y={38} fontSize={18} />
    <Strong name="cp" x={56} y={36} width={150} fontSize={20} color={colors.amber} sample={{ text: "158200" }} />
    <list
      name="cards"
      x={10}
      y={62}
      width={6 * heroCell.width}
      height={heroCell.height}
      scale={scale}
      repeatX={6}
      repeatY={1}
      spaceX={2}
      cell={place}
    />
  </control>
);

/** Who leads a team. */
const Leader = ({ side, x, text }: { side: 1 | 2; x: number; text: string }) => (
  <Frame kind="panel" x={x} width={team.width} height={116}>
    <Portrait fields icon={`imgHead${side}`} frame={`imgBorder${side}`} x={14} y={14} size={88} />
    <Strong var={`labName${side}`} x={116} y={18} width={200} sample={{ text }} />
    <row x={116} y={50} gap={6}>
      <Small text="等级" />
      <Small var={`labLev${side}`} width={60} color={colors.text} sample={{ text: "42" }} />
    </row>
    <row x={116} y={78} gap={6}>
      <Small text="积分" />
      <Small var={`labRank${side}`} width={80} color={colors.text} sample={{ text: "680" }} />
    </row>
  </Frame>
);

/** Both teams before their fight, in the order in which they meet. */
export default (
  <Dialog title="出战顺序" width={740} height={800}>
    <box width={width} height={116} mouseThrough>
      <Leader side={1} x={0} text="s1.晚霞" />
      <Leader side={2} x={width - team.width} text="s1.慕容雪" />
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
