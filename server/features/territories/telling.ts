/*
 * Turns the holdings of cells into the messages that clients show, and keeps a short log for each
 * player of what happened at cells. A holder is looked up as a stranger first and otherwise as a
 * player of this world; both ways end in the same shape, so the messages needn't tell them apart.
 * Showing a cell or an area isn't a mere read: it harvests the holdings, which searches the hours
 * not yet searched and may add finds to them. The log keeps ids and raw things, and they become
 * names and items only when it is sent.
 */
import type { Pair } from "#client/game/resource/format/lists";
import { type CellRow, RAID } from "#client/gamePlay/rules/territories";
import { asItem, type Player, record, seconds, type World } from "#server/feature";
import { type Entrant, nameOf } from "../contests/entrants";
import { showStranger, strangerOf } from "../contests/strangers";
import { ADVENTURE } from "../heroes/formations";
import { summarize } from "../social/profiles";
import { showAlone, showFeatures } from "../social/shownHero";
import { findRow, type Holding, holdingsOf, lifeOf, protectionOf, stateOf } from "./cells";
import { harvest } from "./harvest";

type Shown = netData.Body<netData.pbDisPlayFormationSingle>;

// ---- cells

/** Somebody who holds a cell, as lists show him. */
function faceOf(world: World, holder: Entrant): netData.Body<netData.stSimpleDisplayInfo> {
  const stranger = strangerOf(world, holder);
  if (!stranger) {
    const player = world.player(holder)!;
    // Where both parts have a field of the same name, the one from `simpleinfo` wins, as it is
    // spread last.
    return { ...summarize(player), ...showFeatures(player).simpleinfo };
  }
  const { name, look, headFrame, level, vipLevel } = stranger;
  return { myname: name, headId: look, bodyId: look, headframeid: headFrame, lev: level, viplev: vipLevel };
}

/** The heroes who defend a cell, by their positions. */
function heroesOf(world: World, { holder, defenders }: Holding): (Shown | undefined)[] {
  const stranger = strangerOf(world, holder);
  if (!stranger) {
    const player = world.player(holder)!;
    return defenders.map(({ hero: id }) => {
      const hero = player.heroes.find(id);
      return hero && showAlone(player, hero);
    });
  }
  const { formations, formationOnlyIds } = showStranger(world, stranger);
  // Defenders of a stranger are stored with hero 0, so their heroes can only be found through the
  // position in his formation.
  const places = formationOnlyIds![ADVENTURE].onlyId!;
  return defenders.map(({ pos }) => {
    const hero = formations!.find(({ cardonlyid }) => cardonlyid === places[pos]);
    return hero && { ...hero, owner: {} };
  });
}

function showDefence(world: World, holding: Holding): netData.Body<netData.pbFullDataFormationInfo> {
  const { holder, defenders, array } = holding;
  const heroes = heroesOf(world, holding);
  return {
    formationType: RAID,
    cardinfos: defenders.flatMap((defender, index) => {
      const cardinfo = heroes[index];
      // Life goes out in ten-thousandths, healed up to now: 0.25 left two hours ago gives 0.25 +
      // 7201 / 28800, sent as 5000.
      const curhp = Math.floor(lifeOf(holding, defender) * 10_000);
      // Defenders without a hero are dropped only here; filtering them earlier would shift the
      // indexes.
      return cardinfo ? { playeronlyid: holder, curhp, cardpos: defender.pos, formationtype: RAID, cardinfo } : [];
    }),
    publicinfos: [{ formationtype: RAID, publicinfo: { zhenfatype: array } }],
  };
}

/** A cell with all that lies there. */
export function showCell({ world }: Player, holding: Holding): netData.Body<netData.pbTerritoryCellDetail> {
  const { area, pos, holder, since } = holding;
  const { minutes, finds } = harvest(holding, findRow(world, area, pos)!);
  const { myname, headId, bodyId, lev, viplev, headframeid, clanname } = faceOf(world, holder);
  return {
    areatype: area,
    cellindex: pos,
    playeronlyid: holder,
    playername: myname,
    headid: headId,
    bodyid: bodyId,
    snatchstarttime: since,
    formulacounter: minutes,
    formulaitems: finds.map(asItem),
    formationInfo: showDefence(world, holding),
    protectendtime: protectionOf(world, holder),
    level: lev,
    viplevel: viplev,
    headframeid,
    clanname,
  };
}

export function tellArea(player: Player, area: number): void {
  const { world, id } = player;
  // Cells with guards have no holding, so they are absent from the message.
  const holdings = stateOf(world).holdings.filter(holding => holding.area === area);
  player.send("31.66", {
    askeronlyid: id,
    areatype: area,
    infos: holdings.map(holding => {
      const { myname, headId, headframeid } = faceOf(world, holding.holder);
      return {
        areatype: area,
        cellindex: holding.pos,
        playername: myname,
        headid: headId,
        snatchstarttime: holding.since,
        protectendtime: protectionOf(world, holding.holder),
        itemids: harvest(holding, findRow(world, area, holding.pos)!).finds.map(({ type }) => type),
        headframeid,
      };
    }),
  });
}

export const tellCells = (player: Player): void =>
  player.send("31.70", {
    askeronlyid: player.id,
    infos: holdingsOf(player.world, player.id).map(holding => showCell(player, holding)),
  });

// ---- what has happened

/** As the client names it. */
export const Event = { LOST: 0, HELD: 1, FAILED: 2, ROBBED: 3 } as const;

interface Report {
  type: number;
  time: number;
  /** The other one. He is kept by his id, since players rename themselves. */
  rival: Entrant;
  area: number;
  pos: number;
  things: readonly Pair[];
}

const mostReports = 10;
/**
 * Oldest first; `report` relies on this order when it cuts the list.
 */
const reports = record("territoryReports", () => ({ all: [] as Report[] }));

export function report(
  player: Player,
  type: number,
  { type: area, pos }: CellRow,
  rival: Entrant,
  things: readonly Pair[] = [],
): void {
  const kept = reports.of(player);
  // With ten entries kept, an eleventh pushes out the oldest.
  kept.all = [...kept.all, { type, time: seconds(), rival, area, pos, things }].slice(-mostReports);
}

/**
 * Sends the newest first. `toReversed` makes a copy, so the stored order stays as it is.
 */
export const tellReports = (player: Player): void =>
  player.send("31.90", {
    playeronlyid: player.id,
    infos: reports
      .of(player)
      .all.toReversed()
      .map(({ type, time, rival, area, pos, things }) => ({
        rectype: type,
        owneronlyid: player.id,
        time,
        targetname: nameOf(player.world, rival),
        areatype: area,
        cellindex: pos,
        items: player.asItems(things),
      })),
  });
