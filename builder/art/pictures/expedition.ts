/*
 * Paints a sky of clouds, the floating island with its buildings, and framed pictures for places,
 * rare items and difficulties, all gathered by name in one record. The framed ones come from
 * functions that build frame and background and leave the changing part, a drawing function, a
 * quality or a sign, to their argument. No size is set here: each sketch works with the one it is
 * given, often mixed with fixed pixels. Where rolls are needed a Dice is made inside the sketch,
 * so one picture does not disturb the rolls of another.
 */
import {
  clear,
  Dice,
  darker,
  disc,
  downwards,
  flat,
  glow,
  inside,
  letter,
  lighter,
  type Pen,
  placed,
  radial,
  rounded,
  scratch,
  solid,
  svg,
} from "../brush";
import { rareItemSigns } from "../expedition";
import { tints } from "../items/Glyph";
import { type GlyphName, glyphs } from "../items/items";
import { landscape } from "../landscapes/landscape";
import type { MoodName } from "../landscapes/Mood";
import { cloudBank, pagoda, peak, skyLight } from "../landscapes/parts";
import { qualities } from "../palette";
import { edge, lantern, roof, window } from "../town/dusk";
import type { Sketch } from "./Sketch";

// The hero expedition: islands that float above the clouds, and what stands on them.

const thin = { ...edge, line: 2 };

/** High above the land: only the highest peaks come through the clouds. */
const heavens: Sketch = (pen, width, height) => {
  const dice = new Dice("heavens");
  flat(pen, rounded(0, 0, width, height, 0), downwards(pen, 0, height, "#4a8fd8", "#8cc9f0", "#dff2f2", "#ffe9cf"));
  skyLight(pen, 560, 250, 70, "#fffbe2", 420, false);
  for (let bank = 0; bank < 9; bank++)
    cloudBank(pen, dice, dice.between(-60, width + 60), 130 + bank * 125, dice.between(240, 520), "#ffffff", 0.4);
  const look = { lit: "#9fc6cf", shaded: "#6f93b8", mist: "#dff0f2", leaves: "#7fb59a" };
  // All three peaks have their foot at height - 190, which the rows of cloud at the end cover. The
  // middle one comes last and so stands in front.
  for (const [x, top] of [
    [90, 250],
    [655, 330],
    [390, 190],
  ])
    peak(pen, dice, x, height - 190, top * 0.8, top, look);
  // The pagoda belongs to the middle peak: its summit lies at height - 190 - 190 = height - 380,
  // and a foot at height - 372 sinks 8 pixels into the rock.
  pagoda(pen, 392, height - 372, 0.8, 4, "#8fb4c6", "#8a5a72", "#ffe08a");
  // Five rows from height - 250 to height - 2, each bank 420 wide at steps of 190, so they overlap
  // and close the lower edge even after the rolls have shifted them.
  for (let row = 0; row < 5; row++)
    for (let bank = 0; bank < 5; bank++)
      cloudBank(pen, dice, bank * 190 - 20 + dice.between(-50, 50), height - 250 + row * 62, 420, "#ffffff", 0.75);
};

/** A piece of land that floats, with grass on top and roots below. */
const island: Sketch = (pen, width, height) => {
  const [x, top] = [width / 2, 34];
  const rock = svg(
    `M6 ${top} Q14 ${top + 34} 38 ${top + 42} Q46 ${top + 74} 66 ${top + 78} Q78 ${top + 104} ${x} ${height - 4} Q${x + 14} ${top + 100} ${width - 62} ${top + 74} Q${width - 42} ${top + 68} ${width - 34} ${top + 38} Q${width - 12} ${top + 30} ${width - 6} ${top} Z`,
  );
  solid(pen, rock, ["#c79a86", "#6b4a6e"], { ...edge, depth: 9, shade: 0.3 });
  inside(pen, rock, () => {
    // Each pair is the place of a crack and its length. The places are fixed pixels from the left
    // and do not move with the width, unlike the right flank of the rock.
    for (const [from, to] of [
      [46, 30],
      [92, 62],
      [134, 40],
    ])
      scratch(pen, svg(`M${from} ${top + 8} q6 ${to * 0.5} -3 ${to}`), 3, "rgba(60,25,60,.28)");
  });
  // The lid of grass is exactly as wide as the rock, from 6 to width - 6, and hides its straight
  // upper edge; it must come after the rock and its cracks.
  solid(pen, disc(x, top, x - 6, 25), ["#c9ec86", "#58a556"], { ...edge, depth: 6 });
  flat(pen, disc(x, top - 4, x - 26, 15), "rgba(255,255,220,.28)");
  const dice = new Dice("island");
  for (let tuft = 0; tuft < 16; tuft++) {
    const at = dice.between(-1, 1);
    // The root puts every tuft on the front rim of the grass, just inside it: a roll of 0 gives
    // the nearest point, 23 below the centre, and -1 or 1 the outer ends at the height of the
    // centre.
    const [left, y] = [x + at * (x - 14), top + Math.sqrt(1 - at * at) * 23];
    scratch(pen, svg(`M${left} ${y} q-2 6 -5 9 M${left} ${y} l1 11 M${left} ${y} q3 5 6 8`), 2.4, "#4c9450");
  }
  for (let flower = 0; flower < 5; flower++) {
    const [left, y] = [x + dice.between(-60, 60), top + dice.between(-12, 14)];
    flat(pen, disc(left, y, 3.2), flower % 2 ? "#fff4c4" : "#ffb3c7");
    flat(pen, disc(left, y, 1.2), "#f29a3a");
  }
};

