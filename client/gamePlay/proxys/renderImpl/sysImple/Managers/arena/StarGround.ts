import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import type { Container } from "#engine/Container";
import type { Picture } from "#engine/Picture";
import type { CardStarList } from "../card/runtime/CardStarList";
import { showBasePicture } from "../grid/basePicture";
import { FIRST_REALM, getRealmRes } from "../grid/starRules";

const GREAT_STAR = 10;
const SHINE = "1169";

const ground = { picture: () => "img_stardi.png", height: 41, bottom: 0 };
const badge = { picture: getRealmRes, height: 73, bottom: -6 };

/** What lies under the stars of a great hero. Who has ascended has the shining badge of his realm in place of stars. */
export class StarGround {
  private _shine?: Container;

  constructor(
    private readonly _picture: Picture,
    private readonly _stars: CardStarList,
  ) {}

  show(star: number): void {
    const isAscended = star >= FIRST_REALM;
    const { picture, height, bottom } = isAscended ? badge : ground;
    this._picture.visible = star >= GREAT_STAR;
    showBasePicture(this._picture, picture(star));
    Object.assign(this._picture, { height, bottom });
    this._stars.visible = !isAscended;
    if (isAscended) this._shine ??= playShine(this._picture);
    if (this._shine) this._shine.visible = isAscended;
  }
}

/** The shine that some scenes bring along themselves, for all heroes above ten stars. */
export class StarShine {
  constructor(private readonly _place: Container) {
    playShine(_place);
  }

  show(star: number): void {
    this._place.visible = star > GREAT_STAR;
  }
}

const playShine = (place: Container) => ResGetTools.playSkEffect(place, SHINE, "texiao", true);
