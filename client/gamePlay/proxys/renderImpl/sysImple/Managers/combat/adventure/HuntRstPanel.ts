/*
 * Opens a window with the outcome of a hunt: its time, the bonus time, the items and the growth in
 * experience. The values are stored by showRst, which then opens the panel; afterOpen fills the
 * controls from these fields and starts the effects, the sound and the rise of experience. What
 * still runs is stopped in afterClose, so the one shared instance can be opened again with new
 * values.
 */
import { world } from "#client/game/acg/logic/world";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { formatDuration } from "#client/game/resource/format/times";
import { SexType } from "#client/gamePlay/proxys/logicImpl/types/SexType";
import { create } from "#engine/create";
import { single } from "#sys/Managers/Others/single";
import { SysRef } from "#sys/SysRef";
import { jiesuanUI } from "#ui/jiesuanUI";
import type { KnownItem } from "../../item/ItemTool";
import { ManagerBase } from "../../ManagerBase";
import { LastingEffect } from "../../Others/LastingEffect";
import { EventSoundRes } from "../../sound/EventSoundRes";
import { ExperienceRise } from "./ExperienceRise";

const BACKGROUND_EFFECT = "1031";
/** From here on experience leads to nothing that the bar could show. */
const LAST_LEVEL = 200;
const COLUMNS = 4;
const CELL = 145;
const rows = { one: 142, two: 286 };

/** What every hunt is for comes first: gold and experience. */
const purposes: readonly number[] = [701001, 701013, 701003];
/**
 * Smaller ranks are listed first. Among things that are not in purposes a higher quality gives a
 * smaller rank: quality 2 gives 3 - 2 = 1, quality 1 gives 2.
 */
const rankOf = ({ dwBaseId, baseInfo }: KnownItem): number =>
  purposes.includes(dwBaseId) ? purposes.indexOf(dwBaseId) - purposes.length : purposes.length - baseInfo.quality;

/** Shows what the hunt has brought. */
export class HuntRstPanel extends ManagerBase<jiesuanUI> {
  protected override readonly keepsOthers = true;

  private _time = 0;
  private _bonus = 0;
  /** The player's level and experience before, and what he has learnt. */
  private _growth = { level: 0, exp: 0, added: 0 };
  private _items: readonly KnownItem[] = [];
  /**
   * Needs the controls of the panel, so it is made in initPanel and can't be used before.
   */
  private _rise!: ExperienceRise;
  private readonly _background = new LastingEffect();

  static readonly getMe = single(() => create(HuntRstPanel, jiesuanUI));

  /**
   * @param time seconds for which was hunted
   * @param bonus how many of them were given on top
   */
  showRst(time: number, level: number, exp: number, added: number, items: readonly KnownItem[], bonus = 0): void {
    this._time = time;
    this._bonus = bonus;
    this._growth = { level, exp, added };
    // Sorts a copy, so the caller's list keeps its order. Things of equal rank stay in the order
    // in which they came.
    this._items = [...items].sort((one, other) => rankOf(one) - rankOf(other));
    this.openMe();
  }

  override initPanel(): void {
    this._rise = new ExperienceRise(this._ui);
    UITools.bindListScrollTip(this._ui.listItems, this._ui.imgNext);
    SysRef.othersManager.click2CloseMe(this, this._ui);
  }

  override afterOpen(): void {
    const { imgBg, listItems } = this._ui;
    this.fill();
    this._background.play(imgBg, BACKGROUND_EFFECT, "open", "loop");
    SysRef.soundCtrl.playEffectSound(EventSoundRes.SUCCESS);
    SendMsgTools.dropGains();
    UITools.easeInListCell(listItems);
    this.showGrowth();
  }

  private fill(): void {
    const { imgIcon, labHuntT, labBonus, listItems } = this._ui;
    const columns = Math.min(COLUMNS, this._items.length);
    imgIcon.resID = SexType.getMyIcon();
    labHuntT.text = formatDuration(this._time, "[hour]:[mm]");
    labBonus.text = this._bonus ? `含双倍${formatDuration(this._bonus, "[hour]:[mm]")}` : "";
    // The width follows the filled columns: 3 items with a gap of 10 need 3 * 145 + 2 * 10 = 455.
    // From the fifth item on the list gets the height of two rows.
    listItems.size(
      columns * CELL + (columns - 1) * listItems.spaceX,
      this._items.length > COLUMNS ? rows.two : rows.one,
    );
    listItems.array = this._items;
  }

  private showGrowth(): void {
    const { level, exp, added } = this._growth;
    const { wealth } = world.data;
    // The rise starts from the values before the hunt. Without new experience, or from LAST_LEVEL
    // on, the present values are shown at once.
    if (added && level < LAST_LEVEL) return this._rise.play(level, exp, added);
    this._rise.show(wealth.level, wealth.curExp, wealth.maxExp);
    // Comes after show, so that the bar ends up empty whatever was put there.
    if (level >= LAST_LEVEL) this._ui.progExp.value = 0;
  }

  override afterClose(): void {
    this._rise.stop();
    this._background.clear();
    SysRef.levChange?.checkOpen();
  }
}
