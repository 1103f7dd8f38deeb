/*
 * Draws the bracket of a stage on one tray, with a drop-down to pick the stage and tabs to pick
 * the group. Two views share the tray: listGroup, hidden at first, with two columns of pairs, and
 * boxGroup, with a knockout tree that closes in from above and below on the final in its middle.
 * The tree's rounds are separate boxes, box8, box4 and box2, so one can be hidden without moving
 * the others. The frame and list of the drop-down come last, to open over the bracket, and both
 * start hidden.
 */
import { bracket, frames, marks } from "#builder/art/names";
import { Choice, Dialog, Frame, Tabs, Text } from "#kit";
import { bracketSize, Final, matchSize, Pair } from "../chapionship/_championship";
import { cells } from "./_matches";

/**
 * Handed to the pairs of both views and to the final, so one class has to serve them alike.
 */
const is = `${cells}.MatchBox`;
/**
 * Space between the tray's border and the bracket, on all four sides.
 */
const edge = 16;
/**
 * Plates that meet stand span apart, and rounds follow each other by step. The second round
 * doubles the span and begins at span / 2, which puts its plates at 0.5 and 2.5 spans, midway over
 * the pairs at 0 and 1 and at 2 and 3.
 */
const { span, step, final } = matchSize;
/**
 * Four plates side by side begin at 0, 1, 2 and 3 spans, so the last ends at three spans and one
 * plate.
 */
const area = { width: 3 * span + bracket.plate.width, height: bracketSize.height } as const;
/**
 * Size of the tray, which is centred in 750; what lies on it begins one edge further in.
 */
const sheet = { width: area.width + 2 * edge, height: area.height + 2 * edge } as const;
/**
 * Read here just for sample texts. The drop-down's height is written for six rows, as 6 * 40 = 240
 * with 16 of frame above and below, so another number of stages means changing both heights.
 */
const types = ["小组赛", "淘汰赛(天榜)", "淘汰赛(地榜)", "总决赛(天榜)", "总决赛(地榜)", "至尊赛"];
const choice = { width: 210, height: 40 } as const;

/** A row of the group stage's list. */
const column = { width: span + bracket.plate.width, height: 4 * (step + 6) } as const;

/** Who meets whom in a stage. Without its first round a bracket keeps its place. */
export default (
  <Dialog title="赛程对阵" width={750} height={1040} padding={[98, 0, 40]}>
    <box width={750} height={52} mouseThrough>
      <picture
        var="imgCheck"
        skin={frames.input.skin}
        sizeGrid={frames.input.sizeGrid}
        x={250}
        width={250}
        height={52}
        mouse
      >
        <Text var="labType" x={14} width={180} height={52} valign="middle" sample={{ text: types[1] }} />
      </picture>
      <button
        var="btnArrow2"
        {...marks.right}
        stateNum={1}
        anchorX={0.5}
        anchorY={0.5}
        x={461}
        y={9}
        width={26}
        height={34}
        rotation={90}
      />
    </box>
    <box width={750} height={sheet.height + 66} mouseThrough>
      <Frame kind="tray" x={(750 - sheet.width) / 2} y={60} {...sheet} />
      <Tabs var="tabGroup" kind="pill" x={163} y={0} width={424} height={48} gap={8}>
        {["一组", "二组", "三组", "四组"].map((label, index) => (
          <Choice name={`item${index}`} label={label} width={100} />
        ))}
      </Tabs>
      <box
        var="listGroup"
        x={(750 - sheet.width) / 2 + edge}
        y={60 + edge + 80}
        width={area.width}
        height={column.height}
        mouseThrough
        visible={false}
      >
        {[1, 2].map(list => (
          <list
            var={`listGroup${list}`}
            x={(list - 1) * 2 * span}
            {...column}
            spaceY={6}
            cell={<Pair is={is} span={span} last />}
          />
        ))}
      </box>
      <box var="boxGroup" x={(750 - sheet.width) / 2 + edge} y={60 + edge} {...area} mouseThrough>
        <box var="box8" {...area} mouseThrough>
          <Pair is={is} name="box1" span={span} x={0} y={0} />
          <Pair is={is} name="box2" span={span} x={2 * span} y={0} />
          <Pair is={is} name="box3" span={span} x={0} y={area.height - step} up />
          <Pair is={is} name="box4" span={span} x={2 * span} y={area.height - step} up />
        </box>
        <box var="box4" {...area} mouseThrough>
          <Pair is={is} name="box1" span={2 * span} x={span / 2} y={step} />
          <Pair is={is} name="box2" span={2 * span} x={span / 2} y={area.height - 2 * step} up />
        </box>
        <Final is={is} var="box2" x={(area.width - final.width) / 2} y={(area.height - final.height) / 2} />
      </box>
    </box>
    <picture
      var="img"
      skin={frames.row.skin}
      sizeGrid={frames.row.sizeGrid}
      x={250}
      y={148}
      width={250}
      height={6 * choice.height + 32}
      visible={false}
    />
    <list
      var="listType"
      x={270}
      y={164}
      width={choice.width}
      height={6 * choice.height}
      selectEnable
      visible={false}
      cell={
        <box {...choice} mouse>
          <Text name="text" {...choice} valign="middle" sample={{ text: types[0] }} />
        </box>
      }
    />
  </Dialog>
);
