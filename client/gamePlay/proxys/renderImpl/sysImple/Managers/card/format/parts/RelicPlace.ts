/*
 * Shows a line-up's relic together with the state of its fusion socket. The relic number is all
 * that is kept; level and fused relic are read from the relic manager at each drawing, so a later
 * call of show without a number redraws the same relic with its present data.
 */
import { SendMsgTools } from "#client/game/acg/render/sysTools/utils/SendMsgTools";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import { constants } from "#client/gamePlay/rules/constants";
import { SysRef } from "#sys/SysRef";
import type { yingxiongbuzhenUI } from "#ui/yingxiongbuzhenUI";
import { SubRelicOperPanel } from "../../../relic/SubRelicOperPanel";

type RelicUI = Pick<yingxiongbuzhenUI, "boxRelic" | "imgNulRelic" | "btnSubRelic" | "boxSubRelic">;

const lookOf = (relic: number) => ({ tpl: QueryTools.findTpl(relic, "mydb_shenqi_tbl") });
const socket = { joined: "img_fsq1.png", free: "img_fsq2.png", closed: "img_fsq3.png" };

/** The relic of a line-up, and the one that is fused into it. */
export class RelicPlace {
  private _relic = 0;

  constructor(private readonly _ui: RelicUI) {}

  /** @param relic 0 for none */
  show(relic = this._relic): void {
    this._relic = relic;
    const { boxRelic, imgNulRelic } = this._ui;
    boxRelic.visible = relic !== 0;
    imgNulRelic.visible = relic === 0;
    if (relic) boxRelic.dataSource = lookOf(relic);
    this.showFused();
  }

  private showFused(): void {
    const { btnSubRelic, boxSubRelic } = this._ui;
    const fused = this.data?.fusionindex ?? 0;
    // What is fused counts only once the relic's level allows fusion; below it the socket is
    // "closed" in any case.
    const state = this.canFuse ? (fused ? "joined" : "free") : "closed";
    btnSubRelic.visible = this._relic !== 0 && this.canFuse;
    btnSubRelic.skin = getFullResUrl("uiACBase", socket[state]);
    boxSubRelic.dataSource = lookOf(this.canFuse ? fused : 0);
  }

  private get data() {
    return this._relic ? SysRef.relicManager?.getData(this._relic) : undefined;
  }

  private get canFuse(): boolean {
    // A relic without data counts as level 0. If the table asks for 50, level 49 is too low and 50
    // is enough.
    return (this.data?.lev ?? 0) >= fusionLevel();
  }

  /** Lets the player choose what is fused into the relic. */
  openFusion(): void {
    if (!this.canFuse) SendMsgTools.message(`神器${fusionLevel()}级后开启神器融合`);
    else SubRelicOperPanel.getMe().open(this.data!);
  }
}

const fusionLevel = (): number => QueryTools.findTpl(constants.RELIC_FUSION_LEVEL, "mydb_quanju_tbl")?.value ?? 0;
