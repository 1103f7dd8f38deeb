/*
 * Shows recommended teams in a scrolling panel. The column in the panel starts empty, and the team
 * cell hangs on a separate hidden list, so that list must stay although it is never seen as laid
 * out here.
 */
import { heroes } from "#builder/art/names";
import { colors } from "#builder/art/palette";
import { Dialog, Frame, HeroCell, Html, Mark, Sign, Small, Strong } from "#kit";

const summon = "gamePlay.proxys.renderImpl.sysImple.Managers.summon";
/**
 * The tray is 624 wide with a padding of 12 on each side, which leaves this.
 */
const width = 600;

/**
 * The hero cell is given a class of its own and more height, so that the name fits at y 136.
 */
const hero = (
  <HeroCell is={`${summon}.CardRecommBoxGrid`} height={164} signs={null}>
    <picture {...heroes.hot} name="imgIdent" x={88} y={-8} visible={false} />
    <Small
      name="labName"
      y={136}
      width={127}
      align="center"
      fontSize={22}
      color={colors.text}
      sample={{ text: "燕归烬" }}
    />
  </HeroCell>
);

/**
 * The cards are scaled by 0.72, so 164 becomes about 118 and they end near 158 of 163. The hidden
 * description starts at 44, on top of the cards, so showing it means moving them down; the ground
 * is pinned at both ends to follow the height.
 */
const team = (
  <control is={`${summon}.CardRecommBox`} width={width} height={163} mouseThrough>
    <Frame kind="row" width={width} height="100%" pin={{ top: 0, bottom: 0 }} />
    <Strong name="labName" x={20} y={8} width={440} sample={{ text: "烈火燎原" }} />
    <Mark kind="down" name="imgClick" x={width - 44} y={30} width={34} height={30} anchorX={0.5} anchorY={0.5} />
    <box name="pContain" x={20} y={44} width={530} height={60} visible={false}>
      <Html name="htmlDesc" width={530} sample={{ html: "" }} />
    </box>
    <list name="listCard" x={20} y={40} width={768} height={164} scale={0.72} repeatY={1} spaceX={30} cell={hero} />
  </control>
);

/** Line-ups that go well together. */
export default (
  <Dialog title="推荐阵容" height={1060} width={690}>
    <Frame kind="tray" width={624} height={890} padding={[12, 12]}>
      <panel var="pPanel" width={width} height={866} scroll="vertical">
        <vbox var="vBox" width={width} space={10} />
      </panel>
    </Frame>
    <list var="listRecomm" x={0} y={0} width={width} height={163} visible={false} cell={team} />
    <Sign kind="more" var="imgNext" x={323} y={1006} visible={false} />
  </Dialog>
);
