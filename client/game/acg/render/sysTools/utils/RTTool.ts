import { escapeMarkup } from "#client/game/resource/format/markup";

/** Builds the runs of rich text; runs can be joined, and hold other runs. */
export class RTTool {
  /** A text in a colour and, if given, a font size. */
  static cStr(text: number | string, color: string, size?: number): string {
    const style = size ? `color:${color};font-size:${size}px` : `color:${color}`;
    return `<span style='${escapeMarkup(style)}'>${text}</span>`;
  }

  /** A link; its target, an action id, "?" and arguments, goes to whoever shows the text. */
  static linkStr(text: number | string, target: string, size = 0, color = "#3b9063"): string {
    const sizeAttribute = size > 0 ? ` size='${size}'` : "";
    return `<span color='${escapeMarkup(color)}' href='${escapeMarkup(target)}'${sizeAttribute}>${text}</span>`;
  }

  /** A picture in the line. */
  static img(url: string): string {
    return `<img src='${escapeMarkup(url)}'/>`;
  }

  /** A text shown as it stands, blanks included. */
  static translateEscapeCode(text: string): string {
    return escapeMarkup(text).replaceAll(" ", "&nbsp;");
  }
}
