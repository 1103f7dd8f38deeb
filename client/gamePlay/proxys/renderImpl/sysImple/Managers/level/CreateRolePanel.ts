/*
 * Lets a new player pick a sex and a name and asks the login to create the role. Choosing a sex
 * draws a fitting name as long as the player hasn't typed one; the die always draws, and hands the
 * name back to chance. On confirming, the name must pass the rules before the request goes out,
 * and further taps wait for its answer.
 */
import { HttpTestValue } from "#client/game/acg/logic/statistics/HttpTestValue";
import { LoginCmd } from "#client/game/acg/login/LoginCmd";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { asked } from "#sys/requests";
import { SysRef } from "#sys/SysRef";
import { denglu1UI } from "#ui/denglu1UI";
import { ManagerBase } from "../ManagerBase";
import { RoleNameRules } from "./RoleNameRules";

/**
 * These numbers go to the name table and to the server as they are.
 */
const FEMALE = 0;
const MALE = 1;
const WELCOME = 25;

/** A new player chooses a sex and a name, with the help of a die. */
export class CreateRolePanel extends ManagerBase<denglu1UI> {
  private _rules!: RoleNameRules;
  /**
   * Neither sex, so that the first choice in initPanel isn't taken for a repeated one.
   */
  private _selectedSex = -1;
  /** The player has typed the name himself; the die leaves it alone when he changes the sex. */
  private _typed = false;

  static readonly getMe = single(() => create(CreateRolePanel, denglu1UI));

  override initPanel(): void {
    const { inputName, labDesc } = this._ui;
    UIStage.getInstance().setStagePosConfig(this._ui, { strict4Close: true });
    this._rules = new RoleNameRules(inputName);
    labDesc.html = StrTools.formatHTML(QueryTools.getTpl(WELCOME, "mydb_String_tbl")?.content ?? "", "#87655e", 26);
    inputName.on("input", this, this.nameChanged);
    // Also draws the first name, since nothing has been typed yet.
    this.selectedSex = MALE;
    this.sendNotice("throwStatistics", { event: HttpTestValue.EVENT_START_CREATE_ROLE });
  }

  // ---- who he is

  set selectedSex(sex: number) {
    // Tapping the chosen sex again keeps the name that was drawn.
    if (sex === this._selectedSex) return;
    this._selectedSex = sex;
    const { btnFemale, btnMale, imgFemale, imgMale } = this._ui;
    btnFemale.selected = sex === FEMALE;
    btnMale.selected = sex === MALE;
    imgFemale.alpha = sex === FEMALE ? 1 : 0.4;
    imgMale.alpha = sex === MALE ? 1 : 0.4;
    if (!this._typed) this.diceName();
  }

  private diceName(): void {
    // The command returns nothing; it fills in szName. Without a loader the name stays undefined.
    const role: { sex: number; self: boolean; szName?: string } = { sex: this._selectedSex, self: true };
    this._typed = false;
    ACGRender.resourceLoader?.handleLogicCommand("getRandomName", role);
    this._ui.inputName.text = role.szName;
  }

  /**
   * Only warns while the player types. Whether the name will do is decided in confirm.
   */
  private nameChanged(): void {
    this._typed = true;
    if (this._rules.isTooLong) SendMsgTools.message("角色名超过最大长度");
  }

  // ---- creating the role

  override mouse_click({ target }: ClickEvent): void {
    const { btnFemale, btnMale, imgFemale, imgMale, btnDice, btnConfirm } = this._ui;
    // The picture of a figure works like its button.
    if (target === btnFemale || target === imgFemale) this.selectedSex = FEMALE;
    if (target === btnMale || target === imgMale) this.selectedSex = MALE;
    if (target === btnDice) this.diceName();
    if (target === btnConfirm) this.confirm();
  }

  private confirm(): void {
    // An empty name gets a message of its own and never reaches the rules.
    if (!this._ui.inputName.text) return SendMsgTools.message("名字不能为空");
    // The callback runs only for a name that is accepted, perhaps later, as the word check answers
    // through a callback too.
    this._rules.check(roleName => {
      // Noted before sending, so that a second tap before the answer doesn't create another role.
      asked(LoginCmd.REQ_CREATE_ROLE);
      ACGRender.acgLogin?.createAvatar({ sex: this._selectedSex, roleName });
    });
  }

  /** The town and its bar were hidden for the opening story. */
  override afterClose(): void {
    // An entrance that doesn't exist is passed over.
    for (const home of [SysRef.funEntranceManager, SysRef.actEntranceManager])
      home?.hideByCmder(SysRef.stageField, false);
  }
}
