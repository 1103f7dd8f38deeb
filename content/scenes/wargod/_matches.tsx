import { battle } from "#builder/art/names";
import { colors } from "#builder/art/palette";
import type { Common } from "#builder/scenes/elements";
import type { Children } from "#builder/scenes/jsx-runtime";
import { Dialog, Frame, heroCell, Small, Strong } from "#kit";
import { TeamPlace } from "../crossServer/_teams";

// Matches on the war gods' battlefield.

const own = "gamePlay.proxys.renderImpl.sysImple.Managers.wargod.battle";
export const cells = `${own}.runtime`;

/** A word that is a picture: a stage or a round. */
export const Word = ({ word, ...props }: Common & { word: string }) => (
  <picture sample={{ skin: `ui/wushentan/${word}.png` }} {...props} />
);

/** Where the stage stands when a round follows it; alone it is moved to the middle. */
const stage = { word: 67, width: 100, height: 50 } as const;
const round = { width: 64, height: 32 } as const;

/** Which match it is. */
export const Occasion = ({ word = stage.word, names, ...props }: Common & { word?: number; names?: boolean }) => {
  const field = (name: string) => (names ? { name } : { var: name });
  return (
    <box width={304} height={stage.height} mouseEnabled={false} {...props}>
      <Word {...field("imgRound")} word="tx_tts" x={word} y={0} width={stage.width} height={stage.height} />
      <Word {...field("imgGrade")} word="tx_d1" x={word + stage.width + 6} y={11} {...round} />
    </box>
  );
};

const scale = 0.66;
const gap = 8;
const side = { width: 310, height: 470 } as const;
const team = { width: 2 * heroCell.width + gap, height: 3 * (heroCell.height + gap) } as const;

/** One side of a match with its heroes, as they face each other. */
const RaceSide = ({ right, ...props }: Common & { right?: boolean }) => (
  <control is={`${cells}.RaceBox`} {...side} {...props}>
    <Frame kind="panel" {...side} />
    <Strong name="name" y={20} width={side.width} align="center" sample={{ text: right ? "s7.萧知秋" : "s1.晚霞" }} />
    <Small name="cp" y={54} width={side.width} align="center" color={colors.text} sample={{ text: "战力：158200" }} />
    <picture name="zhenfa" y={82} height={38} pin={{ centerX: 0 }} sample={{ skin: "ui/baseUI/bq_wzf.png" }} />
    <list
      name="card"
      x={(side.width - scale * team.width) / 2}
      y={132}
      {...team}
      scale={scale}
      repeatX={2}
      repeatY={3}
      spaceX={gap}
      spaceY={gap}
      cell={<TeamPlace />}
    />
    <picture
      name="state"
      x={right ? 4 : side.width - 80}
      y={4}
      width={76}
      height={76}
      sample={{ skin: `ui/baseUI/img_${right ? "bai" : "sheng"}.png` }}
    />
  </control>
);

/** Both sides of a match, and how long bets on it are taken. */
export const MatchView = ({ title, height, children }: { title: string; height: number; children?: Children }) => (
  <Dialog title={title} width={740} height={height}>
    <Occasion />
    <row height={34} gap={14}>
      <Small var="labRoundPeriod" text="竞猜截止" width={130} align="right" color={colors.text} />
      <Strong var="labTime" width={130} color={colors.amber} fontSize={28} sample={{ text: "08:25:16" }} />
    </row>
    <box width={660} height={side.height} mouseThrough>
      <RaceSide var="boxLeft" x={0} />
      <RaceSide var="boxRight" x={660 - side.width} right />
      <picture {...battle.versus} x={299} y={200} width={62} height={46} />
    </box>
    {children}
  </Dialog>
);
