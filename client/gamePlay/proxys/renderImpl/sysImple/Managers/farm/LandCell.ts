import { world } from "#client/game/acg/logic/world";
import type { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import { ResGetTools } from "#client/game/acg/render/sysTools/utils/ResGetTools";
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { formatDuration } from "#client/game/resource/format/times";
import { TplTable } from "#client/game/resource/pattern/resource/templates/TplTable";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { priceOfWaiting } from "#client/gamePlay/rules/farm";
import type { Container } from "#engine/Container";
import type { Picture } from "#engine/Picture";
import { timer } from "#engine/Timer";
import { Tween } from "#engine/Tween";
import type { Label } from "#engine/text/Label";
import { SysRef } from "#sys/SysRef";
import { showBasePicture } from "../grid/basePicture";
import { QualityType } from "../item/QualityType";
import { CostMessageBox } from "../Others/CostMessageBox";
import { countDown, stopCountDown } from "../Others/countDown";
import { ListCell, partsOf } from "../Others/ListCell";
import { CoinType } from "../shop/CoinType";
import { FarmReqType } from "./FarmReqType";
import { farmPicture, landOf, seedOf } from "./farmRows";
import { LandUpPanel } from "./LandUpPanel";

/** A plot as the server tells it; one that isn't open yet is locked, and nothing else is known of it. */
export type Field = Pick<netData.pbFieldInfo, "fieldindex" | "fieldlandindex"> &
  Partial<netData.pbFieldInfo> & { lock?: boolean };

interface Parts {
  land: Picture;
  /** What grows there. */
  seed: Picture;
  /** Until when the land rests. */
  pro: Container;
  cd: Label;
  /** Covers a locked plot. */
  assart: Container;
  /** Marks what is ripe, and land that can be improved. */
  get: Container;
  eff: Container;
  up: Picture;
  click: Container;
  /** Marks plots on which nothing is sown next, and shows what is. */
  pre: Container;
  boxPre: Container;
}

const BEST = getFullResUrl("uiAtlasClip", "farm", "img_manji.png");
const effects = { ripe: "1121", crop: "1118", up: "1123" } as const;
/** The cog turns by so many degrees every few frames. */
const turn = { degrees: 5, frames: 5 };

/** A plot of the farm: what grows there, and a press for what can be done next. */
export class LandCell extends ListCell<Field, Parts> {
  /** Shown is what is sown next, or whether the land can be improved. */
  private _isPre = false;
  private _isUp = false;

  /** Where the effects of sowing play. */
  get land(): Picture {
    return this.parts.land;
  }

  protected override prepare(): void {
    for (const part of [this.parts.click, this.parts.get]) part.on("click", this, this.onClick);
  }

  /** How many seconds the land still rests. */
  private get rest(): number {
    return Math.max((this.dataSource?.timeend ?? 0) - world.data.srvSysSec, 0);
  }

  protected override render({ fieldlandindex, growupseed = 0, growupseedqua = 0, timeend = 0, lock }: Field): void {
    const { land, seed, up, assart, cd } = this.parts;
    const isMax = !lock && SysRef.farmManager.isMax(fieldlandindex);
    land.skin = farmPicture(landOf(fieldlandindex)?.icon ?? "");
    seed.skin = cropOf(growupseed, growupseedqua);
    up.skin = isMax ? BEST : "";
    assart.visible = lock === true;
    stopCountDown(cd);
    cd.text = "";
    if (this.rest) countDown(cd, timeend, "[hh]:[mm]:[ss]", () => this.refresh());
    this.refresh();
  }

  /** Shows as much as the player is looking for now. */
  private refresh(): void {
    const { seed, get, pro, cd, eff } = this.parts;
    const { growupseed, fieldlandindex } = this.dataSource!;
    const isPlain = !this._isPre && !this._isUp;
    seed.visible = isPlain;
    get.visible = isPlain && Boolean(growupseed);
    pro.visible = cd.visible = isPlain && this.rest > 0;
    eff.visible = this._isUp && !SysRef.farmManager.isMax(fieldlandindex);
    if (get.visible) play(get, effects.ripe);
    if (eff.visible) play(eff, effects.up);
    if (growupseed) play(seed, effects.crop);
    else for (const effect of [...seed.children]) effect.destroy();
    this.showNext();
  }

  // ---- what is sown next

  showPre(): void {
    this._isPre = !this.dataSource!.lock;
    this.refresh();
  }

  hidePre(): void {
    this._isPre = false;
    this.refresh();
  }

  private showNext(): void {
    const { pre, boxPre } = this.parts;
    const { fieldindex, prepireseed = 0 } = this.dataSource!;
    boxPre.visible = this._isPre && prepireseed > 0;
    pre.visible = this._isPre && !prepireseed;
    if (pre.visible) timer.frameLoop(turn.frames, this, this.turnCog);
    else timer.clear(this, this.turnCog);
    if (!boxPre.visible) return;
    const { ctn, seed } = partsOf<{ ctn: Picture; seed: IconApe }>(boxPre);
    const row = seedOf(prepireseed, SysRef.farmManager.qualityOf(fieldindex, prepireseed, true));
    showBasePicture(ctn, row ? QualityType.getBigGridBg(row.quality - 1) : "");
    seed.resID = row?.icon;
  }

  private turnCog(): void {
    const { gear } = partsOf<{ gear: Container }>(this.parts.pre);
    gear.rotation = (gear.rotation + turn.degrees) % 360;
  }

  // ---- better land

  /** A plot with something to harvest stays as it is. */
  showUp(): void {
    const { lock, growupseed } = this.dataSource!;
    this._isUp = !lock && !growupseed;
    this.refresh();
  }

  hideUp(): void {
    this._isUp = false;
    this.refresh();
  }

  // ---- sowing

  /** Lets the crop grow into view. */
  magnifySeed(field: Field): void {
    const { seed } = this.parts;
    this.dataSource = field;
    seed.scale(0);
    Tween.to(seed, { scaleX: 1, scaleY: 1 }, 150);
  }

  // ---- clicks

  private onClick(): void {
    const field = this.dataSource!;
    const { farmManager: farm } = SysRef;
    if (this._isPre) farm.renderSeed(field);
    else if (this._isUp) LandUpPanel.getMe().showMe(field);
    else if (field.lock) SendMsgTools.message(TplTable.getTbl("mydb_farm_open_tbl").getTplInfo(field.fieldindex)!.tip);
    else if (field.growupseed) farm.request(FarmReqType.GET_RWD, { parm1: field.fieldindex });
    else if (this.rest) this.resetCd();
    else farm.renderSeed(field);
  }

  /** Offers to let the land rest no longer. */
  private resetCd(): void {
    const { rest } = this;
    const num = priceOfWaiting(rest, SysRef.farmManager.cost);
    const write = (text: string, color: string): string => RTTool.cStr(text, color, 28);
    CostMessageBox.getMe().open({
      coin: CoinType.YB,
      num,
      desc: write("是否消耗", "#87655e") + write(`${num}元宝`, "#a57610") + write(",清除冷却时间?", "#87655e"),
      desc1: `${RTTool.cStr("剩余时间", "#87655e", 24)} ${RTTool.cStr(formatDuration(rest, "[hh]:[mm]:[ss]"), "#bc3131", 24)}`,
      fun: () => SysRef.farmManager.request(FarmReqType.RESET_CD, { parm1: this.dataSource!.fieldindex }),
    });
  }
}

const cropOf = (seed: number, quality: number): string => {
  const row = seed ? seedOf(seed, quality) : undefined;
  return row ? farmPicture(row.icon1) : "";
};

/** Plays an effect on something for as long as that is there. */
function play(place: Container, effect: string): void {
  if (!place.children.length) ResGetTools.playSkEffect(place, effect, "texiao", true);
}
