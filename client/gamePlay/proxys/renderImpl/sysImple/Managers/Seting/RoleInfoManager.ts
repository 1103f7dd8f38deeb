/*
 * Keeps the settings record that the server sends and draws the player's own page from it and from
 * the role's other data. A change goes out as a full copy of the record, while the stored one is
 * replaced only when the server answers; that answer then sets sound, looks and controls. The
 * drawing methods return early without a screen, so messages may come before the page is first
 * opened. Sound and city are sent together on closing, the other switches at once. Answers to a
 * rename are heard here too and steer RenamePanel.
 */
import { world } from "#client/game/acg/logic/world";
import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { BitTools } from "#client/game/acg/render/sysTools/utils/BitTools";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { UINotice } from "#client/game/acg/render/UINotice";
import { SexType } from "#client/gamePlay/proxys/logicImpl/types/SexType";
import { PfApi } from "#client/pf/PfApi";
import type { ClickEvent } from "#engine/ClickEvent";
import { provideManager, SysRef } from "#sys/SysRef";
import { gerenxinxiUI } from "#ui/gerenxinxiUI";
import { ItemSellSetPanel } from "../bags/ItemSellSetPanel";
import { FeatureTool } from "../feature/FeatureTool";
import { hearing, ManagerBase } from "../ManagerBase";
import { MessageBox } from "../messageBox/MessageBox";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { AreaChoice } from "./AreaChoice";
import { RenamePanel } from "./RenamePanel";
import { SetingCmd } from "./SetingCmd";

type Config = netData.stCretUserConfig;
const SPARRING_RECORD = "29.23";
const NONE = "暂无";

/** The bits of `dwUserConfig`. */
const EFFECTS = 4;
/**
 * These are bit positions, not masks: 5 stands for the value 32, and 4 and 5 together for 48.
 */
const MUSIC = 5;
const MELT = 6;
const DECOMPOSE = 7;

const RENAMED = 0;
const NO_CARD = 3;

/**
 * Leaves out the switches and the city, so changing those isn't announced as new looks.
 */
const sameLooks = (one: Config, other: Config): boolean =>
  one.headId === other.headId && one.bodyId === other.bodyId && one.headframeid === other.headframeid;

/** What the player has set, as the server keeps it, and the screen that tells him who he is and lets him change that. */
export class RoleInfoManager extends ManagerBase<gerenxinxiUI> {
  /** Nothing before the server has told it. */
  private _config?: Config;
  /**
   * Follows the server's record, but also a city just picked on the screen that hasn't been sent
   * yet. It can therefore differ from dwTalkConfig in the record until the page is closed.
   */
  private _areaId = 0;
  private _area!: AreaChoice;
  /**
   * The page is refreshed at each opening and each new record; this keeps the figure from being
   * added again.
   */
  private _hasModel = false;
  private _sparring = { mywintime: 0, mylosetime: 0 };

  protected override readonly hears = hearing({
    [SetingCmd.MSG_CFG]: config => this.configCame(config),
    [SetingCmd.RET_RENAME]: answer => this.renamed(answer),
    // The record is kept even without a screen, and the next opening shows it.
    [SPARRING_RECORD]: record => {
      this._sparring = record;
      this.showTexts();
    },
    [UINotice.UPDATE_PALYER_NAME]: () => this.showTexts(),
    [UINotice.MASTER_LEVEL_CHANGE]: () => this.showTexts(),
  });

  constructor() {
    super(gerenxinxiUI, "gerenxinxi", "shezhi.json");
  }

  override initManager(): void {
    ItemSellSetPanel.getMe();
  }

  // ---- settings

  private configCame(config: Config): void {
    // The old record is needed for the comparison below, and the new one must be stored before the
    // sound is set, because MusicOn and EffOn read it.
    const before = this._config;
    this._config = config;
    this._areaId = config.dwTalkConfig;
    SysRef.soundCtrl.enableBGM = this.MusicOn;
    SysRef.soundCtrl.enableSE = this.EffOn;
    const isKnown = before !== undefined && sameLooks(before, config);
    // Told only when the looks differ from the last record and there is a screen; a record that
    // changes just the sound or the city passes silently.
    if (!isKnown && this._ui) SendMsgTools.message("更换成功");
    const { head, model } = MyLogicData.role.feature;
    // a new connection brings the role without the looks that he has chosen
    if (!isKnown || head !== config.headId || model !== config.bodyId) this.changeLooks(config);
    this.refresh();
  }

