import { ResourceStored } from "#client/game/resource/pattern/resource/stored/ResourceStored";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import type { FightUnit } from "#client/gamePlay/proxys/logicImpl/materias/CretValues";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { SkillRow } from "#client/gamePlay/proxys/logicImpl/rows";
import { Logger } from "#client/vudra/tools/log/Logger";
import { BuffUpdateType } from "../combat/BuffUpdateType";
import { DmgType } from "../combat/DmgType";
import type { FightRecord } from "../combat/FightRecord";
import { StepType } from "./StepType";
import type { StoryHit, StoryRow } from "./StoryTpl";

type Action = netData.Body<netData.pbSingleCardAction>;
type Status = netData.Body<netData.pbStatusChangeDetail>;

/** What the kinds of skills do to life; the others leave it alone. */
const damages: readonly number[] = [0, 5, 6, 9];
const heals: readonly number[] = [1, 3, 4, 7, 8];

/** Slots of a unit's models. */
const SLOTS = 5;

/**
 * Turns a story into the record of a fight, which battle screens play. It keeps everybody's life as the story goes on. Rows
 * that speak of skills or people whom nobody knows are left out.
 */
export class StoryScript {
  /** Who stands there from the beginning, and who comes later. */
  readonly cast: FightUnit[] = [];
  readonly newcomers: FightUnit[] = [];

  private readonly _lives = new Map<number, { now: number; max: number }>();
  private readonly _actions: Action[] = [];
  /** The row of each action. */
  private readonly _steps: StoryRow[] = [];

  /** The battle on whose field it plays; 0 when there is no such story. */
  readonly insID: number;

  constructor(readonly id: number) {
    const rows = TplTable.getTbl("mydb_jiazhandou_tbl").getTplUnits({ storyID: id });
    for (const row of rows.sort((a, b) => a.id - b.id)) this.read(row);
    this.insID = rows[0]?.insID ?? 0;
  }

  /** The record. It is written and read like one of the server's, so that it lacks nothing. */
  makeRecord(): FightRecord {
    const type = ResourceStored.pbRoot!.find("netData.pbFightResult")!;
    const actions = this._actions;
    const body: netData.Body<netData.pbFightResult> = {
      win: true,
      insid: this.insID,
      carobjs: this.cast,
      rounds: [{ roundindex: 1, allaction: { actions } }],
    };
    const record = type.decode(type.encode(body).finish()) as FightRecord;
    for (const [index, action] of record.rounds[0].allaction!.actions.entries())
      Object.assign(action, { tpl: this._steps[index] });
    return record;
  }

  /** The effects that play for themselves. */
  get effects(): string[] {
    return this._steps.filter(({ type }) => type === StepType.PLAY_EFF).map(({ effID }) => effID.split("_")[0]);
  }

  private read(row: StoryRow): void {
    if (row.type === StepType.RESPAWN) this.introduce(row, this.cast);
    else if (row.type === StepType.RES_ALTER) {
      if (this.introduce(row, this.newcomers)) this.add(row, {});
    } else if (row.type === StepType.CAST_SKILL) this.readCast(row);
    else this.add(row, {});
  }

  private add(row: StoryRow, action: Action): void {
    this._steps.push(row);
    this._actions.push(action);
  }

  private introduce(row: StoryRow, to: FightUnit[]): boolean {
    const model = QueryTools.getCretTpl(row.fellowID)?.sceneModel;
    if (!model) {
      this.complain(row, `角色${row.fellowID}`);
      return false;
    }
    this._lives.set(row.actorID, { now: row.actorMaxHP, max: row.actorMaxHP });
    to.push(unitOf(row, Number(model)));
    return true;
  }

  private readCast(row: StoryRow): void {
    const { actorID, skillID, skillLev } = row;
    const skill = QueryTools.getLevelTpl(skillID, skillLev, "mydb_skillinfo_tbl");
    const caster = this.findLife(row, actorID);
    if (!skill) this.complain(row, `技能${skillID}`);
    if (!skill || !caster) return;
    const gifted = new Set<number>();
    const known = row.targetInfos.filter(({ id }) => this.findLife(row, id));
    const targets = known.map(hit => {
      const isFirst = !gifted.has(hit.id);
      gifted.add(hit.id);
      return { maineffect: this.strike(actorID, skill, hit, isFirst) };
    });
    this.add(row, {
      tmpid: actorID,
      castskills: { skillid: skill.id, skilllv: skillLev, targets },
      selfstatuschange: { changeInfo: gift(skill.buffMeID, skill.buffMeLev, caster.now) },
    });
  }

  /** What a skill does to one of its targets. A status comes once, however often he is hit. */
  private strike(
    attackertmpid: number,
    { affectType, addBuffID, addBuffLev }: SkillRow,
    { id, critical, amount }: StoryHit,
    isFirst: boolean,
  ): netData.Body<netData.pbSkillEffectDetail> {
    const life = this._lives.get(id)!;
    let changehp = 0;
    if (damages.includes(affectType)) changehp = -amount;
    else if (heals.includes(affectType)) changehp = amount;
    life.now = Math.min(life.max, Math.max(0, life.now + changehp));
    return {
      tmpid: id,
      attackertmpid,
      changehp,
      finalhp: life.now,
      damagemask: DmgType.NORMAL | (critical ? DmgType.CRIT : 0),
      statuschange: { changeInfo: isFirst ? gift(addBuffID, addBuffLev, life.now) : [] },
    };
  }

  private findLife(row: StoryRow, actor: number) {
    const life = this._lives.get(actor);
    if (!life) this.complain(row, `角色${actor}`);
    return life;
  }

  private complain({ id }: StoryRow, what: string): void {
    Logger.getMe().error(`剧情${this.id}的第${id}行找不到${what}`, this);
  }
}

const gift = (statusid: number, statuslv: number, finalhp: number): Status[] =>
  statusid ? [{ changetype: BuffUpdateType.ADD, statusid, statuslv, statusplies: 1, finalhp }] : [];

const unitOf = (
  { fellowID, fellowLev, fellowPos, isFoe, actorMaxHP, actorID }: StoryRow,
  model: number,
): FightUnit => ({
  cardid: fellowID,
  cardlev: fellowLev,
  isplayerteam: !isFoe,
  nowhp: actorMaxHP,
  maxhp: actorMaxHP,
  cardpos: fellowPos,
  tmpid: actorID,
  xsenergy: 0,
  feature: [model, ...Array(SLOTS - 1).fill(0)],
  task: 0,
  fusionindex: 0,
  iscrystalslothero: 0,
});
