import { readPairs } from "#client/game/resource/format/lists";
import { inSeconds } from "#client/game/resource/format/times";
import { feature, type Hero, type Player, seconds, sendMail } from "#server/feature";
import { claim } from "./achievements";
import { isDeveloper } from "./developers";
import { addFate } from "./fates/fates";
import { ADVENTURE, lineUpsOf, tellScores } from "./heroes/formations";
import { introduce } from "./heroes/library";
import { beginning, kept as relics, tasksOf } from "./relics/relicBook";

const currencies = "701037_300|701005_5000|701001_2000000|701002_1000|701009_1000|701013_2000000";
const useful = "702001_5|702002_1|702006_12|702011_3|702020_10|702021_5|703001_20|703002_3|703011_25|703012_4|703013_1";
const boxes = "703021_1|704001_1|704004_1|704002_5|704003_2|704011_1|704012_2|704013_1|704021_10|704022_3|719101_25";
const equipment =
  "710001_4|710002_1|710003_1|711003_1|711004_1|712001_2|712002_1|713001_1|713004_1|714001_3|714003_1|716001_4|717001_1";
const special = "706001_2|708104_1|709001_1|709304_12|709104_60|709305_49|721001_900";
/** Gems that can be merged, break through, be refined and be recast. */
const gems = [
  "723101_7|723501_4|723201_5|723601_2|723301_3|723401_3|723701_2|723801_1|723204_2|723305_1",
  "723107_3|723507_1|723210_1|723311_1|723001_2500",
].join("|");
/** Treasures to make and raise, divine gear for a hero, three of a kind for a better one, and what all of it takes. */
const treasures = "716011_1|716104_2|716706_1|706001_40|718001_1|718002_1|718003_4|718004_1|718007_1|718109_1";
const divineThings = "702431_800|702432_20|702433_20|702434_20";
const ores = "702010_12";
const lanterns = "702015_99|702051_12|702052_8|702053_8|702054_8|702231_15|702238_15|400072_40";
/** What raises seeds on the farm, food for beasts, and tickets for other orders. */
const journeys = "702221_60|704221_2|702007_15";
/** What the guild's treasury and its battle skills take. */
const forGuild = "702181_500|702182_60";
/** What raises a territory, protects its cells and lets heroes go out for more. */
const forTerritories = "701017_5000|702004_5|702005_10";
/** What the altar, the wheels and the lotteries take. */
const lots =
  "702011_30|702012_30|207013_20|207014_2|701015_2|207015_30|207016_30|702009_30|702021_20|702024_5|702041_30|702232_20|702233_20";
/** What it takes to exchange treasures, curios and heroes, and vouchers for draws. */
const exchanges = "702241_40|702242_5|207014_6|701015_4|702022_300";
const fortunes = "701011_20000|600001_4|704031_3|704032_2|702201_40";
/** Divine stones: three that break through together, one that has, fodder for it, and what all else takes. */
const stones =
  "800001_5|800002_2|800005_3|800006_1|800011_1|800022_3|800023_12|720101_999|720102_5|720103_1|720104_3|720105_2|702016_3|702017_3";
/** Coins of the gem shop and of the shop beside the daily selection. */
const coins = "206087_200|206088_120";
/** Inscriptions for a page that needs one more level for its great work, and what others take. */
const inscriptions = [
  "620501_1|620502_1|620503_1|620504_1|630501_1|630502_1|630503_1|630504_1|640501_1|640502_1|640503_1|640404_1",
  "650903_1|660501_1|660502_1|620101_3|704213_2|704211_2|704212_1|702301_500|702013_8",
].join("|");
/** Curios for a hero of the water, and what they grow and change with. */
const curios = [
  "730001_1|730003_2|730005_1|730007_1|730009_1|730012_2|730014_1|730016_1",
  "733114_1|733211_1|733311_1|733411_1|734114_1|734213_1|734411_1|735114_1|735312_1|735402_1",
  "702421_2000|702422_5|704041_5|704042_2|702014_5",
].join("|");
/** What relics take, and two of their skins. */
const forRelics = "702401_3000|702402_400|702403_400|702404_30|702411_1|702412_1";
/** Fairy artifacts, what they grow with, what awakens equipment, and skins with what these take. */
const finery = "717002_2|717011_3|717012_1|706003_900|706002_60|791041_1|793052_1|702107_100";
/** Fates with their levels and experience: two that can be fused, one that needs a bite more, and some of each kind. */
const fates = [
  [600014, 10, 4000],
  [600054, 10, 4000],
  [600034, 9, 3900],
  [600104, 5, 930],
  [600215, 9, 9900],
  [600023, 1, 0],
  [600042, 3, 50],
] as const;

