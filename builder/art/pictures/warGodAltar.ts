/*
 * Paints the city of the war gods as separate pictures: single buildings, wide strips of land,
 * full rooms and round marks for the jobs. Small parts such as fires, bowls, roofs, chains and
 * stairs are drawn around an origin that the caller has set, and the larger pictures are put
 * together from them. Buildings pass through one helper that sets their origin at the middle of
 * the foot, so heights there are negative. Land and rooms use the corner of the picture instead
 * and get their size in the table at the end. Within each picture, later shapes cover earlier
 * ones.
 */
import {
  clear,
  Dice,
  disc,
  downwards,
  flat,
  glow,
  inside,
  letter,
  mix,
  type Pen,
  placed,
  polygon,
  radial,
  rounded,
  scratch,
  solid,
  svg,
} from "../brush";
import { tints } from "../items/Glyph";
import { type GlyphName, glyphs } from "../items/items";
import { cloudBank, peak } from "../landscapes/parts";
import { type Drawing, type Sketch, sized } from "./Sketch";

// The city of the war gods, on a mountain of fire: basalt, bronze and embers under a night without stars.

const ink = "#1b0d1c";
const ember = "#ff7b34";
const gold = "#ffc65c";
const basalt: [string, string] = ["#87697c", "#37233c"];
const marble: [string, string] = ["#e9d3cf", "#8a6a80"];
const bronze: [string, string] = ["#ffcf73", "#a4552b"];
/**
 * The colour pairs are typed as pairs because a bare array would widen to string[], which the
 * colour parameter of the roof does not accept. This one is also that parameter's default, so a
 * change here recolours the roofs that name no colour.
 */
const crimson: [string, string] = ["#d63f38", "#6f1526"];
/**
 * The heavy outline for large bodies; the one below it is for fittings and small pieces. Both are
 * handed to the painter of solid shapes as they are, and one spot in the picture usually mixes the
 * two.
 */
const edge = { line: 4, lineColor: ink, depth: 7 };
const thin = { line: 2.6, lineColor: ink, depth: 4 };

// ---- parts

function fire(pen: Pen, x: number, y: number, size = 1): void {
  // The origin lies just above the foot of the flame, which reaches from 6 below to 52 above it.
  // The light goes down first and the pale tongue last, inside the red one.
  placed(pen, x, y, size, 0, () => {
    glow(pen, 0, -20, 74, ember, 0.8);
    flat(
      pen,
      svg("M0 6 Q-24 4 -20 -18 Q-16 -32 -6 -52 Q-4 -34 7 -28 Q22 -20 20 -6 Q18 6 0 6 Z"),
      downwards(pen, -52, 6, "#ffe98a", "#ffa03c", "#e8482c"),
    );
    flat(pen, svg("M0 3 Q-11 0 -8 -12 Q-5 -20 1 -28 Q3 -17 8 -9 Q10 2 0 3 Z"), "#fff9cf");
  });
}

/** A bowl of fire on a pillar. */
function brazier(pen: Pen, x: number, foot: number, size = 1, height = 74): void {
  // All measures are scaled by the size, the height too: a height of 88 at 0.9 gives a pillar of
  // about 79. The bowl reaches 4 below the top of the pillar, so no gap shows, and the flame
  // starts just under its rim and ends about 57 above the pillar.
  placed(pen, x, foot, size, 0, () => {
    solid(pen, polygon(-12, -height, 12, -height, 18, 0, -18, 0), basalt, thin);
    solid(
      pen,
      svg(`M-30 ${-height - 22} H30 Q26 ${-height} 0 ${-height + 4} Q-26 ${-height} -30 ${-height - 22} Z`),
      bronze,
      thin,
    );
    fire(pen, 0, -height - 20, 0.72);
  });
}

function thing(pen: Pen, name: GlyphName, x: number, y: number, size: number, turn = 0, tint = 4): void {
  // The glyph is taken to fill a square of 100, so the size is its final width. The shift by -50
  // has to come after the turn and the scale; then the glyph turns around its own middle, and x
  // and y name that middle. The shift is not undone here, so the pen has to be restored by the
  // surrounding call.
  placed(pen, x, y, size / 100, turn, () => {
    pen.translate(-50, -50);
    glyphs[name](pen, tints[tint]);
  });
}

/** A roof of bronze tiles whose corners rise like horns. */
function roof(pen: Pen, y: number, width: number, height: number, color: [string, string] = crimson): void {
  // Everything is measured from the half width. For a width of 350 and a height of 72 at -154, the
  // horns end at 195 on both sides and at -190, the ridge lies at -226 and is 140 long, and the
  // underside lies at -150. The horns go 20 beyond the width, so a picture has to leave them room.
  const half = width / 2;
  const shape = svg(
    `M${-half - 20} ${y - height * 0.5} Q${-half * 0.8} ${y - height * 0.2} ${-half * 0.4} ${y - height} H${half * 0.4} Q${half * 0.8} ${y - height * 0.2} ${half + 20} ${y - height * 0.5} Q${half} ${y + 4} ${half * 0.76} ${y + 4} H${-half * 0.76} Q${-half} ${y + 4} ${-half - 20} ${y - height * 0.5} Z`,
  );
  solid(pen, shape, color, edge);
  inside(pen, shape, () => {
    // The seams spread from the ridge to the eaves: the outermost start at 0.375 of the half
    // width, just inside the ridge, and aim at its full length below. The clip cuts them off at
    // the curved edge.
    for (let tile = -6; tile <= 6; tile++)
      scratch(
        pen,
        svg(
          `M${(tile * half) / 16} ${y - height} Q${(tile * half) / 9} ${y - height * 0.3} ${(tile * half) / 6} ${y + 6}`,
        ),
        3,
        clear(ink, 0.34),
      );
  });
  solid(pen, rounded(-half * 0.44, y - height - 8, half * 0.88, 15, 6), bronze, thin);
}

