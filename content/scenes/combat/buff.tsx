/*
 * Shows both sides of a battle next to each other, with a row for each fighter that holds his
 * portrait and his status icons. Side is used twice and mirrors its place by the right flag.
 */
import { frames } from "#builder/art/names";
import { fonts } from "#builder/art/palette";
import { HeroCell, heroCell, Ribbon, StatusIcon, Strong } from "#kit";

const screens = "gamePlay.proxys.renderImpl.sysImple.Managers";
/**
 * Two columns of 318 leave 28 at both edges of the 700 wide scene and 8 between them: 28 + 318 =
 * 346, and the second starts at 354.
 */
const [width, height] = [318, 118];
/**
 * Also used to centre the portrait, since the cell's height has to be scaled before it is taken
 * from the row's 118.
 */
const portrait = 0.78;

/**
 * Eight icons fit, in two lines of four: 4 * 42 + 3 * 6 = 186 of 196 across, and 2 * 42 + 6 = 90
 * of 92 down.
 */
const fighter = (
  <control is={`${screens}.combat.FellowBuffCell`} width={width} height={height} mouse>
    <picture {...frames.row} width={width} height={height} />
    <HeroCell
      is={`${screens}.card.runtime.FlatCardGrid`}
      name="boxGrid"
      x={8}
      y={(height - heroCell.height * portrait) / 2}
      scale={portrait}
    />
    <list
      name="listBuffs"
      x={116}
      y={14}
      width={196}
      height={92}
      repeatX={4}
      spaceX={6}
      spaceY={6}
      mouseEnabled={false}
      cell={<StatusIcon size={42} />}
    />
  </control>
);

/**
 * The label's var is built from name, but the list's var depends on right: "Target" gives
 * labTargetName together with listFoe.
 */
const Side = ({ name, right }: { name: string; right?: boolean }) => (
  <box x={right ? 354 : 28} y={0} width={width} height={900}>
    <Strong
      var={`lab${name}Name`}
      y={96}
      width={width}
      align="center"
      font={fonts.title}
      fontSize={28}
      sample={{ text: right ? "黑风寨" : "慕容雪" }}
    />
    <list
      var={right ? "listFoe" : "listSelf"}
      y={140}
      width={width}
      height={6 * height + 5 * 6}
      repeatX={1}
      spaceY={6}
      cell={fighter}
    />
  </box>
);

/** Everybody in the battle with his statuses. */
export default (
  <scene width={700} height={940} pin={{ centerX: 0, centerY: 0 }}>
    <picture var="imgBg" {...frames.dialog} y={24} width={700} height={916} mouse />
    <Ribbon title="战场状态" x={140} y={0} />
    <Side name="Self" />
    <Side name="Target" right />
  </scene>
);
