/*
 * Lets the player choose artifacts from the bag for melting, by hand or all plain ones at once.
 * The choice is a list of ids that lives apart from the cells; each change goes through refresh,
 * which redraws the check boxes and the count. The choice never grows beyond mostMelted. resolve
 * turns the ids back into items, asks first if a red one is among them, and hands them to
 * FairyMeltPanel, which sends the request.
 */
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { Item } from "#client/gamePlay/proxys/logicImpl/containers/Item";
import { mostMelted } from "#client/gamePlay/rules/artifacts";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import type { CheckBox } from "#engine/controls/CheckBox";
import { create } from "#engine/create";
import { fairymeltUI } from "#ui/fairymeltUI";
import { found } from "../found";
import { EquipType } from "../item/EquipType";
import type { ItemInfo } from "../item/ItemInfo";
import { ManagerBase } from "../ManagerBase";
import { MessageBox } from "../messageBox/MessageBox";
import { partsOf } from "../Others/ListCell";
import { single } from "../Others/single";
import { piecesInBag } from "./equip/pieces";
import { FairyMeltPanel } from "./FairyMeltPanel";

const TEXT = "#87655e";
const WARNING = "#ff0000";
/** The automatic choice takes these; from red ones on the player is asked. */
const isPlain = (quality: number): boolean => quality === 1 || quality === 2;
/**
 * Quality 3 lies between the two rules: the automatic choice leaves it out, but it is melted
 * without a question.
 */
const RED = 4;

type Cell = Container & { dataSource?: Item };

/** Chooses artifacts to be melted. */
export class FariyAutoMelt extends ManagerBase<fairymeltUI> {
  protected override readonly keepsOthers = true;

  /** The ids of the chosen ones, in the order of choosing. */
  private _selectData: number[] = [];

  static readonly getMe = single(() => create(FariyAutoMelt, fairymeltUI));

  showMe({ i64Id }: ItemInfo): void {
    // Each opening begins anew with the given artifact alone, or with nothing if it has no id.
    this._selectData = i64Id ? [i64Id] : [];
    this.openMe();
  }

  override initPanel(): void {
    this._ui.listItems.renderHandler = cell => this.renderCell(cell);
  }

  override preOpen(): void {
    const { listItems } = this._ui;
    // The least valuable come first: by quality, then by level, then by base id so that equal
    // kinds stand together. Quality 1 at level 5 still comes before quality 2 at level 0.
    listItems.array = piecesInBag(EquipType.FAIRY).sort(
      (a, b) => a.baseInfo.quality - b.baseInfo.quality || levelOf(a) - levelOf(b) || a.dwBaseId - b.dwBaseId,
    );
    this.showCount();
  }

  private get items(): readonly Item[] {
    return this._ui.listItems.array as Item[];
  }

  private renderCell(cell: Cell): void {
    const item = cell.dataSource;
    const { ctn, checkBox } = partsOf<{ ctn: Container; checkBox: CheckBox }>(cell);
    // A cell without an item has nothing to draw.
    if (!item) return;
    // The icon itself takes no mouse, because mouse_click expects the container named "ctn" as the
    // target.
    UITools.showItem(ctn, item).mouseEnabled = false;
    // Compared by id, so the mark follows the artifact whichever cell shows it.
    checkBox.selected = this._selectData.includes(item.i64Id);
  }

  private showCount(): void {
    this._ui.labCount.text = `${this._selectData.length}/${mostMelted}`;
  }

  // ---- choosing

  private toggle({ i64Id }: Item): void {
    // A second press takes the artifact out, which works even when the limit is reached. Adding
    // beyond the limit only brings a message.
    if (this._selectData.includes(i64Id)) this._selectData = this._selectData.filter(id => id !== i64Id);
    else if (this._selectData.length < mostMelted) this._selectData.push(i64Id);
    else SendMsgTools.message(`一次最多选择${mostMelted}个`);
    this.refresh();
  }

  private chooseAll(): void {
    // Artifacts that have gained a level are left out here, however low their quality; they can
    // still be chosen by hand.
    const plain = this.items.filter(item => !levelOf(item) && isPlain(item.baseInfo.quality));
    // Without this filter an id already chosen would stand in the list twice and use up two
    // places.
    const more = plain.map(({ i64Id }) => i64Id).filter(id => !this._selectData.includes(id));
    // Earlier choices stand in front, so the cut falls on the new ones. If the limit were 10, with
    // 8 chosen and 5 more found, the first two of those would be added.
    this._selectData = [...this._selectData, ...more].slice(0, mostMelted);
    this.refresh();
  }

  private refresh(): void {
    this._ui.listItems.refresh();
    this.showCount();
  }

  // ---- presses

  override mouse_click({ target }: ClickEvent): void {
    const { btnCancel, btnResolve, listItems } = this._ui;
    // In this panel btnCancel makes the automatic choice; it doesn't close anything.
    if (target === btnCancel) this.chooseAll();
    if (target === btnResolve) this.resolve();
    // Finds the cell if it was pressed itself or through a direct child; anything deeper isn't
    // matched.
    const cell = (listItems.cells as readonly Cell[]).find(one => one === target || one === target.parent);
    if (!cell?.dataSource) return;
    // The icon opens the tip without buttons, and the rest of the cell toggles the choice. The tip
    // is looked up by name; if it isn't found, nothing happens.
    if (target.name === "ctn") found("FairyTips")?.getMe().openTips(cell.dataSource, false, false);
    else this.toggle(cell.dataSource);
  }

  private resolve(): void {
    // Goes by the list, so the items come in its order rather than that of choosing, and an id
    // that is no longer listed drops out.
    const chosen = this.items.filter(({ i64Id }) => this._selectData.includes(i64Id));
    const melt = (): void => FairyMeltPanel.getMe().showMe(chosen);
    const question = [
      RTTool.cStr("已选择", TEXT),
      RTTool.cStr("红色仙器,", WARNING),
      RTTool.cStr("是否继续分解", TEXT),
    ];
    // A single artifact of quality 4 or more is enough for the question. An empty choice goes
    // straight on, and showMe then ignores it.
    if (chosen.some(({ baseInfo }) => baseInfo.quality >= RED)) MessageBox.showMsg(question.join(""), melt);
    else melt();
  }
}

/**
 * An item without a level counts as level 0.
 */
const levelOf = ({ param1 = 0 }: ItemInfo): number => param1;