  private changeLooks({ headId, bodyId }: Config): void {
    // The role is changed before the notice goes out, so that whoever reads it on hearing the
    // notice finds the new looks.
    Object.assign(MyLogicData.role.feature, { head: headId, model: bodyId });
    ACGRender.proxy?.commandHandler(UINotice.AVATAR_FEATURE_CHANGE);
  }

  /** One value of the settings; 0 before the server has told them. */
  getSetting(name: keyof Config): number {
    return this._config?.[name] ?? 0;
  }

  /** Changes one value. The settings can't be sent before they are known; then the answer is false. */
  changeSetting(name: keyof Config, value: number): boolean {
    return this.send({ [name]: value });
  }

  private send(changes: Partial<Config>): boolean {
    if (!this._config) return false;
    // The server gets the whole record with the changes laid over it. The stored record stays
    // untouched until MSG_CFG arrives, so getters give the old value up to then.
    this.sendRpcNotice(SetingCmd.REQ_CHANGE_CFG, { ...this._config, ...changes });
    return true;
  }

  /** The switches. A player without any counts as one who has switched all off. */
  get CfgBit(): number {
    // A stored 0 becomes 1 as well. That value has just bit 0 set, so the four named switches read
    // as off; switching AutoMelt on from there sends 1 + 64 = 65.
    return this._config?.dwUserConfig || 1;
  }

  private switch(bit: number, on: boolean): void {
    this.changeSetting("dwUserConfig", BitTools.setBit(this.CfgBit, bit, Number(on)));
  }

  get MusicOn(): boolean {
    return BitTools.isIndexSet(this.CfgBit, MUSIC);
  }
  get EffOn(): boolean {
    return BitTools.isIndexSet(this.CfgBit, EFFECTS);
  }

  get AutoMelt(): boolean {
    return BitTools.isIndexSet(this.CfgBit, MELT);
  }
  set AutoMelt(on: boolean) {
    this.switch(MELT, on);
  }

  /** Whether summoned heroes of up to three stars are decomposed at once. */
  get AutoSaf(): boolean {
    return BitTools.isIndexSet(this.CfgBit, DECOMPOSE);
  }
  set AutoSaf(on: boolean) {
    this.switch(DECOMPOSE, on);
  }

  /** The city whose players the player chats with; 0 for none. */
  get AreaID(): number {
    return this._areaId;
  }

  /** The frame of his portrait. */
  get borderID(): number {
    return this.getSetting("headframeid");
  }

  // ---- the screen

  override initPanel(): void {
    const { btnSet, btnCode, imgTipHead } = this._ui;
    const { showSwitchAccount, wxApp } = PfApi.getMe();
    btnSet.visible = showSwitchAccount && !wxApp;
    btnCode.visible = LoginInfo.varsiontype !== "1";
    RDBinder.bindRD(imgTipHead, RDType.ROLE_FEATURE);
    // The list code needs the screen, so it is made here and not in the constructor. A picked city
    // is merely noted; afterClose sends it.
    this._area = new AreaChoice(this._ui, id => {
      this._areaId = id;
    });
  }

  override afterOpen(): void {
    this.refresh();
  }

  private refresh(): void {
    if (!this._ui) return;
    const { checkEffect, checkMusic, imgIcon, imgPortBorder } = this._ui;
    checkEffect.selected = this.EffOn;
    checkMusic.selected = this.MusicOn;
    imgIcon.resID = SexType.getMyIcon() ?? "";
    FeatureTool.setCosPortBorder(imgPortBorder, 0, 0, true);
    this.showTexts();
    this.showModel();
    // Selecting a province picks its first city for a moment, and the callback above then writes
    // that id to _areaId. The wanted id is handed over as a number beforehand, so show still finds
    // the right city and its selection puts _areaId right.
    this._area.show(this._areaId);
  }

