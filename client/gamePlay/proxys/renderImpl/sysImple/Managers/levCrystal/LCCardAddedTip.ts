import { create } from "#engine/create";
import { yuanlishuijing6UI } from "#ui/yuanlishuijing6UI";
import { CardTool } from "../card/cardBase/CardTool";
import { ManagerBase } from "../ManagerBase";
import { single } from "../Others/single";

/** Shows what the crystal has made of a hero. */
export class LCCardAddedTip extends ManagerBase<yuanlishuijing6UI> {
  static readonly getMe = single(() => create(LCCardAddedTip, yuanlishuijing6UI));

  protected override readonly keepsOthers = true;
  private _template = 0;
  private _before = 0;
  private _level = 0;

  /** The hero's new record follows: until then he has the level that he had. */
  showCard(heroId: number, level: number): void {
    const hero = CardTool.getCard(heroId);
    if (!hero) return;
    this._template = hero.CardID;
    this._before = hero.Level;
    this._level = level;
    this.openMe();
  }

  override afterOpen(): void {
    const { boxCard, labOrigLev, labCurLev } = this._ui;
    const hero = CardTool.genCard(this._template, this._level);
    hero.Data.iscrystalslothero = 1;
    boxCard.dataSource = hero;
    labOrigLev.text = this._before;
    labCurLev.text = this._level;
  }
}
