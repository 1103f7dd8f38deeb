/*
 * Measures rich text in a temporary layout and rebuilds it, shortened, only if it overflows; text
 * that fits comes back unchanged.
 */
import { RTTool } from "#client/game/acg/render/sysTools/utils/RTTool";
import { HtmlText } from "#engine/text/HtmlText";

const ELLIPSIS = RTTool.cStr("...", "#87655e", 22);

/** A rich text that fills two lines and the beginning of the third, `room` pixels of it. */
export function fitText(html: string, width: number, lineHeight: number, room: number): string {
  const text = new HtmlText(html);
  Object.assign(text, { width, lineHeight });
  const { lines } = text;
  const last = lines[2];
  // The third line may run 24 pixels over: with a room of 200, a piece ending at 220 stays, one
  // ending at 225 is cut.
  const isTooLong = last && (lines.length > 3 || last.pieces.some(({ x, width: wide }) => x + wide > room + 24));
  const pieces = lines.slice(0, 3).flatMap(line =>
    line.pieces.map(({ run, text: words, x, places }) => {
      const shown = line === last && isTooLong ? [...words].filter((_, at) => x + places[at] < room).join("") : words;
      return RTTool.cStr(shown, run.style.color, run.style.fontSize);
    }),
  );
  text.destroy();
  return isTooLong ? pieces.join("") + ELLIPSIS : html;
}
