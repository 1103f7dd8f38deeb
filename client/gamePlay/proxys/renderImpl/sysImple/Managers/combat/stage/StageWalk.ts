import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import type { SkillRow } from "#client/gamePlay/proxys/logicImpl/rows";
import { SimAPI } from "#client/simAPI/SimAPI";
import type { Container, Point } from "#engine/Container";
import { CombatConst } from "../CombatConst";
import type { CombatStage } from "../CombatStage";
import { CombatTween } from "../CombatTween";
import { MoveType } from "./MoveType";

/** How far in front of his target somebody stops to strike, and to guard it. */
const REACH = 180;
const GUARD = 90;
const DODGE = { x: 80, ms: 150 };

const none = (text: string): boolean => !text || text === "0";

/** Takes a fighter to others and home again, and out of the way of blows. */
export class StageWalk {
  moving = false;
  /** The position to which he has gone; -1 at home. */
  movedIndex = -1;
  private _dodging = false;

  constructor(
    private readonly _stage: CombatStage,
    private readonly _home: Point,
  ) {}

  reset(): void {
    this.movedIndex = -1;
    this.moving = this._dodging = false;
  }

  /** Goes to another fighter; gives the time that it takes, 0 for those who stay. */
  to(target: CombatStage, skill: SkillRow | undefined, delay: number): number {
    const { _stage: stage, movedIndex } = this;
    const { model } = stage;
    const isThere = movedIndex === target.index || target.movedIndex === stage.index || target === stage;
    if (isThere || !model || model.dead) return 0;
    this.movedIndex = target.index;
    this.moving = true;
    const time = skill?.moveType ? model.doll.getMotionT(skill.moveMotion) : CombatConst.MOVE_TIME;
    SimAPI.combatTimer.once(delay, stage, () => this.setOut(target, skill, time), undefined, false);
    return time;
  }

  private setOut(target: CombatStage, skill: SkillRow | undefined, time: number): void {
    const { root, model } = this._stage;
    const place = root.parent?.fromOther(target.root, { x: skill ? REACH + skill.castPosOffX : GUARD, y: 0 });
    if (!place) return;
    CombatTween.clearAll(root);
    this._dodging = false;
    if (skill) this.showSetOut(skill);
    const done = () => this._stage.moveFinish(skill, target);
    const { x, y } = place;
    switch (skill?.moveType) {
      case MoveType.MOTION:
        CombatTween.to<Container>(root, { x, y }, time - skill.moveDelay, { delay: skill.moveDelay, done });
        break;
      case MoveType.MOMENT_MOTION:
        CombatTween.to<Container>(root, { x, y }, 0, { delay: time, done });
        break;
      default:
        CombatTween.to<Container>(root, { x, y }, time, { done });
    }
    if (skill && !none(skill.moveMotion)) model?.gotoAndPlay(false, skill.moveMotion, true);
  }

  private showSetOut({ moveEff }: SkillRow): void {
    if (none(moveEff) || !this._stage.root.onStage) return;
    const [id, x = 0, y = 0] = moveEff.split("_").map(Number);
    const effect = ResGetTools.playSkEffect(this._stage.root, id);
    if (!effect) return;
    if (x || y) effect.x = x;
    if (y) effect.y = y;
  }

  /** Goes home; gives the time that it takes. */
  back(delay: number): number {
    if (this.movedIndex === -1 || this._stage.model?.dead) return 0;
    this.movedIndex = -1;
    this.moving = true;
    SimAPI.combatTimer.once(delay, this._stage, () => this.goHome(), undefined, false);
    return CombatConst.MOVE_TIME;
  }

  private goHome(): void {
    const { root } = this._stage;
    const place = root.parent?.fromOther(this._stage, this._home);
    if (!place) return;
    const done = () => this._stage.moveFinish();
    CombatTween.to<Container>(root, place, CombatConst.MOVE_TIME, { done });
  }

  /** Steps back from a blow and forward again. */
  dodge(): void {
    if (this._dodging) return;
    this._dodging = true;
    const { root, isFoe } = this._stage;
    const { x } = root;
    // on a layer that isn't mirrored the right side's way back is the other one
    const away = isFoe && root.parent !== this._stage ? DODGE.x : -DODGE.x;
    const done = () => {
      this._dodging = false;
    };
    CombatTween.to<Container>(root, { x: x + away }, DODGE.ms);
    CombatTween.to<Container>(root, { x }, DODGE.ms, { delay: DODGE.ms, done });
  }
}
