import { readPairs } from "#client/game/resource/format/lists";
import { inSeconds } from "#client/game/resource/format/times";
import { feature, type Hero, type Player, seconds, sendMail } from "#server/feature";
import { isDeveloper } from "./developers";
import { addFate } from "./fates/fates";
import { ADVENTURE, lineUpsOf, tellScores } from "./heroes/formations";
import { introduce } from "./heroes/library";

const currencies = "701001_2000000|701002_1000|701009_100|701013_2000000";
const useful = "702001_5|702002_1|702006_12|702011_3|702020_10|702021_5|703001_20|703002_3|703011_25|703012_4|703013_1";
const boxes = "703021_1|704001_1|704004_1|704002_5|704003_2|704011_1|704012_2|704013_1|704021_10|704022_3|719101_25";
const equipment =
  "710001_4|710002_1|710003_1|711003_1|711004_1|712001_2|712002_1|713001_1|713004_1|714001_3|714003_1|716001_1|717001_1|718001_1";
const special = "706001_2|708104_1|709001_1|709304_12|709104_60|709305_49|720002_1|720005_1|721001_60|730002_1";
const gems = "723101_3|723204_2|723305_1";
const fortunes = "701011_20000|600001_4|704031_3|704032_2|702201_40";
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

function equip(player: Player): void {
  player.gain(readPairs([currencies, useful, boxes, equipment, special, gems, fortunes].join("|")));
  player.bag.add(703003, 1, { endtime: seconds() + inSeconds.week });
  for (const { type, value } of readPairs("703001_30|706001_5|723401_2")) player.warehouse.add(type, value);
  for (const [template, more] of heroes) player.heroes.add(template, more);
  for (const [fate, level, experience] of fates) addFate(player, fate, level, experience);
}

function lineUp(player: Player): void {
  lineUpsOf(player)[ADVENTURE].heroes = readPairs(team).map(({ type, value: pos }) => {
    const { cardonlyid: id } = player.heroes.add(type);
    introduce(player, type);
    return { id, pos };
  });
}