/** A chain from one place to another, that hangs a little. */
function chain(pen: Pen, from: readonly [number, number], to: readonly [number, number], slack = 30, size = 1): void {
  // The number of gaps comes from the straight distance, so a large slack draws the rings further
  // apart. From -66, -24 to 66, -34 at a size of 0.9, the distance of about 132 divided by 15.3
  // gives 9 gaps and thus 10 rings. The lower limit of 3 also keeps the division below from
  // meeting zero when both ends are the same.
  const links = Math.max(3, Math.round(Math.hypot(to[0] - from[0], to[1] - from[1]) / (17 * size)));
  for (let link = 0; link <= links; link++) {
    const at = link / links;
    const x = from[0] + (to[0] - from[0]) * at;
    // The sine is 0 at both ends and 1 in the middle, so the ends stay exactly on their points and
    // the middle hangs lower by the whole slack.
    const y = from[1] + (to[1] - from[1]) * at + Math.sin(at * Math.PI) * slack;
    // Flat and upright rings take turns, which reads as links seen from the front and from the
    // side. The dark stroke is twice as wide as the light one and remains as a rim.
    const ring = disc(x, y, (link % 2 ? 12 : 8) * size, (link % 2 ? 8 : 11) * size);
    scratch(pen, ring, 8 * size, ink);
    scratch(pen, ring, 4 * size, "#c7a77c");
  }
}

function steps(pen: Pen, top: number, foot: number, narrow: number, wide: number): void {
  // The steps are about 11 high, fitted to the whole rise: from -70 to 0 there are 6 of about
  // 11.7. A rise of less than 5.5 rounds to none and draws nothing.
  const count = Math.round((foot - top) / 11);
  for (let step = 0; step < count; step++) {
    const width = narrow + ((wide - narrow) * (step + 1)) / count;
    const y = top + ((foot - top) * step) / count;
    // Each step is 4 higher than its share, and the next one, drawn later and wider, covers that
    // surplus. Going from the top down is what makes this work.
    solid(pen, rounded(-width / 2, y, width, (foot - top) / count + 4, 2), marble, {
      line: 1.6,
      lineColor: ink,
      depth: 3,
    });
  }
}

/**
 * Lies around the origin, so it belongs inside a picture whose pen already stands at the foot, and
 * it must be drawn before the body that casts it.
 */
const shadow = (pen: Pen, width: number): void => flat(pen, disc(0, 0, width, width * 0.13), clear("#0d0512", 0.5));

// ---- buildings, whose feet stand in the middle of their lower edge

const standing = (width: number, height: number, draw: (pen: Pen) => void): Drawing =>
  sized(width, height, pen => placed(pen, width / 2, height - 20, 1, 0, () => draw(pen)));

/** The altar itself: four bowls around a sword of light. */
const offeringAltar = standing(330, 380, pen => {
  // The origin is 20 above the lower edge of the picture, which leaves room for the shadow. Of the
  // 380 in height, 360 remain above it, and the sword's tip at -334 must stay below that limit.
  shadow(pen, 156);
  steps(pen, -70, 0, 210, 300);
  solid(pen, rounded(-104, -112, 208, 46, 6), marble, edge);
  solid(pen, rounded(-72, -152, 144, 44, 5), basalt, edge);
  glow(pen, 0, -230, 150, "#ffb14e", 0.9);
  solid(pen, svg("M-17 -152 L-17 -300 L0 -334 L17 -300 L17 -152 Z"), ["#ffffff", "#b7b4ea"], edge);
  scratch(pen, svg("M0 -160 V-312"), 4, clear("#6d62b0", 0.6));
  solid(
    pen,
    svg("M-58 -172 Q-66 -196 -44 -196 H44 Q66 -196 58 -172 Q26 -184 0 -164 Q-26 -184 -58 -172 Z"),
    bronze,
    edge,
  );
  letter(pen, "祭", 0, -130, 32, { color: "#ffe6a6", outline: "#5b1220", outlineWidth: 4 });
  // The outer bowls stand on the ground beside the stairs, and the inner ones on the marble block,
  // whose top is at -112. Their feet at -108 sink in a little, so they don't seem to float.
  for (const side of [-1, 1]) {
    brazier(pen, side * 134, -2, 0.9, 88);
    brazier(pen, side * 88, -108, 0.66, 40);
  }
});

