import { StrTools } from "#client/game/acg/render/sysTools/utils/StrTools";
import type { Container } from "#engine/Container";
import type { Hung } from "#engine/controls/ScriptComponent";
import { timer } from "#engine/Timer";
import { Tween } from "#engine/Tween";
import type { HtmlText } from "#engine/text/HtmlText";
import { TickHtml } from "../../Others/runtime/TickHtml";

const PAUSE = 400;
const GROW = 100;
const MARGIN = 15;

/** Makes a bubble as high as the words in it. */
export function fitBubble(bubble: Container, label: HtmlText, text: string): void {
  label.html = StrTools.formatHTML(text);
  bubble.height = label.y + label.textHeight + MARGIN;
}

/** Lets a bubble grow out of somebody's mouth, and then the words come letter by letter. */
export function speak(bubble: Container, label: HtmlText & Hung<TickHtml>, text = ""): void {
  const html = StrTools.formatHTML(text);
  timer.clearAll(bubble);
  label.html = "";
  bubble.scale(0);
  timer.once(PAUSE, bubble, () => {
    const done = () => TickHtml.of(label).tickHtml(html);
    Tween.to<Container>(bubble, { scaleX: 1, scaleY: 1 }, GROW, { done });
  });
}
