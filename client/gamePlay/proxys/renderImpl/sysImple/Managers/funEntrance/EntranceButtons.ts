import { LoginInfo } from "#client/game/acg/login/business/LoginInfo";
import { MyLogicData } from "#client/game/acg/render/sysTools/utils/MyLogicData";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { Container } from "#engine/Container";
import type { zhujiemian1UI } from "#ui/zhujiemian1UI";
import { bindDot } from "./redDots";

type ButtonRow = TplRows["mydb_zhujiemiantubiao_tbl"];

/** A feature that asks for its entrance; a press opens it. */
export interface Asker {
  openMe?(): unknown;
}

/** A button, and who wants it to be seen. */
interface Entrance {
  readonly id: number;
  readonly senders: Set<Asker>;
  /** The control, once the screen is there. */
  sprite?: Container;
  /** The box where it stands while it is shown. */
  attach?: Container;
}

/** The login's version in which only the first two buttons are ever seen. */
const REDUCED = "1";
const LAST_OF_REDUCED = 2;

/**
 * The entrances that come and go. A button is seen while any feature wants it, and when the player has reached the levels
 * of its row. Features may ask for theirs before there is a screen.
 */
export class EntranceButtons {
  private readonly _btnDic = new Map<number, Entrance>();
  private readonly _posData = new Map<number, ButtonRow>();
  /** Where hidden buttons wait, so that the boxes only lay out what is shown. */
  private readonly _hideBox = new Container();

  /** Shows or hides a button for one feature. */
  setBtnState(id: number, show: unknown, sender: Asker): void {
    if (show) this.entranceOf(id).senders.add(sender);
    else this._btnDic.get(id)?.senders.delete(sender);
    this.refresh();
  }

  private entranceOf(id: number): Entrance {
    let entrance = this._btnDic.get(id);
    if (!entrance) this._btnDic.set(id, (entrance = { id, senders: new Set() }));
    return entrance;
  }

  /** Whether its feature runs and the player is far enough for it, whatever his VIP level. */
  getBtnFuncVis(id: number): boolean {
    const row = this._posData.get(id);
    const senders = this._btnDic.get(id)?.senders;
    return row !== undefined && Boolean(senders?.size) && MyLogicData.getLevel() >= row.level;
  }

  /** The feature that has asked for a button: a press opens it. */
  askerOf(button: Container): Asker | undefined {
    const entrance = [...this._btnDic.values()].find(({ sprite }) => sprite === button);
    return entrance?.senders.values().next().value;
  }

  /** How many of those that are seen lead to something that costs money. */
  get offers(): number {
    const entrances = [...this._btnDic.values()];
    return entrances.filter(({ id, sprite, attach }) => {
      return attach !== undefined && sprite?.parent === attach && this._posData.get(id)?.offer;
    }).length;
  }

  /** Takes the buttons of the screen that the table names; `dotChanged` hears when one of their red dots is lit or goes out. */
  bind(ui: zhujiemian1UI, dotChanged: () => void): void {
    const boxes: { readonly [type: number]: Container } = { 1: ui.boxLT1, 2: ui.boxRT1 };
    for (const row of TplTable.getTbl("mydb_zhujiemiantubiao_tbl").getTplUnits()) {
      this._posData.set(row.id, row);
      const sprite: Container | undefined = Reflect.get(ui, row.name);
      if (!sprite) throw new Error(`无法找到该控件${row.name}请重新对照表格和UI`);
      if (boxes[row.type]) this.bindButton(row, sprite, boxes[row.type]);
      bindDot(sprite, dotChanged);
    }
    this.refresh();
  }

  private bindButton({ id, order }: ButtonRow, sprite: Container, attach: Container): void {
    this._hideBox.addChild(sprite);
    if (LoginInfo.varsiontype === REDUCED && id > LAST_OF_REDUCED) return;
    sprite.tag = String(order);
    Object.assign(this.entranceOf(id), { sprite, attach });
  }

  /** Brings every button to where it belongs now. */
  refresh(): void {
    for (const entrance of this._btnDic.values()) this.place(entrance);
  }

  private place({ id, senders, sprite, attach }: Entrance): void {
    if (!sprite || !attach) return;
    const { level, vip, order } = this._posData.get(id)!;
    const shown = senders.size > 0 && MyLogicData.getLevel() >= level && MyLogicData.VipLev >= vip;
    const box = shown ? attach : this._hideBox;
    if (sprite.parent === box) return;
    const next = box.children.findIndex(({ tag }) => Number(tag) > order);
    box.addChildAt(sprite, next < 0 ? box.childCount : next);
  }
}
