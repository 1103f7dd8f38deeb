/*
 * Fills the hub's body page, sends the choice as the setting `bodyId`, and takes off a skin that
 * is no longer unlocked. The panel's setup gathers all bodies; `showType` narrows them to the
 * chosen tab and sorts them, and each selection runs `showLook`, which renews figure, attributes,
 * text and button. `_looks` must match the list on screen, because cells and button find their
 * look by index. `checkTime` doesn't touch the screen, so it works while the page is closed.
 */
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { UINotice } from "#client/game/acg/render/UINotice";
import type { PlayerUIRole } from "#client/gamePlay/proxys/avatarImpl/role/PlayerUIRole";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { SKIN, unlocksBody } from "#client/gamePlay/rules/looks";
import type { ClickEvent } from "#engine/ClickEvent";
import { timer } from "#engine/Timer";
import { provideManager, SysRef } from "#sys/SysRef";
import { changeappearance2UI } from "#ui/changeappearance2UI";
import { AttrType } from "../attr/AttrType";
import { CardTool } from "../card/cardBase/CardTool";
import { hearing, ManagerBase } from "../ManagerBase";
import { FeatureTool } from "./FeatureTool";
import type { FeatureRow } from "./FeatureTpl";
import type { LookCell } from "./LookCell";
import { type Look, myWardrobe, sortLooks } from "./looks";

const TAB = 2;
/** What players look like whose skin has expired. */
const PLAIN = 70;
/**
 * From this many stars on, a hero's body gets the other backing picture.
 */
const GREAT_STAR = 10;
/** The room for an attribute. */
const CELL = 200;

/** The bodies that the player can choose from. */
export class ModelSetManager extends ManagerBase<changeappearance2UI> {
  /**
   * The bodies of all tabs, from which `showType` takes its part.
   */
  private _all: readonly Look[] = [];
  /** The looks of the chosen tab. */
  private _looks: readonly Look[] = [];
  /**
   * The page owns this figure: `showLook` disposes of it before making the next.
   */
  private _figure?: PlayerUIRole;

  constructor() {
    super(changeappearance2UI);
  }

  protected override readonly hears = hearing({
    [UINotice.AVATAR_FEATURE_CHANGE]: () => this.isOpen && this._ui.listModel.refresh(),
  });

  override initManager(): void {
    SysRef.featureManager.addPage(TAB, this);
  }

  /** Takes off a skin that has expired; whoever knows the skins calls this every second. */
  checkTime(): void {
    const row = QueryTools.findTpl(MyLogicData.role.feature.model ?? 0, "mydb_changeappearance_tbl");
    // Just skins are taken off. The body of a hero stays on when the hero is gone, as a worn
    // portrait does.
    if (row?.type === SKIN && !unlocksBody(row, myWardrobe())) SysRef.roleInfoManager.changeSetting("bodyId", PLAIN);
  }

  // ---- the screen

  override initPanel(): void {
    const { tabType, listModel } = this._ui;
    SysRef.featureManager.holdPage(this._ui);
    this._all = listBodies();
    listModel.renderHandler = (cell, index) => {
      (cell as LookCell).locked = !isUnlocked(this._looks[index]);
    };
    listModel.selectHandler = () => this.showLook();
    tabType.selectHandler = () => this.showType();
    // Comes after the handlers are set, so that they are there when the selection changes.
    tabType.selectedIndex = 0;
  }

  override afterOpen(): void {
    // Repeated at each opening, since the looks and the wardrobe may have changed meanwhile. The
    // tab stays where the player left it.
    this.showType();
  }

  /** The list begins with what the player looks like now, if that is in it. */
  private showType(): void {
    const { tabType, listModel } = this._ui;
    // The index of a tab is the `type` of the rows it shows, so the tabs must stand in the order
    // of the types.
    const looks = this._all.filter(({ tpl }) => tpl.type === tabType.selectedIndex);
    this._looks = sortLooks(looks, MyLogicData.role.feature.model ?? 0, isUnlocked);
    // Clears the selection first, so that 0 is a change even if the old tab had 0 selected too,
    // and `showLook` runs for the new list. An empty tab stays at -1.
    listModel.selectedIndex = -1;
    listModel.array = this._looks;
    listModel.selectedIndex = this._looks.length ? 0 : -1;
    listModel.scrollTo(0);
  }

