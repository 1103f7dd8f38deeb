/*
 * Connects the game to WeChat's SDK. Role reports go out through save, and a full report or a
 * level change then puts the current role to check, whose answer decides about paying.
 */
import { GameArgs } from "#client/vudra/tools/GameArgs";
import { MessengerApi } from "./MessengerApi";
import { logErrors } from "./MiniGameApi";
import type { WXSdk } from "./publisherSdk";
import { asTexts, describeRole, type OtherRole, vipLevel } from "./role";
import { OK, type RoleEvent } from "./SdkApi";

/** The mini-game host of WeChat. */
export class PfApiWX extends MessengerApi<WXSdk> {
  protected override readonly features = { liveTask: "showLive", jumpService: "canService" } as const;
  protected override readonly paysFromStart = false;
  override canAddFav = true;
  override canShare = true;
  /**
   * Read once per adapter; any truthy hideFollow makes it false, even the text "0".
   */
  override canFollow = !GameArgs.args?.["hideFollow"];

  constructor() {
    super(wx, qmjWXSDK);
    logErrors(wx);
  }

  protected override reportRole(type: RoleEvent, role?: OtherRole): void {
    // The type stays a number while the role's values become texts, so level 30 goes out as "30".
    this.sdk.save({ type, ...asTexts(describeRole(role)) });
  }

  // ---- paying, which the host opens by the role's level

  override sendRoleInfo(): void {
    super.sendRoleInfo();
    this.updateCanPay();
  }

  override sendLevelChange(): void {
    super.sendLevelChange();
    this.updateCanPay();
  }

  private updateCanPay(): void {
    // check hears fightvalue under the name rolepower and, unlike save, gets the values
    // unconverted.
    const { roleid, rolename, serverid, servername, fightvalue: rolepower, rolelevel } = describeRole();
    const role = { roleid, rolename, serverid, servername, rolevip: vipLevel(), rolepower, rolelevel };
    this.sdk.check(role, ({ status }) => this.openPaying(status === OK));
  }

  // ---- other services

  override initShareConfig(title: string): void {
    this.sdk.setShare({ title, icon: "", query: this.shareArgs });
  }

  override navi2Service(): void {
    this.sdk.jumpService({ title: "", path: "", img: "" });
  }
}
