/*
 * Draws one floor of the dreamland: foe cards and wreaths on the buttons of the guards and the
 * boss, mist over the guards' districts, and event cells inside them. `layOut` must run before
 * `showFoes`, because it makes the wreaths that `showFoes` reads, and it drops the cells and
 * requests of the floor before. `showFoes` hides the dead and lifts their mist. `showEvents` adds
 * cells, asks for automatic events and removes what was taken. Cells and requests share one key of
 * guard and index, so repeated data finds what is already there.
 */
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import { YYTween } from "#client/game/acg/render/sysTools/utils/YYTween";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { Container } from "#engine/Container";
import type { Box } from "#engine/controls/Box";
import { create } from "#engine/create";
import { timer } from "#engine/Timer";
import { Tween } from "#engine/Tween";
import { SysRef } from "#sys/SysRef";
import type { dreamland1UI } from "#ui/dreamland1UI";
import { CardTool } from "../../card/cardBase/CardTool";
import type { CardGrid } from "../../card/runtime/CardGrid";
import { IconGrid } from "../../grid/IconGrid";
import { EventGrid } from "./EventGrid";
import { FRiftCmd } from "./FRiftCmd";
import { FRiftEventType } from "./FRiftEventType";
import { FRiftFoeGrid } from "./FRiftFoeGrid";
import { FRiftMythEventPanel } from "./FRiftMythEventPanel";
import { type Foe, GUARDS, isAlive } from "./foes";

/** So many places lie in the area of each guard. */
const PLACES = 5;
const DISTRICT = { width: 152, height: 160 } as const;
/** What comes by itself lies there for a moment first. */
const PAUSE = 500;
const FADE = 700;
const BOB = { height: 20, ms: 1000 } as const;

/** The map: the foes of a floor, the mist that they keep over their land, and what lies below it. */
export class FRiftMap {
  private readonly _districts: readonly (readonly Box[])[];
  /**
   * One wreath for each button, made on first use and kept from floor to floor; later floors only
   * change its border.
   */
  private readonly _wreaths = new Map<Container, FRiftFoeGrid>();
  /** What waits at places, by guard and place. */
  private readonly _events = new Map<string, EventGrid>();
  /** What was asked for by itself. */
  private readonly _asked = new Set<string>();

  constructor(private readonly _ui: dreamland1UI) {
    // Guard and place count from 0 here but from 1 in the layout: guard 1, place 4 is
    // `boxDistrict2_5`. The names are built at run time, so the compiler won't notice a box that
    // was renamed.
    this._districts = Array.from({ length: GUARDS }, (_, guard) =>
      Array.from({ length: PLACES }, (_, place) => Reflect.get(_ui, `boxDistrict${guard + 1}_${place + 1}`) as Box),
    );
    for (const district of this._districts.flat()) district.size(DISTRICT.width, DISTRICT.height);
    const { imgBossDeco } = _ui;
    imgBossDeco.skin = getFullResUrl("uiAtlasClip", "dreamland", "img_chuansong.png");
    YYTween.to(imgBossDeco, { y: imgBossDeco.y - BOB.height }, BOB.ms);
  }

  private guardButton(guard: number): Container {
    const { btnSub1, btnSub2, btnSub3, btnSub4 } = this._ui;
    return [btnSub1, btnSub2, btnSub3, btnSub4][guard];
  }

  private mistOf(guard: number): Container[] {
    // The mist must stay the first child of its box. Event cells and flying items are added after
    // it, so they don't shift it.
    return this._districts[guard].map(district => district.children[0]);
  }

  // ---- foes

  /** Brings the foes of another floor, and the mist with them. */
  layOut(foes: readonly Foe[]): void {
    const { boxCard1, boxCard2, boxCard3, boxCard4, boxCardBoss, btnBoss } = this._ui;
    const cards = [boxCard1, boxCard2, boxCard3, boxCard4];
    for (const [guard, card] of cards.entries()) {
      this.showFoe(this.guardButton(guard), card, foes[guard]);
      this.guardButton(guard).visible = true;
      for (const mist of this.mistOf(guard)) showMist(mist);
    }
    this.showFoe(btnBoss, boxCardBoss, foes[GUARDS]);
    // Keys such as `0_2` come back on the next floor. A cell left here would be taken for the new
    // event, and a key left in `_asked` would keep that event from being requested.
    for (const event of this._events.values()) event.dispose();
    this._events.clear();
    this._asked.clear();
  }

