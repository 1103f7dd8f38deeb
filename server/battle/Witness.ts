/*
 * Replays a fight record from start to end while it is being constructed, and gathers what
 * contradicts the replay as text instead of throwing. The constructor puts the fighters on their
 * places and goes through the rounds; these run through actions and status changes, and both
 * effects and status changes pass through watchLife. What is known of each fighter is shared by
 * these steps and changed as they go, so they must run in the order of the record. Afterwards a
 * caller can read the problems, the counts and how many are left standing.
 */
import type { Tables } from "#server/world/tables";
import type { FightRecord } from "./fight";

type Unit = netData.Body<netData.pbCardObjOnMap>;
type Effect = netData.Body<netData.pbSkillEffectDetail>;
type Change = netData.Body<netData.pbStatusChangeDetail>;
type Action = netData.Body<netData.pbSingleCardAction>;

const [NORMAL, ADD, DEL, ADV_DEL, OVERLAY, ROUNDCHANGE] = [0, 1, 2, 3, 4, 5];
/**
 * With these values of effecttype life may rise even when the skill itself doesn't help.
 */
const [SET_LEECH, SET_RELIVE] = [4, 6];
const [DODGE] = [2];
const before = [1, 3];
/**
 * In the column 持续回合 this means that the status never runs out.
 */
const FOR_GOOD = 9999;

interface Seen {
  unit: Unit;
  life: number;
  energy: number;
  /** Rounds that the client counts for each status. */
  rounds: Map<number, number>;
}

/** Plays a record as the client does, for tests: it believes every number, and notes what can't be. */
export class Witness {
  readonly problems: string[] = [];
  /** So often each kind of thing has been seen. */
  readonly counts: Record<string, number> = {};
  private readonly _seen = new Map<number, Seen>();
  private readonly _backups = new Map<string, Unit>();
  private readonly _places = new Map<string, number>();
  private _round = 0;

  constructor(
    private readonly _tables: Tables,
    private readonly _record: FightRecord,
  ) {
    const { ver, carobjs = [], backobjs = [], newrounds } = _record;
    const units = [...carobjs, ...backobjs];
    this.demand(ver === 1 && newrounds?.rounds?.length, "a record has at least one round");
    this.demand(new Set(units.map(({ tmpid }) => tmpid)).size === units.length, "everybody has a number of his own");
    for (const unit of carobjs) this.place(unit);
    // Backups are only noted by their place here; they are unknown to find until bringIn places
    // them.
    for (const unit of backobjs) this._backups.set(this.placeOf(unit), unit);
    for (const round of newrounds?.rounds ?? []) this.watchRound(round);
  }

  /** How many of a side are left standing at the end. */
  standing(isLeft: boolean): number {
    // Places look like "0_3", with 0 for the player's team. Those at position -1 are left out, so
    // they don't count as standing.
    const ids = [...this._places].filter(([place]) => place.startsWith(isLeft ? "0" : "1") && !place.endsWith("-1"));
    return ids.filter(([, id]) => this.lifeOf(id) > 0).length;
  }

  private lifeOf(id: number): number {
    return this._seen.get(id)?.life ?? 0;
  }

  private demand(fulfilled: unknown, what: string): void {
    // Round 0 stands for the line-up, before any round was watched.
    if (!fulfilled) this.problems.push(`round ${this._round}: ${what}`);
  }

  private count(what: string): void {
    this.counts[what] = (this.counts[what] ?? 0) + 1;
  }

  private placeOf = ({ isplayerteam, cardpos }: Unit): string => `${isplayerteam ? 0 : 1}_${cardpos}`;

  private place(unit: Unit): void {
    const { tmpid = 0, nowhp = 0, maxhp = 0, feature = [], cardpos = 0, xsenergy = 0 } = unit;
    const place = this.placeOf(unit);
    const last = this._places.get(place);
    this.demand(tmpid > 0 && Number.isInteger(tmpid), "numbers begin with 1");
    this.demand(nowhp > 0 && nowhp <= maxhp && maxhp < 2 ** 31, `${tmpid} has a life that the client can show`);
    this.demand(feature[0] > 0 && feature.every(Number.isInteger), `${tmpid} has a body`);
    this.demand(cardpos >= -1 && cardpos < 6, `${tmpid} stands somewhere`);
    this.demand(last === undefined || this.lifeOf(last) === 0, `the place of ${tmpid} is free`);
    // with the one who lay there his statuses are gone
    this._seen.get(last ?? 0)?.rounds.clear();
    // The place now leads to the newcomer, but the fallen one stays in _seen, so his number can
    // still be found.
    this._places.set(place, tmpid);
    this._seen.set(tmpid, { unit, life: nowhp, energy: xsenergy, rounds: new Map() });
  }

