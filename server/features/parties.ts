import type { Pair } from "#client/game/resource/format/lists";
import { attributeIds } from "#client/gamePlay/rules/attributes";
import { foldAttributes, sumAttributes } from "#client/gamePlay/rules/combatPower";
import { PLACES } from "#client/gamePlay/rules/lineUps";
import { pbSetFullDataFormationRet } from "#messages/codes";
import type { Side } from "#server/battle/teams";
import { feature, type Hero, type Player, record, refuse, today } from "#server/feature";
import { arrays } from "./heroes/formations";
import { sideWith } from "./heroes/sides";
import { attributesOf } from "./heroes/strength";
import { growthOf, isUnlocked, showRelic } from "./relics/relicBook";
import { showHero } from "./social/shownHero";
import { isStationed } from "./territories/cells";

const { SUCC, FORMATION, POS, NOACTIVE, NOCARD, ETC, REPEAT, SAMEKIND } = pbSetFullDataFormationRet;
const { LEVEL, DEAD, TOOMANY, NOHIRE, CANTHIRE, INOCCUPY, NOZHENFA } = pbSetFullDataFormationRet;

/** Someone who can go with a player: a hero of his own, or one who was lent to him. */
export interface Companion {
  hero: Hero;
  /** Whose hero he is. */
  owner: number;
  /** What earlier fights have left of his life, as a part of the whole. */
  life: number;
  /** The player whose belongings make him strong, when that isn't the one with whom he goes. */
  lender?: Player;
}

/** What a mode says about the heroes who go with a player. */
export interface PartyKind {
  /** The number of its line-up in messages. */
  type: number;
  lifeOf(player: Player, hero: Hero): number;
  lent?(player: Player): readonly Companion[];
  /** The level that the player's own heroes need. */
  leastLevel?(player: Player): number;
  /** Whether nobody can be exchanged now. */
  isFixed?(player: Player): boolean;
  /** The party goes for a day, and whoever falls stays in it: the client counts him, too. */
  isDaily?: boolean;
}

/** How much life somebody with these attributes has, when a part of it is left. */
export function healthOf(attributes: readonly Pair[], life = 1): { now: number; whole: number } {
  const { MAX_HP } = attributeIds;
  const whole = Math.round(foldAttributes(sumAttributes(attributes)).find(({ type }) => type === MAX_HP)?.value ?? 1);
  return { now: life && Math.max(1, Math.round(life * whole)), whole };
}

/** A companion as "2.33" lists him. */
export function showCompanion(
  player: Player,
  { hero, owner, life, lender = player }: Companion,
): netData.Body<netData.stHerosimpleInfo> {
  const { now: hpnow, whole: hpMax } = healthOf(attributesOf(lender, hero), life);
  return { hero: showHero(lender, hero), hpnow, hpMax, hireOnlyId: owner === player.id ? 0 : owner };
}

interface Party {
  members: { owner: number; id: number; pos: number }[];
  /** The formation array and the relic, 0 for none. */
  array: number;
  relic?: number;
  /** The day on which it was chosen. */
  day?: number;
}

type PartyMember = Companion & { pos: number };

const lineUps = new Map<number, PartyLineUp>();
const kept = record("parties", () => ({ byType: {} as Record<number, Party> }));

const nobody = (): Party => ({ members: [], array: 0 });

function partyOf(player: Player, { type, isDaily }: PartyKind): Party {
  const party = kept.of(player).byType[type];
  return party && (!isDaily || party.day === today()) ? party : nobody();
}

function find(player: Player, kind: PartyKind, owner: number, id: number): Companion | undefined {
  if (owner !== player.id) return kind.lent?.(player).find(one => one.owner === owner && one.hero.cardonlyid === id);
  const hero = player.heroes.find(id);
  return hero && { hero, owner, life: kind.lifeOf(player, hero) };
}

/** The line-up of a mode in which heroes go from fight to fight with the life that they have left. */
export class PartyLineUp {
  constructor(readonly kind: PartyKind) {}

  /** All who were chosen and are still there, also the fallen. */
  allOf(player: Player): PartyMember[] {
    return partyOf(player, this.kind).members.flatMap(({ owner, id, pos }) => {
      const companion = find(player, this.kind, owner, id);
      return companion ? [{ ...companion, pos }] : [];
    });
  }

  /** The heroes who go with the player now. The fallen have their places again as soon as somebody revives them. */
  membersOf(player: Player): PartyMember[] {
    return this.allOf(player).filter(({ life }) => life);
  }

  /** The same as they go into a battle, in the same order. */
  sideOf(player: Player, kind: number): Side {
    const members = this.membersOf(player);
    const { array, relic = 0 } = partyOf(player, this.kind);
    const side = sideWith(player, kind, members, array, relic);
    return { ...side, units: side.units.map((unit, index) => ({ ...unit, life: members[index].life })) };
  }

