import { HttpTestValue } from "#client/game/acg/logic/statistics/HttpTestValue";
import { ACGRender } from "#client/game/acg/render/ACGRender";
import { Image } from "#client/game/acg/render/sysTools/comp/Image";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { loader } from "#engine/load/Loader";
import { report } from "#engine/report";
import { SysRef } from "#sys/SysRef";
import { juqing2UI } from "#ui/juqing2UI";
import { juqingUI } from "#ui/juqingUI";
import { CreateRolePanel } from "../level/CreateRolePanel";
import { StoryDescPanel } from "./StoryDescPanel";
import { StoryField } from "./StoryField";

const BATTLE = 100;
const FIRST_PICTURE = "ui/common/story_lanterns.jpg";
const NAMING_PICTURE = "ui/common/bg_qm.png";

/**
 * What a new player sees first: pictures, a battle, pictures, and then he names his role. Whatever fails, the next of these
 * follows.
 */
export class OpeningStory {
  private readonly _stages = [this.showBeginning, this.fight, this.showEnd, this.nameRole];
  /** How many parts of the story have begun. */
  private _begun = 0;
  /** The dark between two parts. */
  private readonly _curtain = new Image();

  /** Fetches what it begins with, while a new player is still on his way in. */
  static prepare(): void {
    loader.load(FIRST_PICTURE);
    loader.load(getFullResUrl("uiAtlas", "zhandou.json"), { kind: "atlas" });
  }

  static play(): void {
    SysRef.sendNotice("throwStatistics", { event: HttpTestValue.EVENT_SHOW_INTRO_STORY });
    for (const home of [SysRef.funEntranceManager, SysRef.actEntranceManager])
      home.hideByCmder(SysRef.stageField, true);
    UIStage.getInstance().setUIShield(true);
    new OpeningStory().start();
  }

  private start(): void {
    const { _curtain: curtain } = this;
    curtain.skin = getFullResUrl("uiACBase", "img_heidi.png");
    Object.assign(curtain, { left: 0, right: 0, top: 0, bottom: 0 });
    ACGRender.myMain.addChild(curtain);
    SysRef.funEntranceManager.keepChatFrom(curtain);
    this.begin(0);
  }

  /** Begins a stage, once. */
  private begin(stage: number): void {
    if (stage !== this._begun) return;
    this._begun += 1;
    try {
      this._stages[stage].call(this);
    } catch (error) {
      report(error);
      this.begin(stage + 1);
    }
  }

  private showBeginning(): void {
    StoryDescPanel.showDesc(juqingUI, "juqing", () => this.begin(1));
    // the battle loads behind the pictures, if they are still there by then
    loader.whenQuiet(() => {
      if (this._begun === 1) StoryField.getMe().prepare(BATTLE);
    });
  }

  private fight(): void {
    const field = StoryField.getMe();
    field.endOpenPanel = { openMe: () => this.begin(2) };
    if (!field.play(BATTLE)) this.begin(2);
  }

  private showEnd(): void {
    loader.load(NAMING_PICTURE);
    StoryDescPanel.showDesc(juqing2UI, "juqing2", () => this.begin(3));
  }

  private nameRole(): void {
    const naming = CreateRolePanel.getMe();
    UIStage.getInstance().setUIShield(false);
    naming.openMe();
    naming.onceThere(() => this.endDark());
  }

  private endDark(): void {
    this._curtain.destroy();
  }
}
