import { ACGRender } from "#client/game/acg/render/ACGRender";
import { UIStage } from "#client/game/acg/render/sysTools/comp/uiStage/UIStage";
import type { Scene } from "#engine/scene/Scene";
import type { TextInput } from "#engine/text/TextInput";
import { MessageBox } from "#sys/Managers/messageBox/MessageBox";

/** Longest account and password. */
const MOST_LETTERS = 12;

/** Puts a screen where it can be seen before the game. */
export function onBootLayer(view: Scene): void {
  const uiStage = ACGRender.displayMaster?.getGameStage().getBoot();
  UIStage.getInstance().setStagePosConfig(view, { uiStage });
}

/** Lets only letters and digits be typed, as accounts and passwords have them. */
export function takesAccountLetters(...inputs: TextInput[]): void {
  for (const input of inputs) {
    input.maxChars = MOST_LETTERS;
    input.restrict = "a-zA-Z0-9";
  }
}

/** Lets a form rest until its question is answered, so that a second tap doesn't ask again. */
export function restUntil<Answer>(form: Scene, hear: (answer: Answer) => void): (answer: Answer) => void {
  form.mouseEnabled = false;
  return answer => {
    form.mouseEnabled = true;
    hear(answer);
  };
}

/** Tells the player something that he can only confirm. */
export function tell(text: string, confirmed?: () => void): void {
  MessageBox.showMsg(text, confirmed, null, "提示", "确 定", true);
}
