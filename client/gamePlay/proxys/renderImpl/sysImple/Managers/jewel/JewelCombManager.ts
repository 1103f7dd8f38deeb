/*
 * Lists the treasures that have a recipe, shows the materials of the selected one and asks the
 * server to make it. The recipes are collected when the base data has loaded, and both the red
 * dots and the page read that map. Bag updates recount the dots. The selection in listItems is the
 * page's one state: the recipe getter reads it, and renderPanel and mouse_click go through that
 * getter.
 */
import { world } from "#client/game/acg/logic/world";
import { BASE_LOADED } from "#client/game/acg/netconnection/notice/milestones";
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import { type OperResult, SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import type { ClickEvent } from "#engine/ClickEvent";
import { stItemSynthesiseReturn } from "#messages/codes";
import { provideManager, SysRef } from "#sys/SysRef";
import { yibao1UI } from "#ui/yibao1UI";
import { CombineCmd } from "../combine/CombineCmd";
import { CombineType } from "../combine/CombineType";
import { ItemCmd } from "../item/ItemCmd";
import { ItemGetPanel } from "../item/ItemGetPanel";
import type { ItemInfo } from "../item/ItemInfo";
import { hearing, ManagerBase } from "../ManagerBase";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { materialsOf } from "./materials";
import type { JewelRecipe } from "./runtime/JewCombBox";

const TAB = 3;
const MADE = "1001";

/**
 * Counts spare pieces instead of all owned ones, so a treasure that has gained levels does not
 * make a recipe look ready.
 */
const canMake = (recipe: RowIn<"mydb_hecheng_tbl">): boolean =>
  materialsOf(recipe).every(({ type, value }) => world.data.bag.getSpareCountByBaseId(type) >= value);

/** The page of the synthesis where treasures are made. */
export class JewelCombManager extends ManagerBase<yibao1UI> {
  protected override readonly keepsOthers = true;

  /** The recipes by what they make. */
  private _cTpls = new Map<number, RowIn<"mydb_hecheng_tbl">>();

  protected override readonly hears = hearing({
    [BASE_LOADED]: () => this.initTpl(),
    [ItemCmd.UPDATE_BAG_ITEM]: () => this.checkTip(),
  });

  constructor() {
    super(yibao1UI, "yibao1", "combine.json");
  }

  override initManager(): void {
    this.standOnTab(SysRef.combineManager, "tabOper", TAB, "boxJewel");
    // The answer is handled even while the page is closed; handleRet checks isOpen itself.
    SendMsgTools.addOperMsgHandler(CombineCmd.RET_COM, (_id, code, made) => this.handleRet(code, made));
  }

  /**
   * Has to run before initPanel, which looks up its entries in this map. Without a table the map
   * is empty and the dots go out.
   */
  private initTpl(): void {
    const recipes = QueryTools.getTplList("mydb_hecheng_tbl")?.filter(row => row.panelType === CombineType.JEWEL) ?? [];
    // The key is the id of the treasure made; of two rows with one id the later wins. Requests
    // name the recipe by its index column instead.
    this._cTpls = new Map(recipes.map(recipe => [recipe.id, recipe]));
    this.checkTip();
  }

  checkTip(): void {
    const isReady = [...this._cTpls.values()].some(canMake);
    for (const dot of [RDType.COMBINE, RDType.JEWEL_COMBINE]) RDBinder.sendTip(this, dot, isReady);
  }

  // ---- the page

  override initPanel(): void {
    const { listItems } = this._ui;
    const treasures = QueryTools.getTplList("mydb_yibao_tbl_utf8") ?? [];
    // A treasure without a recipe becomes an empty array, which flatMap drops.
    const entries = treasures.flatMap((jTpl): JewelRecipe[] => {
      const jCombTpl = this._cTpls.get(jTpl.id);
      return jCombTpl ? [{ ...QueryTools.readItemTemplate<ItemInfo>({ dwBaseId: jTpl.id }), jTpl, jCombTpl }] : [];
    });
    // Best quality first, with a missing one counted as 0: 4, none, 6 becomes 6, 4, none.
    listItems.array = entries.sort((a, b) => (b.baseInfo?.quality ?? 0) - (a.baseInfo?.quality ?? 0));
    listItems.selectEnable = true;
    listItems.selectHandler = () => this.renderPanel();
  }

  override afterOpen(): void {
    const { listItems } = this._ui;
    // Each opening starts without a selection. renderPanel is called directly so that the page is
    // reset without relying on the select handler.
    listItems.selectedIndex = -1;
    this.renderPanel();
    const ready = (listItems.array as JewelRecipe[]).findIndex(({ jCombTpl }) => canMake(jCombTpl));
    // findIndex gives -1 when nothing can be made, and the list then starts at its top; a first
    // match at 4 scrolls to 4.
    listItems.scrollTo(Math.max(0, ready));
  }

  private get recipe(): JewelRecipe | undefined {
    return this._ui.listItems.selectedItem as JewelRecipe | undefined;
  }

  private renderPanel(): void {
    const { listItems, btnComb, box1, box2, box3, box4 } = this._ui;
    const { recipe } = this;
    this._ui.subject = recipe?.dwBaseId;
    const materials = recipe ? materialsOf(recipe.jCombTpl) : [];
    listItems.refresh();
    btnComb.disabled = !recipe;
    box4.visible = recipe !== undefined;
    if (recipe) box4.dataSource = QueryTools.readItemTemplate({ dwBaseId: recipe.dwBaseId });
    // The boxes are fixed, so with two materials the third one is hidden.
    for (const [index, box] of [box1, box2, box3].entries()) {
      const material = materials[index];
      box.visible = material !== undefined;
      if (material) box.dataSource = QueryTools.readItemTemplate({ dwBaseId: material.type, dwCount: material.value });
    }
  }

  private handleRet(code: number, { nParam1 = 0, nParam2 = 0 }: OperResult = {}): void {
    if (code !== stItemSynthesiseReturn.EC_SUCC) return;
    // Needs the page's own box, so it plays only while open; the panel with the gained item comes
    // up either way.
    if (this.isOpen) ResGetTools.playSkEffect(this._ui.boxEff2, MADE, "texiao", false);
    ItemGetPanel.getMe().showPanel([{ itemid: nParam1, itemcount: nParam2 }]);
  }

  override mouse_click({ target }: ClickEvent): void {
    const { recipe } = this;
    if (target !== this._ui.btnComb || !recipe) return;
    // Materials are not counted before sending. When they are short, the server refuses with a
    // code.
    this.sendRpcNotice(CombineCmd.REQ_COM, { synthesiseid: recipe.jCombTpl.index, syncount: 1 });
  }
}

provideManager("jewCombMan", JewelCombManager);
