import { type Player, seconds, startOf, today } from "#server/feature";
import { party } from "./party";
import { type Encounter, foesOf, type Round, roundOf, type Supply } from "./round";

/** Results of everything about the dreamland go out under this id. */
export const RESULT = "9.34";

const showSupply = ({ used, more }: Supply) => ({ itemid: used, itemcount: more });

const showEncounter = ({ kind, about, count, isTaken }: Encounter) => ({
  info: { itemid: kind, itemcount: Number(isTaken ?? false) },
  parm1: about,
  parm2: count,
});

/** The areas of beaten guards; nobody sees into the others. */
const showAreas = (foes: readonly number[], { foes: lives, areas }: Round) =>
  areas.flatMap((places, area) => (lives[area] ? [] : [{ monId: foes[area], infos: places.map(showEncounter) }]));

/** How far the player has come today. */
export function tellRound(player: Player): void {
  const round = roundOf(player);
  const foes = foesOf(player, round);
  player.send("9.25", {
    nIndex: round.cleared,
    monsters: foes.map((itemid, place) => ({ itemid, itemcount: Math.ceil(round.foes[place] * 10_000) })),
    events: showAreas(foes, round),
    tVal: { itemid: round.beaten, itemcount: round.claimed },
    hVal: showSupply(round.healing),
    dVal: showSupply(round.expelling),
    trVal: showSupply(round.calls),
    verTime: startOf(today() + 1) - seconds(),
    buffs: Object.entries(round.blessings).map(([id, level]) => ({ itemid: Number(id), itemcount: level })),
    keyNum: round.keys,
  });
}

/** The party comes first: without one the client forgets the floor that it shows. */
export function tellAll(player: Player): void {
  party.tell(player);
  tellRound(player);
}
