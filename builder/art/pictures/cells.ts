/*
 * Builds the backgrounds and frames that cells are made of, as sketches: functions that paint with
 * a pen into a given width and height. Factories such as plate, ring and cardFrame take a quality
 * id and return the sketch, so the colours are looked up when it is painted. Measures run inward
 * from width and height, which lets one sketch fill cells of different sizes. Later strokes cover
 * earlier ones, so the order of layers is part of the picture. headFrame and slotWith rely on
 * this: they run plate or slot first and add their own marks on top.
 */
import {
  clear,
  darker,
  disc,
  downwards,
  flat,
  inside,
  lighter,
  mirrored,
  moved,
  type Pen,
  polygon,
  radial,
  raised,
  rounded,
  scratch,
  solid,
  star,
  svg,
} from "../brush";
import { type Quality, qualities } from "../palette";
import { markSketches } from "./marks";
import type { Sketch } from "./Sketch";

/**
 * The cast lets a plain number through the type check. An id without an entry gives undefined, and
 * the callers then throw as they take the colours apart. The ids passed in here run from -1 to 4.
 */
const quality = (id: number): Quality => qualities[id as keyof typeof qualities];

/** The square plate under an item. */
const plate =
  (id: number): Sketch =>
  (pen, width, height) => {
    const { light, main, dark, rim } = quality(id);
    const [w, h] = [width, height];
    raised(pen, 2, 3, 0.4, () => flat(pen, rounded(2, 1, w - 4, h - 5, 17), rim));
    flat(pen, rounded(2, 1, w - 4, h - 5, 17), rim);
    // The layers shrink step by step, so that each leaves a border of the one before. With left
    // edges at 2, 4.5, 9 and 10, the rim shows 2.5 wide, the bright bevel 4.5 and the dark groove
    // 1.
    flat(pen, rounded(4.5, 3.5, w - 9, h - 10, 15), downwards(pen, 3, h - 6, lighter(light, 0.6), light, main, main));
    flat(pen, rounded(9, 8, w - 18, h - 19, 11), darker(dark, 0.15));
    const field = rounded(10, 9, w - 20, h - 21, 10);
    flat(pen, field, downwards(pen, 9, h - 12, main, dark));
    // The glow is filled over the whole cell, so it has to stay within this clip. Outside it would
    // wash over the bevel and the rim.
    inside(pen, field, () => {
      pen.fillStyle = radial(
        pen,
        w / 2,
        h * 0.42,
        w * 0.5,
        clear(lighter(light, 0.55), 0.95),
        clear(light, 0.45),
        clear(main, 0),
      );
      pen.fillRect(0, 0, w, h);
      // a faint cloud in the corner gives the field a grain
      scratch(pen, svg(`M${w - 34} ${h - 16} q-2 -14 12 -14 q12 0 12 12`), 3, clear(lighter(light, 0.4), 0.28));
      scratch(pen, svg("M12 28 q14 2 14 -14"), 3, clear(lighter(light, 0.4), 0.3));
    });
    // Ids from -1 to 2 end here. Of the rest, 3 gets pale studs and 4 golden ones.
    if (id < 3) return;
    // the best ones have studs in their corners
    for (const [x, y] of [
      [8, 7],
      [w - 8, 7],
      [8, h - 11],
      [w - 8, h - 11],
    ])
      solid(pen, polygon(x, y - 6, x + 6, y, x, y + 6, x - 6, y), id > 3 ? "#ffd35c" : "#fff4c4", {
        line: 1.6,
        lineColor: rim,
        depth: 1.5,
      });
  };

/** The frame of a hero's head: like the plate, with a thicker bright rim. */
const headFrame =
  (id: number): Sketch =>
  (pen, width, height) => {
    // The plate is opaque, so it must come first. For ids 3 and 4 the bright line then runs across
    // the corner studs.
    plate(id)(pen, width, height);
    const { light, rim } = quality(id);
    scratch(pen, rounded(6.5, 5.5, width - 13, height - 14, 13), 3, clear(lighter(light, 0.5), 0.9));
    scratch(pen, rounded(9, 8, width - 18, height - 19, 11), 1.4, rim);
  };

