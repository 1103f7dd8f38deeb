import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";

const badges = ["ui/pk/first.png", "ui/pk/second.png", "ui/pk/third.png"];

/** Shows the badge of one of the first three places, or in words which places are meant. */
export function showBadge(picture: Picture, label: Label, place: number, words: string): void {
  const badge = badges[place - 1];
  picture.visible = badge !== undefined;
  label.visible = !picture.visible;
  label.text = words;
  if (badge) picture.skin = badge;
}