const letter = {
  title: "欢迎来到江湖",
  text: "少侠，欢迎来到{#3b9063 江湖}！{br}前路漫漫，这些盘缠请务必收下。{br}愿你广结良友，早日扬名天下！",
  things: readPairs("701002_350|702006_5"),
};

/** The first line-up: heroes and their positions. */
const team = "20305_1|10405_0|10203_3|20605_4";

/** All tasks of a realm. */
const wholeRealm = 0b111_111_111;

/** Things to try every screen with, for developers. Each hero is about to grow in another way, or is there to help with it. What it takes is in one of the boxes. */
const heroes: readonly [template: number, more?: Partial<Hero>][] = [
  // an advance, a star-up with its copy and a star task
  [60405, { lev: 20 }],
  [10405],
  [10505],
  [20409, { lev: 180, insqua: 6, task: 0b0001 }],
  // the last layers of a realm, and the trial at its end with somebody to help
  [40313, { lev: 270, insqua: 6, task: 0b001_111_111 }],
  [40305],
  [30313, { lev: 280, insqua: 6, task: wholeRealm }],
  [20613, { lev: 260, insqua: 6 }],
  // one who can be turned back, and one who can become another, with two copies of him
  [50406, { lev: 60, insqua: 2 }],
  [20506, { lev: 40, insqua: 1 }],
  [30505],
  [30505],
  // for the shrine
  ...[101, 101, 201, 201, 301, 401, 501, 601].map((family): [number] => [family * 100 + 1]),
  ...[102, 202, 302, 302, 302, 402].map((family): [number] => [family * 100 + 3]),
];

/** With what a new player begins: a few heroes in a line-up, and a letter. Developers have something of every kind. */
export const welcome = feature({
  begin(player) {
    sendMail(player, letter);
    lineUp(player);
    if (isDeveloper(player)) equip(player);
    player.atEnd(tellScores);
  },
});

/** So many more cells his bag has, that there is room for what he tries out. */
const moreCells = 150;

function equip(player: Player): void {
  player.bag.widen(moreCells);
  player.gain(
    readPairs(
      [
        currencies,
        useful,
        coins,
        boxes,
        equipment,
        special,
        treasures,
        divineThings,
        gems,
        ores,
        lanterns,
        lots,
        journeys,
        forTerritories,
        forGuild,
        exchanges,
        fortunes,
        stones,
        inscriptions,
        curios,
        forRelics,
        finery,
      ].join("|"),
    ),
  );
  player.bag.add(703003, 1, { endtime: seconds() + inSeconds.week });
  for (const { type, value } of readPairs("703001_30|706001_5")) player.warehouse.add(type, value);
  for (const [template, more] of heroes) player.heroes.add(template, more);
  for (const [fate, level, experience] of fates) addFate(player, fate, level, experience);
  wakeRelics(player);
}

/** Two relics are there, one of them about to take the other; the third waits for its last task. */
function wakeRelics(player: Player): void {
  const tasks = [1, 2, 3].flatMap(index => tasksOf(player.world, index));
  for (const task of tasks.slice(0, -1)) claim(player, task);
  relics.of(player).grown[1] = { ...beginning(), lev: 59, exp: 100, skilllev: 3, jllev: 2 };
}

function lineUp(player: Player): void {
  lineUpsOf(player)[ADVENTURE].heroes = readPairs(team).map(({ type, value: pos }) => {
    const { cardonlyid: id } = player.heroes.add(type);
    introduce(player, type);
    return { id, pos };
  });
}
