import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { readSkill, type StoneSkill } from "./stone";

/** A skill that players can choose. */
export interface OfferedSkill extends StoneSkill {
  /** Its row in the table of stones' skills. */
  index: number;
}

export const offeredSkills = (): OfferedSkill[] =>
  (QueryTools.getTplList("mydb_fuwenjineng_tbl") ?? [])
    .filter(({ select }) => select === 1)
    .map(({ index, id, lev }) => ({ index, ...readSkill(id, lev) }));

/** Two places for skills, which never hold the same one. */
export class SkillChoice {
  private _places: (OfferedSkill | undefined)[] = [undefined, undefined];

  constructor(private readonly _changed: () => void) {}

  get places(): readonly (OfferedSkill | undefined)[] {
    return this._places;
  }

  /** What is chosen, the first place first. */
  get chosen(): OfferedSkill[] {
    return this._places.filter(skill => skill !== undefined);
  }

  isSelect({ dwBaseId }: StoneSkill): boolean {
    return this._places.some(skill => skill?.dwBaseId === dwBaseId);
  }

  /** Chooses a skill, or leaves it again. */
  setSelect(skill: OfferedSkill): void {
    const taken = this._places.findIndex(one => one?.dwBaseId === skill.dwBaseId);
    const free = this._places.indexOf(undefined);
    if (taken < 0 && free < 0) SendMsgTools.message("只能选择2个神石技能");
    else if (taken >= 0) this._places[taken] = undefined;
    else this._places[free] = skill;
    this._changed();
  }

  /** @param place from 1 */
  cancel(place: number): void {
    if (!this._places[place - 1]) return;
    this._places[place - 1] = undefined;
    this._changed();
  }

  clear(): void {
    this._places = [undefined, undefined];
    this._changed();
  }
}
