import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import type { Image } from "#client/game/acg/render/sysTools/comp/Image";
import type { Container } from "#engine/Container";
import { placesOf, placeTypes } from "../fate/tpl/FateGridTpl";
import { ListCell } from "../Others/ListCell";
import { wishOf } from "./CardFukusho/deputies";
import { showWish } from "./CardFukusho/showWish";
import type { Card } from "./cardBase/Card";

/** A place for a deputy, from 1, and the hero whom he would serve. */
interface DeputyPlace {
  pos: number;
  data: Card;
}

/** Places behind these wait for what is to come. */
const PLACES = 2;

/** Who can serve a hero as a deputy. */
export class LibraCardSisCell extends ListCell<DeputyPlace, { icon: IconApe; camp: Image; _imgS: Container }> {
  protected override render({ pos, data: hero }: DeputyPlace): void {
    if (pos > PLACES) return;
    const { icon, camp, _imgS } = this.parts;
    const isOpen = hero.Star >= placesOf(placeTypes.deputy)[pos - 1].star;
    _imgS.visible = !isOpen;
    icon.visible = camp.visible = isOpen;
    icon.gray = camp.gray = true;
    const taken = wishOf(hero, pos - 1);
    if (isOpen && taken) showWish({ icon, camp }, taken);
  }
}
