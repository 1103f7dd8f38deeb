import type { Gamer } from "./Gamer";
import { adventure, hunt } from "./habits/adventure";
import { astrology } from "./habits/astrology";
import { book, campTowers, endless, expedition, instances, tower } from "./habits/battles";
import { bosses, crossServerBosses, diceBoard } from "./habits/bosses";
import { championships } from "./habits/championships";
import { clearance } from "./habits/clearance";
import { arena } from "./habits/contests";
import { crossArena } from "./habits/crossArena";
import { draws } from "./habits/draws";
import { dreamland } from "./habits/dreamland";
import { errands } from "./habits/errands";
import { escort } from "./habits/escort";
import { exchanges } from "./habits/exchanges";
import { fairs } from "./habits/fairs";
import { farm } from "./habits/farm";
import { awakening, beasts, curios, gems, greatGear, inscriptions, treasures } from "./habits/finery";
import { friends } from "./habits/friends";
import { gear } from "./habits/gear";
import { guild } from "./habits/guild";
import { guildFights } from "./habits/guildFights";
import { arrays, arts, crystal, elixirs, heroes, lineUp, room, stars } from "./habits/heroes";
import { kingsContest } from "./habits/kingsContest";
import { kingsRoad } from "./habits/kingsRoad";
import { ladder } from "./habits/ladder";
import { matchThree } from "./habits/matchThree";
import { gemDungeon, hunts, peachGarden } from "./habits/mines";
import { pickedPrizes } from "./habits/pickedPrizes";
import { relics } from "./habits/relics";
import { rewards } from "./habits/rewards";
import { shops } from "./habits/shops";
import { tasks } from "./habits/tasks";
import { teams } from "./habits/teams";
import { harvest, occupy } from "./habits/territories";
import { things } from "./habits/things";
import { warGodAltar } from "./habits/warGodAltar";
import { warGodBattlefield } from "./habits/warGodBattlefield";
import { fates, stones } from "./habits/worn";

/**
 * What a player does, in the order in which he thinks of it: he takes what is there, puts it to use, and fights.
 *
 * A new feature is a function of a few lines, in a file of its own. It sends the requests of which a player with some sense
 * would think; `ask` tells whether one was of use, and those that are refused cost nothing:
 *
 * ```ts
 * export function gems(me: Gamer): void {
 *   for (const { cardonlyid } of me.team) while (me.ask("3.61", { cardonlyid, slot: 0 }));
 * }
 * ```
 */
export const habits: { readonly [name: string]: (me: Gamer) => void } = {
  tasks,
  rewards,
  harvest,
  fairs,
  pickedPrizes,
  astrology,
  things,
  room,
  draws,
  exchanges,
  lineUp,
  gear,
  stars,
  relics,
  heroes,
  arts,
  arrays,
  crystal,
  elixirs,
  fates,
  stones,
  awakening,
  gems,
  curios,
  treasures,
  greatGear,
  inscriptions,
  beasts,
  clearance,
  shops,
  adventure,
  hunt,
  book,
  tower,
  instances,
  friends,
  guild,
  guildFights,
  arena,
  crossArena,
  championships,
  warGodAltar,
  warGodBattlefield,
  escort,
  ladder,
  kingsRoad,
  kingsContest,
  teams,
  expedition,
  dreamland,
  farm,
  errands,
  bosses,
  crossServerBosses,
  matchThree,
  diceBoard,
  endless,
  campTowers,
  peachGarden,
  gemDungeon,
  hunts,
  occupy,
};