/** The arena in which the season is fought. */
const battlefield = standing(420, 330, pen => {
  shadow(pen, 200);
  solid(pen, svg("M-196 -8 L-186 -176 Q0 -246 186 -176 L196 -8 Q0 44 -196 -8 Z"), basalt, edge);
  solid(pen, disc(0, -176, 186, 54), marble, edge);
  solid(pen, disc(0, -170, 150, 38), ["#e39a5c", "#8a3b2c"], thin);
  glow(pen, 0, -176, 130, ember, 0.6);
  for (let arch = -4; arch <= 4; arch++) {
    const x = arch * 40;
    // The wall's foot sags in the middle, so the doors have to rise towards the sides: the middle
    // one stands at -18, the outermost at -36.
    const y = -30 - Math.abs(arch) * 2 + 12 - (arch * arch) / 1.6;
    const door = svg(`M${x - 13} ${y} V${y - 46} Q${x} ${y - 68} ${x + 13} ${y - 46} V${y} Z`);
    flat(pen, door, ink);
    // The clip keeps the light of the fire in the doorway; without it the glow, 54 wide, would
    // spill over the wall and the neighbouring doors.
    inside(pen, door, () => glow(pen, x, y, 54, "#ffad4a", 0.95));
  }
  // The same glyph is drawn twice, a quarter turn apart, so that the swords cross.
  thing(pen, "sword", -14, -206, 110, -90);
  thing(pen, "sword", 14, -206, 110);
  for (const side of [-1, 1]) {
    const x = side * 146;
    scratch(pen, svg(`M${x} -150 V-286`), 8, ink);
    scratch(pen, svg(`M${x} -150 V-286`), 3.4, "#d99a5a");
    // Every step sideways is multiplied by the side, so both banners blow outwards. They end at
    // 198 from the middle, close to the picture's edge at 210.
    solid(
      pen,
      svg(
        `M${x} -284 q${side * 26} -10 ${side * 52} 4 l${side * -8} 28 l${side * 8} 26 q${side * -30} -12 ${side * -52} -2 Z`,
      ),
      crimson,
      thin,
    );
  }
});

/** The rock in which Chiyou is chained: his horns and eyes look out of it. */
const seal = standing(400, 420, pen => {
  shadow(pen, 190);
  const rock = svg("M-186 0 L-170 -120 L-132 -196 L-96 -300 L-40 -352 L34 -368 L92 -304 L138 -214 L172 -118 L186 0 Z");
  solid(pen, rock, ["#8d5568", "#2a1430"], edge);
  // The cave's outline goes down to 10, below the rock's foot at 0, and the rock's clip trims it
  // level. A second clip inside the cave holds back the red light, while the cracks need only the
  // outer one.
  inside(pen, rock, () => {
    const cave = svg("M-108 10 V-118 Q-96 -238 0 -250 Q96 -238 108 -118 V10 Z");
    flat(pen, cave, "#12060f");
    inside(pen, cave, () => glow(pen, 0, -40, 190, "#ff4a2a", 0.9));
    for (const crack of [
      "M-150 -60 l34 -52 l-10 -50 l30 -44",
      "M150 -76 l-30 -40 l12 -60 l-34 -44",
      "M-30 -340 l14 40 l-22 30",
    ])
      scratch(pen, svg(crack), 6, clear(ember, 0.9));
  });
  for (const side of [-1, 1]) {
    solid(
      pen,
      svg(`M${side * 34} -168 Q${side * 92} -176 ${side * 84} -236 Q${side * 122} -160 ${side * 52} -134 Z`),
      ["#f6dcae", "#8e5b3f"],
      thin,
    );
    glow(pen, side * 32, -118, 34, "#ffd23e", 0.95);
    flat(
      pen,
      svg(`M${side * 12} -112 Q${side * 34} -134 ${side * 56} -122 Q${side * 38} -102 ${side * 12} -112 Z`),
      "#fff3a0",
    );
  }
  // The two chains mirror each other and cross near the middle at about -33. The plate that
  // follows spans -84 to 0 and hides the crossing, so it has to come after them.
  chain(pen, [-176, -84], [170, -22], 20, 1.25);
  chain(pen, [176, -84], [-170, -22], 20, 1.25);
  solid(pen, rounded(-27, -84, 54, 84, 6), ["#ffe48c", "#c98a2e"], thin);
  letter(pen, "封", 0, -42, 42, { color: "#a3201f" });
});

/** A hand of his that has come through beside it. */
const claw = standing(150, 200, pen => {
  shadow(pen, 62);
  solid(pen, svg("M-64 0 L-48 -54 L-10 -76 L34 -62 L62 0 Z"), ["#8d5568", "#2a1430"], edge);
  // Each pair holds the middle of a finger's root and its lean. The tip moves by 1.7 times the
  // lean: the last finger, at 42 with 18, ends at 72.6, just inside the picture's half width of
  // 75.
  for (const [x, lean] of [
    [-34, -16],
    [-8, -5],
    [18, 6],
    [42, 18],
  ])
    solid(
      pen,
      svg(`M${x - 12} -50 Q${x - 14 + lean} -110 ${x + lean * 1.7} -156 Q${x + 16 + lean} -104 ${x + 12} -50 Z`),
      ["#df7560", "#7a2338"],
      thin,
    );
  chain(pen, [-66, -24], [66, -34], 14, 0.9);
});

/** The gate of the road that leads up to the kings. */
const kingsGate = standing(330, 390, pen => {
  shadow(pen, 148);
  steps(pen, -46, 0, 170, 288);
  glow(pen, 0, -150, 130, gold, 0.75);
  // Both pillars are centred 98 from the middle, and the bowls stand outside them at 142. The roof
  // comes after this loop and rests on the pillars, whose tops it covers.
  for (const side of [-1, 1]) {
    solid(pen, rounded(side * 98 - 24, -240, 48, 200, 4), marble, edge);
    solid(pen, rounded(side * 98 - 32, -58, 64, 20, 4), bronze, thin);
    brazier(pen, side * 142, 0, 0.8, 60);
  }
  placed(pen, 0, 0, 1, 0, () => roof(pen, -236, 280, 66, ["#7656c0", "#33205f"]));
  solid(pen, rounded(-58, -240, 116, 40, 6), bronze, thin);
  letter(pen, "王道", 0, -220, 28, { color: "#5b1220" });
  // At a size of 72 the crown covers -354 to -282, so it sits over the ridge at -302 and still
  // fits under the upper edge at -370.
  thing(pen, "crown", 0, -318, 72);
});

