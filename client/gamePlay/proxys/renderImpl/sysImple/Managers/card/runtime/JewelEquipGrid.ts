/*
 * Shows a hero's treasure with its level, or the lock over a slot that isn't open yet. The
 * obstacle getter is the one place that judges the gate; the cover, the dot and the press all ask
 * it, so they can't disagree.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import type { Container } from "#engine/Container";
import type { Label } from "#engine/text/Label";
import { found } from "../../found";
import type { ItemInfo } from "../../item/ItemInfo";
import type { Card } from "../cardBase/Card";
import { findBetterTreasure, treasureGate } from "../equip/treasures";
import { CardEquipGrid, type WornSlot } from "./CardEquipGrid";

interface TreasureSlot extends WornSlot {
  /** The hero's star, and the level of the world. */
  star: number;
  worldLev: number;
}

interface Parts {
  lock: Container;
  levBg: Container;
  lev: Label;
}

/** The slot for a treasure on a hero's screen. */
export class JewelEquipGrid extends CardEquipGrid<TreasureSlot, Parts> {
  static maxEquip(hero: Card, worn?: ItemInfo): ItemInfo | undefined {
    return findBetterTreasure(hero, worn);
  }

  /** What the slot waits for; nothing once it is open. */
  private get obstacle(): { label: string; message: string } | undefined {
    // A slot without data counts as star 0 and world level 0. The star is tested first: if the
    // gate were 6 stars and level 50, a hero with 5 stars in a world of level 40 would hear only
    // of the stars.
    const { star = 0, worldLev = 0 } = this.dataSource ?? {};
    const gate = treasureGate();
    if (star < gate.star) return { label: `${gate.star}星开启`, message: `英雄${gate.star}星开启` };
    const message = `世界等级${gate.worldLev}级开启`;
    return worldLev < gate.worldLev ? { label: "世界等级", message } : undefined;
  }

  protected override render(slot: TreasureSlot): void {
    super.render(slot);
    const { lock, lev, levBg } = this.parts;
    const level = slot.equip?.param1 ?? 0;
    this.coverWith(lock, this.obstacle?.label);
    levBg.visible = lev.visible = level > 0;
    lev.text = level;
  }

  protected override emptyPicture(): undefined {}

  protected override hasNews(): boolean {
    const hero = found("CardPanel")?.getMe().card;
    // A locked slot has no news, even if the player holds a better treasure. The hero comes from
    // CardPanel, but what he wears comes from the slot.
    return !this.obstacle && hero !== undefined && findBetterTreasure(hero, this.dataSource?.equip) !== undefined;
  }

  protected override clicked(): void {
    const { obstacle } = this;
    // A press needs the slot to have its data; index tells the list panel which slot to fill.
    const { index, equip } = this.dataSource!;
    if (obstacle) SendMsgTools.message(obstacle.message);
    else if (equip) found("JewelTip")?.getMe().openTips(equip, true, false);
    else found("JewelListPanel")?.getMe().open({ index });
  }
}
