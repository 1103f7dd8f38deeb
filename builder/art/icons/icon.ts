/*
 * Turns an icon's name into a drawing with a size. Settled portraits and word pictures are tried
 * first; otherwise the icon becomes a subject, from a fixed list, the tables, or a guess at its
 * kind, and that kind picks the painter. Where nothing names a motif, it is derived from the
 * icon's name by a hash or by dice seeded with it, so that different icons do not all fall back to
 * one picture.
 */
import {
  clear,
  Dice,
  darker,
  disc,
  flat,
  glow,
  hashOf,
  inside,
  lighter,
  type Pen,
  placed,
  polygon,
  radial,
  rounded,
  scratch,
  svg,
} from "../brush";
import { settledPortraits } from "../heroes/Look";
import { figure, portrait } from "../heroes/portrait";
import { tints } from "../items/Glyph";
import { type GlyphName, glyphs } from "../items/items";
import { ownLooks } from "../items/own";
import { camps } from "../pictures/camps";
import { inSquare, sign } from "../pictures/marks";
import { type Drawing, type Sketch, sized } from "../pictures/Sketch";
import { titleDrawing } from "../pictures/titles";
import { cryDrawing, nameDrawing, wordPicture } from "../pictures/words";
import { type Subject, subjects } from "./subjects";
import { tintOf, topicOf } from "./topics";

/**
 * The order counts: the fallback takes an index from a hash, so adding or moving a glyph can
 * change the pictures of unnamed icons.
 */
const allThings = Object.keys(glyphs) as GlyphName[];
/**
 * Looks at own keys alone, so a word such as constructor is not mistaken for a glyph.
 */
const isThing = (word: string): word is GlyphName => Object.hasOwn(glyphs, word);

const skillThings: GlyphName[] = [
  ...([
    "sword",
    "flame",
    "lightning",
    "drop",
    "shield",
    "lotus",
    "star",
    "heart",
    "bow",
    "fan",
    "staff",
    "axe",
  ] as const),
  ...(["claw", "feather", "orb", "soul", "hammer", "spear", "dagger", "crystal", "bell", "talisman"] as const),
];

/** A thing by its name in the tables, else by the icon's own: "sword_3" shows a sword. */
const item = (icon: string, name: string): Sketch => {
  const own = ownLooks.get(name);
  // A scale of 0.92 moved by 4 leaves a margin of 4 on each side of a drawing 100 units wide.
  if (own) return inSquare(pen => placed(pen, 4, 4, 0.92, 0, () => own(pen, tints[tintOf(name, icon, tints.length)])));
  // Cuts at the first underscore or digit. A purely numeric icon leaves an empty word, which is no
  // glyph, so the hash decides unless the name has a topic.
  const word = icon.replace(/[_\d].*$/, "");
  const thing = topicOf(name) ?? (isThing(word) ? word : allThings[hashOf(icon) % allThings.length]);
  return sign(thing, tints[tintOf(name, icon, tints.length)]);
};

/** Strokes of force around what a skill does. */
const forces: ((pen: Pen) => void)[] = [
  pen => {
    // Nine rays, 40 degrees apart and 12.8 wide. Their length of 90 passes the corners, some 71
    // from the middle, so the field's edge cuts them off.
    for (let ray = 0; ray < 9; ray++) {
      const [a, b] = [ray - 0.16, ray + 0.16].map(at => (at * Math.PI) / 4.5);
      flat(
        pen,
        polygon(50, 50, 50 + Math.cos(a) * 90, 50 + Math.sin(a) * 90, 50 + Math.cos(b) * 90, 50 + Math.sin(b) * 90),
        "rgba(255,255,255,.28)",
      );
    }
  },
  pen => {
    for (const [path, width] of [
      ["M-6 78 Q38 84 104 10", 13],
      ["M4 100 Q60 86 108 38", 8],
      ["M-8 46 Q28 48 70 -8", 7],
    ] as const)
      scratch(pen, svg(path), width, "rgba(255,255,255,.38)");
  },
  pen => {
    // Three rings that grow stronger towards the middle.
    for (const [radius, alpha] of [
      [46, 0.22],
      [35, 0.3],
      [24, 0.35],
    ])
      scratch(pen, disc(50, 50, radius), 5, `rgba(255,255,255,${alpha})`);
  },
  pen =>
    scratch(
      pen,
      svg("M50 50 q10 -12 20 0 q8 22 -18 26 q-34 0 -30 -32 q8 -36 44 -30 q34 10 28 50"),
      7,
      "rgba(255,255,255,.38)",
    ),
];