  private watchRound(round: netData.Body<netData.pbSingleRound>): void {
    this._round++;
    // Comes before all actions, because watchLife compares the energy in each effect with this
    // value.
    for (const { tmpid, finalval } of round.xsenergychanges ?? []) this.find(tmpid).energy = finalval ?? 0;
    const actions = round.allaction?.actions ?? [];
    const first = actions.filter(({ actiontype = 0 }) => before.includes(actiontype));
    // Cuts off as many as were found, wherever they stood: with action types 0, 1 the rest is
    // again the action of type 1, and the check below notes it.
    const rest = actions.slice(first.length);
    this.demand(
      rest.every(action => !first.includes(action)),
      "what comes before the round comes first",
    );
    this.watchActions(first);
    for (const { tmpid = 0, selfstatuschange, statusactions } of round.statuseffects ?? []) {
      for (const change of selfstatuschange?.changeInfo ?? []) this.watchChange(tmpid, change);
      this.watchActions(statusactions?.actions ?? []);
    }
    const isLast = this._round === this._record.newrounds?.rounds?.length;
    // Statuses that have run out must be deleted by the status effects above. One that lasts 2
    // rounds and is added among the later actions of round 1 has 1 left in round 2 and 0 in round
    // 3, where it has to end before this check.
    for (const [id, { rounds }] of this._seen)
      for (const [status, left] of rounds) this.demand(left > 0 || isLast, `status ${status} of ${id} has not ended`);
    this.watchActions(rest);
    // Runs after all actions, so a status added in this round has already used up one of its
    // rounds.
    for (const { rounds } of this._seen.values()) for (const [status, left] of rounds) rounds.set(status, left - 1);
  }

  private find(id = 0): Seen {
    const seen = this._seen.get(id);
    if (seen) return seen;
    this.demand(false, `nobody knows ${id}`);
    // Lets the replay go on after an unknown number. It isn't stored, so changes to it are lost
    // and the next mention is noted again.
    return { unit: {}, life: 0, energy: 0, rounds: new Map() };
  }

  /**
   * A skill has a row for each level, so id and level must both fit; undefined when none does.
   */
  private rowOf({ castskills }: Action) {
    const { skillid = 0, skilllv } = castskills ?? {};
    return this._tables
      .get("mydb_skillinfo_tbl")
      .findAll(skillid)
      .find(row => row.number("技能等级") === skilllv);
  }

  private isTriggered(action: Action): boolean {
    return Boolean(action.castskills && this.rowOf(action)?.number("触发类技能"));
  }

  /** Backups come in when all that belongs to an action is over. */
  private watchActions(actions: readonly Action[]): void {
    // Holds the backups of the last untriggered action until the next one or the end of the list,
    // so triggered skills in between still meet the old line-up. Entering sooner could find a
    // place whose holder has not fallen yet.
    let switchs: Action["switchs"];
    for (const action of actions) {
      if (!this.isTriggered(action)) {
        this.bringIn(switchs);
        switchs = action.switchs;
      } else this.demand(action !== actions[0] && !action.switchs?.length, "a triggered skill follows an action");
      this.watchAction(action);
    }
    this.bringIn(switchs);
  }

  private watchAction(action: Action): void {
    const { tmpid, castskills, selfstatuschange, xsenergyfinal = 0 } = action;
    if (castskills) {
      const row = this.rowOf(action);
      const actor = this.find(tmpid);
      this.demand(row, `skill ${castskills.skillid} has a row`);
      this.demand(actor.life > 0, `${tmpid} acts alive`);
      this.demand(castskills.targets?.length, `${tmpid} reaches somebody`);
      this.count(this.isTriggered(action) ? "triggered" : "cast");
      const helps = row?.number("增益技能") === 1;
      // Must precede the effects, which may reach the actor himself and are compared with his new
      // energy.
      actor.energy = xsenergyfinal;
      for (const { maineffect, specialeffects } of castskills.targets ?? []) {
        this.demand(this.find(maineffect?.tmpid).life > 0, "only the living are reached");
        // Only the main effect may heal because the skill helps; special effects need a healing
        // type of their own.
        this.watchEffect(maineffect!, helps);
        for (const effect of specialeffects ?? []) this.watchEffect(effect, false);
      }
    }
    for (const change of selfstatuschange?.changeInfo ?? []) this.watchChange(tmpid, change);
  }