  private get selected(): Look | undefined {
    return this._looks[this._ui.listModel.selectedIndex];
  }

  private showLook(): void {
    const { boxModel, htmlDesc, btnChange } = this._ui;
    const look = this.selected;
    // Before the check for a look, so that the old figure goes even when nothing is selected.
    this._figure?.dispose();
    this._figure = look && FeatureTool.getCosUIModel(look.tpl.id, true);
    if (this._figure) boxModel.addChild(this._figure);
    if (!look) return;
    this.showAttributes(look.tpl);
    const canWear = isUnlocked(look);
    // A locked body names its way instead, such as 获取10星焦大釜.
    htmlDesc.html = RTTool.cStr(canWear ? "当前形象已解锁" : `获取${wayTo(look)}`, "#87655e", 26);
    btnChange.disabled = !canWear;
    btnChange.label = canWear ? "替换" : "未获得";
  }

  private showAttributes({ attrs }: FeatureRow): void {
    const { labNil, listAttr } = this._ui;
    const gains = attrs === "0" ? [] : AttrType.splitAsPair(attrs);
    labNil.visible = !gains.length;
    listAttr.visible = gains.length > 0;
    listAttr.array = gains;
    // Waits a frame, because the width is measured on the cells and they must show the new
    // attributes first.
    if (gains.length) timer.frameOnce(1, this, this.fitAttributes);
  }

  /** Makes the list as wide as what it shows, so that it stands in the middle. */
  private fitAttributes(): void {
    const { listAttr } = this._ui;
    const last = listAttr.cells.at(-1)?.getChildByName("labAttr");
    const before = listAttr.array.length - 1;
    // All cells but the last count in full, the last just up to the end of its text. With three
    // attributes, a gap of 10 and a last label at 5 that is 150 wide, this gives 2 × 210 + 5 + 150
    // = 575.
    if (last) listAttr.width = before * (CELL + listAttr.spaceX) + last.x + last.width;
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnChange) this.choose(this.selected);
  }

  private choose(look?: Look): void {
    if (!look) return SendMsgTools.message("未选择形象");
    // The button is disabled for a locked look, but a skin may run out after `showLook` has set
    // it.
    if (!isUnlocked(look)) return SendMsgTools.message("未解锁该形象");
    SysRef.roleInfoManager.changeSetting("bodyId", look.tpl.id);
    this.closeMe();
  }
}

/**
 * Asks for the wardrobe anew each time, so a skin that has run out counts as locked at the next
 * call.
 */
const isUnlocked = ({ tpl }: Look): boolean => unlocksBody(tpl, myWardrobe());

/** What unlocks a body: its skins, or the hero with the stars that he needs. */
function wayTo({ tpl, fellow }: Look): string {
  // A look with a hero needs no skins named. Otherwise the names of the skins are joined by a bar,
  // with an empty name for a skin that isn't in the table.
  if (fellow) return CardTool.getStarStr(fellow.star) + fellow.name;
  return tpl.reqFashion.map(skin => QueryTools.findTpl(skin, "mydb_fashion_tbl")?.name ?? "").join("|");
}

function listBodies(): Look[] {
  const rows = QueryTools.getTplList("mydb_changeappearance_tbl") ?? [];
  // A body needs both models, since panels use one and scenes the other. `flatMap` drops the rows
  // for which `toLook` gives nothing.
  return rows.filter(({ uiModel, sceneModel }) => uiModel && sceneModel).flatMap(tpl => toLook(tpl) ?? []);
}

/** Nothing for the body of a hero who doesn't exist. */
function toLook(tpl: FeatureRow): Look | undefined {
  const frameOf = (great: boolean): string => (great ? "headicon2.png" : "headicon1.png");
  // These have no hero to take an icon from, so it comes from the row. A skin gets the second
  // backing unless everybody has it.
  if (tpl.free || tpl.type === SKIN)
    return { icon: `${tpl.headFrame}.png`, ctn: frameOf(tpl.type === SKIN && !tpl.free), tpl };
  const fellow = QueryTools.findTpl(Number(tpl.cardID), "mydb_cardobj_tbl");
  // Hero 10310 with ten stars gets headicon2.png, 10305 with five gets headicon1.png.
  return fellow && { icon: fellow.icon, ctn: frameOf(fellow.star >= GREAT_STAR), tpl, fellow };
}

provideManager("modelSetManager", ModelSetManager);
