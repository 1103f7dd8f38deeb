/*
 * Lets the player choose two to five stones of one quality and asks for them to be forged. The
 * choice lives in _fruitArr: bag cells change it through settingFruit, autoSelect fills it, and
 * renderItem redraws the slots, the marks in the bag and the recipe's rate and price from it.
 * Apart from that the panel keeps the score that messages bring, and raises tips once it is worth
 * a stone. Cells and RuneFreePanel reach the panel as SysRef.runeForge, which the last line
 * provides.
 */
import { BASE_LOADED } from "#client/game/acg/netconnection/notice/milestones";
import { TabNav } from "#client/game/acg/render/sysTools/comp/TabNav";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { BmpTools } from "#client/game/acg/render/sysTools/utils/BmpTools";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { RowIn } from "#client/gamePlay/proxys/logicImpl/rows";
import { constants } from "#client/gamePlay/rules/constants";
import type { ClickEvent } from "#engine/ClickEvent";
import type { Container } from "#engine/Container";
import { create } from "#engine/create";
import { Drawing } from "#engine/Drawing";
import { provideManager, SysRef } from "#sys/SysRef";
import { fuwenhechengUI } from "#ui/fuwenhechengUI";
import { RuneComTpl } from "../combine/RuneComTpl";
import { RuneSkillTpl } from "../combine/RuneSkillTpl";
import { hearing, ManagerBase } from "../ManagerBase";
import { RDBinder } from "../Others/RDBinder";
import { RDType } from "../Others/RDType";
import { CoinType } from "../shop/CoinType";
import { RuneAttrTpl } from "./RuneAttrTpl";
import { RuneCmd } from "./RuneCmd";
import { RuneFreePanel } from "./RuneFreePanel";
import { RuneGrid } from "./RuneGrid";
import { RuneIntenTpl } from "./RuneIntenTpl";
import { RuneSkillPanel } from "./RuneSkillPanel";
import { RuneTips } from "./RuneTips";
import type { Stone } from "./stone";

type Recipe = RowIn<"mydb_fuwenhecheng_tbl">;

const LEAST = 2;
const SLOT = 92;

/** Several divine stones of one quality are forged into a better one; each of them brings a score, which is worth a stone, too. */
export class RuneForgePanel extends ManagerBase<fuwenhechengUI> {
  static readonly MAX_CNT = 5;
  protected override readonly keepsOthers = true;

  /** The chosen stones in their order. */
  private _fruitArr: Stone[] = [];
  private _score = 0;
  private _fruitComCnt = RuneForgePanel.MAX_CNT;

  /**
   * Messages can come while the panel is closed, so the handlers draw only when it is open, but
   * the score and the tips are brought up to date in either case.
   */
  protected override readonly hears = hearing({
    [BASE_LOADED]: () => this.checkTip(),
    [RuneCmd.CHANGE_RUNE_BAG]: () => this.bagChanged(),
    [RuneCmd.MSG_RUNE_BAG]: ({ amuletpoint }) => {
      this.takeScore(amuletpoint);
      this.bagChanged();
    },
    masterRuneChange: ({ finalValue }: { finalValue: number }) => this.takeScore(finalValue),
  });

  constructor() {
    super(fuwenhechengUI, "fuwenhecheng", "combine.json");
  }

  override initManager(): void {
    // The tables serve more than the forge: RuneFreePanel reads the stone attributes and
    // RuneIntensPanel the levels from them.
    this.registerTplParser("mydb_fuwenhecheng_tbl", RuneComTpl);
    this.registerTplParser("mydb_fuwenjineng_tbl", RuneSkillTpl);
    this.registerTplParser("mydb_fuwenshuxing_tbl", RuneAttrTpl);
    this.registerTplParser("mydb_fuwendengji_tbl", RuneIntenTpl);
    this.setMasterManager(SysRef.combineManager);
    TabNav.addCoInfo("tabOper", 1, this, "boxStage", () => this.beforeOpen(), SysRef.combineManager);
    // Once the forge has answered, the ids in the choice may be spent, so it is emptied.
    SendMsgTools.addOperMsgHandler(RuneCmd.RET_FORGE_RUNE, () => this.initState());
  }

  override initPanel(): void {
    const { listBag, imgTipNext, imgTipWish, imgPro } = this._ui;
    // Only the part of the image under this drawing is seen; showScore draws the share of the
    // score into it.
    imgPro.mask = imgPro.addChild(new Drawing());
    RDBinder.bindRD(imgTipWish, RDType.RUNE_CHANGE);
    for (const [index, slot] of this.slots.entries()) slot.on("click", this, () => this.openFruitBag(index));
    UITools.bindListScrollTip(listBag, imgTipNext);
    UIStage.getInstance().setStagePosConfig(this._ui, { uiStage: SysRef.combineManager.ui!.boxRune });
    // Goes through the setter, because the field's initial value alone writes neither the label
    // nor the state of the two buttons.
    this.fruitComCnt = RuneForgePanel.MAX_CNT;
    this.initState();
  }