/** A stall below a striped awning. */
const stall: Sketch = (pen, width, height) => {
  const [x, ground] = [width / 2, height - 6];
  for (const side of [-1, 1])
    solid(pen, rounded(x + side * 50 - 4, 46, 8, ground - 46, 3), "#a9603f", { ...thin, depth: 2 });
  solid(pen, rounded(x - 58, ground - 44, 116, 44, 5), ["#e0a56a", "#96603c"], edge);
  // The goods come after the counter and stand in front of it. At a scale of 0.4 they reach from
  // ground - 80 to ground - 40, so their feet overlap its upper edge at ground - 44.
  for (const [name, left, size, tint] of [
    ["gourd", -44, 40, 4],
    ["potion", -12, 40, 1],
    ["scroll", 18, 40, 0],
  ] as const)
    placed(pen, x + left, ground - 80, size / 100, 0, () => glyphs[name](pen, tints[tint]));
  const awning = svg(`M${x - 66} 56 L${x - 50} 16 H${x + 50} L${x + 66} 56 Z`);
  solid(pen, awning, "#fff0d8", edge);
  inside(pen, awning, () => {
    for (let stripe = 0; stripe < 3; stripe++) {
      const left = x - 54 + stripe * 44;
      // Each stripe widens from 18 to 24 and runs from 10 to 62, past the awning on both ends; the
      // clip cuts it to the slanting shape.
      flat(pen, svg(`M${left + 4} 10 h18 l4 52 h-24 Z`), "#e0553f");
    }
  });
  lantern(pen, x - 58, 62, 0.8);
  lantern(pen, x + 58, 62, 0.8);
};

/** A small house with a flag that says what it pours. */
const tavern: Sketch = (pen, width, height) => {
  // The house moves 6 to the left to make room for the pole, which stands 58 to its right.
  const [x, ground] = [width / 2 - 6, height - 6];
  solid(pen, rounded(x - 44, ground - 60, 88, 60, 3), ["#f0cba0", "#c08a6a"], edge);
  window(pen, x - 26, ground - 34, 20, 22);
  solid(pen, rounded(x + 2, ground - 44, 30, 44, 4), "#7a3a34", thin);
  roof(pen, x, ground - 54, 104, "#4f6fae", 40);
  scratch(pen, svg(`M${x + 58} ${ground} V22`), 8, "#4a2740");
  scratch(pen, svg(`M${x + 58} ${ground} V22`), 4, "#c58a62");
  // The cloth is painted over the pole. Its middle is x + 42 + 17 = x + 59 across and 28 + 23 = 51
  // down, which is where the letter goes.
  solid(pen, rounded(x + 42, 28, 34, 46, 4), ["#ffe9a0", "#f0a23a"], thin);
  letter(pen, "酒", x + 59, 51, 27, { color: "#8a2f1c" });
};

