/*
 * Finds or makes the picture for an address and hands out the picture, its size or its encoded
 * bytes. The address is cut down to a plain path; then a handmade file wins, and otherwise
 * drawingOf picks a Drawing: a width, a height and a sketch to run on a pen. That choice goes from
 * exact names to ever looser patterns and ends with a glyph picked by hash, so it has no empty
 * result. The tables are filled once on loading; sketches have no size of their own and mostly
 * take it from the kit, while drawings carry theirs. Painting starts only when the picture itself
 * is wanted.
 */
import { readFileSync, statSync } from "node:fs";
import { join, normalize } from "node:path";
import type { Canvas } from "@napi-rs/canvas";
import { root } from "../files";
import { hashOf, paint } from "./brush";
import { iconDrawing, portraitDrawing } from "./icons/icon";
import { tints } from "./items/Glyph";
import { type GlyphName, glyphs } from "./items/items";
import { battlefield } from "./landscapes/battlefield";
import { kitPictures } from "./names";
import type { ButtonColor } from "./palette";
import { activityDrawing } from "./pictures/activities";
import { altarDrawing, altarDrawings } from "./pictures/altar";
import { appraisalDrawings } from "./pictures/appraisal";
import { ascensionSketches } from "./pictures/ascension";
import { astrologyDrawings } from "./pictures/astrology";
import { battleSketches, battleViews } from "./pictures/battle";
import { beastDrawings, beastSketches } from "./pictures/beasts";
import { bossDrawings } from "./pictures/bosses";
import { buttonSketches } from "./pictures/buttons";
import { campDrawings } from "./pictures/camps";
import { cellSketches } from "./pictures/cells";
import { championshipDrawings } from "./pictures/championship";
import { chaosDrawings } from "./pictures/chaos";
import { climbingDrawings } from "./pictures/climbing";
import { contestDrawings } from "./pictures/contests";
import { costumeDrawing } from "./pictures/costumes";
import { crossArenaDrawings } from "./pictures/crossArena";
import { crossServerDrawings } from "./pictures/crossServer";
import { crystalDrawings, crystalSketches } from "./pictures/crystal";
import { curioDrawing, curioDrawings, curioSketches } from "./pictures/curios";
import { deifiedSketches } from "./pictures/deified";
import { boardDrawings } from "./pictures/diceBoard";
import { divinationDrawings, divinationSketches, fateDrawing } from "./pictures/divination";
import { dreamDrawings } from "./pictures/dreamland";
import { entranceSketches } from "./pictures/entrances";
import { escortDrawings } from "./pictures/escort";
import { exchangeDrawings, largeDrawing } from "./pictures/exchanges";
import { expeditionSketches } from "./pictures/expedition";
import { farmDrawings } from "./pictures/farm";
import { frameSketches } from "./pictures/frames";
import { gemDrawing, gemDrawings } from "./pictures/gems";
import { guideDrawings } from "./pictures/guide";
import { guildDrawings } from "./pictures/guild";
import { guildBossDrawings } from "./pictures/guildBoss";
import { guildLifeDrawings } from "./pictures/guildLife";
import { flagDrawings, guildWarDrawing } from "./pictures/guildWar";
import { harbourDrawings } from "./pictures/harbour";
import { heroDrawings } from "./pictures/heroes";
import { heroScreenSketches } from "./pictures/heroScreens";
import { huntDrawings } from "./pictures/hunts";
import { immortalDrawings } from "./pictures/immortals";
import { kingsContestDrawings } from "./pictures/kingsContest";
import { kingsRoadDrawings, tierNameDrawing } from "./pictures/kingsRoad";
import { koiDrawings } from "./pictures/koi";
import { ladderDrawings } from "./pictures/ladder";
import { launchDrawings } from "./pictures/launch";
import { lotteryDrawings } from "./pictures/lotteries";
import { luckGodDrawings } from "./pictures/luckGod";
import { marketDrawings } from "./pictures/market";
import { markSketches, sign } from "./pictures/marks";
import { matchThreeDrawings, tileDrawing } from "./pictures/matchThree";
import { mineDrawings } from "./pictures/mines";
import { newcomerDrawings } from "./pictures/newcomer";
import { nightFairDrawings } from "./pictures/nightFair";
import { offerDrawing } from "./pictures/offers";
import { orchardDrawings } from "./pictures/orchard";
import { packetRainDrawings } from "./pictures/packetRain";
import { perkSketches } from "./pictures/perks";
import { pickedPrizeDrawings } from "./pictures/pickedPrizes";
import { placeDrawings } from "./pictures/places";
import { portraitFrameDrawings } from "./pictures/portraitFrames";
import { raceDrawings } from "./pictures/races";
import { raffleDrawings } from "./pictures/raffle";
import { rankingDrawings } from "./pictures/rankings";
import { rechargeDrawings } from "./pictures/recharge";
import { relicDrawing, relicSketches } from "./pictures/relics";
import { replayDrawings } from "./pictures/replays";
import { type Drawing, type Sketch, sized } from "./pictures/Sketch";
import { mapTile, sceneDrawings, viewFor } from "./pictures/scenery";
import { signDrawings } from "./pictures/signs";
import { springDrawings } from "./pictures/spring";
import { stoneDrawing, stoneDrawings } from "./pictures/stones";
import { storyDrawings } from "./pictures/story";
import { inscriptionDrawing, studyDrawings, studySketches } from "./pictures/study";
import { summoningDrawings } from "./pictures/summoning";
import { teamDrawings } from "./pictures/teams";
import { templeFairDrawings, wishFrame } from "./pictures/templeFair";
import { territoryDrawings } from "./pictures/territories";
import { towerDrawings } from "./pictures/towers";
import { toyShopDrawings } from "./pictures/toyShop";
import { trainingDrawings } from "./pictures/training";
import { treasureDrawings } from "./pictures/treasures";
import { warGodAltarDrawings } from "./pictures/warGodAltar";
import { warGodBattlefieldDrawings } from "./pictures/warGodBattlefield";
import { welfareDrawings } from "./pictures/welfare";
import { ornament, wordPicture } from "./pictures/words";
import { houseSketches } from "./town/houses";
import { landSketches } from "./town/land";

