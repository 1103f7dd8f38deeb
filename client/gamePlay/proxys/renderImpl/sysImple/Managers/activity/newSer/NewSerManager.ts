/*
 * Sets up the tabbed screen for the main type NEWSER and registers it as newSerManager. Its button
 * is switched on first, then three subtypes are tied to the classes that draw them. Tabs with a
 * manager of their own find the hub through that registered name.
 */
import type { List } from "#engine/controls/List";
import { provideManager } from "#sys/SysRef";
import { kaifuzhuUI } from "#ui/kaifuzhuUI";
import { BtnID } from "../../funEntrance/BtnID";
import { RDType } from "../../Others/RDType";
import { ActivityType } from "../ActivityType";
import { TabHub } from "../TabHub";
import { YYTransAct } from "../yyTrans/YYTransAct";
import { AfkRwdActManager } from "./afkAct/AfkRwdActManager";
import { NewSerType } from "./NewSerType";
import { QuickChlgAct } from "./QuickChlgAct";

/** The hub of the activities with which a new server begins. */
export class NewSerManager extends TabHub<kaifuzhuUI> {
  constructor() {
    super(kaifuzhuUI, "kaifu");
  }

  override get MainID(): readonly number[] {
    return [ActivityType.NEWSER];
  }

  override get ButtonID(): number {
    return BtnID.NEWSER;
  }

  override get RdType(): number {
    return RDType.NEWSER;
  }

  protected override get tabsByRunning(): boolean {
    return true;
  }

  /** Its button is there before the server has told what runs. */
  override initManager(): void {
    this.updateOAIcon(true);
    // Not the whole set of tabs: SuperCharge and UpStarDerive name this hub as their Master and
    // import this module for its registration.
    this.makeTabs({
      [NewSerType.AFK_RWD]: AfkRwdActManager,
      [NewSerType.QUICK_CHLG]: QuickChlgAct,
      [NewSerType.YYTRANS]: YYTransAct,
    });
  }

  protected override selectTab(list: List, index: number): void {
    // Only the index of the list is set; the base method is not called, so nothing it does applies
    // here.
    list.selectedIndex = index;
  }
}

provideManager("newSerManager", NewSerManager);