const ring =
  (id: number): Sketch =>
  (pen, width, height) => {
    const { light, main, dark, rim } = quality(id);
    // The shorter side sets the radius, so the circle fits a cell that isn't square. In a cell of
    // 100 by 100 the centre is (50, 49) and the radius 47.
    const [x, y, radius] = [width / 2, height / 2 - 1, Math.min(width, height) / 2 - 3];
    raised(pen, 2, 3, 0.4, () => flat(pen, disc(x, y, radius), rim));
    flat(pen, disc(x, y, radius - 2), downwards(pen, 3, height - 3, lighter(light, 0.7), light, main, dark));
    flat(pen, disc(x, y, radius - 8), darker(dark, 0.2));
    flat(pen, disc(x, y, radius - 9.5), radial(pen, x, y - 8, radius, lighter(light, 0.5), main, dark));
  };

const slot: Sketch = (pen, width, height) => {
  const body = rounded(3, 2, width - 6, height - 7, 16);
  flat(pen, moved(body, 0, 2), "rgba(255,250,235,.7)");
  flat(pen, body, "#b99b74");
  const field = rounded(5, 4, width - 10, height - 11, 14);
  flat(pen, field, downwards(pen, 4, height, "#cdb28a", "#dcc7a3"));
  inside(pen, field, () => {
    pen.shadowColor = "rgba(90,50,25,.5)";
    pen.shadowBlur = 7;
    pen.shadowOffsetY = 2;
    // This line makes the slot look sunken. On the straight sides it lies wholly outside the
    // field: its stroke covers 0 to 4 from the left, while the field starts at 5. The clip hides
    // the stroke, and just its blurred shadow falls inwards.
    scratch(pen, rounded(2, 1, width - 4, height - 5, 17), 4, "#a5845c");
  });
};

const slotWith =
  (draw: (pen: Pen, width: number, height: number) => void): Sketch =>
  (pen, width, height) => {
    slot(pen, width, height);
    draw(pen, width, height);
  };

const selected: Sketch = (pen, width, height) => {
  pen.shadowColor = "rgba(255,200,60,.95)";
  pen.shadowBlur = 8;
  scratch(pen, rounded(7, 7, width - 14, height - 14, 20), 5, "#ffe27a");
  // Without blur and offset a canvas paints no shadow, so the thin inner line stays crisp on the
  // glowing one.
  pen.shadowBlur = 0;
  scratch(pen, rounded(7, 7, width - 14, height - 14, 20), 2, "#fffbe0");
  // One bracket is drawn for the upper left corner, around its own origin. Moving the origin to a
  // corner and turning it fits the bracket there: at 90 degrees the arm that ran right runs down.
  // Turns and moves add up, so save and restore must enclose each round.
  for (const [x, y, turn] of [
    [5, 5, 0],
    [width - 5, 5, 90],
    [width - 5, height - 5, 180],
    [5, height - 5, 270],
  ]) {
    pen.save();
    pen.translate(x, y);
    pen.rotate((turn * Math.PI) / 180);
    solid(pen, svg("M0 26 L0 12 Q0 0 12 0 L26 0 L20 8 L14 8 Q8 8 8 14 L8 20 Z"), ["#fff3b0", "#f5a531"], {
      line: 2,
      lineColor: "#8b4312",
      depth: 2,
    });
    pen.restore();
  }
};

/** The frame around a whole hero; its middle is clear, so that the hero's picture lies below or above it. */
const cardFrame =
  (id: number): Sketch =>
  (pen, width, height) => {
    const { light, main, dark, rim } = quality(id);
    const ringOf = (inset: number, radius: number) =>
      rounded(inset, inset, width - inset * 2, height - inset * 2, radius);
    // Both outlines go into one path, and the even-odd rule leaves the inner one empty, which
    // keeps the middle clear. The radius shrinks with the inset, 15 at 3 and 8 at 10, so the
    // curves stay parallel. An inset must not exceed 18, or the radius turns negative.
    const band = (outer: number, inner: number, fill: Parameters<typeof flat>[2]) => {
      const path = ringOf(outer, 18 - outer);
      path.addPath(ringOf(inner, 18 - inner));
      pen.fillStyle = fill;
      pen.fill(path, "evenodd");
    };
    band(1, 12, rim);
    // This band lies within the one before and leaves 2 of the rim's colour on either side, from 1
    // to 3 and from 10 to 12.
    band(3, 10, downwards(pen, 0, height, lighter(light, 0.7), light, main, dark));
    const corner = svg("M3 44 L3 18 Q3 3 18 3 L44 3 Q42 14 30 14 Q18 16 16 28 Q14 42 3 44 Z");
    for (const flip of [false, true])
      for (const up of [false, true]) {
        pen.save();
        // The lower corners reuse the upper shape by turning the pen over: y becomes height - y.
        // The move has to come before the scale, since the other order would send the shape above
        // the picture.
        if (up) {
          pen.translate(0, height);
          pen.scale(1, -1);
        }
        solid(pen, flip ? mirrored(corner, width / 2) : corner, ["#fff3b6", id > 1 ? "#f3ab3a" : main], {
          line: 2,
          lineColor: rim,
          depth: 3,
        });
        pen.restore();
      }
    const [x, y] = [width / 2, 9];
    solid(pen, polygon(x, y - 8, x + 12, y, x, y + 8, x - 12, y), main, { line: 2, lineColor: rim, depth: 2 });
  };