/** Sketches by name; the kit tells their sizes. */
const sketches = new Map<string, Sketch>(
  [
    ...[frameSketches, buttonSketches, markSketches, cellSketches],
    ...[entranceSketches, landSketches, houseSketches, battleSketches, heroScreenSketches],
    ...[ascensionSketches, expeditionSketches, perkSketches, divinationSketches],
    ...[crystalSketches, beastSketches, deifiedSketches, curioSketches, studySketches, relicSketches],
  ].flatMap(list => Object.entries(list)),
);

/** Pictures that bring their own sizes. */
const drawings = new Map<string, Drawing>([
  ...[
    signDrawings,
    campDrawings,
    sceneDrawings,
    newcomerDrawings,
    battleViews,
    heroDrawings,
    trainingDrawings,
    towerDrawings,
    placeDrawings,
    storyDrawings,
    rankingDrawings,
    portraitFrameDrawings,
    guideDrawings,
    springDrawings,
    rechargeDrawings,
    welfareDrawings,
    divinationDrawings,
    crystalDrawings,
    beastDrawings,
    summoningDrawings,
    altarDrawings,
    nightFairDrawings,
    lotteryDrawings,
    astrologyDrawings,
    huntDrawings,
    orchardDrawings,
    mineDrawings,
    launchDrawings,
    appraisalDrawings,
    packetRainDrawings,
    toyShopDrawings,
    marketDrawings,
    koiDrawings,
    raffleDrawings,
    raceDrawings,
    luckGodDrawings,
    climbingDrawings,
    immortalDrawings,
    bossDrawings,
    boardDrawings,
    stoneDrawings,
    gemDrawings,
    treasureDrawings,
    chaosDrawings,
    studyDrawings,
    curioDrawings,
    exchangeDrawings,
    dreamDrawings,
    farmDrawings,
    harbourDrawings,
    guildDrawings,
    guildBossDrawings,
    flagDrawings,
    guildLifeDrawings,
    contestDrawings,
    championshipDrawings,
    warGodBattlefieldDrawings,
    replayDrawings,
    teamDrawings,
    templeFairDrawings,
    pickedPrizeDrawings,
    matchThreeDrawings,
    crossArenaDrawings,
    crossServerDrawings,
    warGodAltarDrawings,
    ladderDrawings,
    escortDrawings,
    territoryDrawings,
    kingsRoadDrawings,
    kingsContestDrawings,
  ].flatMap(list => Object.entries(list)),
  ...[1, 2, 3, 4, 5].map(id => `cardquality${id}_bg`).map(name => [name, sized(176, 236, cellSketches[name])] as const),
  ["img_biaoji8787", sized(18, 18, markSketches.img_biaoji8787)],
  ["img_biaoji1", sized(18, 18, markSketches.img_biaoji1)],
  ["img_biaoji3", sized(18, 18, markSketches.img_biaoji1)],
]);

