/*
 * Works out a hero's whole look from an id, and if given a camp and a name, so that the same input
 * leads to the same person. lookOf first asks for a written look; without one it seeds dice with
 * the id, gathers what the name's words and the settled table tell, and has dress throw a full
 * look. What is known is then laid over the throws, so chance decides only the rest. The dice run
 * on from pick to pick, which makes the order of throws part of the result.
 */
import { writtenLook } from "../../heroes/looks";
import { Dice } from "../brush";
import type { GlyphName } from "../items/items";
import { type Camp, camps } from "../pictures/camps";
import { type backs, type beards, faces, hats, manHair, type marks, outfits, womanHair } from "./lookWords";

/**
 * dress makes only humans; the other kinds come in through a hint, a settled look or a written
 * one.
 */
export type Kind = "human" | "demon" | "beast";

/** Everything by which one hero is told from another. */
export interface Look {
  kind: Kind;
  camp: Camp;
  /**
   * The index into camps from which dress takes the camp, and with it the cloth's colour.
   */
  campId: number;
  woman: boolean;
  old: boolean;
  skin: string;
  hairColor: string;
  eyeColor: string;
  eyes: (typeof faces.eyes)[number];
  mouth: (typeof faces.mouths)[number];
  hair: (typeof womanHair)[number] | (typeof manHair)[number];
  back: (typeof backs)[number];
  hat: (typeof hats)[number];
  outfit: (typeof outfits)[number];
  beard: (typeof beards)[number];
  /** The cloth's colours: the camp's own, and one that goes with it. */
  cloth: string;
  trim: string;
  weapon: GlyphName;
  /** Paint on the face. */
  mark: (typeof marks)[number];
}

const skins = ["#ffe3cc", "#ffd9b8", "#fbd0aa", "#f0bd92", "#d99b70"] as const;
/**
 * For the young only; dress gives the old one of two pale greys instead.
 */
const hairColors = [
  "#3b3350",
  "#5a3530",
  "#8d4a2c",
  "#d9573c",
  "#f0b04c",
  "#f3e6d8",
  "#7fb8e8",
  "#8a63c9",
  "#ef8fb0",
  "#54a78b",
] as const;
const eyeColors = ["#4b7fd1", "#3f9e72", "#b06a2c", "#a94cc0", "#d0483c", "#3a8fa3"] as const;
const trims = ["#f7c552", "#fff0d0", "#f3d08a", "#dfe7f5", "#7fd6c0"] as const;
/**
 * A word that stands twice comes up twice as often: "long" fills 2 of 5 places. The lists for
 * men's backs and beards weigh chance in the same way, so half of the younger men's throws give no
 * beard.
 */
const womanBacks = ["long", "buns", "tails", "pony", "long"] as const;
const manBacks = ["short", "short", "pony", "mane"] as const;
const manBeards = ["none", "none", "none", "moustache", "stubble", "full"] as const;
const womanWeapons = ["sword", "fan", "staff", "bow", "flute", "lantern", "ladle", "feather", "spear", "orb"] as const;
const manWeapons = [
  "sword",
  "saber",
  "spear",
  "axe",
  "hammer",
  "bow",
  "staff",
  "cleaver",
  "gourd",
  "wok",
  "shield",
] as const;

const furs = ["#c98a54", "#9aa3b8", "#f0a850", "#8a6a5a", "#f2e6d6", "#6f7a9c"] as const;
const demonSkins = ["#9fce8a", "#8fb8e0", "#e58a78", "#b79ad8"] as const;

/** What a name tells about its bearer; it goes before chance. */
const hints: [RegExp, Partial<Look>][] = [
  [/狼|虎|豹|狮|熊|犬|猫|狐|猴|兽|鼠|牛|猪/, { kind: "beast", hat: "none", beard: "none" }],
  [/妖|魔|鬼|怪|煞|罗刹|夜叉/, { kind: "demon", hat: "horns" }],
  [/娘|女|姬|仙子|妃|公主|嫦娥|姑|婆|姐|妹|后$/, { woman: true, old: false }],
  [/翁|老|叟|伯|道人|祖/, { woman: false, old: true }],
  [/厨|食神|膳/, { hat: "chef", outfit: "apron" }],
  [/将|帅|卫|兵|尉|骑/, { hat: "helmet", outfit: "armour" }],
  [/书生|秀才|相|先生|学士|判官/, { hat: "scholar", outfit: "robe" }],
  [/贼|盗|匪|寇/, { hat: "band", mark: "scar", woman: false }],
  [/王|帝|皇|君/, { hat: "crown", outfit: "cape", woman: false }],
  [/渔|樵|侠/, { hat: "straw" }],
  [/法|巫|咒|术/, { hat: "hood", weapon: "staff" }],
  [/剑/, { weapon: "sword" }],
  [/弓|箭|射/, { weapon: "bow" }],
];