/** The shop of the quartermaster. */
const shop = standing(290, 240, pen => {
  shadow(pen, 134);
  solid(pen, rounded(-116, -128, 232, 128, 5), ["#b87a54", "#5b2f33"], edge);
  flat(pen, rounded(-92, -104, 184, 66, 4), "#2a1018");
  glow(pen, 0, -66, 100, gold, 0.8);
  // The shield and the helmet, 56 high around -72, end at -44, exactly where the counter begins.
  // If the counter moves, the goods must move with it.
  thing(pen, "shield", -58, -72, 56);
  thing(pen, "gourd", 0, -72, 52);
  thing(pen, "helmet", 58, -72, 56);
  solid(pen, rounded(-126, -44, 252, 20, 5), ["#e6a868", "#8b4a36"], thin);
  for (let stripe = 0; stripe < 8; stripe++) {
    // Eight stripes of 34 make 272, which is centred by starting at -136. Their lower edges touch,
    // and the rail drawn afterwards hides the gaps' upper ends.
    const x = -136 + stripe * 34;
    solid(
      pen,
      svg(`M${x + 8} -186 h26 L${x + 34} -116 q-17 18 -34 0 Z`),
      stripe % 2 ? ["#fff0d0", "#d3a98c"] : crimson,
      thin,
    );
  }
  solid(pen, rounded(-118, -200, 236, 18, 8), bronze, thin);
});

/** The hall in which the champions stand. */
const hall = standing(410, 380, pen => {
  shadow(pen, 190);
  steps(pen, -40, 0, 300, 372);
  solid(pen, rounded(-156, -158, 312, 120, 3), basalt, edge);
  for (let column = -3; column <= 3; column++) {
    const x = column * 48;
    // Seven columns have six spaces between them, so the last column gets no niche. A niche lies
    // from 10 to 38 to the right of its column, clear of both shafts.
    if (column < 3) {
      const niche = svg(`M${x + 10} -40 V-118 Q${x + 24} -140 ${x + 38} -118 V-40 Z`);
      flat(pen, niche, ink);
      inside(pen, niche, () => glow(pen, x + 24, -54, 56, gold, 0.95));
    }
    solid(pen, rounded(x - 9, -158, 18, 118, 3), marble, thin);
  }
  roof(pen, -154, 350, 72);
  // This storey covers the ridge beam of the lower roof, which lies between -234 and -219 and is
  // about as wide. The upper roof then rests on it, so the order runs from the ground upwards.
  solid(pen, rounded(-78, -250, 156, 34, 3), basalt, thin);
  roof(pen, -246, 210, 52);
  glow(pen, 0, -318, 60, gold, 0.9);
  thing(pen, "cup", 0, -314, 58);
  for (const side of [-1, 1]) brazier(pen, side * 178, 2, 0.86, 70);
});

// ---- the land, in layers that move at their own speeds

const heaven: Sketch = (pen, width, height) => {
  pen.fillStyle = downwards(pen, 0, height, "#0e0716", "#241034", "#561a3e", "#a72f38", "#f0703a", "#ffb45e");
  pen.fillRect(0, 0, width, height);
  const dice = new Dice("war god sky");
  const [x, y] = [width * 0.5, height * 0.46];
  glow(pen, x, y, 420, "#ff9a50", 0.55);
  flat(pen, disc(x, y, 178), radial(pen, x - 40, y - 50, 230, "#fff1cf", "#ffc479", "#ef6b3f"));
  for (let mark = 0; mark < 12; mark++)
    flat(
      pen,
      disc(x + dice.between(-120, 120), y + dice.between(-120, 120), dice.between(8, 26)),
      clear("#c8452f", 0.16),
    );
  // The depth goes from 0 to 1 and sets both place and colour: the first bank lies at 110 and is
  // dark, the last lies at about 777 in a height of 1010 and glows like the horizon. The later,
  // lower banks cover the earlier ones.
  for (let bank = 0; bank < 13; bank++) {
    const depth = bank / 12;
    cloudBank(
      pen,
      dice,
      dice.between(-60, width + 60),
      110 + depth * height * 0.66,
      dice.between(240, 470),
      mix("#3a1738", "#d85a3c", depth),
      0.62,
    );
  }
};

