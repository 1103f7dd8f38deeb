/*
 * Animates the small life around a town: smoke, fireflies, lanterns, a gate and firelight. The
 * pieces without theme colours are made once, when the module loads, and shared by all shows.
 * Where several copies follow one path, living gets a share `ahead` for each, so that they are
 * spread over the loop instead of moving together.
 */
import { disc, flat, glow, radial, scratch, svg } from "../../art/brush";
import { lantern } from "../../art/town/dusk";
import { living, sized, swell } from "../keys";
import { makePiece } from "../Rig";
import type { Kind } from "./Kind";
import { breathe } from "./screens";
import { glowPiece } from "./themes";

const puff = makePiece(
  [-30, -30, 30, 30],
  pen => {
    // The colour has faded to nothing at 28, inside the box of 30, so the filled square shows no
    // edge.
    pen.fillStyle = radial(pen, 0, 0, 28, "rgba(255,226,214,.75)", "rgba(230,180,190,.4)", "rgba(200,150,180,0)");
    pen.fillRect(-30, -30, 60, 60);
  },
  1,
);

const spark = makePiece([-12, -12, 12, 12], pen => {
  glow(pen, 0, 0, 12, "#ffd76a", 0.8);
  flat(pen, disc(0, 0, 2.6), "#fffbd0");
});

const skyLantern = makePiece([-46, -34, 46, 58], pen => lantern(pen, 0, 0, 1.25));

/** Three arms of light around a middle. */
const whirl = makePiece(
  [-76, -76, 76, 76],
  pen => {
    // The turns add up, since the pen is not restored between them: three times 120 degrees puts
    // the arms evenly around the middle. The wide pale stroke goes first, as a glow under the
    // bright one.
    for (let arm = 0; arm < 3; arm++) {
      pen.rotate((Math.PI * 2) / 3);
      for (const [width, color] of [
        [15, "rgba(230,200,255,.3)"],
        [6, "rgba(255,255,255,.75)"],
      ] as const)
        scratch(pen, svg("M6 4 Q38 0 44 -30 Q44 -60 8 -66"), width, color);
    }
  },
  1,
);

/** What lives in the town of the home page. */
export const townKinds = {
  /** Smoke from a chimney, whose mouth is on 0, 0. */
  smoke(show, { size }) {
    show.motion("texiao", 5200, true);
    for (let at = 0; at < 6; at++) {
      const ahead = at / 6;
      // Squaring life lets the smoke rise almost straight and bend later: halfway it has drifted
      // 11.5 * size, at the end 46 * size, apart from the small sway.
      show.add(puff, 0, 0, {
        x: living(show.duration, ahead, life => life * life * 46 * size + Math.sin(life * 5 + at) * 5),
        y: living(show.duration, ahead, life => -life * 120 * size),
        alpha: living(show.duration, ahead, life => swell(Math.sqrt(life)) * 0.8, 10),
        ...sized(living(show.duration, ahead, life => (0.35 + life) * size)),
      });
    }
  },

  /** Fireflies over the grass. */
  fireflies(show, { size }) {
    show.motion("texiao", 9000, true);
    show.rise(spark, 12, { width: 420 * size, height: 120 * size, top: -120 * size, sway: 46 });
  },

  /** Lanterns that somebody has sent up into the evening. */
  lanterns(show, { size }) {
    show.motion("texiao", 32000, true);
    for (let at = 0; at < 7; at++) {
      const ahead = (at * 0.618) % 1;
      const far = 0.34 + (at % 3) * 0.16;
      // 5 and 7 share no factor, so (at * 5) % 7 gives each lantern a column of its own, in the
      // order 0, 5, 3, 1, 6, 4, 2. Dividing by 6 spreads them from -380 to 380 at size 1; another
      // number of lanterns needs other divisors.
      show.add(skyLantern, (((at * 5) % 7) / 6 - 0.5) * 760 * size, 0, {
        x: living(show.duration, ahead, life => Math.sin(life * 5 + at) * 34 + life * 60),
        y: living(show.duration, ahead, life => -life * 520 * size),
        alpha: living(show.duration, ahead, life => Math.min(1, swell(life) * 2.2), 12),
        ...sized(living(show.duration, ahead, life => far * (1 - life * 0.35))),
      });
    }
  },

  /** A gate to elsewhere. */
  whirl(show, { theme, size }) {
    show.motion("texiao", 9000, true);
    show.add(whirl, 0, 0, { rotation: [0, 0, 9000, -360], ...sized([0, size]) });
    show.add(glowPiece(theme, 64 * size), 0, 0, { alpha: breathe(9000, 0.3, 0.75) });
    show.orbit(spark, 4, 78 * size, { turns: 1 });
  },

  /** The light of a fire. */
  flicker(show, { theme, size }) {
    // The peaks are uneven so that the fire seems restless, but the first and last alpha are both
    // 0.4, so the loop closes.
    show.motion("texiao", 1300, true);
    show.add(glowPiece(theme, 60 * size), 0, 0, {
      alpha: [0, 0.4, 260, 0.7, 470, 0.5, 800, 0.85, 1020, 0.55, 1300, 0.4],
    });
    show.rise(spark, 4, { width: 40 * size, height: 90 * size, top: -100 * size, sway: 10 });
  },
} satisfies Record<string, Kind>;
