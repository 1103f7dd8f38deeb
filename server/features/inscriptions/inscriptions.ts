/*
 * Keeps a player's inscriptions in a bag and lets him write them on numbered pages for his heroes
 * to wear. A page holds ids of inscriptions in the bag and a hero holds the number of his page, so
 * attributes and skills are worked out from these links whenever they are asked for. Requests
 * first check everything that can be refused, then change the record, then tell the client about
 * the page or inscription and the heroes concerned. New inscriptions also arrive as items, through
 * the part of the feature that keeps them.
 */
import { hasBannedWord } from "#client/game/resource/format/bannedWords";
import { constants } from "#client/gamePlay/rules/constants";
import { functions } from "#client/gamePlay/rules/functions";
import {
  firstExtraPlace,
  hasRoomFor,
  type Inscription,
  inscription,
  pageAttributes,
  pageSkills,
  placesOnPage,
  typeOfPlace,
} from "#client/gamePlay/rules/inscriptions";
import { emMingwenRet } from "#messages/codes";
import { answeredAs, feature, type Hero, type Player, record, refuse, type World } from "#server/feature";
import { bannedWords } from "#server/world/bannedWords";
import { isOpen } from "../functions";

const { FUNC, ERR_MINGWEN, LEVEL_MAX, ITEM, RES, GRADE_SUCC, RESLOVE_MAX, RESLOVE_SUCC, RESLOVE_EMPTY } = emMingwenRet;
const { PAGE, PAGE_EMPTY, POS, TAKEOFF, WEAR, SUBTYPE_LIMIT, MINGWEN_SAME, ERR_HERO } = emMingwenRet;
const { HERO_PAGE_SAME, HERO_WEAR_SUCC, MINGWEN_CELL, MINGWEN_CELL_UNLOCK, MINGWEN_CANT_UNLOCK } = emMingwenRet;
const { NAME_EMPTY, NAME_SIZE, NAME_FILTER, NAME_EXIST, NAME_SAME, NAME_SUCC } = emMingwenRet;

/** The type of inscriptions in the item table: whoever gets such an item gets the inscription. */
const INSCRIPTION = 25;
/** The result of using an item whose inscriptions find no room. */
const BAG_FULL = 26;
const mostResolved = 15;
/**
 * Counted in characters, not bytes: six Chinese characters still fit.
 */
const longestName = 6;
/**
 * Spaces and punctuation fail, as do characters outside this range. The empty name would fail too,
 * but has a code of its own.
 */
const letters = /^[a-zA-Z0-9\u4e00-\u9fa5]+$/;

/**
 * `onlyId` stays the same for good and is what pages refer to; `baseId` is the row in the table
 * and changes with an upgrade.
 */
interface Owned {
  onlyId: number;
  baseId: number;
}

/**
 * Requests, messages and `hero.mingwen` count pages from 1, while the list of pages starts at 0.
 */
interface Page {
  name: string;
  /** The inscription in each place, 0 for none. */
  places: number[];
  /** The extra places that were opened. */
  opened: number[];
}

const kept = record("inscriptions", () => ({ bag: [] as Owned[], pages: [] as Page[] }));

const firstNames = ["兰谱", "竹谱", "菊谱", "梅谱", "松谱"];

/** All pages; those that nobody has used yet are blank. */
function pagesOf(player: Player): readonly Page[] {
  const { pages } = kept.of(player);
  // Missing pages are added to the record itself, also for players who have some already. If five
  // are kept and the table allows seven, 第6页 and 第7页 are added; the old ones stay as they are.
  for (let index = pages.length; index < player.world.tables.constant(constants.INSCRIPTION_PAGES); index++)
    pages.push({ name: firstNames[index] ?? `第${index + 1}页`, places: Array(placesOnPage).fill(0), opened: [] });
  return pages;
}

// ---- the bag

export const inscriptionBag = (player: Player): readonly Owned[] => kept.of(player).bag;