/** What lies behind a hero on a card. */
const cardGround =
  (id: number): Sketch =>
  (pen, width, height) => {
    const { light, main, dark } = quality(id);
    const body = rounded(4, 4, width - 8, height - 8, 14);
    flat(pen, body, downwards(pen, 0, height, main, dark, darker(dark, 0.4)));
    inside(pen, body, () => {
      pen.fillStyle = radial(
        pen,
        width / 2,
        height * 0.38,
        width * 0.7,
        clear(lighter(light, 0.5), 0.95),
        clear(light, 0.4),
        clear(main, 0),
      );
      pen.fillRect(0, 0, width, height);
      for (let ray = 0; ray < 12; ray++) {
        // Twelve rays stand 30 degrees apart. Each reaches 0.2 of that step to both sides, so it
        // is 12 degrees wide with a gap of 18.
        const [a, b] = [ray - 0.2, ray + 0.2].map(at => (at * Math.PI) / 6);
        const far = height;
        const [x, y] = [width / 2, height * 0.4];
        flat(
          pen,
          polygon(x, y, x + Math.cos(a) * far, y + Math.sin(a) * far, x + Math.cos(b) * far, y + Math.sin(b) * far),
          clear("#ffffff", 0.1),
        );
      }
      scratch(pen, disc(width / 2, height * 0.4, width * 0.36), 2, clear("#fff8d8", 0.5));
      scratch(pen, star(width / 2, height * 0.4, width * 0.36, width * 0.3, 8), 1.4, clear("#fff8d8", 0.4));
    });
  };

/** Plates, slots and frames that things and heroes lie in. */
export const cellSketches: Record<string, Sketch> = {
  icon: plate(-1),
  ...Object.fromEntries([0, 1, 2, 3, 4].map(id => [`icon${id + 1}`, plate(id)])),
  ...Object.fromEntries([0, 1, 2, 3, 4].map(id => [`yicon${id + 1}`, ring(id)])),
  // the numbers of head frames don't follow the qualities
  headicon5: headFrame(0),
  headicon4: headFrame(1),
  headicon3: headFrame(2),
  headicon1: headFrame(3),
  headicon2: headFrame(4),
  kuang_bskong: slot,
  kuang_add: slotWith((pen, width, height) => {
    const [x, y] = [width / 2, height / 2 - 2];
    const plus = svg(`M${x - 17} ${y} L${x + 17} ${y} M${x} ${y - 17} L${x} ${y + 17}`);
    // The pale copy lies 2 lower and is 1 wider, so it shows as a light edge beneath the plus.
    scratch(pen, moved(plus, 0, 2), 12, "rgba(255,250,235,.55)");
    scratch(pen, plus, 11, "#9a7750");
  }),
  kuang_lock: slotWith((pen, width, height) => {
    // Half of 46 by 50 is 23 by 25, so the lock's centre comes to lie 2 above the middle, where
    // the plus has its centre too.
    pen.translate(width / 2 - 23, height / 2 - 27);
    markSketches.img_lock(pen, 46, 50);
  }),
  img_select: selected,
  ...Object.fromEntries([1, 2, 3, 4].map(id => [`cardquality${id}`, cardFrame(id === 4 ? 3 : id - 1)])),
  ...Object.fromEntries([1, 2, 3, 4, 5].map(id => [`cardquality${id}_bg`, cardGround(id - 1)])),
};
