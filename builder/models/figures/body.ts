/*
 * Paints the parts of a figure one by one, from trunk and arms to tail and boots, in the colours
 * of a Look. What differs between outfits is in the table `dresses`: drawTrunk, drawUpperArm and
 * drawForearm look up the entry for look.outfit and let it paint or name colours, while legs, tail
 * and cape are painted alike for all outfits. Within a part the order of calls matters, since
 * later shapes cover the ends of earlier ones.
 */
import {
  clear,
  darker,
  disc,
  flat,
  inside,
  lighter,
  type Pen,
  polygon,
  rounded,
  scratch,
  solid,
  svg,
} from "../../art/brush";
import { outline } from "../../art/heroes/face";
import type { Look } from "../../art/heroes/Look";
import { inks } from "../../art/items/Glyph";

// Each piece is drawn around the joint that it hangs on, in the figure's own pixels, facing right.

const line = { line: 2.4, lineColor: outline };
/**
 * The thinner outline for details that lie on a larger shape drawn with `line`.
 */
const fine = { line: 1.8, lineColor: outline };
const cream = "#fff2df";
const steel: [string, string] = ["#f4f7ff", "#a3b0cd"];

/**
 * Serves both as the shape to fill and as the region to clip to, so that stripes and folds may run
 * past its edge. It narrows nowhere to a waistline: the hem and the belt cover its lower end.
 */
const trunk = svg("M-15 -49 Q-21 -46 -20 -32 Q-19 -14 -18 2 L21 2 Q22 -12 23 -28 Q24 -44 17 -49 Q2 -53 -15 -49 Z");
/**
 * Starts at -7, above the lower edge of the trunk at 2, so the two overlap and no gap opens
 * between them.
 */
const hem = svg("M-19 -7 Q1 -3 22 -7 Q27 8 32 22 Q20 29 4 29 Q-14 29 -27 22 Q-24 8 -19 -7 Z");

const belt = (pen: Pen, { cloth, camp }: Look): void => {
  solid(pen, svg("M-20 -9 Q1 -4 23 -9 L23 0 Q2 5 -20 0 Z"), darker(cloth, 0.4), { ...fine, depth: 2 });
  solid(pen, disc(7, -4, 5.6), inks.gold, { ...fine, depth: 2 });
  flat(pen, disc(7, -4, 2.6), camp.light);
};

/** Two flaps that cross on the breast, which lies a little to the front. */
const flaps = (pen: Pen, { trim }: Look): void =>
  inside(pen, trunk, () => {
    // The shirt is painted first and shows between the flaps. Each flap is a dark stroke of 9
    // under one of 5.4, which leaves an outline of 1.8 on both sides, as wide as that of `fine`;
    // the second flap lies over the first.
    flat(pen, polygon(-4, -54, 20, -54, 9, -32), "#fff5e6");
    for (const path of ["M21 -54 L0 -18 L-6 4", "M-7 -54 L14 -24"]) {
      scratch(pen, svg(path), 9, outline);
      scratch(pen, svg(path), 5.4, trim);
    }
  });

/**
 * trunk, hem and shoulder paint, while sleeve and cuff only return a colour for the arm functions
 * to use. cape is a mere flag: none of the dresses calls drawCape itself.
 */
interface Dress {
  trunk(pen: Pen, look: Look): void;
  hem(pen: Pen, look: Look): void;
  sleeve(look: Look): string;
  cuff(look: Look): string;
  /** Plates or cloth on the near shoulder. */
  shoulder?(pen: Pen, look: Look): void;
  cape?: boolean;
}

const plainHem = (pen: Pen, color: string, border: string): void => {
  solid(pen, hem, color, { ...line, depth: 5 });
  // The border and the folds overrun the hem, the border from -30 to 35, and the clip cuts them
  // off at its edge.
  inside(pen, hem, () => {
    scratch(pen, svg("M-30 20 Q3 32 35 20"), 6, border);
    scratch(pen, svg("M-9 0 Q-12 12 -14 22 M10 0 L12 24"), 1.6, clear(darker(color, 0.5), 0.45));
  });
};

/**
 * Gold first, then a smaller shape of cloth on top, so that the gold remains as a rim.
 */
const pauldron = (pen: Pen, { cloth }: Look): void => {
  solid(pen, svg("M-13 6 Q-16 -12 0 -14 Q15 -12 14 6 Q0 12 -13 6 Z"), inks.gold, { ...line, depth: 4 });
  solid(pen, svg("M-8 2 Q-10 -8 0 -9 Q10 -8 9 2 Q0 6 -8 2 Z"), cloth, { line: 1.4, lineColor: outline, depth: 3 });
};

/**
 * Typed by the outfits of Look, so an outfit without an entry here does not compile.
 */
