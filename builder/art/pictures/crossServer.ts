/*
 * Builds the pictures for the meeting place of the servers: seven wide entries and one full
 * backdrop with an eclipse, two chained pillars and a floating rock. The entries differ only in
 * the data handed to `vista`, which turns each into a Sketch, while `way` fixes their height at
 * 212. The backdrop is painted by hand from back to front, and its chains fit the rock only
 * because the pillars' positions and the rock's height agree.
 */
import {
  clear,
  Dice,
  disc,
  downwards,
  flat,
  glow,
  letter,
  type Pen,
  placed,
  polygon,
  radial,
  rounded,
  scratch,
  solid,
  svg,
} from "../brush";
import { cloudBank } from "../landscapes/parts";
import { type Drawing, type Sketch, sized } from "./Sketch";
import { type Place, vista } from "./training";

// Where players of many servers meet.

/** A way that has a row of the hub for itself, or half of one. */
const way = (width: 702 | 346, place: Place): Drawing => sized(width, 212, vista(place));

/**
 * Outlines the stone parts and also lies beneath the chain links, so both keep the same dark
 * contour.
 */
const line = "#1b1238";
const edge = { line: 4, lineColor: line, depth: 7 };

/** A pillar that stands in the clouds, with the sign of a server and the chain that holds the boss. */
function pillar(pen: Pen, x: number, foot: number, size: number, sign: string, towards: number): void {
  placed(pen, x, foot, size, 0, () => {
    solid(pen, polygon(-44, -420, 44, -420, 56, 40, -56, 40), ["#8f86c8", "#3d346f"], edge);
    solid(pen, rounded(-60, -450, 120, 38, 8), ["#b7a9e6", "#594b92"], edge);
    solid(pen, svg("M-30 -452 Q0 -540 30 -452 Z"), ["#ffd98a", "#d06a3a"], edge);
    glow(pen, 0, -490, 90, "#ffb45e", 0.8);
    flat(pen, disc(0, -330, 34), clear("#ffe9b0", 0.92));
    letter(pen, sign, 0, -330, 44, { color: "#6a2f52" });
    for (let link = 0; link < 13; link++) {
      // `towards` is 1 or -1 and sends the chain right or left. The last link lies 290 across and
      // about 70 above the foot: from the pillar at x 78 with foot 880 that is (368, 810), just
      // over the rock's upper edge at 822. The other chain ends at 382, so the two meet in the
      // middle.
      const ring = disc(towards * (50 + link * 20), -230 + link * 13 + Math.sin(link / 4) * 26, link % 2 ? 13 : 9, 9);
      // Twice as broad as the light stroke that follows, which leaves a dark border of 2.25 on
      // both sides of each link.
      scratch(pen, ring, 9, line);
      scratch(pen, ring, 4.5, "#c9b98f");
    }
  });
}

/** An eclipse over a sea of clouds, and in it the rock to which the servers have chained their boss. */
const cloudSea: Sketch = (pen, width, height) => {
  const dice = new Dice("sea of clouds");
  const x = width / 2;
  const sky = downwards(pen, 0, height, "#120e34", "#2c2468", "#6d3f94", "#e0708c", "#5b3a86", "#1c1544");
  flat(pen, rounded(0, 0, width, height, 0), sky);
  for (let star = 0; star < 90; star++)
    flat(pen, disc(dice.between(0, width), dice.between(0, 620), dice.between(0.8, 2.6)), clear("#fff3dc", 0.8));
  glow(pen, x, 430, 430, "#ff9a6a", 0.75);
  flat(pen, disc(x, 430, 196), "#ffe0a6");
  // Shifted by 5 and 4 against the bright disc, so the rim of light is uneven: 17 wide on the
  // left, 7 on the right.
  flat(pen, disc(x + 5, 434, 184), radial(pen, x, 430, 190, "#2a1c50", "#1a1238"));
  for (let bank = 0; bank < 9; bank++)
    cloudBank(pen, dice, dice.between(-40, width + 40), 640 + bank * 22, dice.between(260, 460), "#a86aa8", 0.5);
  pillar(pen, 78, 880, 1, "天", 1);
  pillar(pen, width - 78, 880, 1, "地", -1);
  const top = 900;
  const rock = svg(
    `M${x - 290} ${top} Q${x - 210} ${top + 190} ${x} ${top + 250} Q${x + 210} ${top + 190} ${x + 290} ${top} Z`,
  );
  solid(pen, rock, ["#6b5aa6", "#2a1f57"], edge);
  solid(pen, disc(x, top, 292, 78), ["#b9a6de", "#7a66b4"], edge);
  scratch(pen, disc(x, top, 226, 56), 5, clear("#ffd98a", 0.85));
  glow(pen, x, top, 230, "#ffcf8a", 0.4);
  // Painted after the rock, whose tip reaches down to 1150, so the banks from 1080 on veil its
  // lower end.
  for (let bank = 0; bank < 14; bank++)
    cloudBank(pen, dice, dice.between(-60, width + 60), 1080 + bank * 44, dice.between(300, 540), "#5d4390", 0.5);
  // Fades in from 620 to 260 above the bottom; from there down the last colour stays even to the
  // edge.
  const shade = downwards(pen, height - 620, height - 260, "rgba(18,12,44,0)", "rgba(18,12,44,.72)");
  flat(pen, rounded(0, height - 620, width, 620, 0), shade);
};

export const crossServerDrawings: Readonly<Record<string, Drawing>> = {
  kuafu_leitai: way(702, { title: "跨服擂台", mood: "snow", thing: "saber", tint: 1, top: 740 }),
  kuafu_shouling: way(702, { title: "跨服首领", mood: "chaos", thing: "claw", tint: 0, top: 740 }),
  kuafu_zudui: way(702, { title: "组队竞技", mood: "morning", thing: "dagger", tint: 1, top: 740 }),
  kuafu_wangzhe: way(702, { title: "王者之路", mood: "evening", thing: "crown", tint: 4, top: 740 }),
  kuafu_junxu: way(702, { title: "军需护送", mood: "desert", thing: "chest", tint: 3, top: 740 }),
  kuafu_wushen: way(702, { title: "武神祭坛", mood: "fire", thing: "sword", tint: 0, top: 740 }),
  kuafu_guanjun: way(702, { title: "跨服冠军赛", mood: "palace", thing: "cup", tint: 4, top: 740 }),
  bg_rishi: sized(750, 1625, cloudSea),
};
