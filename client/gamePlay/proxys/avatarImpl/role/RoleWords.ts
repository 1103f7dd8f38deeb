import { IconApe } from "#client/game/acg/render/sysTools/comp/IconApe";
import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import { getFullResUrl } from "#client/game/resource/utils/resUrls";
import { QueryTools } from "#client/gamePlay/proxys/logicImpl/QueryTools";
import type { SkillRow } from "#client/gamePlay/proxys/logicImpl/rows";
import { Container } from "#engine/Container";
import { timer } from "#engine/Timer";
import { Tween } from "#engine/Tween";
import { TextArea } from "#engine/text/TextArea";
import type { RoleBase } from "./RoleBase";

const SPEECH_TIME = 3000;
/** What the bubble has above its text, and below it with its tail. */
const BUBBLE_EDGE = 34;
/** How far beside the role each kind of word picture is shown. */
const SKILL_SIDE = -50;
const STATE_SIDE = 50;

/** What a role of the world map says, and the words that fly off it. */
export class RoleWords {
  /** The words of passive skills that are shown now. */
  private static readonly _skillWords = new Set<IconApe>();

  private _chatText?: TextArea;

  constructor(private readonly _role: RoleBase) {}

  /** Ends all words of passive skills. */
  static clearFlyImg(): void {
    for (const picture of RoleWords._skillWords) picture.destroy();
    RoleWords._skillWords.clear();
  }

  // ---- pictures

  /** A passive skill works. */
  passiveSkillNotice(skillId: number): void {
    const row: (SkillRow & { passiveWordPic?: string }) | undefined = QueryTools.getLevelTpl(
      skillId,
      1,
      "mydb_skillinfo_tbl",
    );
    const picture = this.fly(row?.passiveWordPic, SKILL_SIDE);
    if (picture) RoleWords._skillWords.add(picture);
  }

  /** A state has come. */
  stateFlyWord(picture?: string): void {
    this.fly(picture, STATE_SIDE);
  }

  private fly(id: string | undefined, x: number): IconApe | undefined {
    if (!StrTools.validResID(id)) return undefined;
    const picture = new IconApe(id);
    picture.anchorX = picture.anchorY = 0.5;
    picture.alpha = 0;
    this._role.addChild(picture).pos(x, -this._role.bodyHeight - 10);
    const end = (): void => {
      RoleWords._skillWords.delete(picture);
      picture.destroy();
    };
    const leave = () => Tween.to<Container>(picture, { y: picture.y + 100, alpha: 0 }, 300, { delay: 2000, done: end });
    const settle = () => Tween.to<Container>(picture, { scaleX: 1, scaleY: 1 }, 100, { done: leave });
    Tween.to<Container>(picture, { alpha: 1, scaleX: 1.5, scaleY: 1.5 }, 200, { done: settle });
    return picture;
  }

  // ---- speech

  /** Says a text for three seconds, or shows something in its place. */
  chat(message: string | Container): void {
    if (message instanceof Container) {
      this.chatDispose();
      this._role.addChild(message);
      return;
    }
    this._chatText ??= makeBubble();
    this.say(this._chatText, message);
    timer.once(SPEECH_TIME, this, this.chatDispose);
  }

  private say(bubble: TextArea, text: string): void {
    bubble.text = text;
    this._role.addChild(bubble);
    bubble.height = bubble.textHeight + BUBBLE_EDGE;
    bubble.pivotX = bubble.width / 2;
    bubble.pivotY = bubble.height / 2;
    bubble.pos(0, -this._role.bodyHeight - bubble.height / 2).scale(0);
    bubble.alpha = 0.5;
    Tween.to<Container>(bubble, { scaleX: 1, scaleY: 1, alpha: 1 }, 200);
  }

  chatDispose(): void {
    timer.clear(this, this.chatDispose);
    this._chatText?.destroy();
    this._chatText = undefined;
  }
}

function makeBubble(): TextArea {
  const bubble = new TextArea();
  bubble.mouseEnabled = false;
  bubble.width = 229;
  bubble.wordWrap = true;
  bubble.color = "#ffffff";
  bubble.skin = getFullResUrl("uiACBase", "bg_qipao.png");
  bubble.sizeGrid = "19,23,31,71,0";
  bubble.padding = "10,14,0,12";
  bubble.align = "left";
  bubble.valign = "top";
  return bubble;
}