/** One of those who once fought here, taller than the mountains. */
function colossus(pen: Pen, x: number, foot: number, size: number, side: number, color: string, light: string): void {
  placed(pen, x, foot, size, 0, () => {
    // The figure is drawn facing one way only, and a side of -1 mirrors all of it: crest, weapon
    // and the light on the edge. Any other number than 1 or -1 would also stretch it.
    pen.scale(side, 1);
    // shoulders of horn, and a helmet with a crest
    const body = svg(
      "M-104 60 L-92 -150 L-150 -196 Q-140 -262 -82 -276 L-40 -292 L-38 -322 Q-56 -330 -54 -370 Q-52 -420 0 -424 Q52 -420 54 -370 Q56 -330 38 -322 L40 -292 L82 -276 Q140 -262 150 -196 L92 -150 L104 60 Z",
    );
    const crest = svg("M-40 -410 Q-20 -480 62 -470 Q34 -452 44 -404 Z");
    // The colour fades to nothing at the foot, so the body has no lower edge and sinks into
    // whatever lies behind it.
    for (const part of [crest, body]) flat(pen, part, downwards(pen, -440, 60, color, color, clear(color, 0)));
    scratch(
      pen,
      svg("M40 -292 L82 -276 Q140 -262 150 -196 L92 -150 M20 -421 Q52 -412 54 -370 Q56 -330 38 -322"),
      5,
      clear(light, 0.8),
    );
    flat(pen, svg("M150 40 L146 -440 L160 -486 L174 -440 L170 40 Z"), downwards(pen, -480, 40, color, clear(color, 0)));
    flat(pen, rounded(122, -190, 76, 16, 6), color);
    scratch(pen, svg("M173 -436 L169 -20"), 4, clear(light, 0.7));
    // The dark opening of the helmet reaches from -380 to -362 where the eyes are, and both lights
    // sit in its middle at -371; move them together.
    flat(pen, svg("M-34 -380 H34 L26 -362 H5 V-330 H-5 V-362 H-26 Z"), "#16060f");
    for (const eye of [-18, 18]) glow(pen, eye, -371, 15, "#ffb84a", 1);
  });
}

const peaks: Sketch = (pen, width, height) => {
  const dice = new Dice("war god peaks");
  // The two giants mirror each other, so both weapons stand on the side of the middle. They come
  // before the hills and the mist, which hide where their bodies fade out.
  colossus(pen, width * 0.25, height, 0.94, 1, "#3c1433", "#ff9a5a");
  colossus(pen, width * 0.75, height, 0.94, -1, "#3c1433", "#ff9a5a");
  const look = { lit: "#8a3040", shaded: "#38142f", mist: "#d85a3c" };
  // Dividing by 10 for eleven hills puts the first on the left edge and the last on the right one,
  // so no gap opens at the sides.
  for (let hill = 0; hill < 11; hill++)
    peak(pen, dice, (hill / 10) * width, height - 10, dice.between(180, 290), dice.between(110, 250), look);
  for (let bank = 0; bank < 6; bank++)
    cloudBank(pen, dice, (bank / 5) * width, height - 46, dice.between(260, 400), "#e0663e", 0.7);
};

/** The wall of the city, with its towers. */
const wall: Sketch = (pen, width, height) => {
  const dice = new Dice("war god wall");
  // The wall fills only the lower half. Above it nothing is painted except battlements and towers,
  // so the layers behind show through.
  const top = height * 0.5;
  pen.fillStyle = downwards(pen, top, height, "#6a3750", "#2c1430");
  pen.fillRect(0, top, width, height);
  for (let x = 0; x < width; x += 36) flat(pen, rounded(x, top - 18, 22, 22, 2), "#6a3750");
  for (let stone = 0; stone < 170; stone++)
    flat(
      pen,
      rounded(dice.between(0, width), dice.between(top + 10, height), dice.between(20, 46), 9, 2),
      clear(dice.chance(0.5) ? "#ff9a6a" : ink, 0.12),
    );
  for (let tower = 0; tower < 7; tower++) {
    // The towers are spread evenly between 90 and width - 90, which keeps the ends of the outer
    // roofs, 82 from their middles, inside the picture.
    const x = 90 + tower * ((width - 180) / 6);
    const tall = dice.between(150, 196);
    placed(pen, x, height, 1, 0, () => {
      solid(pen, polygon(-44, -tall, 44, -tall, 54, 0, -54, 0), ["#8a4a5c", "#3c1a38"], thin);
      roof(pen, -tall + 2, 124, 46, ["#a83040", "#4a1430"]);
      for (const side of [-18, 18]) {
        glow(pen, side, -tall + 44, 26, gold, 0.8);
        flat(pen, rounded(side - 6, -tall + 32, 12, 24, 5), "#ffe08a");
      }
    });
  }
};

/** Smoke that drifts before the wall. */
const smoke: Sketch = (pen, width, height) => {
  const dice = new Dice("war god smoke");
  for (let bank = 0; bank < 11; bank++)
    cloudBank(
      pen,
      dice,
      (bank / 10) * width,
      height * dice.between(0.35, 0.62),
      dice.between(230, 420),
      dice.chance(0.5) ? "#8e3a44" : "#c95a3e",
      0.6,
    );
};

/** Cliffs with chains between them. */
const cliffs: Sketch = (pen, width, height) => {
  const dice = new Dice("war god cliffs");
  const tops: [number, number][] = [];
  for (let cliff = 0; cliff < 9; cliff++) {
    const x = (cliff / 8) * width;
    const tall = height * dice.between(0.42, 0.9);
    const wide = dice.between(64, 104);
    // Remembers a point 30 below the top of each cliff for the chains: a cliff 135 high in a
    // picture of 270 is held at 165.
    tops.push([x, height - tall + 30]);
    const rock = svg(
      `M${x - wide} ${height} L${x - wide * 0.7} ${height - tall * 0.6} L${x - wide * 0.34} ${height - tall} L${x + wide * 0.4} ${height - tall * 0.94} L${x + wide * 0.76} ${height - tall * 0.5} L${x + wide} ${height} Z`,
    );
    solid(pen, rock, ["#70405a", "#24102a"], thin);
    inside(pen, rock, () => scratch(pen, svg(`M${x} ${height - tall} l14 60 l-24 60 l18 90`), 5, clear(ember, 0.55)));
  }
  // The chains wait until all the rocks are there, since otherwise the next cliff would cover the
  // end of the chain that leads to it. Starting at 1 joins each cliff to the one before it, eight
  // chains for nine cliffs.
  for (let cliff = 1; cliff < tops.length; cliff++) chain(pen, tops[cliff - 1], tops[cliff], 60, 0.8);
};

