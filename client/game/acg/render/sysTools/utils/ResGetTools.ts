import type { Container } from "#engine/Container";
import { create } from "#engine/create";
import type { Texture } from "#engine/Texture";
import { ACGRender } from "../../ACGRender";
import { type FrameEffect, gamePlay, type SkeletonEffect } from "../../gamePlay";
import { StrTools } from "./StrTools";

/** The leader of the resources, as it is asked for a picture. */
interface ResourceLeader {
  handleLogicCommand(command: string, body: { id: string; backFunction(texture?: Texture): void }): void;
}

/** Plays effects on screens. Without an effect id nothing plays, and the answer is nothing. */
export class ResGetTools {
  /** The effect that draws attention to each thing, kept to be shown again. */
  private static readonly _effOffTipTarget = new WeakMap<Container, FrameEffect>();

  /** Plays a skeleton effect in the middle of a container. */
  static readonly playSkEffect = skeletonPlayer("SkEffect");

  /** The same for an effect whose parts its owner changes. */
  static readonly playSkRtEff = skeletonPlayer("SkRtEff");

  /** Plays an effect that is made of pictures. */
  static playEffect(
    container: Container,
    id?: string | number,
    motion = "start",
    loop = false,
    cycle = 0,
    centre = true,
  ): FrameEffect | undefined {
    if (!StrTools.validResID(id)) return undefined;
    const effect = gamePlay("EffectManager")?.getEffect(String(id), motion, loop, cycle);
    return effect && place(effect, container, centre);
  }

  /** Shows or hides the effect that draws attention to something. */
  static showTipOperEff(target: Container, show: boolean, id = "40002"): FrameEffect | undefined {
    const known = ResGetTools._effOffTipTarget.get(target);
    if (!show) return known?.removeSelf();
    if (known) return target.addChild(known);
    const effect = ResGetTools.playEffect(target, id, "start", true);
    if (effect) ResGetTools._effOffTipTarget.set(target, effect);
    return effect;
  }

  /** The glow behind a combat power. */
  static addCPBgEff(target: Container): FrameEffect | undefined {
    return ResGetTools.showTipOperEff(target, true, "40038");
  }

  /** A picture of the base atlas. */
  static getBaseUI(id: string): Texture | undefined {
    let texture: Texture | undefined;
    const leader = ACGRender.resourceLoader as unknown as ResourceLeader | undefined;
    leader?.handleLogicCommand("baseUIGet", {
      id,
      backFunction: found => {
        texture = found;
      },
    });
    return texture;
  }
}

function skeletonPlayer(kind: "SkEffect" | "SkRtEff") {
  return (
    container: Container,
    id?: string | number,
    motion = "texiao",
    loop = false,
    cycle = 0,
    centre = true,
  ): SkeletonEffect | undefined => {
    const Effect = gamePlay(kind);
    if (!Effect || !id || !StrTools.validResID(id)) return undefined;
    const effect = create(Effect);
    effect.resID = id;
    place(effect, container, centre);
    effect.changeMotion(motion, loop);
    if (cycle) effect.circleT = cycle;
    return effect;
  };
}

function place<Effect extends Container>(effect: Effect, container: Container, centre: boolean): Effect {
  if (centre) effect.pos(Math.floor(container.width / 2), Math.floor(container.height / 2));
  return container.addChild(effect);
}
