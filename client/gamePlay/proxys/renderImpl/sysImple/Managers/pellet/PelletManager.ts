/*
 * Shows what a hero has gained from elixirs against the limit of his stars, and asks the server to
 * let him eat one more. openCard takes the hero and his counts, beforeOpen turns away those
 * without a limit row, and afterOpen fills the list. A tap only sends the request; the count and
 * the cell move when the answer reports success. The same gains per elixir also feed the attribute
 * bonuses bound at the start.
 */
import { world } from "#client/game/acg/logic/world";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { attributesOfElixirs, elixirAttributes, elixirGainRows } from "#client/gamePlay/rules/companions";
import type { ElixirLimit } from "#client/gamePlay/rules/companionTables";
import { constants } from "#client/gamePlay/rules/constants";
import type { ClickEvent } from "#engine/ClickEvent";
import { stQueryEatDanYaoRet } from "#messages/codes";
import { provideManager } from "#sys/SysRef";
import { peiyangUI } from "#ui/peiyangUI";
import type { Card } from "../card/cardBase/Card";
import { CardTool } from "../card/cardBase/CardTool";
import { hearing, ManagerBase } from "../ManagerBase";
import { StringTpl } from "../Others/tpl/StringTpl";
import type { LimitedAttr, PelletAttrCell } from "./PelletAttrCell";
import { PelletCmd } from "./PelletCmd";
import { PelletTpl } from "./PelletTpl";

const RULES = 1063;

const gains = (): number[] => elixirGainRows.map(row => QueryTools.getConstant(row));
/**
 * Undefined when the table has no row for the hero's stars, and that is what shuts him out.
 */
const limitsOf = ({ Star }: Card): ElixirLimit | undefined => QueryTools.findTpl(Star, "mydb_yingxiongdanyao_tbl");
const eatenBy = ({ Pellet }: Card): Map<number, number> =>
  new Map(Pellet.map(({ itemid, itemcount }) => [itemid, itemcount]));

/** Heroes eat elixirs, up to what their stars allow. */
export class PelletManager extends ManagerBase<peiyangUI> {
  protected override readonly keepsOthers = true;
  private _hero!: Card;
  /** How many elixirs the player has eaten of each kind, as the screen shows it. */
  private _eaten = new Map<number, number>();

  constructor() {
    super(peiyangUI);
  }

  protected override readonly hears = hearing({
    // Only a success while the screen is open moves the numbers here. Otherwise nothing needs
    // catching up, since openCard reads the counts from the card again.
    [PelletCmd.RET_USE]: ({ thecode, danyaotype }) => {
      SendMsgTools.msgByOper(PelletCmd.RET_USE, thecode);
      if (thecode === stQueryEatDanYaoRet.EC_SUCC && this.isOpen) this.showEaten(danyaotype);
    },
  });

  override initManager(): void {
    this.registerTplParser("mydb_yingxiongdanyao_tbl", PelletTpl);
    // The bonus is bound twice: for a card known by its id, and for plain data that brings its own
    // danyao list. A missing card or list counts as no elixirs.
    CardTool.bindBounsAttrByID(id => attributesOfElixirs(CardTool.getCard(id)?.Pellet ?? [], gains()));
    CardTool.bindBounsAttr(({ danyao = [] }) => attributesOfElixirs(danyao, gains()));
  }

  // ---- for others

  get itemID(): number {
    return QueryTools.getConstant(constants.ELIXIR);
  }

  /** Whether a hero can eat one of those in the bag. */
  checkTipCard(hero: Card): boolean {
    if (!world.data.bag.getItemCountByBaseId(this.itemID)) return false;
    const eaten = eatenBy(hero);
    // One kind below its limit is enough: with limits of 4 and 4, counts of 4 and 3 give true. A
    // kind not eaten yet counts as 0, and a hero without a row gets false.
    return limitsOf(hero)?.attr.some(({ type, value }) => (eaten.get(type) ?? 0) < value) === true;
  }

  openCard(hero: Card): void {
    this._hero = hero;
    // Hero and counts have to be set before openMe, because beforeOpen and afterOpen work from
    // them.
    this._eaten = eatenBy(hero);
    this.openMe();
  }

  /** Heroes take elixirs from so many stars on. */
  get firstStar(): number {
    // Relies on the table beginning with the row of the fewest stars.
    return QueryTools.getTplList("mydb_yingxiongdanyao_tbl")?.[0]?.id ?? 0;
  }

  isOpenTo(hero: Card): boolean {
    return limitsOf(hero) !== undefined;
  }

  // ---- the screen

  override beforeOpen(): boolean {
    if (limitsOf(this._hero)) return true;
    SendMsgTools.message(`英雄${this.firstStar}星开启`);
    return false;
  }

  override initPanel(): void {
    this._ui.htmlDesc.html = StringTpl.getTipStr(RULES);
  }

  override afterOpen(): void {
    const each = gains();
    // Counts become attribute points: 5 eaten of at most 12, at a gain of 100 each, give value 500
    // and max 1200. The limits are sorted in a copy, so the table's row keeps its order.
    this._ui.listAttrs.array = limitsOf(this._hero)!
      .attr.toSorted((a, b) => a.type - b.type)
      .map(
        ({ type: kind, value: most }): LimitedAttr => ({
          type: elixirAttributes[kind],
          value: (this._eaten.get(kind) ?? 0) * each[kind],
          max: most * each[kind],
        }),
      );
    this._ui.boxCost.dataSource = { itemID: this.itemID, cost: 1 };
  }

  private showEaten(kind: number): void {
    // Counts on from the screen's own number, without asking whether the card is up to date yet.
    // With 4 eaten and a gain of 100, the cell runs up to 500.
    const count = (this._eaten.get(kind) ?? 0) + 1;
    this._eaten.set(kind, count);
    const { listAttrs } = this._ui;
    const place = (listAttrs.array as LimitedAttr[]).findIndex(({ type }) => type === elixirAttributes[kind]);
    (listAttrs.getCell(place) as PelletAttrCell | undefined)?.playEff(count * gains()[kind]);
  }

  override mouse_click({ target }: ClickEvent): void {
    if (target === this._ui.btnUse) this.sendRpcNotice(PelletCmd.REQ_USE, { cardonlyid: this._hero.OnlyID });
  }
}

provideManager("pelletManager", PelletManager);
