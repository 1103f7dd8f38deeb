/*
 * Lets random things drop beside a beaten monster, lie a while and fly to the treasure box. Each
 * icon passes from drop to fly to remove through the ends of its tweens, and comes from a pool to
 * which it returns. The set holds the icons under way, so that clear can end them early.
 */
import { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { Container, Point } from "#engine/Container";
import { ease } from "#engine/ease";
import { Pool } from "#engine/Pool";
import { Tween } from "#engine/Tween";
import { CoinType } from "../../shop/CoinType";
import { pick } from "./chance";

const POOL = "huntDrop";
/** The row of the global constants that tells how many things fall, and which. */
const DROPS = 305;
const SIZE = 0.5;
const FALL = { height: 200, ms: 600 };
const LIE = 2000;
const FLY = 1000;
const SPREAD = 80;

/** What falls from beaten monsters, and flies into the treasure box. */
export class HuntDrops {
  private readonly _icons = new Set<IconApe>();

  /** @param treasure gives where the things go; nothing when there is no box */
  constructor(
    private readonly _layer: Container,
    private readonly _treasure: () => Point | undefined,
  ) {}

  dropFrom(monster: Container): void {
    const row = QueryTools.findTpl(DROPS, "mydb_quanju_tbl");
    if (!row || !this._treasure()) return;
    const items = row.desc.split("_").map(Number);
    const { x, y } = this._layer.fromOther(monster, { x: 0, y: 0 });
    // The offset lies between -80 and 80. Things are drawn independently, so the same one may fall
    // twice.
    for (let index = 0; index < row.value; index++) this.drop(pick(items), x + SPREAD * (2 * Math.random() - 1), y);
  }

  private drop(item: number, x: number, y: number): void {
    const icon = Pool.take<IconApe>(POOL) ?? new IconApe();
    icon.anchorX = icon.anchorY = 0.5;
    icon.resID = CoinType.getItemIcon(item);
    icon.pos(x, y - FALL.height).scale(SIZE);
    this._icons.add(icon);
    this._layer.addChild(icon);
    // An icon lives 600 + 2000 + 1000 = 3600 ms from its fall to its removal.
    Tween.to<Container>(icon, { y }, FALL.ms, { ease: ease.bounceOut, done: () => this.fly(icon) });
  }

  private fly(icon: IconApe): void {
    // The box is looked up again after the fall. If it has gone, the icon stays where it lies and
    // is still removed on time.
    const place = this._treasure() ?? icon;
    const done = () => this.remove(icon);
    Tween.to<Container>(icon, { x: place.x, y: place.y }, FLY, { delay: LIE, ease: ease.circIn, done });
  }

  private remove(icon: IconApe): void {
    this._icons.delete(icon);
    // Tweens end before the icon goes to the pool; a leftover one would move it, or remove it, in
    // its next use.
    Tween.clearAll(icon);
    Pool.put(POOL, icon.removeSelf());
  }

  clear(): void {
    // Deleting the current entry while walking through a Set is allowed, so no copy is needed.
    for (const icon of this._icons) this.remove(icon);
  }
}