export const dresses: Record<Look["outfit"], Dress> = {
  robe: {
    sleeve: look => look.cloth,
    cuff: look => look.trim,
    trunk(pen, look) {
      solid(pen, trunk, look.cloth, { ...line, depth: 5 });
      flaps(pen, look);
      belt(pen, look);
    },
    hem: (pen, look) => plainHem(pen, look.cloth, look.trim),
  },
  armour: {
    sleeve: look => darker(look.cloth, 0.2),
    cuff: () => steel[1],
    shoulder: pauldron,
    trunk(pen, look) {
      solid(pen, trunk, [lighter(look.camp.light, 0.6), "#9aa8c6"], { ...line, depth: 5 });
      inside(pen, trunk, () => {
        scratch(pen, svg("M9 -46 L9 -12 M-20 -28 Q-4 -16 9 -24 Q18 -18 26 -28"), 2, clear("#3d4470", 0.5));
        scratch(pen, svg("M-18 -50 Q4 -38 24 -50"), 7, look.cloth);
      });
      solid(pen, polygon(9, -41, 16, -32, 9, -22, 2, -32), look.camp.main, { ...fine, depth: 2 });
      belt(pen, look);
    },
    hem(pen, look) {
      plainHem(pen, look.cloth, look.trim);
      // Three plates over the cloth, each 18 wide at the top and 20 below: the middle one spans -8
      // to 10, so it meets its neighbours, which begin or end near those edges.
      for (const x of [-17, 1, 18])
        solid(pen, svg(`M${x - 9} -5 L${x + 9} -5 L${x + 10} 12 Q${x} 19 ${x - 10} 12 Z`), steel, {
          ...fine,
          depth: 3,
        });
    },
  },
  fur: {
    sleeve: look => darker(look.cloth, 0.12),
    cuff: () => "#fff4e4",
    trunk(pen, look) {
      // Reuses the robe with a darker copy of the look, and leaves the caller's look as it was.
      // Sleeve and hem darken by the same 0.12 and have to keep to it, or the coat would show two
      // shades. The belt darkens the already darker cloth once more.
      dresses.robe.trunk(pen, { ...look, cloth: darker(look.cloth, 0.12) });
      const collar =
        "M6 -31 Q-2 -28 -6 -34 Q-14 -32 -16 -39 Q-26 -38 -23 -47 Q-22 -55 -12 -53 Q4 -47 18 -53 Q28 -54 27 -45 Q28 -37 20 -38 Q16 -30 6 -31 Z";
      solid(pen, svg(collar), "#fff4e4", { ...line, depth: 4 });
      solid(pen, disc(7, -33, 4.6), look.camp.main, { ...fine, depth: 2 });
    },
    hem: (pen, look) => plainHem(pen, darker(look.cloth, 0.12), "#fff4e4"),
  },
  apron: {
    sleeve: look => look.cloth,
    cuff: () => "#fffaf0",
    trunk(pen, look) {
      solid(pen, trunk, look.cloth, { ...line, depth: 5 });
      // The bib ends at 2 and the skirt of the apron, painted by hem in the same colour, begins at
      // -7, so together they look like one piece. There is no belt to hide a gap.
      solid(pen, svg("M-6 -34 Q8 -30 20 -34 L22 2 L-9 2 Z"), "#fffaf0", { ...fine, depth: 4 });
      scratch(pen, svg("M-4 -34 L-7 -50 M18 -34 L16 -50"), 3.4, "#e9d8c4");
      solid(pen, svg("M-5 -50 Q7 -40 19 -50 L15 -39 L7 -43 L-1 -39 Z"), look.camp.main, { ...fine, depth: 2 });
    },
    hem(pen, look) {
      plainHem(pen, look.cloth, look.trim);
      solid(pen, svg("M-10 -7 Q6 -3 23 -7 L29 18 Q8 26 -15 18 Z"), "#fffaf0", { ...fine, depth: 4 });
      solid(pen, svg("M1 2 L17 2 L16 12 Q9 16 2 12 Z"), look.trim, { line: 1.4, lineColor: outline, depth: 1 });
    },
  },
  cape: {
    sleeve: () => cream,
    cuff: look => look.cloth,
    cape: true,
    trunk(pen, look) {
      solid(pen, trunk, cream, { ...line, depth: 5 });
      inside(pen, trunk, () => scratch(pen, svg("M8 -46 L7 4"), 3, clear(look.cloth, 0.8)));
      belt(pen, look);
      // The shoulder cloth goes over the finished trunk, and the gold clasp after it, since it
      // sits on that cloth.
      solid(
        pen,
        svg("M8 -34 Q-8 -34 -24 -24 Q-26 -42 -14 -51 Q4 -45 17 -51 Q28 -44 28 -26 Q18 -34 8 -34 Z"),
        look.cloth,
        { ...line, depth: 4 },
      );
      solid(pen, disc(8, -38, 5), inks.gold, { ...fine, depth: 2 });
    },
    hem: (pen, look) => plainHem(pen, cream, look.cloth),
  },
};

