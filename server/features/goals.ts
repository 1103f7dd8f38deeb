import { deedGoal, findPlace, type Player, RankKind, stateGoal, WealthType } from "#server/feature";
import { ADVENTURE, membersOf } from "./heroes/formations";
import "./draws/kinds";
import { friendsOf } from "./social/friendships";

// What tables ask of players, by the numbers in their column 目标类型. Whoever has tasks imports this file.

const reached =
  (kind: number) =>
  (player: Player): number =>
    findPlace(player, kind)?.value ?? 0;

stateGoal(1, player => player.level);
stateGoal(2, reached(RankKind.STAGE));
stateGoal(3, reached(RankKind.POWER));
stateGoal(4, reached(RankKind.ENDLESS));
stateGoal(5, player => friendsOf(player).length);

// what is done every day
deedGoal(11, "dayPlayed");
deedGoal(12, "idleClaimed");
deedGoal(13, "quickHunt");
deedGoal(14, "dailyInstance");
deedGoal(15, "expedition");
deedGoal(16, "giftSent");
deedGoal(17, "forged");
deedGoal(18, "targetClaimed");
// whatever random boxes bring, nobody was called
deedGoal(19, "draw", ({ type }) => type < 100);

// battles, by their kinds
deedGoal(21, "fought", ({ type }) => type === 1);
deedGoal(22, "fought", ({ type }) => type === 9);
deedGoal(23, "fought", ({ type }) => type === 23);

// for the player's guild
deedGoal(1801, "guildDonated");
deedGoal(1802, "fought", ({ type }) => type === 11);
deedGoal(1803, "fought", ({ type }) => type === 12);
deedGoal(1804, "arenaFight");

// what events ask for besides
stateGoal(2401, player => Math.floor(reached(RankKind.TOWER)(player) / 1000));
deedGoal(2402, "spent", ({ thing }) => thing === WealthType.YB);
/** The draws of the altar, where players wish. */
const wishes = [13, 14, 15, 16, 17];
deedGoal(2403, "draw", ({ type }) => wishes.includes(type));

// heroes
stateGoal(101, ({ heroes }) => heroes.all.length);
stateGoal(102, ({ heroes }) => Math.max(0, ...heroes.all.map(({ lev }) => lev)));
stateGoal(103, ({ heroes }) => heroes.bestStar);
deedGoal(104, "starUp");
deedGoal(105, "heroLevel");
stateGoal(106, ({ heroes }) => Math.max(0, ...heroes.all.map(({ insqua }) => insqua)));
deedGoal(107, "heroSkill");
stateGoal(108, ({ heroes }) => heroes.all.reduce((sum, { worn = [] }) => sum + worn.length, 0));
stateGoal(109, player => membersOf(player, ADVENTURE).length);
