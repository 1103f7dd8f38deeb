import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import type { Image } from "#client/game/acg/render/sysTools/comp/Image";
import type { Pair } from "#client/game/resource/format/lists";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { Container } from "#engine/Container";
import { placesOf, placeTypes } from "../fate/tpl/FateGridTpl";
import { showBasePicture } from "../grid/basePicture";
import { ListCell } from "../Others/ListCell";
import type { Card } from "./cardBase/Card";
import { CardCamp } from "./type/CardCamp";

/** A place for a deputy, from 1, and the hero whom he would serve. */
interface DeputyPlace {
  pos: number;
  data: Card;
}

/** Whom a place takes: anybody of a camp, or one family. */
const wanted = { CAMP: 1, FAMILY: 2 } as const;
/** Those behind them wait for what is to come. */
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
    const taken = QueryTools.findTpl(hero.Sign, "mydb_cardgrowattr_tbl")?.fujiang[pos - 1];
    if (isOpen && taken) this.showWanted(taken);
  }

  private showWanted({ type, value }: Pair): void {
    const { icon, camp } = this.parts;
    icon.visible = type === wanted.FAMILY;
    if (type === wanted.CAMP) return showBasePicture(camp, CardCamp.getGridFlagRes(value));
    const hero = QueryTools.getTplList("mydb_cardobj_tbl")?.find(({ sign }) => sign === value);
    if (type !== wanted.FAMILY || !hero) return;
    icon.resID = hero.icon;
    showBasePicture(camp, CardCamp.getGridFlagRes(hero.camp));
  }
}