  /**
   * Apart from refresh because a new name, level or sparring record touches nothing but the
   * labels.
   */
  private showTexts(): void {
    if (!this._ui) return;
    const { labName, labLev, labVIPLev, labID, labSrv, labGuild, labWin, labLose, labArenaRank } = this._ui;
    const { mywintime, mylosetime } = this._sparring;
    // -1 stands for a rank that isn't known, and any negative rank is shown as NONE.
    const rank = SysRef.arenaManager?.arenaInfo?.rankindex ?? -1;
    labName.text = LoginInfo.loginRole;
    labLev.text = MyLogicData.getLevel();
    labVIPLev.text = StrTools.getVIPStr(MyLogicData.VipLev, true);
    labID.text = world.data.OnlyId;
    labSrv.text = LoginInfo.SrvName;
    labGuild.text = MyLogicData.guildName || NONE;
    labWin.text = `${mywintime}胜`;
    labLose.text = `${mylosetime}负`;
    labArenaRank.text = rank < 0 ? NONE : rank;
  }

  private showModel(): void {
    if (this._hasModel) return;
    const model = FeatureTool.getMyUIModel();
    // Without a model the flag stays false, so the next refresh tries again.
    if (!model) return;
    this._hasModel = true;
    this._ui.boxModel.addChild(model).scale(0.5);
  }

  override mouse_click({ target }: ClickEvent): void {
    const { btnArrow1, btnArrow2, labProvince, labCity, btnChange, imgIcon } = this._ui;
    const { btnRename, btnCopy, btnSet, btnCode } = this._ui;
    if (target === btnArrow1 || target === labProvince) this._area.toggleProvinces();
    if (target === btnArrow2 || target === labCity) this._area.toggleCities();
    if (target === btnChange || target === imgIcon) SysRef.headSetManager?.openMe();
    if (target === btnRename) RenamePanel.getMe().openMe();
    if (target === btnCopy) PfApi.getMe().copyStr(String(world.data.OnlyId));
    if (target === btnSet) PfApi.getMe().sdkSwitchAccount();
    if (target === btnCode) SysRef.welfareManager?.openTag("code");
  }

  /** The server keeps what was changed; its answer switches the sound. */
  override afterClose(): void {
    const { checkEffect, checkMusic } = this._ui;
    // Both check boxes are laid over the current switches, leaving the other bits alone. From 48
    // with music unticked, the first step keeps 48 and the second gives 16.
    const effects = BitTools.setBit(this.CfgBit, EFFECTS, Number(checkEffect.selected));
    const dwUserConfig = BitTools.setBit(effects, MUSIC, Number(checkMusic.selected));
    // Sent at each closing, changed or not, and dropped by send if no record has come yet. Without
    // a selected city the id is 0.
    this.send({ dwUserConfig, dwTalkConfig: this._area.selected });
  }

  // ---- another name

  private renamed({ thecode, newname }: netData.stQueryChangeNameRet): void {
    const panel = RenamePanel.getMe();
    SendMsgTools.msgByOper(SetingCmd.RET_RENAME, thecode);
    // loginRole has to be set before the notice, since showTexts hears the notice and reads the
    // name from there. Closing this page also sends the settings, through afterClose.
    if (thecode === RENAMED) {
      panel.First = false;
      LoginInfo.loginRole = newname;
      world.data.mainRole.sv("name", newname);
      ACGRender.proxy?.commandHandler(UINotice.UPDATE_PALYER_NAME, { name: newname });
      this.closeMe();
      panel.closeMe();
    }
    if (thecode === NO_CARD) {
      const question = RTTool.cStr("改名卡不足，请前往购买", "#6d4226");
      MessageBox.showMsg(question, () => panel.buyRenameTool(), null, "提 示", "前 往");
    }
    // Runs after refusals as well, so the price shown agrees with First whatever the code was.
    panel.renderPanel();
  }
}

// Runs on import, which is how SysRef comes to know the manager under this name.
provideManager("roleInfoManager", RoleInfoManager);
