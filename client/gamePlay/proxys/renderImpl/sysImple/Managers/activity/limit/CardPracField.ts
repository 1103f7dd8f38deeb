import { provideManager, SysRef } from "#sys/SysRef";
import { CombatFieldBase } from "../../combat/CombatFieldBase";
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

  override checkCloseFieldRelative(openEndPanel = true): void {
    super.checkCloseFieldRelative(openEndPanel);
    SysRef.newCardFrame.openByType(ActivityType.NEW_CARD, NewCardType.TRIAL);
  }
}

provideManager("cardPracField", CardPracField);