/**
 * The key is the bare name of the skin's file, so the folder doesn't count: if two kit pictures
 * have files of the same name, the later one stays.
 */
const kitByName = new Map([...kitPictures.values()].map(picture => [nameOf(picture.skin), picture]));

/** Names that have a drawing of their own. */
export const drawnNames: ReadonlySet<string> = new Set([...sketches.keys(), ...drawings.keys()]);

/**
 * The match is greedy and cuts up to the last slash: "ui/common/sbtn_red.png" gives
 * "sbtn_red.png", and a name without a slash comes back unchanged. The ending stays, because the
 * family patterns look at it.
 */
export function fileOf(address: string): string {
  return address.replace(/^.*\//, "");
}

/** The file's name without folder and ending. */
function nameOf(address: string): string {
  // Only the last ending goes, so "a.b.png" becomes "a.b". A part mark such as "$bar" isn't an
  // ending and stays in the name.
  return fileOf(address).replace(/\.\w+$/, "");
}

/**
 * The words may stand anywhere in a name and are tried from the top, so a name that holds two of
 * them takes the upper colour. Orange has no row because buttonOf falls back on it. Each colour
 * here needs a sketch in buttonSketches under "sbtn_" and the colour.
 */
const colorWords: [RegExp, ButtonColor][] = [
  [/red|hong/, "red"],
  [/blue|lan/, "blue"],
  [/green|lv/, "green"],
  [/gr[ae]y|hui/, "grey"],
];

/**
 * "btn_lv2" matches lv and gets sbtn_green; "btn_close" matches no word and gets sbtn_orange. The
 * size is fixed, as the name alone tells none.
 */
const buttonOf = (name: string): Drawing => {
  const color = colorWords.find(([word]) => word.test(name))?.[1] ?? "orange";
  return sized(190, 68, buttonSketches[`sbtn_${color}`]);
};

/**
 * Object.keys gives plain strings, hence the cast. The order of glyphs matters: the pick below
 * goes by position, so adding, removing or moving a glyph can change what names without a drawing
 * show.
 */
const things = Object.keys(glyphs) as GlyphName[];
/**
 * The remainder brings the hash into the list's range: with 40 things, a hash of 83 would pick
 * index 3. The colours come from a second hash, of the name with a suffix, so that they don't
 * follow from the thing and two names with the same glyph can still differ.
 */
const anything = (name: string): Drawing =>
  sized(64, 64, sign(things[hashOf(name) % things.length], tints[hashOf(`${name} tint`) % tints.length]));

/** What pictures without a drawing of their own show, by how their files are called. */
const families: [RegExp, (name: string) => Drawing][] = [
  [/^tx_attr/, name => iconDrawing(name.replace("tx", "img"))],
  [/^(tx|bn|bq)_/, () => ornament],
  [/^s?btn_/, buttonOf],
  [/^tab/, () => sized(122, 58, buttonSketches.sbtn_orange)],
  [/^bg_|\.jpe?g$/, viewFor],
  [/^(di|kuang)/, () => sized(200, 80, frameSketches.kuang_panel)],
  [/^(head|touxiang|port)/, iconDrawing],
];

/** The kit's picture of this name, or of which it is a part: "pro_red$bar" goes with "pro_red". */
export const kitPicture = (name: string) => kitByName.get(name.replace(/\$\w+$/, ""));

/**
 * Needs both halves, the kit picture for the size and a sketch for the content; if either is
 * absent, drawingOf searches on. They are looked up by different names: for "pro_red$bar" the kit
 * is asked for "pro_red", but the sketch must be stored under the full name. A "$knob" on a kit
 * picture 20 high becomes 32 by 32, whatever the kit's width.
 */
function kitDrawing(name: string): Drawing | undefined {
  const kit = kitPicture(name);
  const sketch = sketches.get(name);
  if (!kit || !sketch) return undefined;
  // a knob is a little higher than the bar that it runs on
  return name.endsWith("$knob")
    ? sized(kit.height + 12, kit.height + 12, sketch)
    : sized(kit.width, kit.height, sketch);
}

/**
 * Gives a sketch a fixed square size without asking the kit, so it must be tried after kitDrawing.
 * Without a sketch the undefined passes through, and the chain in drawingOf goes on.
 */
function cellDrawing(name: string): Drawing | undefined {
  const sketch = sketches.get(name);
  return sketch && sized(106, 106, sketch);
}

/**
 * The first source that answers wins, so moving one changes the picture wherever two could answer.
 * The address must have gone through pathOf before, since the folder tests below look at its very
 * beginning.
 */
function drawingOf(address: string): Drawing {
  const name = nameOf(address);
  // Some finders get the whole address, others only the bare name. One that has nothing to offer
  // leaves the next to be asked through ??. The table by name stands last, so a finder can take
  // precedence over an entry in it.
  const drawing =
    activityDrawing(address) ??
    altarDrawing(address) ??
    wishFrame(address) ??
    tileDrawing(address) ??
    guildWarDrawing(address) ??
    fateDrawing(name) ??
    inscriptionDrawing(name) ??
    stoneDrawing(address) ??
    curioDrawing(name) ??
    largeDrawing(name) ??
    tierNameDrawing(name) ??
    gemDrawing(address) ??
    relicDrawing(name) ??
    offerDrawing(name) ??
    costumeDrawing(name) ??
    drawings.get(name);
  if (drawing) return drawing;
  // Icons are settled before kit, words and families are asked, so "icon/tab1.png" becomes an icon
  // and not a tab. A JPEG in the same folder isn't taken here and goes on to the later tests.
  if (address.startsWith("icon/") && !/\.jpe?g$/.test(address)) return iconDrawing(name);
  // The \1 demands that folder and file are called the same: "map/7/7.jpg" gives the field "7",
  // while "map/7/3.jpg" falls through to the tile. Without a match exec returns null, and the
  // empty array then leaves field undefined where destructuring null would throw.
  const [, field] = /^map\/(\w+)\/\1\.jpg$/.exec(address) ?? [];
  if (field) return sized(750, 1625, battlefield(field));
  // Must stay below the test for whole fields, whose addresses begin with "map/" too and would
  // otherwise become tiles.
  if (address.startsWith("map/")) return mapTile;
  // The kit goes first because cellDrawing accepts whatever has a sketch; in the other order a kit
  // picture would lose its own width and height. Words and portraits are therefore reached only by
  // names without a sketch.
  const known = kitDrawing(name) ?? cellDrawing(name) ?? wordPicture(name) ?? portraitDrawing(name);
  if (known) return known;
  // The pattern sees the file name with its ending, as one row looks for .jpg, but the maker gets
  // the name without it. The order of rows counts: "tx_attr1.png" has to meet the attribute row,
  // which draws the icon "img_attr1", before the general tx_ row, which would make it an ornament.
  const family = families.find(([pattern]) => pattern.test(fileOf(address)));
  return family ? family[1](name) : anything(name);
}

/**
 * Relative to root. It is the default folder for each lookup here; only drawPicture lets its
 * caller name another.
 */
const handmadePictures = "content/art";

/** A picture that somebody has put into the folder by hand, under the address that it replaces. */
function handmade(address: string, folder = handmadePictures): Buffer | undefined {
  // Inner dots are resolved first, so a path that leads out of the folder shows it at its
  // beginning: "a/../../b" becomes "../b" and is turned down, while "a/../b" becomes "b" and goes
  // on. A zero character is refused too, because statSync would throw on it.
  const path = normalize(address);
  if (path.startsWith("..") || path.includes("\0")) return undefined;
  const file = join(root, folder, path);
  // A missing file gives undefined instead of an error, and so does a folder of that name. Nothing
  // is kept between calls: the file is read anew each time.
  return statSync(file, { throwIfNoEntry: false })?.isFile() ? readFileSync(file) : undefined;
}

/**
 * The picture of an address such as "ui/common/sbtn_red.png" or "icon/1001.png": a handmade file, else a drawing by name,
 * by the beginning of the name, or by chance. Every address has one, and always the same.
 */
export function drawPicture(address: string, handmadeFolder = handmadePictures): Canvas | Buffer {
  const path = pathOf(address);
  // A handmade picture comes back as the file's bytes, a drawn one as a canvas; callers have to
  // tell the two apart, as encodePicture does.
  const made = handmade(path, handmadeFolder);
  if (made) return made;
  // The sketch gets the same width and height as the canvas, so that one sketch can serve pictures
  // of different sizes.
  const { width, height, sketch } = drawingOf(path);
  return paint(width, height, pen => sketch(pen, width, height));
}

/** An address without version and leading slashes. */
const pathOf = (address: string): string => address.replace(/[?#].*$/s, "").replace(/^[./]*\//, "");

/** The size that the picture has by itself. */
export function pictureSize(address: string): { width: number; height: number } {
  // "/ui/a.png?v=3" becomes "ui/a.png" here, so the test of the ending isn't misled by a version.
  const path = pathOf(address);
  // Only a PNG is read, because the offsets below hold for that format alone: 8 bytes of
  // signature, 4 for the chunk's length and 4 for its type put the width at 16 and the height at
  // 20.
  const made = path.endsWith(".png") ? handmade(path) : undefined;
  // a PNG tells its size right behind its signature
  if (made) return { width: made.readUInt32BE(16), height: made.readUInt32BE(20) };
  // The Drawing knows its size before its sketch runs, so no canvas is made for this answer.
  const { width, height } = drawingOf(path);
  return { width, height };
}

/** Whether somebody has drawn just this picture, by hand or in code. */
export const isDrawn = (address: string): boolean =>
  drawnNames.has(nameOf(address)) ||
  [activityDrawing, altarDrawing, guildWarDrawing, handmade].some(find => find(pathOf(address)) !== undefined);

/** The picture as a file, in the format that the address's ending tells. */
export function encodePicture(address: string): Buffer {
  const drawn = drawPicture(address);
  // Handmade files go out byte for byte and aren't encoded again.
  if (Buffer.isBuffer(drawn)) return drawn;
  // The ending is tested without the query, so "ui/a.webp?v=3" still becomes WebP. Whatever is
  // neither WebP nor JPEG, even a path without an ending, becomes PNG. The numbers below are the
  // encoders' qualities.
  const path = pathOf(address);
  if (path.endsWith(".webp")) return drawn.encodeSync("webp", 80);
  return /\.jpe?g$/.test(path) ? drawn.encodeSync("jpeg", 82) : drawn.encodeSync("png");
}