const find = (player: Player, id: number): Owned | undefined =>
  inscriptionBag(player).find(({ onlyId }) => onlyId === id);

/**
 * May fall below zero, because `addInscription` doesn't look at the limit.
 */
const freeCells = (player: Player): number =>
  player.world.tables.constant(constants.INSCRIPTION_BAG) - inscriptionBag(player).length;

/**
 * Takes anything with a `baseId`. A number that the table lacks is an error of the data and
 * throws, instead of being refused with a code.
 */
function rowOf({ tables }: World, { baseId }: Pick<Owned, "baseId">): Inscription {
  const row = tables.get("mydb_mingwen_tbl").find(baseId);
  if (!row) throw new Error(`no inscription ${baseId}`);
  return row.as(inscription);
}

/** The bag with all pages. Only this message takes inscriptions away. */
const tellAll = (player: Player): void =>
  player.send("3.161", {
    packageData: [...inscriptionBag(player)],
    pageData: pagesOf(player).map((_, index) => showPage(player, index + 1)),
  });

/** A new inscription comes into the bag. Nothing is lost when it is full. */
export function addInscription(player: Player, baseId: number): Owned {
  const info = { onlyId: player.world.newId(), baseId };
  kept.of(player).bag.push(info);
  player.send("3.168", { info });
  return info;
}

// ---- pages

function showPage(player: Player, index: number): netData.Body<netData.stMingwenPageInfo> {
  // The index must be that of an existing page; requests make sure of it through `ask`.
  const { name, places, opened } = pagesOf(player)[index - 1];
  return {
    index,
    szName: name,
    onlyIds: places.map((id, place) => ({ itemid: place, itemcount: id })),
    unlockcells: opened.map(place => ({ itemid: typeOfPlace(place), itemcount: place })),
  };
}

/** What stands on a page, in the order of its places. */
const written = (player: Player, { places }: Page): Owned[] => places.flatMap(id => find(player, id) ?? []);

/**
 * Empty places fall out, so the rows no longer tell where they stood. No page gives no rows, and
 * thus no attributes or skills.
 */
const rowsOn = (player: Player, page: Page | undefined): Inscription[] =>
  page ? written(player, page).map(one => rowOf(player.world, one)) : [];

/**
 * A hero without a page has 0 or nothing in `mingwen`.
 */
const pageOf = (player: Player, { mingwen = 0 }: Hero): Page | undefined =>
  mingwen ? pagesOf(player)[mingwen - 1] : undefined;

/** A page is another one now: who wears it is told anew. */
function tellPage(player: Player, index: number): void {
  player.send("3.169", { info: showPage(player, index) });
  tellWearers(player, index);
}

function tellWearers(player: Player, ...pages: number[]): void {
  // Heroes without a page count as 0, which matches no page, as these start at 1.
  for (const hero of player.heroes.all) if (pages.includes(hero.mingwen ?? 0)) player.heroes.tell(hero);
}

/** The page of a request; it is refused while inscriptions are closed. */
function ask(player: Player, index: number): Page {
  if (!isOpen(player, functions.GRAPH)) refuse(FUNC);
  // Both 0 and a number past the last page find nothing and are refused.
  return pagesOf(player)[index - 1] ?? refuse(PAGE);
}

/** Why an inscription can't be put into a place of a page, as the code for it. */
function findObstacle(player: Player, page: Page, place: number, owned: Owned): number | undefined {
  const row = rowOf(player.world, owned);
  // The type is compared before anything else, so an inscription of the wrong type gets `POS` even
  // if it stands elsewhere on the page.
  if (typeOfPlace(place) !== row.type) return POS;
  if (page.places.includes(owned.onlyId)) return MINGWEN_SAME;
  // What stands in the place now will make way, so it doesn't count towards the limit. With two of
  // a kind in places 0 and 1, a third may go into place 1 but not into place 2.
  const others = written(player, page).filter(({ onlyId }) => onlyId !== page.places[place]);
  const rows = others.map(other => rowOf(player.world, other));
  return hasRoomFor(row, rows) ? undefined : SUBTYPE_LIMIT;
}