export const drawTrunk = (pen: Pen, look: Look): void => {
  // The neck comes first, so that the trunk and its collar cover its lower end.
  solid(pen, rounded(-5, -58, 17, 14, 5), darker(look.skin, 0.1), { ...fine, depth: 1 });
  dresses[look.outfit].trunk(pen, look);
};

/** Hangs from the shoulders. */
export function drawCape(pen: Pen, { cloth, trim }: Look): void {
  const cape = svg("M-12 -4 Q-30 18 -40 66 Q-24 78 -6 74 Q10 76 20 68 Q22 30 14 -4 Z");
  solid(pen, cape, darker(cloth, 0.3), { ...line, depth: 6 });
  inside(pen, cape, () => {
    scratch(pen, svg("M-42 66 Q-22 80 22 70"), 6, trim);
    scratch(pen, svg("M-8 8 Q-20 36 -24 66 M4 10 Q0 40 0 68"), 2, clear(darker(cloth, 0.7), 0.5));
  });
}

/** From the shoulder to the elbow. */
export const drawUpperArm = (pen: Pen, look: Look): void => {
  const { sleeve, shoulder } = dresses[look.outfit];
  solid(pen, svg("M-8 -3 Q-8 -10 0 -10 Q8 -10 8 -3 L8.5 18 Q0 25 -8.5 18 Z"), sleeve(look), { ...line, depth: 3 });
  // Painted last, on top of the sleeve; an outfit without a shoulder skips it.
  shoulder?.(pen, look);
};

/** From the elbow to the fist, whose middle lies 19 below. */
export const drawForearm = (pen: Pen, look: Look): void => {
  const { sleeve, cuff } = dresses[look.outfit];
  // Fist, sleeve, cuff, in this order: the cuff hides both the end of the sleeve and the top of
  // the fist, which begins at 11.4.
  solid(pen, disc(0, 19, 7.6), look.skin, { ...line, depth: 2 });
  solid(pen, svg("M-7.5 -4 Q0 -10 7.5 -4 L10 13 Q0 18 -10 13 Z"), sleeve(look), { ...line, depth: 3 });
  solid(pen, svg("M-9.6 8 Q0 13 9.6 8 L10.4 14 Q0 19 -10.4 14 Z"), cuff(look), { ...fine, depth: 1 });
};

/** Beasts have a bushy tail, demons a bare one with a tip. */
export function drawTail(pen: Pen, { kind, skin, camp }: Look): void {
  if (kind === "beast") {
    solid(pen, svg("M2 8 Q-22 16 -40 -2 Q-56 -22 -42 -44 Q-26 -40 -22 -22 Q-16 -8 6 -6 Z"), skin, {
      ...line,
      depth: 5,
    });
    flat(pen, svg("M-41 -42 Q-53 -26 -43 -10 Q-36 -14 -30 -26 Q-32 -38 -41 -42 Z"), lighter(skin, 0.6));
    return;
  }
  // Reached by every kind other than beast. An open line has no outline of its own, so a dark
  // stroke of 9.6 lies under the skin of 5 and leaves 2.3 on each side. The tip then covers its
  // end.
  const tail = svg("M4 2 Q-22 12 -36 -4 Q-46 -18 -40 -30");
  scratch(pen, tail, 9.6, outline);
  scratch(pen, tail, 5, skin);
  solid(pen, svg("M-40 -50 Q-30 -38 -32 -28 L-40 -32 L-50 -30 Q-50 -40 -40 -50 Z"), camp.main, { ...fine, depth: 2 });
}

/**
 * The far leg is darker, 0.54 against 0.42, so that it seems to stand behind the near one.
 */
export const drawThigh = (pen: Pen, look: Look, near: boolean): void =>
  solid(pen, svg("M-9 -6 L9 -6 L8 22 Q0 27 -8 22 Z"), darker(look.cloth, near ? 0.42 : 0.54), { ...line, depth: 3 });

/** From the knee to the sole, 24 below. */
export function drawShin(pen: Pen, look: Look, near: boolean): void {
  // The leather does not depend on the look; only the band at the top takes its trim. Both are
  // darker on the far leg, as in drawThigh.
  const leather = near ? "#7d4f3c" : "#68402f";
  const boot = svg("M-8.5 -4 L8.5 -4 L8.5 10 Q18 12 19 20 Q19 24 15 24 L-7 24 Q-10 24 -10 19 Z");
  solid(pen, boot, leather, { ...line, depth: 3 });
  solid(pen, svg("M-10 -6 Q0 -2 10 -6 L10 1 Q0 5 -10 1 Z"), near ? look.trim : darker(look.trim, 0.15), {
    ...fine,
    depth: 1,
  });
}
