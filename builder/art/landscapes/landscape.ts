/*
 * Paints a whole view from a mood, back to front: sky and light, then hills, dunes or a volcano,
 * then water, the near bank, a branch and things in the air. The size asked for is mapped onto a
 * fixed view of 750 by 1625, and positions are given in those units. One Dice made from the seed
 * passes through all the steps, so adding, dropping or moving a roll shifts what follows. The
 * water has to come after the land because it copies what is already painted.
 */
import { clear, Dice, darker, disc, downwards, flat, glow, lighter, mix, type Pen, scratch, svg } from "../brush";
import type { Sketch } from "../pictures/Sketch";
import { type Mood, type MoodName, moods } from "./Mood";
import { branch, cloudBank, drift, dune, frameLeaves, lotusPond, meadow, pagoda, peak, skyLight, water } from "./parts";

/**
 * Height at which the sky's gradient ends. Hills, water and bank are placed relative to it, so
 * moving it moves them together.
 */
const horizon = 980;

function sky(pen: Pen, dice: Dice, mood: Mood, width: number, height: number): void {
  pen.fillStyle = downwards(pen, 0, horizon, ...mood.sky);
  pen.fillRect(0, 0, width, height);
  for (let star = 0; star < (mood.stars ?? 0); star++) {
    const [x, y, size] = [dice.between(0, width), dice.between(0, 700), dice.between(0.7, 2.3)];
    flat(pen, disc(x, y, size), clear("#ffffff", dice.between(0.35, 0.95)));
    if (size > 2.1) glow(pen, x, y, 9, "#ffffff", 0.4);
  }
  // `glow` is renamed because a local of that name would hide the imported function in the whole
  // body, and the call in the star loop above would throw.
  const { x, y, size, color, glow: reach, moon } = mood.light;
  skyLight(pen, x, y, size, color, reach, Boolean(moon));
  for (let bank = 0; bank < 7; bank++) {
    // Runs from 0 to 1, making lower banks denser: bank 3 has 0.5, so it lies near y = 470 with an
    // alpha of 0.48.
    const depth = bank / 6;
    cloudBank(
      pen,
      dice,
      dice.between(-40, width + 40),
      190 + depth * 560 + dice.between(-40, 40),
      dice.between(200, 460),
      mood.cloud,
      0.28 + depth * 0.4,
    );
  }
}

/** Rows of steep hills, each nearer, darker and lower than the one behind it. */
function peaks(pen: Pen, dice: Dice, mood: Mood, width: number): void {
  // From back to front the foot sinks from 860 to 1030 and the count falls from 7 peaks to 4.
  const rows = 4;
  for (let row = 0; row < rows; row++) {
    const near = row / (rows - 1);
    const foot = horizon - 120 + near * 170;
    const count = 7 - row;
    const look = {
      lit: mix(mood.mist, mood.hill[0], 0.22 + near * 0.78),
      shaded: mix(mood.mist, mood.hill[1], 0.3 + near * 0.7),
      mist: mood.mist,
      leaves: row > 1 && mood.leaves ? mix(mood.mist, mood.leaves, 0.35 + near * 0.65) : undefined,
    };
    // One peak per slot, shifted only within the middle of its slot, so they look scattered
    // without bunching up. The slots reach 80 beyond both edges.
    const places = Array.from(
      { length: count },
      (_, index) => ((index + dice.between(0.2, 0.8)) / count) * (width + 160) - 80,
    );
    for (const x of places) {
      // the middle stays low, so that the eye can wander into the distance
      const side = Math.min(1, Math.abs(x - width / 2) / (width * 0.5));
      // In the farthest row a peak at the centre gets 330 * 0.45, about 149, and one at the edge
      // 330 * 1.2 = 396, before the dice vary it.
      const height = (330 - near * 90) * (0.45 + side * 0.75) * dice.between(0.75, 1.2);
      peak(pen, dice, x, foot, height * dice.between(0.62, 0.95), height, look);
      if (mood.town && row === 2 && side > 0.35 && dice.chance(0.6))
        tower(pen, dice, mood, x + height * 0.24, foot - height * 0.16, 0.72);
    }
    if (mood.town && row === 1) tower(pen, dice, mood, width * 0.46, foot + 6, 0.62);
    // The veil is laid over each finished row, towers included, before the next one is painted.
    // This is what separates the rows.
    pen.fillStyle = downwards(pen, foot - 60, foot + 44, clear(mood.mist, 0), clear(mood.mist, 0.7));
    pen.fillRect(0, foot - 60, width, 104);
    cloudBank(pen, dice, dice.between(0, width), foot - 12, dice.between(300, 520), mood.mist, 0.55);
  }
}

const tower = (pen: Pen, dice: Dice, { hill, mist }: Mood, x: number, foot: number, scale: number): void =>
  pagoda(
    pen,
    x,
    foot,
    scale * dice.between(0.9, 1.2),
    3 + Math.floor(dice.roll() * 3),
    mix(mist, hill[0], 0.5),
    mix(hill[1], "#7a2c3c", 0.35),
    "#ffe08a",
  );