/** A round picture of a place, for the panel that tells about it. */
const view =
  (draw: (pen: Pen, x: number, ground: number) => void): Sketch =>
  (pen, width, height) => {
    const [x, y] = [width / 2, height / 2];
    const frame = rounded(4, 4, width - 8, height - 10, 26);
    flat(pen, rounded(4, 8, width - 8, height - 10, 26), "rgba(60,30,30,.35)");
    flat(pen, frame, downwards(pen, 0, height, "#ffe9ae", "#d9974e"));
    const field = rounded(11, 11, width - 22, height - 24, 20);
    flat(pen, field, downwards(pen, 0, height, "#6fb6e6", "#d5f0ee"));
    inside(pen, field, () => {
      // The word holds the width only, so views of the same width share the same clouds.
      const dice = new Dice(`view ${width}`);
      for (let bank = 0; bank < 4; bank++) cloudBank(pen, dice, bank * 130, 30 + bank * 14, 170, "#ffffff", 0.6);
      solid(pen, disc(x, height + 22, width * 0.66, 78), ["#b9e27a", "#4f9f52"], edge);
      // The ground handed over lies at 0.78 of the height. With a height of 200 that is 156, while
      // the hill has its top at 144, so a building stands a little in front of the crest. Whatever
      // draw paints beyond the field is cut off.
      draw(pen, x, y + height * 0.28);
    });
  };

const spring = view((pen, x, ground) => {
  flat(pen, disc(x, ground + 8, 104, 26), "rgba(50,60,40,.25)");
  solid(pen, disc(x, ground, 98, 27), ["#d8d2dc", "#8d8299"], edge);
  flat(pen, disc(x, ground - 2, 84, 20), radial(pen, x, ground - 8, 84, "#f2ffff", "#7fd4f0", "#3f93d0"));
  glow(pen, x, ground - 40, 66, "#dffaff", 0.7);
  // A jet never reaches its control point, only about half as high: the middle one has it at 72 *
  // 1.4 = 101 above the basin and climbs to about 52. With side 0 it rises and falls on the same
  // line.
  for (const [side, high] of [
    [-1, 50],
    [1, 50],
    [0, 72],
  ])
    scratch(
      pen,
      svg(`M${x + side * 6} ${ground} Q${x + side * 14} ${ground - high * 1.4} ${x + side * 44} ${ground - 8}`),
      5,
      clear("#e9fdff", 0.9),
    );
  placed(pen, x + 42, ground - 14, 0.34, 0, () => glyphs.lotus(pen, tints[6]));
});

const shrine = view((pen, x, ground) => {
  solid(pen, rounded(x - 66, ground - 54, 132, 58, 3), ["#f3d3ae", "#b98468"], edge);
  solid(pen, rounded(x - 20, ground - 42, 40, 46, [18, 18, 2, 2]), "#5e2a34", thin);
  // The glow is wider than the door, so its light also falls on the wall; the lotus comes after it
  // and stays clear.
  glow(pen, x, ground - 16, 36, "#ffc761", 0.9);
  placed(pen, x - 16, ground - 32, 0.32, 0, () => glyphs.lotus(pen, tints[4]));
  for (const side of [-1, 1]) window(pen, x + side * 42, ground - 28, 18, 22);
  roof(pen, x, ground - 50, 156, "#a8453f", 46);
  for (const side of [-1, 1]) lantern(pen, x + side * 84, ground - 46, 0.9);
});

/** The card of a rare item, by its quality. */
const card =
  (quality: 1 | 2 | 3): Sketch =>
  (pen, width, height) => {
    const { light, main, dark, rim } = qualities[quality];
    flat(pen, rounded(4, 9, width - 8, height - 12, 20), "rgba(30,12,40,.4)");
    flat(pen, rounded(4, 4, width - 8, height - 12, 20), rim);
    // Three shapes inside each other leave a rim of 3 and a frame of 6 at the top and sides; at
    // the foot they end at height - 8, - 11 and - 17.
    flat(pen, rounded(7, 7, width - 14, height - 18, 17), downwards(pen, 0, height, "#fff6cc", light, main, dark));
    const field = rounded(13, 13, width - 26, height - 30, 13);
    flat(pen, field, downwards(pen, 0, height, "#fffdf2", "#f7e6c8"));
    inside(pen, field, () => {
      // Only the upper 150 pixels get the color of the quality, the rest stays pale. The light and
      // the rays share the centre at 82, and the rays are longer than the field, so they need the
      // clip.
      flat(pen, rounded(0, 0, width, 150, 0), radial(pen, width / 2, 82, 130, lighter(light, 0.4), main, dark));
      for (let ray = 0; ray < 12; ray++)
        placed(pen, width / 2, 82, 1, ray * 30, () =>
          flat(pen, svg("M0 0 L-9 -150 L9 -150 Z"), "rgba(255,255,240,.16)"),
        );
    });
    scratch(pen, rounded(13, 13, width - 26, height - 30, 13), 2, clear(darker(main, 0.3), 0.7));
  };

