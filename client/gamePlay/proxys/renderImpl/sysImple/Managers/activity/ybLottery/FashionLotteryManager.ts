/*
 * Fits the shared lottery page to the costume lottery's messages, prices and screen. Syncs from
 * the server refill the counts and both logs through `update`, while the answer to a draw goes to
 * `grant` together with the remembered size of that draw. `play` covers the screen with a fading
 * mask and a light effect, and calls back when the effect is over.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { constants } from "#client/gamePlay/rules/constants";
import { create } from "#engine/create";
import { Picture } from "#engine/Picture";
import { stage } from "#engine/Stage";
import { Tween } from "#engine/Tween";
import { stFashionLottey } from "#messages/codes";
import { huodongzi12UI } from "#ui/huodongzi12UI";
import { hearing } from "../../ManagerBase";
import { PrizeEffect } from "../../Others/PrizeEffect";
import type { TabPlace } from "../ActivityImpl";
import { ActivityType } from "../ActivityType";
import { FashionLotteryGift } from "./FashionLotteryGift";
import { FashionLotteryIntro } from "./FashionLotteryIntro";
import { RecordedLottery } from "./RecordedLottery";

/**
 * `QUERY` serves both for reading the state and for drawing; its `operate` field tells them apart.
 */
const [SYNC, QUERY, ANSWER] = ["28.111", "28.109", "28.110"] as const;
const PACKS = 85;
const LIGHT = "50031";
const FADE = 1000;
/** How far the mask reaches over the screen's edges. */
const EDGE = 5;
const { FS_ONE, FS_TEN, FS_CHOUKA, FS_UI } = stFashionLottey;

/** Costumes for heroes, drawn for tokens or ingots. */
export class FashionLotteryManager extends RecordedLottery<huodongzi12UI> {
  protected override readonly price = {
    ingots: constants.COSTUME_LOTTERY_PRICE,
    item: constants.COSTUME_LOTTERY_TICKET,
  };
  protected override readonly label = "抽奖机会";
  protected override readonly freeDraws = 1;
  /**
   * Field initialisers run after `super()`, so what the base constructor does with `place` is done
   * before `this.Master` is read.
   */
  protected override readonly packs = create(FashionLotteryGift, ActivityType.FASHION_LOTTERY, PACKS, this.Master);
  /** What was asked for last: the answer doesn't say it. */
  private _wasTen = false;
  /**
   * Made in `initPanel`, so `play` must not run before the panel is built.
   */
  private _mask!: Picture;

  constructor(...place: TabPlace) {
    super(huodongzi12UI, "huodongzi12", "dianjiang.json", false, place);
  }

  protected override readonly hears = hearing({
    [SYNC]: ({ timetotal, free, selflogs, svrlogs }) =>
      this.update({ draws: timetotal, free, own: selflogs, all: svrlogs }),
    [ANSWER]: ({ item, errcode }) => {
      SendMsgTools.msgByOper(ANSWER, errcode);
      // Called after a failure too, then with undefined in place of the prizes, so that the base
      // learns that the draw has ended.
      this.grant(this._wasTen, errcode ? undefined : item);
    },
  });

  protected override askState(): void {
    this.sendRpcNotice(QUERY, { ntype: 0, operate: FS_UI });
  }

  protected override ask(isTen: boolean): void {
    // Must be set before the answer comes, and holds for one request at a time.
    this._wasTen = isTen;
    this.sendRpcNotice(QUERY, { ntype: isTen ? FS_TEN : FS_ONE, operate: FS_CHOUKA });
  }

  protected override openRules(): void {
    FashionLotteryIntro.getMe().openMe();
  }

  protected override renderPanel(): void {
    super.renderPanel();
    this._ui.htmlJL.html = StrTools.formatHTML(this._mainTpl.desc);
  }

  // ---- the light that fills the screen before the prizes

  override initPanel(): void {
    super.initPanel();
    const { boxEff, imgMask, width } = this._ui;
    this._effect = new PrizeEffect(boxEff, LIGHT);
    this._mask = imgMask.addChild(new Picture());
    this._mask.skin = getFullResUrl("uiACBase", "zhezhao.png");
    // Starting at -5 and 10 wider than the page, the mask reaches 5 beyond either side; a page 640
    // wide gets a mask of 650.
    this._mask.size(width + 2 * EDGE, stage.height + 100);
    // Takes back the page's own vertical offset, as it stands when the panel is built.
    this._mask.pos(-EDGE, -this._ui.y);
    this._mask.visible = false;
  }

  protected override play(done: () => void): void {
    // The last run left the mask opaque or partly so; without this the fade would start from
    // there.
    this._mask.alpha = 0;
    this._mask.visible = true;
    Tween.to(this._mask, { alpha: 1 }, FADE);
    this._effect?.open("texiao", () => {
      // Comes before the mask is hidden, so the prizes are called up while the screen is still
      // covered.
      done();
      // An effect shorter than `FADE` ends with the tween still running, which would go on
      // changing a hidden mask.
      Tween.clearAll(this._mask);
      this._mask.visible = false;
    });
  }
}