function dunes(pen: Pen, dice: Dice, mood: Mood, width: number): void {
  for (let row = 0; row < 5; row++) {
    const near = row / 4;
    const y = horizon - 170 + near * 250;
    const [lit, shaded] = mood.hill.map(color => mix(mood.mist, color, 0.3 + near * 0.7));
    // The tower is painted before its dune, which then buries the foot 14 below the crest.
    if (row === 2 && mood.town) tower(pen, dice, mood, width * 0.27, y + 14, 0.95);
    dune(pen, dice, width, y, 44 + near * 60, lighter(lit, 0.12), shaded);
  }
}

function volcano(pen: Pen, dice: Dice, mood: Mood, width: number): void {
  const [x, top, foot] = [width * 0.5, 560, horizon];
  glow(pen, x, top, 300, "#ffb04a", 0.8);
  const cone = svg(
    `M${x - 60} ${top} L${x + 60} ${top} Q${x + 150} ${top + 220} ${x + 420} ${foot + 40} L${x - 420} ${foot + 40} Q${x - 150} ${top + 220} ${x - 60} ${top} Z`,
  );
  flat(pen, cone, downwards(pen, top, foot, mix(mood.hill[0], mood.mist, 0.2), mood.hill[1]));
  for (const path of [
    `M${x - 20} ${top} q-40 120 -20 200 q30 80 -30 190`,
    `M${x + 24} ${top} q50 90 30 180 q-10 90 60 200`,
    `M${x} ${top} q10 90 -4 150`,
  ]) {
    // A wide translucent stroke under a narrow bright one makes the lava seem to glow.
    scratch(pen, svg(path), 22, clear("#ff6a2a", 0.45));
    scratch(pen, svg(path), 9, "#ffcf6a");
  }
  for (let puff = 0; puff < 5; puff++)
    cloudBank(pen, dice, x + dice.between(-60, 60), top - 50 - puff * 54, 190 + puff * 60, mood.cloud, 0.6);
  // The nearer hills cover the foot of the cone. The copy turns off the towers without changing
  // the shared mood.
  peaks(pen, dice, { ...mood, town: false }, width);
}

/** The ground at the player's feet, dark enough for buttons to stand out. */
function foreground(pen: Pen, dice: Dice, mood: Mood, width: number, height: number): void {
  const top = horizon + 230;
  const [lit, shaded] = mood.hill;
  const leaf = mood.bank ?? mood.leaves ?? mix(lit, shaded, 0.5);
  // Shared by the outline and the meadow, so that the grass stands exactly on the edge. It swings
  // at most 42 around `top`.
  const ridge = (x: number) => top + 30 * Math.sin((x / width) * Math.PI * 2 + 0.6) + 12 * Math.sin(x / 90);
  // 76 points, 10 apart, reach from 0 to 750, the fixed width of the view.
  const edge = Array.from({ length: 76 }, (_, step) => `${step * 10} ${ridge(step * 10).toFixed(1)}`).join(" L");
  flat(
    pen,
    svg(`M${edge} L${width} ${height} L0 ${height} Z`),
    downwards(pen, top - 40, height, mix(leaf, mood.mist, 0.18), mix(leaf, shaded, 0.5), darker(shaded, 0.4)),
  );
  if (mood.land !== "dunes") meadow(pen, dice, ridge, width, 330, leaf, mood.branch?.[1] ?? mood.mist);
  pen.fillStyle = downwards(pen, height - 380, height, clear(darker(shaded, 0.5), 0), clear(darker(shaded, 0.6), 0.6));
  pen.fillRect(0, height - 380, width, 380);
  if (mood.land !== "dunes") frameLeaves(pen, dice, width, height, darker(mix(leaf, shaded, 0.6), 0.5));
}

/** A painted view, as tall as the tallest phone: sky, hills in the mist, water, and blossoms near by. */
export const landscape =
  (name: MoodName, seed: string = name): Sketch =>
  (pen, width, height) => {
    // Widened to Mood so that fields which some moods leave out can be read.
    const mood: Mood = moods[name];
    const dice = new Dice(`land ${seed}`);
    // The scale stays on the pen afterwards; a caller that goes on painting in its own units has
    // to save and restore around the call, as the battlefield does.
    pen.scale(width / 750, height / 1625);
    const [w, h] = [750, 1625];
    sky(pen, dice, mood, w, h);
    if (mood.land === "dunes") dunes(pen, dice, mood, w);
    else if (mood.land === "volcano") volcano(pen, dice, mood, w);
    else peaks(pen, dice, mood, w);
    if (mood.water) {
      water(pen, dice, horizon + 30, w, 280, mood.water, mood.light.color, mood.light.x);
      // A band of mist, densest in its middle, softens the line where land and water meet.
      pen.fillStyle = downwards(
        pen,
        horizon - 20,
        horizon + 90,
        clear(mood.mist, 0),
        clear(mood.mist, 0.75),
        clear(mood.mist, 0),
      );
      pen.fillRect(0, horizon - 20, w, 110);
      if (mood.leaves) lotusPond(pen, dice, horizon + 96, w, 130, mood.leaves, mood.branch?.[1] ?? mood.mist);
    }
    foreground(pen, dice, mood, w, h);
    if (mood.branch) {
      pen.save();
      pen.translate(0, 146);
      branch(pen, dice, ...mood.branch);
      pen.restore();
    }
    if (mood.falling) drift(pen, dice, w, h, mood.falling, 46);
  };
