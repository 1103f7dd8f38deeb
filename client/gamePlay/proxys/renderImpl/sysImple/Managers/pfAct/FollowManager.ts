/*
 * Explains how to follow the game's account and lets the player claim the perk in row 2. The
 * entrance and the red dot are both set when the perks' state is known anew, but they follow
 * different rules.
 */
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { PfApi } from "#client/pf/PfApi";
import { GameArgs } from "#client/vudra/tools/GameArgs";
import type { ClickEvent } from "#engine/ClickEvent";
import { provideManager, SysRef } from "#sys/SysRef";
import { wechat3UI } from "#ui/wechat3UI";
import { BtnID } from "../funEntrance/BtnID";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { StringTpl } from "../Others/tpl/StringTpl";
import { PerkPanel } from "./PerkPanel";

const HOW_TO = 1127;

/** A reward for those who follow the game's account. */
export class FollowManager extends PerkPanel<wechat3UI> {
  constructor() {
    super(wechat3UI, "wechat3", 2);
  }

  protected override checkEntrance(): void {
    const { canFollow } = PfApi.getMe();
    // The entrance asks only whether the platform allows following, so it stays after the claim
    // and the explanation can still be read. The dot below goes out then.
    SysRef.actEntranceManager.setBtnState(BtnID.FOLLOW, canFollow, this);
    RDBinder.sendTip(this, RDType.FOLLOW, canFollow && !this.isClaimed);
  }

  override initPanel(): void {
    super.initPanel();
    this._ui.labDesc.html = StringTpl.getTipStr(HOW_TO);
    const code = GameArgs.text("followCode");
    // Without a followCode the picture that the scene came with stays.
    if (code) this._ui.imgBg.skin = getFullResUrl("uiCommon", code);
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnGetRwd } = this._ui;
    if (target === btnGetRwd) this.claim();
  }
}

provideManager("followManager", FollowManager);