/** Whose looks are settled: the player's own heads, and people of the game. */
const players: Record<string, Partial<Look>> = {
  man: {
    woman: false,
    old: false,
    hair: "topknot",
    back: "short",
    hat: "none",
    beard: "none",
    hairColor: "#4a3440",
    eyeColor: "#8a5a34",
    eyes: "round",
    mouth: "smile",
    mark: "none",
    outfit: "robe",
    weapon: "sword",
    skin: "#ffd9b8",
  },
  woman: {
    woman: true,
    old: false,
    hair: "curtain",
    back: "buns",
    hat: "flowers",
    beard: "none",
    hairColor: "#5a3530",
    eyeColor: "#8a5a34",
    eyes: "round",
    mouth: "smile",
    mark: "none",
    outfit: "robe",
    weapon: "fan",
    skin: "#ffe3cc",
  },
  // who guides new players
  102160: {
    woman: true,
    old: false,
    hair: "fringe",
    back: "pony",
    hat: "straw",
    beard: "none",
    hairColor: "#8d4a2c",
    eyeColor: "#3d7a5c",
    eyes: "smiling",
    mouth: "open",
    mark: "none",
    outfit: "cape",
    cloth: "#2fa38c",
    trim: "#ffe0a8",
    weapon: "fan",
    skin: "#ffe3cc",
  },
  // whom the war gods have chained
  999950: {
    kind: "demon",
    woman: false,
    old: false,
    hair: "wild",
    back: "mane",
    hat: "horns",
    beard: "full",
    hairColor: "#6b1d24",
    eyeColor: "#ffb52e",
    eyes: "sharp",
    mouth: "grin",
    mark: "stripes",
    outfit: "armour",
    cloth: "#4c2440",
    trim: "#f7b23c",
    weapon: "axe",
    skin: "#d9705c",
  },
};

/** Portraits whose look is settled, with the id that it belongs to. */
export const settledPortraits: ReadonlyMap<string, string> = new Map([
  ...["head_mzj", "touxiang_f", "headicon_f"].map(name => [name, "woman"] as const),
  ...["head_nzj", "touxiang_m", "headicon_m"].map(name => [name, "man"] as const),
  ["touxiang_sl", "1038"],
  ["touxiang_cs", "1024"],
  ["touxiang_sk", "1032"],
  ["touxiang_cn", "1034"],
  ["touxiang_ss", "1022"],
  ["yemanrenicon", "1011"],
  ["nvwuicon", "1013"],
  ["yamaxunicon", "1004"],
]);

/** The look that belongs to a hero's id or to the name of a portrait; the same one always looks the same. */
export function lookOf(portrait: string, campId?: number, name = ""): Look {
  // Several portraits may lead to one id: "head_mzj" and "touxiang_f" both become "woman" and show
  // the same person. A name that isn't in the table is its own id.
  const id = settledPortraits.get(portrait) ?? portrait;
  const written = writtenLook(id);
  if (written) {
    // A written look passes by the hints and the settled table. Its sex and age go into dress
    // beforehand, because they decide from which lists it throws; the other written values are
    // laid over the result.
    const { woman = false, old = false } = written.look;
    return { ...dress(new Dice(written.seed), { woman, old }, written.campId), ...written.look };
  }
  // a portrait and the figure that belongs to it show the same person
  const dice = new Dice(`hero ${id.replace("figure_", "")}`);
  // Later sources win: a lower hint replaces a higher one, and a settled look replaces both. A
  // name with 将 and 剑 gets helmet, armour and sword; with 将 and 王, crown and cape take the place
  // of helmet and armour. Object.hasOwn keeps an id from finding inherited members, and the false
  // that it may leave adds nothing in Object.assign.
  const known: Partial<Look> = Object.assign(
    {},
    ...hints.filter(([words]) => words.test(name)).map(([, hint]) => hint),
    Object.hasOwn(players, id) && players[id],
  );
  // Sex, age and camp are thrown even if they are already known, so a hint or a given camp doesn't
  // change how many throws come before dress. Age is thrown only after a man, which makes 0.52 ×
  // 0.18, about 9 in 100, old.
  const woman = dice.chance(0.48);
  const old = !woman && dice.chance(0.18);
  const camp = dice.pick([0, 1, 2, 3, 4, 5]);
  // Must be settled before dress, which chooses its lists by these two. The thrown age belongs to
  // a thrown man, so it is dropped when the bearer is known to be a woman.
  const born = { woman: known.woman ?? woman, old: known.old ?? (old && !known.woman) };
  // With ?? a given camp 0 counts; || would replace it by the thrown one.
  const look = { ...dress(dice, born, campId ?? camp), ...known };
  // One throw colours both hair and skin, so that the fur matches.
  if (look.kind === "beast") look.hairColor = look.skin = dice.pick(furs);
  // A known skin stays, as with 999950; only without one is a demon's skin thrown.
  if (look.kind === "demon") Object.assign(look, { skin: known.skin ?? dice.pick(demonSkins), eyeColor: "#e8a21c" });
  return look;
}

/**
 * The fields are thrown from top to bottom as they are written, so moving one or adding a pick in
 * between changes the heroes that exist. campId must be an index of camps, or reading the camp's
 * main colour fails.
 */
function dress(dice: Dice, { woman, old }: Pick<Look, "woman" | "old">, campId: number): Look {
  const camp = camps[campId];
  // Thrown ahead because the field below tests it. A man who gets flowers or rabbit wears a band
  // instead, without a second throw.
  const hat = dice.pick(hats);
  return {
    kind: "human",
    camp,
    campId,
    woman,
    old,
    skin: dice.pick(skins),
    hairColor: old ? dice.pick(["#f3efe8", "#d6d3dc"]) : dice.pick(hairColors),
    eyeColor: dice.pick(eyeColors),
    eyes: dice.pick(faces.eyes),
    mouth: dice.pick(faces.mouths),
    hair: dice.pick(woman ? womanHair : manHair),
    back: dice.pick(woman ? womanBacks : manBacks),
    hat: !woman && (hat === "flowers" || hat === "rabbit") ? "band" : hat,
    outfit: dice.pick(outfits),
    beard: old ? dice.pick(["goatee", "full"] as const) : woman ? "none" : dice.pick(manBeards),
    cloth: camp.main,
    trim: dice.pick(trims),
    weapon: dice.pick(woman ? womanWeapons : manWeapons),
    mark: dice.pick(["none", "none", "none", "dot", "stripes", "scar", "tear"] as const),
  };
}
