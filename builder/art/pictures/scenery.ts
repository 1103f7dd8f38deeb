/*
 * Makes whole landscapes for named backgrounds and the smaller pieces that go with them, such as
 * notices, gears, a bubble, map edges and a meadow tile. Landscapes go through view, which joins a
 * mood and an optional seed to one fixed size. A background with its own entry is found in
 * sceneDrawings; for any other name viewFor picks a mood by hash and uses the name as seed.
 */
import { Dice, flat, hashOf, letter, rounded, scratch, solid, star, svg } from "../brush";
import { inks } from "../items/Glyph";
import { landscape } from "../landscapes/landscape";
import { type MoodName, moods } from "../landscapes/Mood";
import { login } from "./login";
import { type Drawing, type Sketch, sized } from "./Sketch";

const view = (mood: MoodName, seed?: string): Drawing => sized(750, 1625, landscape(mood, seed));

/** Rules that every game shows before it begins. */
const notice =
  (...lines: string[]): Sketch =>
  (pen, width) =>
    lines.forEach((line, index) => {
      // Lines stand 30 apart from 17 on, so two of them, at 17 and 47, fill a picture 66 high; a
      // third at 77 would fall outside.
      letter(pen, line, width / 2, 17 + index * 30, 20, {
        font: "Body",
        color: "#f7e6d0",
        outline: "rgba(40,20,40,.7)",
        outlineWidth: 2,
      });
    });

const gear =
  (teeth: number, color: string): Sketch =>
  (pen, width, height) => {
    const [x, y, radius] = [width / 2, height / 2, Math.min(width, height) / 2 - 4];
    // The inner radius is 0.8 of the outer, which keeps the teeth short and blunt. The hub further
    // down uses the same shape with both radii equal, so it comes out nearly round.
    const body = star(x, y, radius, radius * 0.8, teeth);
    scratch(pen, body, 7, "#6d3a1d");
    solid(pen, body, ["#ffe9a0", color], { line: 0, depth: 4 });
    solid(pen, star(x, y, radius * 0.52, radius * 0.52, 12), "#5a3226", { line: 3, lineColor: "#6d3a1d", depth: 0 });
    solid(pen, star(x, y, radius * 0.34, radius * 0.16, 4), inks.gold, { line: 2, lineColor: "#6d3a1d", depth: 2 });
  };

/** A dark bubble for words over the battlefield; its tail hangs at the left. */
const darkBubble: Sketch = (pen, width, height) => {
  const body = rounded(2, 2, width - 4, height - 22, 14);
  const tail = svg(`M34 ${height - 24} L62 ${height - 24} L40 ${height - 3} Z`);
  // Both outlines come before both fills. The tail reaches 4 units into the body, and the fills
  // then hide the strokes that would otherwise cut across the joint.
  for (const part of [body, tail]) scratch(pen, part, 3, "#ffe0a0");
  for (const part of [body, tail]) flat(pen, part, "#4a2f3a");
};

/** The edge of a map, where it grows dark to one side. The game turns it round for the opposite edge. */
const mapEdge =
  (toSide: boolean): Sketch =>
  (pen, width, height) => {
    // The gradient runs along one axis only, from clear to dark: left to right when toSide is set,
    // otherwise top to bottom.
    const shade = pen.createLinearGradient(0, 0, toSide ? width : 0, toSide ? 0 : height);
    shade.addColorStop(0, "rgba(24,48,32,0)");
    shade.addColorStop(1, "rgba(24,48,32,.6)");
    pen.fillStyle = shade;
    pen.fillRect(0, 0, width, height);
  };

/**
 * Two camps may share a mood, as hundun and yinyang share chaos. The camp's own name is passed on
 * as seed and tells their views apart.
 */
const camps: Record<string, MoodName> = {
  huo: "fire",
  shui: "river",
  feng: "forest",
  lei: "thunder",
  yin: "night",
  yang: "palace",
  hundun: "chaos",
  yinyang: "chaos",
  sixiang: "morning",
};

/** Whole views and what belongs to the first pages. */
export const sceneDrawings: Record<string, Drawing> = {
  ...Object.fromEntries(Object.keys(moods).map(mood => [`bg_${mood}`, view(mood as MoodName)])),
  ...Object.fromEntries(Object.entries(camps).map(([camp, mood]) => [`bg_${camp}`, view(mood, camp)])),
  dl_di2: sized(750, 1625, login),
  bg_qm: view("morning", "newcomer"),
  bg_qipao: sized(120, 80, darkBubble),
  ditu_bian1: sized(64, 152, mapEdge(false)),
  ditu_bian2: sized(250, 64, mapEdge(true)),
  tx_tishi1: sized(
    720,
    66,
    notice(
      "抵制不良游戏，拒绝盗版游戏。注意自我保护，谨防受骗上当。",
      "适度游戏益脑，沉迷游戏伤身。合理安排时间，享受健康生活。",
    ),
  ),
  tx_tishi2: sized(720, 66, notice("本游戏著作权归开发者所有，未经许可不得转载。", "游戏内人物与情节均为虚构。")),
  img_chilun1: sized(112, 112, gear(12, "#ee9a34")),
  img_chilun2: sized(76, 76, gear(9, "#d9703a")),
};

/**
 * The hash is taken modulo the length of this list: with eight moods, 19 would pick index 3.
 * Adding or reordering moods therefore changes which mood a name receives.
 */
const names = Object.keys(moods) as MoodName[];

/** A view for a background that nobody has described. */
export const viewFor = (name: string): Drawing => view(names[hashOf(name) % names.length], name);

/** A piece of meadow that fits beside itself on all sides. */
export const mapTile: Drawing = sized(256, 256, (pen, width, height) => {
  pen.fillStyle = "#8fc46a";
  pen.fillRect(0, 0, width, height);
  const dice = new Dice("meadow");
  for (let tuft = 0; tuft < 70; tuft++) {
    // Tufts keep 24 units from the border and rise at most 13.2, so neither they nor their flowers
    // reach the edge. The border stays plain green, and neighbouring tiles meet without a seam.
    const [x, y, size] = [dice.between(24, width - 24), dice.between(24, height - 24), dice.between(5, 11)];
    const color = dice.pick(["#7db258", "#a3d47c", "#74a851"]);
    scratch(
      pen,
      svg(
        `M${x} ${y} q-3 -${size * 0.6} -4 -${size} M${x} ${y} l1 -${size * 1.2} M${x} ${y} q3 -${size * 0.6} 5 -${size}`,
      ),
      2.4,
      color,
    );
    if (tuft % 9 === 0) flat(pen, star(x + 8, y - 4, 4, 2), dice.pick(["#fff2b0", "#ffc9d6", "#ffffff"]));
  }
});
