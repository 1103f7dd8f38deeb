import { pbQueryFightResultRet } from "#messages/codes";
import { provideManager, SysRef } from "#sys/SysRef";
import { CombatFieldBase } from "../../combat/CombatFieldBase";
import type { InsInfo } from "../../combat/InsTpl";
import { MapActType } from "../../Others/MapActType";
import { ActivityType } from "../ActivityType";
import { NewCardType } from "../newCard/NewCardType";

/** The battles of the hero trial, from which the player comes back to its map. */
export class CardPracField extends CombatFieldBase {
  override initManager(): void {
    const { combatChlgManager } = SysRef;
    combatChlgManager.registerChlgField(MapActType.CARD_PRAC, this);
    combatChlgManager.registerChlgRetListener(MapActType.CARD_PRAC, this, this.handleChlgRet);
  }

  override handleChlgRet(result: netData.pbQueryFightResultRet, instance: InsInfo): void {
    // the trial was over before the battle: there is no map to come back to
    if (result.thecode === pbQueryFightResultRet.EC_OTHERDAY) super.checkCloseFieldRelative();
    else super.handleChlgRet(result, instance);
  }

  override checkCloseFieldRelative(openEndPanel = true): void {
    const isHere = SysRef.combatChlgManager.curField === this;
    super.checkCloseFieldRelative(openEndPanel);
    if (isHere || openEndPanel) SysRef.newCardFrame.openByType(ActivityType.NEW_CARD, NewCardType.TRIAL);
  }
}

provideManager("cardPracField", CardPracField);
