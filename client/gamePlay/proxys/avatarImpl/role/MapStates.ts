import { create } from "#engine/create";
import { AvatarScene } from "../AvatarScene";
import { RoleBaseEffect } from "../effect/RoleBaseEffect";
import { RoleStateBuff } from "../effect/RoleStateBuff";
import type { RoleBase } from "./RoleBase";
import { RoleType } from "./RoleType";
import { splitEffect } from "./splitEffect";

/** What a state of the world map looks like. "0" and nothing mean none. */
interface StateRow {
  readonly id: number;
  /** Played once when the state comes. */
  readonly startEffID?: string;
  /** A word picture for players. */
  readonly flyWordImg?: string;
  /** Shows its effects where the role is hit, not at its feet. */
  readonly effOnAnchor?: number;
  readonly spAttr?: number;
}

/** A state that a role of the world map is in. */
export interface WorldState {
  dwStatusId: number;
  bNew?: boolean;
  /** "<effect>-<motion>". */
  effectId?: string;
  /** 0 on the role, 1 under it. */
  index?: number;
  /** Milliseconds that are left. */
  time: number;
  tplInfo: StateRow;
}

const NEARLY_UNSEEN = 1002;
const FREEZES = 3;

/** The states of a role of the world map, each with its time. */
export class MapStates {
  /** By the id of the status. */
  private readonly _states = new Map<number, { timer: RoleStateBuff; row: StateRow }>();

  constructor(private readonly _role: RoleBase) {}

  /** Takes the states that the role is in now; those that it was in already get a new time. */
  addStateBuff(states: readonly WorldState[]): void {
    for (const state of states) {
      if (state.bNew) this.greet(state.tplInfo);
      if (!this._states.has(state.dwStatusId)) this.begin(state);
      this._states.get(state.dwStatusId)?.timer.updateTime(state.time);
    }
  }

  private greet({ startEffID, flyWordImg, effOnAnchor }: StateRow): void {
    const role = this._role;
    const [effect, motion] = splitEffect(startEffID);
    if (effect) {
      const start = AvatarScene.getInstance().roleLayer.addChild(create(RoleBaseEffect, role, effect, motion, false));
      if (effOnAnchor) start.y += role.beatenAnchorY;
    }
    if (role.roleType === RoleType.MASTER || role.roleType === RoleType.PLAYER) role.words.stateFlyWord(flyWordImg);
  }

  private begin({ dwStatusId, effectId, index, tplInfo }: WorldState): void {
    const timer = create(RoleStateBuff, () => this.removeStateBuff(dwStatusId));
    this._states.set(dwStatusId, { timer, row: tplInfo });
    if (tplInfo.effOnAnchor) timer.y = this._role.beatenAnchorY;
    const [effect, motion] = splitEffect(effectId);
    if (effect) {
      timer.changeSkin(effect, motion);
      this._role.addChildAt(timer, index ? 0 : this._role.childCount);
      timer.play();
    }
    this.buffStartHandle(tplInfo);
  }

  private buffStartHandle({ id, spAttr }: StateRow): void {
    const { doll } = this._role;
    if (id === NEARLY_UNSEEN) doll.alpha = 0.1;
    if (spAttr === FREEZES) doll.pause();
  }

  private buffCompleteHandle({ id, spAttr }: StateRow): void {
    const { doll, data } = this._role;
    if (id === NEARLY_UNSEEN) doll.alpha = 1;
    if (spAttr !== FREEZES || data.cret?.lifeState) return;
    doll.resume();
    this._role.toStand();
  }

  /** Ends a state, also before its time. */
  removeStateBuff(statusId: number): void {
    const state = this._states.get(statusId);
    if (!state) return;
    this._states.delete(statusId);
    state.timer.dispose();
    this.buffCompleteHandle(state.row);
  }

  /** The role itself ends. */
  dispose(): void {
    for (const { timer } of this._states.values()) timer.dispose();
    this._states.clear();
  }
}