  override afterOpen(): void {
    // The score and the bag may have changed while the panel was closed, when their handlers draw
    // nothing.
    this.showScore();
    this.renderBag();
  }

  override afterClose(): void {
    this.initState();
  }

  private get slots(): readonly Container[] {
    // The position in this list is the position in _fruitArr, for drawing as well as for clicks.
    const { imgItem0, imgItem1, imgItem2, imgItem3, imgItem4 } = this._ui;
    return [imgItem0, imgItem1, imgItem2, imgItem3, imgItem4];
  }

  // ---- the bag

  private bagChanged(): void {
    if (this.isOpen) this.renderBag();
  }

  /** Stones that can be forged, the lowest quality first. */
  private get offered(): Stone[] {
    // A quality is offered when it has a recipe for two stones; one with recipes for larger counts
    // alone would not appear.
    return SysRef.runeManager.runeBag
      .filter(({ tpl }) => this.recipeOf(tpl.quality, LEAST))
      .sort((a, b) => a.tpl.quality - b.tpl.quality);
  }

  private recipeOf(quality: number, count: number): Recipe | undefined {
    const recipes = QueryTools.getTplList("mydb_fuwenhecheng_tbl") ?? [];
    // Both values must match exactly: four stones without a row of their own give undefined and
    // not the recipe for three.
    return recipes.find(row => row.quality === quality && row.cnt === count);
  }

  private renderBag(): void {
    const { listBag } = this._ui;
    listBag.array = this.offered;
  }

  // ---- the choice

  /** The quality of the chosen stones, -1 without any. */
  get quality(): number {
    // The first stone answers for all, since RuneForgeItem and autoSelect let only one quality in.
    return this._fruitArr[0]?.tpl.quality ?? -1;
  }

  get lenOfFruitArr(): number {
    return this._fruitArr.length;
  }

  /** The chosen stone with this id. */
  selected(id: number): Stone | undefined {
    return this._fruitArr.find(({ onlyid }) => onlyid === id);
  }

  /** Takes a stone into the choice, or with `remove` out of it. */
  settingFruit(stone: Stone, remove = false): void {
    // Removing by id first means that a stone added twice moves to the end and never stands in the
    // choice twice. The count and the quality are not checked here; that is up to the caller.
    this._fruitArr = this._fruitArr.filter(({ onlyid }) => onlyid !== stone.onlyid);
    if (!remove) this._fruitArr.push(stone);
    if (this.isOpen) this.renderItem();
  }

  /** How many stones the automatic choice takes. */
  get fruitComCnt(): number {
    return this._fruitComCnt;
  }
  set fruitComCnt(count: number) {
    // Writes to widgets, so the count can be set only once the UI exists.
    const { labFruitCnt, btnAdd, btnDecrease } = this._ui;
    // Held between 2 and 5, so adding one to 5 leaves 5.
    this._fruitComCnt = Math.min(RuneForgePanel.MAX_CNT, Math.max(LEAST, count));
    labFruitCnt.text = this._fruitComCnt;
    btnAdd.disabled = this._fruitComCnt === RuneForgePanel.MAX_CNT;
    btnDecrease.disabled = this._fruitComCnt === LEAST;
  }

  private initState(): void {
    this._fruitArr = [];
    // Tests the UI and not isOpen: the handler from initManager can run before the UI is built,
    // and afterClose has to clear the slots too.
    if (this._ui) this.renderItem();
  }

  private renderItem(): void {
    // Slots beyond the length of the choice receive undefined and are emptied.
    for (const [index, slot] of this.slots.entries()) showIn(slot, this._fruitArr[index]?.data);
    this._ui.btnFruitCom.disabled = this.lenOfFruitArr < LEAST;
    // The cells ask for their mark when they are drawn, so without this refresh they would show
    // the former choice.
    this._ui.listBag.refresh();
    this.renderRate();
  }

  /** What comes of the chosen stones, how likely, and for how much. */
  private renderRate(): void {
    const { imgItem, boxRate, labTip, labSucRate, labFruitCost, imgCost } = this._ui;
    const recipe = this.recipeOf(this.quality, this.lenOfFruitArr);
    boxRate.visible = recipe !== undefined;
    labTip.visible = !recipe;
    // Runs before the early return, so that without a recipe the former result disappears.
    showIn(imgItem, recipe && { dwBaseId: recipe.sucItems, dwCount: 1 });
    if (!recipe) return;
    const [coin, price] = recipe.cost;
    // The rate counts hundredths of a percent: 7500 is shown as 75%.
    labSucRate.text = `${recipe.rate / 100}%`;
    imgCost.skin = CoinType.getCoinIcon(coin);
    labFruitCost.text = StrTools.getCurrencyStr(price);
    labFruitCost.color = price >= CoinType.getCoinNum(coin) ? "#fa5050" : "#fff5c2";
  }