/** The thing and the camp's sign that an icon names: "skill_flame_0_7". */
const namedThing = /^[a-z]+_([a-z]+)_(\d)_/;

/** A skill: its thing in a storm of the camp's colour. */
const skill = (icon: string, { name, camp }: Pick<Subject, "name" | "camp">): Sketch => {
  // The dice are thrown here and not in the painter below, so painting twice gives the same
  // picture. Throws depend on their order: a new one in between would change those after it.
  const dice = new Dice(`skill ${icon}`);
  // For skill_flame_0_7 the word is flame and the sign is 0. Without a match the word is empty and
  // the sign undefined. The local sign hides the imported function of that name.
  const [, word = "", sign] = namedThing.exec(icon) ?? [];
  // The sign is still text when tested, so "0" counts as given and selects camp 0.
  const { light, main, dark } = camps[sign ? Number(sign) : (camp ?? dice.pick([0, 1, 2, 3, 4, 5]))];
  const thing = isThing(word) ? word : (topicOf(name) ?? dice.pick(skillThings));
  const force = dice.pick(forces);
  const turn = dice.between(-14, 14);
  return (pen, width, height) => {
    const frame = rounded(0, 0, width, height, width * 0.16);
    flat(pen, frame, darker(dark, 0.45));
    // Set in by 3 on each side, so the dark frame remains as a rim.
    const field = rounded(3, 3, width - 6, height - 6, width * 0.13);
    inside(pen, field, () =>
      placed(pen, 0, 0, width / 100, 0, () => {
        pen.fillStyle = radial(pen, 50, 46, 74, lighter(light, 0.3), main, dark, darker(dark, 0.4));
        pen.fillRect(0, 0, 100, 110);
        force(pen);
        glow(pen, 50, 50, 44, lighter(light, 0.6), 0.8);
        // The glyph's middle, (50, 50), is moved to the origin first, so that it shrinks and tilts
        // about its centre.
        placed(pen, 50, 50, 0.74, turn, () => {
          pen.translate(-50, -50);
          glyphs[thing](pen, tints[hashOf(icon) % tints.length]);
        });
      }),
    );
    scratch(pen, rounded(4, 4, width - 8, height - 8, width * 0.12), 2, clear(lighter(light, 0.5), 0.85));
  };
};

/**
 * The first four kinds fix their size here; word, cry and title get a finished drawing from their
 * own functions.
 */
const kinds: Record<Subject["kind"], (icon: string, subject: Subject) => Drawing> = {
  item: (icon, { name }) => sized(90, 90, item(icon, name)),
  skill: (icon, subject) => sized(90, 90, skill(icon, subject)),
  hero: (icon, { camp, name }) => sized(106, 106, portrait(icon, camp, name)),
  figure: (icon, { camp, name }) => sized(420, 600, figure(icon, camp, name)),
  word: (_, { name }) => nameDrawing(name),
  cry: (_, { name }) => cryDrawing(name),
  title: (icon, { name }) => titleDrawing(icon, name),
};

/** Icons that code names. */
const fixed = new Map<string, Subject>([
  ["41122", { kind: "item", name: "金币" }],
  ["41123", { kind: "item", name: "元宝" }],
  ["41057", { kind: "item", name: "升级丹" }],
]);

export function portraitDrawing(name: string): Drawing | undefined {
  // Undefined lets the caller go on to other sources for a name that has no settled portrait.
  return settledPortraits.has(name) ? sized(106, 106, portrait(name)) : undefined;
}

/** Kinds that an icon's own name tells: "hero_1001", "skill_12". */
const told: [RegExp, Subject["kind"]][] = [
  [/^(hero|head|touxiang|port)/, "hero"],
  [/^(skill|jineng|buff)/, "skill"],
  [/^(figure|lihui|body)/, "figure"],
];

/** An icon by its name: what the tables say about it, else what its name tells, else anything. */
export function iconDrawing(icon: string): Drawing {
  const settled = portraitDrawing(icon) ?? wordPicture(icon);
  if (settled) return settled;
  // The first matching pattern wins, and a name that fits none counts as an item.
  const kind = told.find(([pattern]) => pattern.test(icon))?.[1] ?? "item";
  // The guessed kind serves when neither list knows the icon: an unlisted skill_12 becomes a skill
  // with an empty name.
  const subject = fixed.get(icon) ?? subjects().get(icon) ?? { kind, name: "" };
  return kinds[subject.kind](icon, subject);
}
