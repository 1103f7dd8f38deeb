/*
 * Plays the fights around carts and shows the result afterwards. It registers itself with the
 * combat manager for its kind of fight, and takes the reward from the cart row that the escort
 * manager keeps in tpl.
 */
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import { provideManager, SysRef } from "#sys/SysRef";
import { CombatFieldBase } from "../combat/CombatFieldBase";
import type { FightRecord } from "../combat/FightRecord";
import { ChlgFailPanel } from "../combat/result/ChlgFailPanel";
import { ChlgRwdPanel } from "../combat/result/ChlgRwdPanel";
import { ItemTool } from "../item/ItemTool";
import { MapActType } from "../Others/MapActType";

const KIND = MapActType.ESCORT;

/** The fights around carts. They have been decided when they are played, and what they bring is known. */
export class EscortField extends CombatFieldBase {
  override initManager(): void {
    this.endOpenPanel = SysRef.escort;
    SysRef.combatChlgManager.registerChlgRetListener(KIND, this, this.handleChlgRet);
    SysRef.combatChlgManager.registerChlgField(KIND, this);
  }

  override setCombatInfo(
    record: FightRecord,
    instance: RowIn<"mydb_fightins_tbl">,
    _isReplay: boolean,
    addFeature = false,
    video = 0,
  ): void {
    // Passes true whatever the caller says, so the base class treats these fights as replays.
    super.setCombatInfo(record, instance, true, addFeature, video);
  }

  protected override finishChlg(noClearing = false): void {
    // Outcome and id are read first, because both records are emptied before the result panel
    // opens.
    const isWon = this._chlgInfo?.win;
    const { id } = this._insTpl!;
    if (!noClearing) this.cleanField();
    this._chlgInfo = this._insTpl = undefined;
    // A missing outcome counts as a loss. Without a row in tpl the reward list is built from
    // undefined.
    if (isWon)
      ChlgRwdPanel.getMe().showPanel({ rwds: ItemTool.splitAsItems(SysRef.escort.tpl?.lootItem) }, KIND, false, id);
    else ChlgFailPanel.getMe().showPanel(KIND, id);
  }
}

provideManager("escortField", EscortField);
