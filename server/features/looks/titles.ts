import { sumAttributes } from "#client/gamePlay/rules/combatPower";
import { titleColumns } from "#client/gamePlay/rules/looks";
import { stQueryTitleShowRet } from "#messages/codes";
import {
  appointment,
  feature,
  type Player,
  ranking,
  record,
  refuse,
  startOf,
  today,
  type World,
} from "#server/feature";

const { QTS_WORN, QTS_OFF, QTS_NOTITLE, QTS_CHANGED } = stQueryTitleShowRet;
/** How a title has changed. */
const Change = { INIT: 1, ADD: 2, DEL: 3, MOD: 4 } as const;
/** The end of titles that last. */
const NEVER = -1;

const kept = record("titles", () => ({
  /** When each title ends, in seconds. */
  owned: {} as Record<number, number>,
  /** The one over his head, 0 for none. */
  worn: 0,
  /** Letters that came while the player was away. */
  missed: [] as number[],
}));

const titleEnds = appointment("titleEnds", (player: Player, { title }: { title: number }) => takeTitle(player, title));

/** The title over a player's head, 0 for none. */
export const wornTitle = (player: Player): number => kept.seenOf(player).worn;

/** The titles of a player with their ends, as others are told. */
export const titlesOf = (player: Player): netData.Body<netData.stBaseItemInfo>[] =>
  Object.entries(kept.seenOf(player).owned).map(([id, end]) => ({ itemid: Number(id), itemcount: end }));

/** Gives a player a title until a second, or for good; false when he has it as long already. */
export function giveTitle(player: Player, title: number, end = NEVER): boolean {
  const { owned, missed } = kept.of(player);
  const before = owned[title];
  if (before === NEVER || (before !== undefined && end !== NEVER && end <= before)) return false;
  owned[title] = end;
  if (end === NEVER) titleEnds.cancel(player, { title });
  else titleEnds.set(player, end, { title });
  tell(player, before === undefined ? Change.ADD : Change.MOD, title);
  if (before !== undefined) return true;
  if (!player.connection) missed.push(title);
  player.heroes.changeAll();
  return true;
}

function takeTitle(player: Player, title: number): void {
  const titles = kept.of(player);
  tell(player, Change.DEL, title);
  delete titles.owned[title];
  if (titles.worn === title) wear(player, 0);
  player.heroes.changeAll();
}

const toChange = (player: Player, _uType: number, id: number) => ({
  _uType,
  _ptInfo: { nPlayerTitleID: id, nPlayerTitleTime: kept.of(player).owned[id] },
});

const tell = (player: Player, type: number, title: number): void =>
  player.send("13.1", { _Infos: [toChange(player, type, title)] });

/** Tells of all titles, also of those that he doesn't have: some may have ended while his client was cut off. */
function tellAll(player: Player): void {
  const { owned, missed } = kept.of(player);
  const stateOf = (id: number): number => {
    if (!(id in owned)) return Change.DEL;
    return missed.includes(id) ? Change.ADD : Change.INIT;
  };
  const ids = player.world.tables.get("mydb_title_tbl").rows.map(row => row.as(titleColumns).id);
  player.send("13.1", { _Infos: ids.map(id => toChange(player, stateOf(id), id)) });
  missed.length = 0;
}

function wear(player: Player, titleId: number): void {
  kept.of(player).worn = titleId;
  player.send("13.2", { titleId });
}

/** Whoever is first in a ranking at midnight has its title until the next one. */
function crown(world: World): void {
  for (const row of world.tables.get("mydb_title_tbl").rows) {
    const { id, rankType } = row.as(titleColumns);
    const [first] = rankType ? ranking(world, rankType, 1) : [];
    if (first) giveTitle(world.player(first.role)!, id, startOf(today() + 1));
  }
}

/** Titles make all heroes of a player stronger, and one of them stands over his head. */
export const titles = feature({
  // the client reckons with them as soon as it knows the heroes
  order: 4,
  enter(player) {
    tellAll(player);
    player.send("13.2", { titleId: wornTitle(player) });
  },
  newDay: crown,
  shows: player => ({ titles: titlesOf(player) }),
  heroes: {
    attributes(player) {
      const table = player.world.tables.get("mydb_title_tbl");
      const rows = Object.keys(kept.seenOf(player).owned).map(id => table.find(id)?.as(titleColumns).attr ?? []);
      return sumAttributes(...rows);
    },
  },

  "13.2"(player, { titleId }) {
    const { owned, worn } = kept.of(player);
    if (!Object.hasOwn(owned, titleId)) refuse(QTS_NOTITLE);
    wear(player, titleId === worn ? 0 : titleId);
    if (titleId === worn) return QTS_OFF;
    return worn ? QTS_CHANGED : QTS_WORN;
  },
});