/** Where the streets run, as heights of the ground's picture. */
const streets = [150, 330, 540];

const ground: Sketch = (pen, width, height) => {
  const dice = new Dice("war god ground");
  // Two waves of different lengths keep the edge between 24 and 68. The points taken from it serve
  // twice, for the land's outline and for the light along it, so the two match.
  const ridge = (x: number): number => 46 + 14 * Math.sin(x / 190) + 8 * Math.sin(x / 61);
  const points = Array.from(
    { length: 121 },
    (_, at) => `${(at * width) / 120} ${ridge((at * width) / 120).toFixed(1)}`,
  );
  const land = svg(`M${points.join(" L")} L${width} ${height} L0 ${height} Z`);
  flat(pen, land, downwards(pen, 30, height, "#8f4c4e", "#5f3348", "#3d2140", "#231233", "#150b24"));
  inside(pen, land, () => {
    for (let slab = 0; slab < 260; slab++) {
      const depth = dice.roll();
      // One depth decides both height and size, so the slabs grow from 20 to 70 towards the
      // viewer.
      const [x, y, size] = [dice.between(0, width), 50 + depth * height, 20 + depth * 50];
      flat(
        pen,
        polygon(x, y, x + size, y - size * 0.18, x + size * 1.5, y + size * 0.1, x + size * 0.4, y + size * 0.28),
        clear(dice.chance(0.5) ? "#e58a6a" : ink, 0.11),
      );
    }
    // fire runs through the clefts
    for (let river = 0; river < 7; river++) {
      const [x, y] = [dice.between(0, width), dice.between(90, height * 0.7)];
      const bed = svg(`M${x} ${y} q60 24 120 -6 t130 22 t140 -18 t120 26`);
      scratch(pen, bed, 17, clear(ink, 0.7));
      scratch(pen, bed, 10, "#e8482c");
      scratch(pen, bed, 4, "#ffd06a");
    }
    // Each lane names its place and the two streets it joins. The lanes come before the streets,
    // which then cover their blunt ends.
    for (const [x, from, to] of [
      [420, 0, 1],
      [905, 0, 2],
      [1400, 1, 2],
    ]) {
      const lane = svg(
        `M${x} ${streets[from]} Q${x + 30} ${(streets[from] + streets[to]) / 2} ${x - 10} ${streets[to]}`,
      );
      scratch(pen, lane, 62, ink);
      scratch(pen, lane, 50, "#a27a84");
    }
    for (const [street, at] of streets.entries()) {
      const wide = 54 + street * 12;
      // The path starts and ends 20 outside the picture, so its ends are never seen, and the
      // streets get broader towards the front: 54, 66 and 78.
      const path = svg(`M-20 ${at} C${width * 0.3} ${at + 34} ${width * 0.6} ${at - 30} ${width + 20} ${at + 10}`);
      scratch(pen, path, wide + 14, ink);
      scratch(pen, path, wide, mix("#b98a8a", "#7a5a78", street / 2));
      scratch(pen, path, wide * 0.5, clear("#ffd9b0", 0.14));
    }
  });
  scratch(pen, svg(`M${points.join(" L")}`), 5, clear("#ff9a5a", 0.75));
  for (const [street, at] of streets.entries())
    for (let x = 70; x < width; x += 290)
      brazier(pen, x + dice.between(-20, 20), at - 34 - street * 6, 0.55 + street * 0.12, 52);
  // the swords of those who have lost
  for (let blade = 0; blade < 26; blade++) {
    const [x, depth] = [60 + blade * 68 + dice.between(-22, 22), dice.roll()];
    const y = 610 + depth * 150;
    flat(pen, disc(x, y + 4, 20 + depth * 8, 5), clear("#0d0512", 0.6));
    // The clip ends 2 below the point where the blade meets the ground, and what lies deeper is
    // cut away, so the sword seems stuck in the earth. The small dark disc has to be drawn before
    // it.
    inside(pen, rounded(x - 80, y - 200, 160, 202, 0), () =>
      thing(pen, "sword", x, y - 22 - depth * 10, 92 + depth * 34, 135 + dice.between(-14, 14), dice.pick([0, 1, 4])),
    );
  }
  // The lowest 330 fade into one dark colour, over the streets and the nearer swords as well, so
  // this must stay the last step.
  pen.fillStyle = downwards(pen, height - 330, height, clear("#150b24", 0), "#150b24");
  pen.fillRect(0, height - 330, width, 330);
};

// ---- rooms of the altar

/** Stars, embers and everything that floats through a room. */
function embers(pen: Pen, dice: Dice, width: number, height: number, count: number, color = gold): void {
  for (let spark = 0; spark < count; spark++) {
    const [x, y, size] = [dice.between(0, width), dice.between(0, height), dice.between(1.4, 4.4)];
    // Only the larger sparks get a halo; for the rest a plain dot is enough.
    if (size > 3.4) glow(pen, x, y, 15, color, 0.7);
    flat(pen, disc(x, y, size), clear("#fff0c0", dice.between(0.35, 0.95)));
  }
}

