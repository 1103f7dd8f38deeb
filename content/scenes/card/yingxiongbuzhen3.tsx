/*
 * Shows three teams below each other, each a strip with its number, fight value, formation, relic,
 * hide box and six heroes. Dragging a strip changes the order of battle, and dragSelect is the
 * frame around it, 6 wider on every side.
 */
import { cells, frames, marks } from "#builder/art/names";
import { colors, fonts } from "#builder/art/palette";
import { Dialog, HeroCell, Sign, Small, Strong } from "#kit";

/**
 * Start of the path to the class behind each team strip.
 */
const runtime = "gamePlay.proxys.renderImpl.sysImple.Managers.card.format.runtime";
/**
 * Strips follow each other at 176 + 12 = 188, so they begin at y 0, 188 and 376. The last ends at
 * 552, the same as the box's 3 * 176 + 24.
 */
const row = { width: 570, height: 176 };
/**
 * Shrinks the common hero cell to fit a place 86 wide; six places and five gaps take 6 * 86 + 5 *
 * 4 = 536 of the list's 540.
 */
const portrait = 0.66;

/**
 * The empty frame lies under the hero, so a place without one still shows. The list has its mouse
 * turned off, which lets a press on a hero reach boxDrag behind it.
 */
const heroPlace = (
  <box width={86} height={90}>
    <picture {...cells.empty} width={84} height={84} />
    <HeroCell name="card" scale={portrait} />
  </box>
);

/** A team with its heroes, its relic and its formation array. It can be dragged by its heroes. */
const Team = ({ number }: { number: number }) => (
  <control
    var={`boxTeam${number}`}
    is={`${runtime}.CardFormatCell`}
    {...row}
    x={0}
    y={(number - 1) * (row.height + 12)}
  >
    <box name="boxDrag" {...row} mouse>
      <picture skin={frames.row.skin} sizeGrid={frames.row.sizeGrid} {...row} />
      <picture
        name="dragSelect"
        skin={cells.selected.skin}
        sizeGrid={cells.selected.sizeGrid}
        x={-6}
        y={-6}
        width={row.width + 12}
        height={row.height + 12}
      />
      <Sign kind="point" x={16} y={18} width={36} height={36} />
      <label
        name="btnIndex"
        x={16}
        y={18}
        width={36}
        height={36}
        align="center"
        valign="middle"
        font={fonts.title}
        fontSize={24}
        color={colors.white}
        text={String(number)}
      />
      <picture {...marks.fight} x={62} y={18} width={34} height={34} />
      <Strong name="cp" x={100} y={22} sample={{ text: "1582000" }} />
      <picture name="imgZhenfa" x={214} y={16} width={104} height={40} sample={{ skin: "ui/baseUI/bq_zhenfa1.png" }} />
      <picture
        name="imgRelicName"
        x={328}
        y={16}
        width={104}
        height={40}
        mouse
        sample={{ skin: "ui/baseUI/bq_wzb.png" }}
      />
      <check
        name="hide"
        {...marks.check}
        x={456}
        y={14}
        width={100}
        height={42}
        label="隐藏"
        labelSize={20}
        labelColors={colors.text}
      />
      <list
        name="fmt"
        x={18}
        y={66}
        width={540}
        height={92}
        repeatX={6}
        repeatY={1}
        spaceX={4}
        mouseEnabled={false}
        cell={heroPlace}
      />
    </box>
  </control>
);

/** The three teams of a group. */
export default (
  <Dialog title="队伍总览" height={780}>
    <box width={row.width} height={3 * row.height + 24}>
      {[1, 2, 3].map(number => (
        <Team number={number} />
      ))}
    </box>
    <Small text="拖动队伍，即可交换出战顺序" />
  </Dialog>
);