function findNameError(player: Player, page: Page, name: string): number | undefined {
  if (!name) return NAME_EMPTY;
  // Spreading the string counts a character made of two code units once, where `length` would
  // count it twice.
  if ([...name].length > longestName) return NAME_SIZE;
  if (!letters.test(name) || hasBannedWord(name, bannedWords())) return NAME_FILTER;
  // Has to come before the search through all pages, which would find this page itself and report
  // the name as taken.
  if (name === page.name) return NAME_SAME;
  return pagesOf(player).some(other => other.name === name) ? NAME_EXIST : undefined;
}

/** Inscriptions are collected, improved, and written on pages, each of which any number of heroes may wear. */
export const inscriptions = feature({
  // heroes come after them: their power counts what stands on their pages
  order: 5,
  enter: tellAll,
  keeps: {
    [INSCRIPTION]: {
      add(player, item, count) {
        // The item is not the inscription: its row names the one that it brings. Room isn't
        // checked here, since `fits` answers that.
        const baseId = player.world.tables.get("mydb_item_base_tbl_utf8").find(item)!.number("铭文id");
        for (let i = 0; i < count; i++) addInscription(player, baseId);
      },
      // Each single thing needs a cell: counts of 1 and 3 need four free ones.
      fits: (player, things) => things.reduce((sum, { value }) => sum + value, 0) <= freeCells(player),
      full: BAG_FULL,
    },
  },
  // Other players get the numbers of the table instead of `onlyId`, with 0 for an empty place so
  // that positions are kept.
  shows: player => ({
    mingwenPages: pagesOf(player).map(({ places }) => ({ baseid: places.map(id => find(player, id)?.baseId ?? 0) })),
  }),
  heroes: {
    attributes: (player, hero) => pageAttributes(rowsOn(player, pageOf(player, hero))),
    skills: (player, hero) =>
      pageSkills(rowsOn(player, pageOf(player, hero)), player.world.tables.constant(constants.INSCRIPTION_CORE_LEVELS)),
  },

  "3.162": answeredAs("3.167", (player, { pageVal, szName }) => {
    const page = ask(player, pageVal);
    const name = szName.trim();
    const error = findNameError(player, page, name);
    if (error) refuse(error);
    page.name = name;
    // A name changes nobody's power, so the heroes who wear the page aren't told.
    player.send("3.169", { info: showPage(player, pageVal) });
    return NAME_SUCC;
  }),

  "3.163": answeredAs("3.167", (player, { pageVal, pos, onlyId }) => {
    const page = ask(player, pageVal);
    // An empty place holds 0, so the comparison must be with undefined, which stands for a place
    // that the page doesn't have.
    if (page.places[pos] === undefined) refuse(POS);
    const owned = find(player, onlyId) ?? refuse(ERR_MINGWEN);
    // The same request puts on and takes off: naming what already stands in the place removes it,
    // and none of the checks for putting on are needed then.
    const isThere = page.places[pos] === onlyId;
    if (!isThere) {
      if (pos >= firstExtraPlace && !page.opened.includes(pos)) refuse(MINGWEN_CELL);
      const obstacle = findObstacle(player, page, pos, owned);
      if (obstacle) refuse(obstacle);
    }
    // Whatever stood there before is just no longer named by the page; it remains in the bag.
    page.places[pos] = isThere ? 0 : onlyId;
    tellPage(player, pageVal);
    return isThere ? TAKEOFF : WEAR;
  }),

  "3.170": answeredAs("3.167", (player, { pageVal }) => {
    const page = ask(player, pageVal);
    if (!written(player, page).length) refuse(PAGE_EMPTY);
    // Opened places stay open, and heroes keep the number of the page. They get nothing from it
    // until something is written there again.
    page.places.fill(0);
    tellPage(player, pageVal);
    return TAKEOFF;
  }),

  "3.186": answeredAs("3.167", (player, { page: index, ntype, pos }) => {
    const page = ask(player, index);
    if (!isOpen(player, functions.GRAPH_PLACES)) refuse(FUNC);
    // The client names the type along with the place, and both must agree with the rules.
    const isExtra = pos >= firstExtraPlace && pos < placesOnPage && ntype === typeOfPlace(pos);
    if (!isExtra || page.opened.includes(pos)) refuse(MINGWEN_CANT_UNLOCK);
    const { tables } = player.world;
    // Comes after all checks and before the place is opened, so a player without enough knives is
    // refused with `ITEM` and the page stays as it was.
    player.pay(
      [{ type: tables.constant(constants.INSCRIPTION_KNIFE), value: tables.constant(constants.INSCRIPTION_KNIVES) }],
      ITEM,
    );
    page.opened.push(pos);
    // A newly opened place is empty and gives nothing, so wearers needn't be told.
    player.send("3.169", { info: showPage(player, index) });
    return MINGWEN_CELL_UNLOCK;
  }),

  "3.166": answeredAs("3.167", (player, { pageVal, cardOnlyId }) => {
    const page = ask(player, pageVal);
    const hero = player.heroes.find(cardOnlyId) ?? refuse(ERR_HERO);
    if (hero.mingwen === pageVal) refuse(HERO_PAGE_SAME);
    if (!written(player, page).length) refuse(PAGE_EMPTY);
    // Replaces the hero's former page, if he had one. Nothing is noted on the page itself, which
    // is why several heroes can share it.
    hero.mingwen = pageVal;
    player.heroes.tell(hero);
    return HERO_WEAR_SUCC;
  }),

  "3.164": answeredAs("3.167", (player, { onlyId }) => {
    if (!isOpen(player, functions.GRAPH)) refuse(FUNC);
    const owned = find(player, onlyId) ?? refuse(ERR_MINGWEN);
    // Costs stand in the row of the present level, and `gid2` is the number of the next one: 10101
    // becomes 10201. The last level has none.
    const { gid2, costItem, costCoin } = rowOf(player.world, owned);
    if (!gid2) refuse(LEVEL_MAX);
    player.pay(costItem, ITEM);
    player.pay(costCoin, RES);
    // Pages refer to `onlyId`, so they show the new level without being changed.
    owned.baseId = gid2;
    player.send("3.168", { info: owned });
    // One inscription may stand on several pages, and the wearers of all of them grow stronger. An
    // index of 2 becomes page 3.
    const pages = pagesOf(player).flatMap(({ places }, index) => (places.includes(onlyId) ? index + 1 : []));
    tellWearers(player, ...pages);
    player.did("inscriptionUp");
    return GRADE_SUCC;
  }),

  "3.165": answeredAs("3.167", (player, { onlyIds }) => {
    if (!isOpen(player, functions.GRAPH)) refuse(FUNC);
    if (onlyIds.length > mostResolved) refuse(RESLOVE_MAX);
    const isWritten = (id: number): boolean => pagesOf(player).some(({ places }) => places.includes(id));
    // An id given twice would bring its gains twice while a single inscription leaves the bag.
    if (!onlyIds.length || onlyIds.some(isWritten) || new Set(onlyIds).size < onlyIds.length) refuse(RESLOVE_EMPTY);
    const used = onlyIds.map(id => find(player, id) ?? refuse(ERR_MINGWEN));
    const gains = used.flatMap(one => rowOf(player.world, one).resolve);
    const own = kept.of(player);
    // Compares the objects that `find` took from this same bag. The bag is a new list afterwards,
    // so one fetched earlier still has the old contents. Pages need no change, as nothing written
    // on them gets this far.
    own.bag = own.bag.filter(one => !used.includes(one));
    player.gain(gains);
    tellAll(player);
    player.show(gains);
    return RESLOVE_SUCC;
  }),
});