  protected override recount(): void {
    this.renderRate();
  }

  private autoSelect(): void {
    this.initState();
    // Read once, as the getter filters and sorts the bag anew at each access.
    const { offered } = this;
    // The list begins with the lowest quality, so the first hit is the lowest one with enough
    // stones. For a count of 3, with two stones of quality 1 and four of quality 2, the first
    // three of quality 2 are taken.
    const enough = offered.find(
      ({ tpl }) => offered.filter(one => one.tpl.quality === tpl.quality).length >= this.fruitComCnt,
    );
    if (!enough) return SendMsgTools.message("数量不足");
    this._fruitArr = offered.filter(({ tpl }) => tpl.quality === enough.tpl.quality).slice(0, this.fruitComCnt);
    this.renderItem();
  }

  private openFruitBag(slot: number): void {
    const stone = this._fruitArr[slot];
    // An empty slot has no stone and its click does nothing.
    if (stone) RuneTips.getMe().open(stone.data);
  }

  // ---- presses

  override mouse_click({ target }: ClickEvent): void {
    const { btnAuto, btnAdd, btnDecrease, btnSkill, btnFruitCom, btnWish } = this._ui;
    // Pairs each button with its action; a press on anything else finds no entry and is ignored.
    const ways = new Map<Container, () => void>([
      [btnAuto, () => this.autoSelect()],
      [btnAdd, () => this.fruitComCnt++],
      [btnDecrease, () => this.fruitComCnt--],
      [btnSkill, () => RuneSkillPanel.getMe().openMe()],
      [btnFruitCom, () => this.reqForge()],
      [btnWish, () => RuneFreePanel.getMe().openMe()],
    ]);
    ways.get(target)?.();
  }

  private reqForge(): void {
    // Looked up afresh from the present choice; a count or quality without a recipe sends nothing.
    const recipe = this.recipeOf(this.quality, this.lenOfFruitArr);
    if (!recipe) return;
    if (MyLogicData.getLevel() < recipe.reqLev) {
      const { name } = QueryTools.getTpl(recipe.sucItems, "mydb_item_base_tbl_utf8")!;
      return SendMsgTools.message(`玩家${recipe.reqLev}级可合成${name}`);
    }
    this.sendRpcNotice(RuneCmd.REQ_FORGE_RUNE, { amulets: this._fruitArr.map(({ onlyid }) => onlyid) });
  }

  // ---- the score

  private get cost(): number {
    return QueryTools.getConstant(constants.STONE_EXCHANGE_SCORE);
  }

  /** The score is worth a stone. */
  get enough(): boolean {
    // A cost of 0 doesn't count as reached, otherwise the tips would light up at any score from 0
    // on.
    return this.cost > 0 && this.cost <= this._score;
  }

  private takeScore(score: number): void {
    this._score = score;
    this.checkTip();
    if (this.isOpen) this.showScore();
  }

  private showScore(): void {
    const { labWish, imgPro } = this._ui;
    // A cost of 0 gives an empty share instead of a division by zero, and a score of 150 at a cost
    // of 100 is held at 1.
    const share = this.cost ? Math.min(1, Math.max(0, this._score / this.cost)) : 0;
    const half = imgPro.width / 2;
    labWish.text = this._score;
    imgPro.visible = share > 0;
    // The angle follows the share: a quarter of the cost gives 360 * 0.25 = 90 degrees.
    BmpTools.drawSector(imgPro.mask as Drawing, half, half, half, 360 * share, 90);
  }

  private checkTip(): void {
    // A false is sent as well, so the tips are told when the score is no longer enough.
    for (const dot of [RDType.RUNE_CHANGE, RDType.RUNE_FORGE]) RDBinder.sendTip(this, dot, this.enough);
    // whoever has seen the hub knows of it
    if (!SysRef.combineManager.ui) RDBinder.sendTip(this, RDType.COMBINE, this.enough);
  }
}

/** Shows a stone in a place of the forge, or empties it. */
function showIn(place: Container, stone?: ConstructorParameters<typeof RuneGrid>[0]): void {
  // The old icon goes before the check below, which is how a call without a stone empties the
  // place.
  UITools.removeIcon(place)?.destroy();
  if (!stone) return;
  const icon = create(RuneGrid, stone, SLOT, SLOT);
  icon.canOperate = false;
  UITools.addIcon(place, icon);
}

provideManager("runeForge", RuneForgePanel);