/** Where offerings are made: a court at night, open to the sky, with a pool of light. */
const court: Sketch = (pen, width, height) => {
  const dice = new Dice("war god court");
  pen.fillStyle = downwards(pen, 0, height, "#130b2c", "#2a1650", "#6b2a5c", "#a8443f", "#4a1c38", "#1c0c26");
  pen.fillRect(0, 0, width, height);
  const [x, y] = [width / 2, 470];
  glow(pen, x, y, 430, "#ffb65c", 0.5);
  // Eighteen rays, 20 degrees apart, close the circle, and the 5 keeps them from standing exactly
  // upright. The floor is painted afterwards and covers the part of them that falls below 690.
  for (let ray = 0; ray < 18; ray++)
    placed(pen, x, y, 1, ray * 20 + 5, () =>
      flat(pen, polygon(-9, 0, 9, 0, 46, -640, -46, -640), clear("#ffd89a", 0.055)),
    );
  const floor = 690;
  pen.fillStyle = downwards(pen, floor, height, "#7a3c50", "#3c1c3c", "#170a22");
  pen.fillRect(0, floor, width, height - floor);
  for (let ring = 0; ring < 5; ring++)
    scratch(pen, disc(x, 998, 150 + ring * 110, 34 + ring * 26), 4, clear(gold, 0.4 - ring * 0.06));
  for (const side of [-1, 1])
    for (const [column, size] of [1.25, 1, 0.8].entries()) {
      // Each further column stands 74 nearer to the middle, 14 higher and smaller, which makes the
      // rows run into the distance.
      const px = x + side * (352 - column * 74);
      placed(pen, px, floor + 36 - column * 14, size, 0, () => {
        solid(pen, rounded(-30, -640, 60, 640, 5), ["#9c6f92", "#3a1d48"], edge);
        solid(pen, rounded(-42, -662, 84, 30, 5), bronze, thin);
        solid(pen, rounded(-42, -16, 84, 30, 5), bronze, thin);
        scratch(pen, svg("M-14 -620 V-20 M14 -620 V-20"), 4, clear(ink, 0.3));
      });
    }
  embers(pen, dice, width, height, 150);
};

/** The ring on which the four jobs stand. */
const wheel: Sketch = (pen, width) => {
  // The width serves for both directions, so the picture has to be square.
  const middle = width / 2;
  glow(pen, middle, middle, middle, "#ffbe62", 0.55);
  placed(pen, middle, middle, 1, 0, () => {
    // Four strokes on the same radius, from broad to narrow, build a rounded ring between 145 and
    // 185. The red marks, 15 degrees apart, point inwards and stay within it.
    scratch(pen, disc(0, 0, 165), 40, ink);
    scratch(pen, disc(0, 0, 165), 32, "#8a5230");
    scratch(pen, disc(0, 0, 165), 20, "#e0a050");
    scratch(pen, disc(0, 0, 165), 5, "#fff0b8");
    for (let mark = 0; mark < 24; mark++)
      placed(pen, 0, 0, 1, mark * 15, () =>
        solid(pen, polygon(-5, -182, 5, -182, 0, -149), crimson, { line: 1.4, lineColor: ink, depth: 1 }),
      );
    scratch(pen, disc(0, 0, 128), 6, clear(gold, 0.7));
  });
};

/** The hall of champions: three thrones of light at the end of a nave. */
const nave: Sketch = (pen, width, height) => {
  const dice = new Dice("war god nave");
  const x = width / 2;
  pen.fillStyle = downwards(pen, 0, height, "#1a0d22", "#4a1c34", "#a8482f", "#f0a050", "#7a3232", "#24101f");
  pen.fillRect(0, 0, width, height);
  glow(pen, x, 560, 520, "#ffe0a0", 0.8);
  for (let ray = -5; ray <= 5; ray++)
    flat(
      pen,
      polygon(x + ray * 18, 100, x + ray * 18 + 20, 100, x + ray * 128 + 76, 1200, x + ray * 128 - 20, 1200),
      clear("#fff2c8", 0.07),
    );
  for (const side of [-1, 1])
    for (const [row, size] of [0.62, 0.8, 1.06].entries()) {
      // The columns go from far to near, growing and moving outwards, so that the nearer ones
      // cover those behind. The floor follows later and lies over whatever reaches below 1040.
      placed(pen, x + side * (222 + row * 66), 900 + row * 130, size, 0, () => {
        solid(pen, rounded(-38, -980, 76, 980, 6), ["#f4d8b0", "#8f5548"], edge);
        solid(pen, rounded(-54, -1004, 108, 38, 6), bronze, thin);
        solid(pen, rounded(-54, -20, 108, 38, 6), bronze, thin);
        solid(pen, svg("M-26 -760 H26 V-460 L0 -430 L-26 -460 Z"), crimson, thin);
        letter(pen, "武", 0, -620, 42, { color: gold });
      });
    }
  const floor = 1040;
  pen.fillStyle = downwards(pen, floor, height, "#b8663e", "#5a2430", "#1c0c1c");
  pen.fillRect(0, floor, width, height - floor);
  flat(
    pen,
    polygon(x - 120, floor, x + 120, floor, x + 300, height, x - 300, height),
    downwards(pen, floor, height, "#d63f38", "#4f1020"),
  );
  embers(pen, dice, width, floor, 80);
};

