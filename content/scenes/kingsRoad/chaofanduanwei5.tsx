/*
 * Shows two sides next to each other, the player on the left and the opponent on the right, with a
 * versus sign between them and the controls for the match below. Both sides come from one
 * component, which receives the names of its fields from outside, so each field of the scene stays
 * unique. The countdown row and the check for skipping the formation step occupy the same strip 44
 * high.
 */
import { battle, marks } from "#builder/art/names";
import { colors, sizes } from "#builder/art/palette";
import type { Common } from "#builder/scenes/elements";
import type { Children } from "#builder/scenes/jsx-runtime";
import { Btn, Dialog, Frame, Small, Strong } from "#kit";
import { Team } from "./_kingsRoad";

const width = 676;
/**
 * Two sides leave 676 - 2 * 318 = 40 between them; the versus sign, 80 wide at x 298, overlaps
 * each by 20.
 */
const side = { width: 318, height: 560 } as const;
/**
 * Also enters the centring of the team, which counts as 266 wide before scaling: (318 - 244.72) /
 * 2 = 36.64.
 */
const scale = 0.92;

interface SideProps extends Common {
  /** The fields of the name, of the tier's sign, of the formation array and of the combat power. */
  fields: readonly [name: string, tier: string, array: string, power: string];
  /**
   * Field of the box that holds all but the name, so this part can be switched as one; the
   * player's own side passes none.
   */
  box?: string;
  /**
   * Prefix given to Team for its cards; the two sides need different ones.
   */
  cards: string;
  /**
   * Selects the frame and the sample name, and is handed on to Team.
   */
  right?: boolean;
  children?: Children;
}

/** One of the two who will meet. */
const Side = ({ fields: [name, tier, array, power], box, cards, right, children, ...props }: SideProps) => (
  <Frame kind={right ? "row" : "rowSelected"} {...side} {...props}>
    <Strong var={name} x={0} y={18} width={side.width} align="center" sample={{ text: right ? "????" : "s1.晚霞" }} />
    <box var={box} x={0} y={54} width={side.width} height={side.height - 60} mouseThrough>
      <icon var={tier} x={20} y={0} width={80} height={80} sample={{ resID: "img_wzdw6.png" }} />
      <picture var={array} x={112} y={4} width={112} height={36} sample={{ skin: "ui/baseUI/bq_wzf.png" }} />
      <row x={112} y={48} gap={6}>
        <picture {...marks.fight} width={30} height={30} />
        <Strong var={power} width={150} color={colors.amber} sample={{ text: "158200" }} />
      </row>
      <Team prefix={cards} right={right} x={(side.width - 266 * scale) / 2} y={98} scale={scale} />
    </box>
    {children}
  </Frame>
);

/** The player and his opponent, who is still to be found or waits for the duel. */
export default (
  <Dialog title="匹配对手" width={744} height={884} padding={[94, 32, 0]}>
    <box width={width} height={side.height} mouseThrough>
      <Side fields={["labMyName", "imgKRLev", "imgZhenfa", "labCP"]} cards="boxMyCard" x={0} y={0} />
      <Side
        fields={["labFoeName", "imgFoeKRLev", "imgTarZhenfa", "labFoeCP"]}
        box="boxTargetInfo"
        cards="boxFoeCard"
        right
        x={width - side.width}
        y={0}
      />
      <picture {...battle.versus} x={(width - 80) / 2} y={250} width={80} height={60} />
      <box var="boxFindEff" x={width / 2} y={280} width={1} height={1} mouseEnabled={false} />
    </box>
    <box width={width} height={44} mouseThrough>
      <row var="boxFightCD" width={width} height={44} gap={6} justify="center">
        <Strong
          var="labCD4Fight"
          width={46}
          align="right"
          fontSize={sizes.heading}
          color={colors.amber}
          sample={{ text: "10" }}
        />
        <Small text="秒后自动开始战斗" color={colors.text} />
      </row>
      <check var="cQuickFight" {...marks.check} x={244} y={0} width={42} height={42}>
        <Small text="跳过战前布阵" x={50} y={10} color={colors.text} />
      </check>
    </box>
    <row gap={40} height={80}>
      <Btn var="btnFmt" label="调整阵容" color="green" width={220} height={72} />
      <Btn var="btnFindTarget" label="匹配对手" size="wide" width={270} />
    </row>
  </Dialog>
);