  private bringIn(switchs: Action["switchs"] = []): void {
    for (const { listtype, pos } of switchs) {
      const backup = this._backups.get(`${listtype}_${pos}`);
      this.demand(backup, `a backup for ${pos}`);
      // Each backup comes in once, so a second switch to the same place is noted as a problem.
      this._backups.delete(`${listtype}_${pos}`);
      if (backup) this.place(backup);
      this.count("switched");
    }
  }

  private watchEffect(effect: Effect, helps: boolean): void {
    const { tmpid, changehp = 0, elechangehp = 0, effecttype = 0, damagemask = 0, statuschange } = effect;
    const heals = helps || effecttype === SET_LEECH || effecttype === SET_RELIVE;
    this.demand(heals || changehp <= 0, `nobody is healed by a blow of type ${effecttype}`);
    // Tests one bit, so a mask of 3 counts as a dodge too.
    this.demand(!(damagemask & DODGE) || changehp === 0, "who dodges loses nothing");
    this.count(`effect ${effecttype}`);
    this.watchLife(tmpid, changehp + elechangehp, effect);
    for (const change of statuschange?.changeInfo ?? []) this.watchChange(tmpid, change);
  }

  /** Bars show the final life, numbers the change: they must fit. */
  private watchLife(id: number | undefined, change: number, { finalhp, shield, xsshield, xsenergy }: Effect): void {
    const seen = this.find(id);
    // The change may be larger than the life that is left: 30 with a change of -50 gives 0, and
    // 900 of 1000 with +300 gives 1000.
    const expected = Math.min(Math.max(seen.life + change, 0), seen.unit.maxhp ?? 0);
    this.demand(finalhp === expected, `${id} has ${finalhp} left of ${seen.life} after ${change}`);
    for (const value of [finalhp, shield, xsshield, xsenergy])
      this.demand(Number.isInteger(value) && value! >= 0 && value! < 2 ** 31, `whole numbers for ${id}`);
    this.demand(xsenergy === seen.energy || id === undefined, `the energy of ${id}`);
    // Goes on from the recorded life even if it was wrong, so one mistake isn't reported again by
    // each later effect.
    seen.life = finalhp ?? 0;
  }

  private watchChange(id: number | undefined, change: Change): void {
    const { changetype = NORMAL, statusid = 0, statuslv = 0, changehp = 0 } = change;
    const { rounds } = this.find(id);
    const left = rounds.get(statusid);
    const row = this._tables
      .get("mydb_status_tbl")
      .findAll(statusid)
      .find(one => one.number("状态等级") === statuslv);
    const lasts = row?.number("持续回合") ?? 0;
    this.watchLife(id, changehp, change);
    // Whatever isn't an ADD needs a status that is already there, even a NORMAL change that just
    // alters life.
    this.demand(changetype === ADD || left !== undefined, `${id} bears status ${statusid}`);
    // ADD and OVERLAY both start the count afresh. For ROUNDCHANGE statuslv holds the rounds to
    // add instead of a level: 1 left and a statuslv of 2 make 3.
    if (changetype === ADD || changetype === OVERLAY) {
      this.demand(row, `status ${statusid} has a row`);
      rounds.set(statusid, lasts === FOR_GOOD ? Number.POSITIVE_INFINITY : lasts);
    } else if (changetype === ROUNDCHANGE) rounds.set(statusid, (left ?? 0) + statuslv);
    else if (changetype === DEL || changetype === ADV_DEL) {
      // DEL is the end by running out, so exactly 0 rounds must be left; ADV_DEL may come earlier.
      // A status without end can therefore go only by ADV_DEL.
      this.demand(changetype === ADV_DEL || left === 0, `status ${statusid} of ${id} ends with ${left} rounds left`);
      rounds.delete(statusid);
    }
    this.count(`status change ${changetype}`);
  }
}