/** The cave in which Chiyou is chained. */
const dungeon: Sketch = (pen, width, height) => {
  const dice = new Dice("war god dungeon");
  const x = width / 2;
  pen.fillStyle = downwards(pen, 0, height, "#0b0410", "#2a0c1e", "#7a1c22", "#d8442c", "#57141f", "#12060f");
  pen.fillRect(0, 0, width, height);
  glow(pen, x, 640, 460, "#ff6a34", 0.8);
  for (const side of [-1, 1])
    for (let rock = 0; rock < 7; rock++) {
      const y = rock * 250 - 60;
      // The walls stand back the most at the fourth rock, at a height of 690, near the light.
      // There the reach is 110 to 220, while the first and last add 66.
      const reach = 110 + dice.between(0, 110) + Math.abs(rock - 3) * 22;
      const from = side < 0 ? 0 : width;
      // The outer corners lie 60 beyond the edge on both sides, since the two minus signs of the
      // first one cancel out. The reach is subtracted and so points inwards. Each rock goes down
      // past the start of the next, which leaves no gap in the wall.
      solid(
        pen,
        polygon(
          from - side * 60 * -1,
          y - 40,
          from - side * reach,
          y + dice.between(60, 120),
          from - side * reach * 0.7,
          y + 240,
          from + side * 60,
          y + 320,
        ),
        ["#5c2838", "#1a0a18"],
        edge,
      );
    }
  for (let fang = 0; fang < 12; fang++) {
    const px = fang * 68 + dice.between(-12, 12);
    solid(
      pen,
      polygon(px - 36, -10, px + 36, -10, px + dice.between(-6, 6), dice.between(70, 210)),
      ["#4c2030", "#1a0a18"],
      thin,
    );
  }
  // The constant assertion keeps the points as pairs, as the chain asks for; otherwise they would
  // widen to plain lists of numbers.
  for (const [from, to] of [
    [
      [20, 180],
      [x - 130, 560],
    ],
    [
      [width - 20, 180],
      [x + 130, 560],
    ],
    [
      [10, 900],
      [x - 150, 700],
    ],
    [
      [width - 10, 900],
      [x + 150, 700],
    ],
  ] as const)
    chain(pen, from, to, 46, 1.9);
  const floor = 900;
  solid(pen, disc(x, floor, 300, 74), ["#84424a", "#2c1020"], edge);
  scratch(pen, disc(x, floor - 6, 236, 52), 6, clear(gold, 0.9));
  scratch(pen, disc(x, floor - 6, 200, 42), 3, clear(ember, 0.9));
  for (let sign = 0; sign < 8; sign++) {
    // The eight signs stand an eighth of a turn apart on an ellipse of 262 by 60, between the
    // golden ring and the rim. The first, at 0.4, comes to about 241 right of the middle and 19
    // below the floor's height. The count must match the length of the string.
    const turn = (sign / 8) * Math.PI * 2 + 0.4;
    letter(pen, "乾坤震巽坎离艮兑"[sign], x + Math.cos(turn) * 262, floor - 4 + Math.sin(turn) * 60, 26, {
      color: gold,
    });
  }
  // The shade ends its change at 1160 and keeps its last colour from there to the lower edge. The
  // embers come after it and stay above 1000, so they are not dimmed.
  pen.fillStyle = downwards(pen, 980, 1160, "rgba(18,6,15,0)", "rgba(18,6,15,.86)");
  pen.fillRect(0, 980, width, height - 980);
  embers(pen, dice, width, 1000, 130, ember);
};

/** The sign of a job, in a ring of its colour. */
const jobMark = (glyph: GlyphName, color: string): Drawing =>
  sized(150, 150, pen => {
    // All measures assume the square of 150 with its middle at 75. The disc runs from a lighter to
    // a darker mix of the given colour, so one colour is enough to define a mark.
    glow(pen, 75, 75, 74, color, 0.85);
    solid(pen, disc(75, 75, 56), [mix(color, "#ffffff", 0.5), mix(color, ink, 0.45)], edge);
    scratch(pen, disc(75, 75, 46), 3, clear("#fff4cf", 0.7));
    thing(pen, glyph, 75, 75, 82);
  });

/**
 * The buildings already carry their size and go in as they are, while the plain sketches receive
 * theirs here. Rooms and land contain fixed heights, such as floors at 690 or 1040, so a new size
 * means looking at their numbers too.
 */
export const warGodAltarDrawings: Readonly<Record<string, Drawing>> = {
  wsc_tian: sized(900, 1010, heaven),
  wsc_shan: sized(1150, 600, peaks),
  wsc_qiang: sized(1400, 300, wall),
  wsc_yan: sized(1400, 220, smoke),
  wsc_ya: sized(1600, 270, cliffs),
  wsc_di: sized(1800, 1010, ground),
  wsc_jisi: offeringAltar,
  wsc_zhanchang: battlefield,
  wsc_fengyin: seal,
  wsc_fengyin1: claw,
  wsc_wangdao: kingsGate,
  wsc_shangdian: shop,
  wsc_dian: hall,
  bg_wushenjisi: sized(750, 1625, court),
  img_wushenlun: sized(475, 475, wheel),
  bg_wushendian: sized(750, 1625, nave),
  bg_chiyou: sized(750, 1625, dungeon),
  tx_jszhan: jobMark("sword", "#e8503c"),
  tx_jsfa: jobMark("staff", "#6f7cf0"),
  tx_jsta: jobMark("shield", "#e0a03c"),
  tx_jsfu: jobMark("flute", "#4fb08a"),
};
