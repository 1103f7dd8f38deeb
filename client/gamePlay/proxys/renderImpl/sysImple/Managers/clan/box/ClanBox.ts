/*
 * Shows a guild with its conditions for joining and sends the player's application. Filling the
 * cell compares the player's level and combat power with the guild's limits, and the two results
 * serve both the colours of the conditions and the state of the button. A click reads the entry
 * again and sends the guild's id.
 */
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { escapeMarkup } from "#client/game/resource/format/markup";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Button } from "#engine/controls/Button";
import type { HtmlText } from "#engine/text/HtmlText";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { ListCell } from "../../Others/ListCell";
import { ClanCmd } from "../ClanCmd";

interface Parts {
  name: HtmlText;
  master: Label;
  num: Label;
  condi1: Label;
  condi2: Label;
  btnApply: Button;
}

function showLimit(label: Label, text: string, isMet: boolean): void {
  label.text = text;
  label.color = isMet ? "#87655e" : "#bc3131";
}

/** A guild that a player may join, and what it asks of him. */
export class ClanBox extends ListCell<netData.stClanSynopsisForApply, Parts> {
  /** What a guild asks for: a level, and combat power. */
  protected override readonly showsOwned = true;

  protected override prepare(): void {
    this.parts.btnApply.on("click", this, this.reqApplyClan);
  }

  protected override render({ ClanInfo, combatLimit, levLimit, apply }: netData.stClanSynopsisForApply): void {
    const { name, master, num, condi1, condi2, btnApply } = this.parts;
    const { strClanName, strClanMasterName, clanLevel, clanMember, clanMemberMax } = ClanInfo!;
    // Both limits are inclusive: a player of level 30 meets a limit of 30, one of level 29 does
    // not.
    const [hasLevel, hasPower] = [MyLogicData.getLevel() >= levLimit, MyLogicData.getCP() >= combatLimit];
    // The name is escaped because it goes into markup; otherwise signs in it could be read as
    // tags.
    name.html = RTTool.cStr(escapeMarkup(strClanName), "#493333", 32) + RTTool.cStr(`(${clanLevel}级)`, "#493333", 24);
    master.text = strClanMasterName;
    num.text = `${clanMember}/${clanMemberMax}`;
    // A level limit of 1 or less leaves the label empty, as does a power limit of 0 on the next
    // line.
    showLimit(condi1, levLimit > 1 ? `等级:${levLimit}级` : "", hasLevel);
    showLimit(condi2, combatLimit ? `战力:${StrTools.getCurrencyStr(combatLimit)}` : "", hasPower);
    btnApply.disabled = apply || clanMember >= clanMemberMax || !hasLevel || !hasPower;
  }

  /**
   * Stops the click here, so that it doesn't also reach the parents of the button.
   */
  reqApplyClan(event: ClickEvent): void {
    event.stopPropagation();
    const { apply, ClanInfo } = this.dataSource!;
    SysRef.sendRpcNotice(apply ? ClanCmd.REQ_CANCEL_JOIN : ClanCmd.REQ_CLAN_ADD, { clanID: ClanInfo!.clanID });
  }
}