  private showFoe(button: Container, card: CardGrid, { tpl, borderRes }: Foe): void {
    card.dataSource = CardTool.getNewCard(tpl.id, true);
    const wreath = this._wreaths.get(button);
    if (wreath) {
      wreath.borderRes = borderRes;
      return;
    }
    const made = create(FRiftFoeGrid, {}, borderRes);
    // Index 0 puts the wreath behind the button's other children. Half the difference in size
    // centres it: a wreath 120 wide on a button 200 wide starts at 40.
    button.addChildAt(made, 0).pos((button.width - made.width) / 2, (button.height - made.height) / 2);
    this._wreaths.set(button, made);
  }

  /** Shows who is left. */
  showFoes(foes: readonly Foe[]): void {
    const { btnBoss, boxCardBoss, imgBossDeco } = this._ui;
    for (let guard = 0; guard < GUARDS; guard++) {
      const lives = isAlive(foes[guard]);
      this.guardButton(guard).visible = lives;
      if (!lives) for (const mist of this.mistOf(guard)) lift(mist);
    }
    // The boss follows the guards in the list, so `foes` needs `GUARDS` + 1 entries.
    const boss = foes[GUARDS];
    const isThere = isAlive(boss);
    boxCardBoss.visible = this._wreaths.get(btnBoss)!.visible = isThere;
    imgBossDeco.visible = !isThere;
    btnBoss.gray = isThere && !boss.boss;
  }

  // ---- what waits

  /** Shows what lies in an area, by the number of its guard. */
  showEvents(guard: number, { monId, infos }: netData.stFdlEvents): void {
    if (!this._districts[guard]) return;
    for (const [index, event] of infos.entries()) {
      // For events these item fields mean something else: `itemid` is the event's type, and an
      // `itemcount` above 0 says that it was taken.
      const { itemid: type, itemcount: taken } = event.info!;
      if (type === FRiftEventType.NONE) continue;
      const key = `${guard}_${index}`;
      let cell = this._events.get(key);
      if (!cell) {
        cell = new EventGrid(monId, index, event);
        // what was taken before anybody saw it here doesn't fly any more
        cell.visible = taken <= 0;
        this._events.set(key, this._districts[guard][index].addChild(cell).pos(92, 80));
      }
      const isAuto = Boolean(QueryTools.findTpl(type, "mydb_shenjieqiyu_tbl")?.auto);
      // A taken event goes before a request, so an automatic one is asked for only while it still
      // waits. Only automatic events and keys fly to the party.
      if (taken > 0) this.take(cell, monId, index, isAuto || type === FRiftEventType.KEY);
      else if (isAuto) this.askFor(key, monId, index);
    }
  }

  private askFor(key: string, monsterId: number, nIndex: number): void {
    if (this._asked.has(key)) return;
    // Noted before the pause, so that further data arriving during those 500 ms doesn't send a
    // second request.
    this._asked.add(key);
    timer.once(PAUSE, {}, () => SysRef.sendRpcNotice(FRiftCmd.REQ_MYTH_EVENT, { monsterId, nIndex, isauto: true }));
  }

  /** An answer that was lost with the line is asked for again. */
  forgetAsked(): void {
    this._asked.clear();
  }

  private take(cell: EventGrid, guard: number, index: number, flies: boolean): void {
    // The same taken event can be reported again and again; a hidden cell has been dealt with, so
    // the panel is told and the item flies just once.
    if (!cell.visible) return;
    cell.visible = false;
    FRiftMythEventPanel.getMe().handleTaken(guard, index);
    if (!flies) return;
    const copy = create(IconApe, cell.icon.resID, false, false);
    copy.size(cell.icon.width, cell.icon.height);
    // `x` and `y` mark the cell's pivot; taking the pivot off gives the corner where the copy
    // starts.
    this.fly(copy, cell.parent!, cell.x - cell.pivotX, cell.y - cell.pivotY);
  }

  /** Lets an item fly from its place to the party. */
  flyItem(itemId: number, guard: number, index: number): void {
    const district = this._districts[guard]?.[index];
    if (district) this.fly(IconGrid.getItemGrid(itemId), district, 0, 0);
  }

  private fly(thing: Container, from: Container, x: number, y: number): void {
    from.addChild(thing).pos(x, y);
    UITools.flyDis2(thing, this._ui.listFellows, ACGRender.myAlert, () => thing.destroy());
  }
}

function showMist(mist: Container): void {
  // A fade still running from the last floor would go on and hide the new mist when it ends.
  Tween.clearAll(mist);
  mist.alpha = 1;
  mist.visible = true;
}

/** Nobody holds the mist any more. */
function lift(mist: Container): void {
  // Below 1 the mist is already fading or gone, so later calls of `showFoes` don't start the fade
  // anew.
  if (mist.alpha < 1) return;
  Tween.to<Container>(mist, { alpha: 0 }, FADE, { done: () => (mist.visible = false) });
}
