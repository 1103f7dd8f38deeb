/*
 * Keeps the puppet effects that a fighter has sent out. send starts one in the layer that holds
 * his figure and moves it in front of the one it protects; breakAll plays the breaking effect
 * where they stand, and both it and clear end by disposing of them.
 */
import type { SkeletonEffect } from "#client/game/acg/render/gamePlay";
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import type { Container } from "#engine/Container";
import { CombatConst } from "../CombatConst";
import type { CombatStage } from "../CombatStage";
import { CombatTween } from "../CombatTween";

const PUPPET = "910059";
const BREAK = "910060";
const PLACE = { x: 90, y: 0 };

/** The puppets that a fighter sends to take the blows for others. */
export class Puppets {
  private _puppets: SkeletonEffect[] = [];

  constructor(private readonly _stage: CombatStage) {}

  /** Lets one fly before whoever it protects. */
  send(whom: CombatStage): void {
    const room = this._stage.root.parent;
    const puppet = room?.onStage ? ResGetTools.playSkEffect(room, PUPPET, "texiao", true) : undefined;
    if (!room || !puppet) return;
    this._puppets.push(puppet);
    CombatTween.to<Container>(puppet, room.fromOther(whom.root, PLACE), CombatConst.MOVE_TIME);
  }

  breakAll(): void {
    for (const puppet of this._puppets.reverse()) {
      const { parent, x, y } = puppet;
      // Placed beside the puppet in its parent, while its position can still be read; clear
      // disposes of it afterwards.
      if (parent) ResGetTools.playSkEffect(parent, BREAK)?.pos(x, y);
    }
    this.clear();
  }

  clear(): void {
    for (const puppet of this._puppets) {
      // Stops a flight still under way before its target is disposed of.
      CombatTween.clearAll(puppet);
      puppet.dispose();
    }
    this._puppets = [];
  }
}
