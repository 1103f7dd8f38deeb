/*
 * Supplies the two templates that the scenes of the trial tower share: a monster for a floor and a
 * row for the ranking. The monster takes its position from the scene that places it, and its place
 * number goes only into its name, so place 4 becomes model4. That keeps several monsters apart
 * within one floor, provided that no number is used twice.
 */
import { frames, heroSigns } from "#builder/art/names";
import { sizes } from "#builder/art/palette";
import { OnDark, Portrait, Small, Strong } from "#kit";

/**
 * Both controls here append their class name to this path.
 */
const practice = "gamePlay.proxys.renderImpl.sysImple.Managers.practice";

/** A monster of a floor as a small figure on the boards, with its level, camp and job. */
export const TowerMonster = ({ place, ...props }: { place: number; x: number; y: number }) => (
  <control is={`${practice}.MonsterModel`} name={`model${place}`} width={84} height={130} {...props}>
    <box name="model" x={42} y={106} width={1} height={1} scaleX={0.5} scaleY={0.5} />
    <picture name="imgInfoBg" {...heroSigns.level} x={4} y={107} width={76} height={22} sizeGrid="0,12,0,12" />
    <picture name="camp" x={0} y={104} width={24} height={28} sample={{ skin: heroSigns.flags[0].skin }} />
    <OnDark name="level" x={24} y={107} width={36} align="center" fontSize={17} sample={{ text: "60" }} />
    <picture name="job" x={60} y={106} width={24} height={24} sample={{ skin: "ui/baseUI/img_tan.png" }} />
  </control>
);

/**
 * Spread into the control and its ground alike, so that the two stay the same size. The picture
 * and the number of the rank share the column from 14 to 78. Floor and rounds both end at 430 +
 * 170 = 600, 20 short of the edge.
 */
const row = { width: 620, height: 100 } as const;

/** A place in the tower's ranking, with floor and rounds. */
export const TowerPlace = () => (
  <control is={`${practice}.PracticeTowerRankItem`} {...row} mouse>
    <picture skin={frames.row.skin} sizeGrid={frames.row.sizeGrid} {...row} />
    <picture name="imgRank" x={14} y={18} width={64} height={64} sample={{ skin: "ui/baseUI/1st.png" }} />
    <Strong name="labRank" x={14} width={64} height={100} align="center" valign="middle" fontSize={sizes.heading} />
    <Portrait icon="imgHead" size={76} x={90} y={12} />
    <Strong name="labName" x={184} height={100} valign="middle" sample={{ text: "s1.慕容雪" }} />
    <Strong name="labFloor" x={430} y={18} width={170} align="right" sample={{ text: "36层" }} />
    <Small name="labTime" x={430} y={56} width={170} align="right" sample={{ text: "6回合" }} />
  </control>
);
