/*
 * Shows the fights of one duel, with both names and the score above them. A fight is one row of a
 * scrolling list, and within it Side draws either player with his power, result and six heroes.
 * The names boxLeft and boxRight tell the two apart, and the fields inside them are named alike.
 * The button of a row plays that fight again.
 */
import { battle } from "#builder/art/names";
import { colors, fonts } from "#builder/art/palette";
import { Btn, Dialog, Frame, HeroCell, heroCell, OnDark, Sign, Small, Strong } from "#kit";
import { screens } from "./_kingsRoad";

/**
 * The tray is 28 larger both ways, which leaves 14 around the list. The list is exactly one row
 * high, so one fight fills the view and the others are reached by scrolling.
 */
const row = { width: 652, height: 560 } as const;
/**
 * The right side starts at 652 - 300 - 16 = 336 and the left one ends at 316, so 20 lie between
 * them. Both end at 56 + 430 = 486, just above the button at 488.
 */
const side = { width: 300, height: 430 } as const;
/**
 * Sizes of the list of heroes are given before scaling, so centring has to multiply them first.
 * Cells 125 wide would make 0.84 * 258 = 216.72 and put the list at x 41.64. Below y 62 a side has
 * 368 left, or about 438 before scaling, for three cells with their gaps.
 */
const scale = 0.84;
/**
 * Between the heroes, both ways, and scaled with them: 8 * 0.84 = 6.72 on the row.
 */
const gap = 8;

/** One of the two who have fought. */
const Side = ({ name, x }: { name: string; x: number }) => (
  <control is={`${screens}.KRFightRcdPlayerCell`} name={name} x={x} y={56} {...side}>
    <Strong name="labCP" x={10} y={12} width={210} color={colors.amber} sample={{ text: "战力：158200" }} />
    <picture
      name="imgRst"
      x={side.width - 68}
      y={-4}
      width={62}
      height={62}
      sample={{ skin: `ui/baseUI/img_${name === "boxLeft" ? "sheng" : "bai"}.png` }}
    />
    <bar name="prgRestHP" {...battle.life} x={10} y={46} visible={false} />
    <OnDark name="labRestHP" x={10} y={46} visible={false} />
    <list
      name="listCard"
      x={(side.width - scale * (2 * heroCell.width + gap)) / 2}
      y={62}
      width={2 * heroCell.width + gap}
      height={3 * (heroCell.height + gap)}
      scale={scale}
      repeatX={2}
      repeatY={3}
      spaceX={gap}
      spaceY={gap}
      cell={<HeroCell signs={null} />}
    />
  </control>
);

/** A duel that can be watched again. */
export default (
  <Dialog title="对战详情" width={744} height={800} padding={[98, 32, 0]}>
    <row width={680} height={52} gap={16} justify="center">
      <Strong var="labLeftName" width={236} align="right" sample={{ text: "s1.晚霞" }} />
      <label
        var="labScore"
        width={120}
        align="center"
        font={fonts.title}
        fontSize={40}
        color={colors.amber}
        sample={{ text: "1:0" }}
      />
      <Strong var="labRightName" width={236} sample={{ text: "s2.慕容雪" }} />
    </row>
    <Frame kind="tray" width={row.width + 28} height={row.height + 28}>
      <list
        var="listChlgRcd"
        x={14}
        y={14}
        {...row}
        scroll="vertical"
        cell={
          <control is={`${screens}.KRFightRcdCell`} {...row}>
            <Frame kind="row" {...row} />
            <Small name="labChlgT" x={20} y={18} sample={{ text: "2026-01-05 12:30" }} />
            <Small name="labRound" x={row.width - 190} y={18} width={170} align="right" sample={{ text: "8/15回合" }} />
            <Side name="boxLeft" x={16} />
            <Side name="boxRight" x={row.width - side.width - 16} />
            <picture {...battle.versus} x={(row.width - 56) / 2} y={270} width={56} height={42} />
            <Small name="labStatistics" x={20} y={510} visible={false} />
            <Btn
              name="btnFightRcd"
              label="观看录像"
              size="small"
              x={(row.width - 180) / 2}
              y={488}
              width={180}
              height={58}
            />
          </control>
        }
      />
      <Sign kind="more" var="imgTipMore" x={318} y={row.height} visible={false} />
    </Frame>
  </Dialog>
);
