import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { formatDuration } from "#client/game/resource/format/times";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { ClickEvent } from "#engine/ClickEvent";
import { create } from "#engine/create";
import { countInFront } from "#sys/Managers/Others/countInFront";
import { single } from "#sys/Managers/Others/single";
import { SysRef } from "#sys/SysRef";
import { jiesuan3UI } from "#ui/jiesuan3UI";
import type { ItemInfo } from "../../item/ItemInfo";
import { MapActType } from "../../Others/MapActType";
import { EventSoundRes } from "../../sound/EventSoundRes";
import type { CombatFieldBase } from "../CombatFieldBase";
import { getTotalDmg } from "../statistics/tally";
import { ChlgRetPanel } from "./ChlgRetPanel";
import { fitRewards } from "./fitRewards";

export interface RewardInfo {
  rwds?: readonly ItemInfo[];
  /** A rich text, where the panel is to show one. */
  tipStr?: string;
}

const PATIENCE = 5;
const COLUMNS = 4;
/** The constant with the floor of the tower from which on the next one is challenged by itself. */
const AUTO_FLOOR = 355;

const ALONE = { x: 375, skin: getFullResUrl("uiACBase", "sbtn_red.png"), label: "确 定" };
const BESIDE_NEXT = { x: 207, skin: getFullResUrl("uiACBase", "sbtn_blue.png"), label: "终止挑战" };

/** A victory with its rewards. In the trial tower the next floor can be challenged from here. */
export class ChlgRwdPanel extends ChlgRetPanel<jiesuan3UI> {
  private _info: RewardInfo = {};
  private _showText = false;
  /** The player goes on to the next floor. */
  private _next = false;

  static readonly getMe = single(() => create(ChlgRwdPanel));

  constructor() {
    super(jiesuan3UI, "jiesuan3", "jiesuan.json", false);
  }

  showPanel(info: RewardInfo, mapActType: number, showText = false, instance = -1): void {
    this.closeMe();
    this._info = info;
    this._mapActType = mapActType;
    this._showText = showText;
    this._insId = instance;
    this.openMe();
  }

  // ---- what it shows

  override preOpen(): void {
    const { _ui: ui, instance, _showText: showText } = this;
    const { rwds = [], tipStr = "" } = this._info;
    ui.htmlInsName.html = instance && !showText ? `当前战斗：<span color='#878787'>${instance.typeName}</span>` : "";
    ui.labRelic.visible = showText;
    ui.labRelic.html = showText ? tipStr : "";
    ui.btnNext.visible = this.hasNext;
    Object.assign(ui.btnDone, this.hasNext ? BESIDE_NEXT : ALONE);
    this.showDamage();
    fitRewards(ui.listRwd, rwds, COLUMNS);
  }

  /** Whom players fight together has more life than one battle can take. */
  private showDamage(): void {
    const { imgTotalDmg, labTotalDmg } = this._ui;
    const record = this.instance?.mapActType === MapActType.WORLD_BOSS ? this.field?.lastChlgInfo : undefined;
    imgTotalDmg.visible = record !== undefined;
    if (record) labTotalDmg.text = `总伤害：${getTotalDmg(record)}`;
  }

  override afterOpen(): void {
    this._next = false;
    this.announce("1012", EventSoundRes.SUCCESS);
    SendMsgTools.dropGains();
    UITools.easeInListCell(this._ui.listRwd);
    this.countDown();
  }

  /** Nobody has to close it. */
  protected countDown(): void {
    const tell = (left: number): string => formatDuration(left, this.goesOn ? "[ss]秒后自动挑战" : "[ss]秒后关闭");
    countInFront(this, this._ui.labTime, PATIENCE, tell, () => this.timeOver());
  }

  // ---- the trial tower

  /** Whether there is a second button, that leads on. */
  protected get hasNext(): boolean {
    return this._mapActType === MapActType.PRACTICE_TOWER && !SysRef.practiceTower?.maxFloor;
  }

  /** Whether the next floor is challenged when the time is over. */
  private get goesOn(): boolean {
    const floor = QueryTools.getConstant(AUTO_FLOOR);
    return this.hasNext && !this.field?.isWatched && (SysRef.practiceTower?.myInfo?.topfloor ?? 0) >= floor;
  }

  protected challengeNext(): void {
    this._next = true;
    if (this.hasNext) SysRef.practiceTower?.reqChaNextStage?.();
  }

  private timeOver(): void {
    if (this.goesOn) this.challengeNext();
    this.closeMe();
  }

  // ---- the end

  override mouse_click(event: ClickEvent): void {
    const { btnDone, btnNext } = this._ui;
    super.mouse_click(event);
    if (event.target !== btnDone && event.target !== btnNext) return;
    if (event.target === btnNext) this.challengeNext();
    this.closeMe();
  }

  protected override giveBack(field: CombatFieldBase, _kind: number): void {
    if (this._next) field.open2Combat = field.isOpen;
    field.checkCloseFieldRelative(!this._next && field.isOpen);
  }
}