  /** Tells the client what has changed about one of them: `heroes: { changed: party.follow, left: party.follow }`. */
  readonly follow = (player: Player, { cardonlyid }: Hero): void => {
    const isChosen = partyOf(player, this.kind).members.some(
      ({ owner, id }) => owner === player.id && id === cardonlyid,
    );
    if (isChosen) player.atEnd(this.tell);
  };

  /** The formation array and the relic with which they go, 0 for none. */
  chosenBy(player: Player): { array: number; relic: number } {
    const { array, relic = 0 } = partyOf(player, this.kind);
    return { array, relic };
  }

  /** Lets everybody go. */
  dismiss(player: Player): void {
    delete kept.of(player).byType[this.kind.type];
  }

  readonly tell = (player: Player): void => {
    const { type, isDaily } = this.kind;
    const { array, relic = 0 } = partyOf(player, this.kind);
    const members = isDaily ? this.allOf(player) : this.membersOf(player);
    const publicinfo = { zhenfatype: array, zhenfalev: arrays.of(player).level };
    const fused = relic && growthOf(player, relic).fusionindex;
    player.send("7.5", {
      formationType: type,
      godweapons: [relic, fused]
        .filter(Boolean)
        .map((index, place) => ({ formationtype: type, godweapon: showRelic(player, index), isfusion: place > 0 })),
      cardinfos: members.map(({ hero, owner, life, pos, lender = player }) => ({
        playeronlyid: owner,
        curhp: Math.ceil(life * 10_000),
        cardpos: pos,
        formationtype: type,
        cardinfo: showHero(lender, hero),
      })),
      publicinfos: [{ formationtype: type, publicinfo }],
    });
  };
}

/**
 * Declares the line-up of such a mode. The client sets it with "7.4":
 *
 * ```ts
 * const party = partyKind({ type: 0, lifeOf: (player, hero) => run.of(player).lives[hero.cardonlyid] ?? 1 });
 * battle.start(player, { insid, left: party.sideOf(player, BATTLE), data });
 * ```
 */
export function partyKind(kind: PartyKind): PartyLineUp {
  const lineUp = new PartyLineUp(kind);
  lineUps.set(kind.type, lineUp);
  return lineUp;
}

export const parties = feature({
  "7.4"(player, { formationtype, setinfos, zhenfatype }) {
    const lineUp = lineUps.get(formationtype) ?? refuse(FORMATION);
    const { kind } = lineUp;
    if (kind.isFixed?.(player)) refuse(ETC);
    const [relic, ...more] = setinfos.filter(({ cardpos }) => cardpos < 0).map(({ cardonlyid }) => cardonlyid);
    if (relic && (more.length || !isUnlocked(player, relic))) refuse(NOACTIVE);
    const units = setinfos.filter(({ cardpos }) => cardpos >= 0);
    if (units.length > PLACES) refuse(TOOMANY);
    if (zhenfatype && !arrays.of(player).active.includes(zhenfatype)) refuse(NOZHENFA);
    const members = units.map(({ playeronlyid: owner, cardonlyid: id, cardpos: pos }) => ({ owner, id, pos }));
    if (repeats(members.map(({ pos }) => pos)) || members.some(({ pos }) => pos >= PLACES)) refuse(POS);
    if (repeats(members.map(({ owner, id }) => `${owner} ${id}`))) refuse(REPEAT);
    const unknown = (owner: number): number => (owner === player.id ? NOCARD : kind.lent ? NOHIRE : CANTHIRE);
    const companions = members.map(({ owner, id }) => find(player, kind, owner, id) ?? refuse(unknown(owner)));
    if (repeats(companions.map(({ hero }) => player.heroes.formOf(hero).sign))) refuse(SAMEKIND);
    for (const companion of companions) check(player, kind, companion);
    kept.of(player).byType[formationtype] = { members, array: zhenfatype, relic, day: today() };
    player.atEnd(lineUp.tell);
    return { code: SUCC, parm1: formationtype };
  },
});

const repeats = (values: readonly (number | string)[]): boolean => new Set(values).size < values.length;

function check(player: Player, { leastLevel }: PartyKind, { hero, owner, life }: Companion): void {
  if (!life) refuse(DEAD);
  if (owner !== player.id) return;
  if (hero.lev < (leastLevel?.(player) ?? 0)) refuse(LEVEL);
  if (isStationed(player, hero.cardonlyid)) refuse(INOCCUPY);
  const obstacles = player.heroes.obstaclesOf(hero);
  if (obstacles.includes("deputy") || obstacles.includes("platform")) refuse(ETC);
}
