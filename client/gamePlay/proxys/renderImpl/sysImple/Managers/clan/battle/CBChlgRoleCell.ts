import type { Container } from "#engine/Container";
import { FightSide, type Fought } from "../../ladder/FightSide";

/** Whoever has attacked has won so many stars. */
type Warrior = Fought & { star: number };

/** One side of a fight of the guild war. */
export class CBChlgRoleCell extends FightSide<Warrior, Record<`imgStar${0 | 1 | 2}`, Container>> {
  protected override render(side: Warrior): void {
    super.render(side);
    const { imgStar0, imgStar1, imgStar2 } = this.parts;
    [imgStar0, imgStar1, imgStar2].forEach((star, index) => {
      star.visible = index < side.star;
    });
  }
}
