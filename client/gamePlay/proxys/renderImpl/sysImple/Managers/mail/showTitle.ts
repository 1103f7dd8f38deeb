import type { Label } from "#engine/text/Label";

/** Shows as much of a letter's title as there is room for. */
export function showTitle(label: Label, title: string, hasRoom: () => boolean, dress = (text: string) => text): void {
  const letters = [...title];
  for (label.text = dress(title); letters.length && !hasRoom(); label.text = dress(`${letters.join("")}…`))
    letters.pop();
}