/** A bag of silk with a sign of what it holds. */
const silkBag =
  ([thing, tint]: readonly [GlyphName, number]): Sketch =>
  (pen, width) => {
    const { main } = tints[tint];
    // The bag is designed 110 wide and scaled from there, so a width of 220 doubles everything;
    // the height has no say.
    placed(pen, 0, 0, width / 110, 0, () => {
      glow(pen, 55, 60, 54, "#fffbe0", 0.8);
      const bag = svg("M36 34 Q6 62 14 88 Q22 106 55 106 Q88 106 96 88 Q104 62 74 34 Z");
      solid(pen, bag, [lighter(main, 0.5), darker(main, 0.22)], { ...edge, line: 3, depth: 7 });
      solid(pen, svg("M34 32 L24 10 L42 18 L55 6 L68 18 L86 10 L76 32 Z"), lighter(main, 0.25), { ...edge, depth: 4 });
      // The cord runs from 29 to 39 and covers the seam where the collar ends at 32 and the bag
      // begins at 34, so it has to follow both.
      solid(pen, rounded(30, 29, 50, 10, 5), "#f8c548", thin);
      flat(pen, disc(55, 72, 29), "rgba(60,20,50,.35)");
      flat(pen, disc(55, 71, 27), "#fff3d6");
      placed(pen, 33, 49, 0.44, 0, () => glyphs[thing](pen, tints[tint]));
    });
  };

/** A difficulty as a picture: the land that awaits the player, and who guards it. */
const difficulty =
  (name: string, mood: MoodName, guard: GlyphName, tint: number, flames: number): Sketch =>
  (pen, width, height) => {
    flat(pen, rounded(4, 9, width - 8, height - 12, 20), "rgba(30,12,40,.45)");
    flat(pen, rounded(4, 4, width - 8, height - 12, 20), downwards(pen, 0, height, "#fff6cc", "#f0b44e", "#a9642c"));
    const field = rounded(11, 11, width - 22, height - 26, 14);
    inside(pen, field, () => {
      pen.save();
      pen.scale(0.42, 0.42);
      // The shift counts in units of the landscape, because the scale comes first: the canvas
      // corner shows its point 120, 330. A canvas 210 wide shows 210 / 0.42 = 500 units, a section
      // and not the whole land.
      pen.translate(-120, -330);
      landscape(mood, `difficulty ${name}`)(pen, 750, 1625);
      pen.restore();
      // Comes after restore, so that the shade is measured by the card and not by the shrunken
      // landscape. It darkens the foot, where name and flames must be readable.
      flat(pen, rounded(0, 0, width, height, 0), downwards(pen, 0, height, "rgba(30,10,40,0)", "rgba(30,10,40,.72)"));
    });
    scratch(pen, field, 2, "rgba(90,40,30,.7)");
    glow(pen, width / 2, 132, 74, "#fff3c4", 0.75);
    placed(pen, width / 2 - 55, 78, 1.1, 0, () => glyphs[guard](pen, tints[tint]));
    // Three flames are always painted, centred at -42, 0 and 42 from the middle. With flames = 2
    // the first two burn and the third is faint.
    for (let flame = 0; flame < 3; flame++)
      placed(pen, width / 2 - 61 + flame * 42, height - 64, 0.38, 0, () => {
        // Nothing here sets the alpha back, so the next flame and the name count on placed to
        // restore the pen.
        if (flame >= flames) pen.globalAlpha = 0.28;
        glyphs.flame(pen, tints[0]);
      });
    letter(pen, name, width / 2, height - 88, 36, { color: "#fff3c8", outline: "#4a1d2a", outlineWidth: 5 });
  };

/**
 * The rare items are spread in last, so a sign with a name from above would replace that picture.
 */
export const expeditionSketches: Record<string, Sketch> = {
  bg_yunhai: heavens,
  img_fudao: island,
  img_shangdian: stall,
  img_jiuguan: tavern,
  img_qs: spring,
  img_citang: shrine,
  img_nandu1: difficulty("普通", "morning", "sword", 1, 1),
  img_nandu2: difficulty("困难", "palace", "axe", 4, 2),
  img_nandu3: difficulty("噩梦", "fire", "beast", 3, 3),
  img_pinzhi1: card(1),
  img_pinzhi2: card(2),
  img_pinzhi3: card(3),
  ...Object.fromEntries(Object.entries(rareItemSigns).map(([name, sign]) => [name, silkBag(sign)])),
};
