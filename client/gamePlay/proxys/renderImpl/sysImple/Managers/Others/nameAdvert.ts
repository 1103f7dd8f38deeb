import { PfApi } from "#client/pf/PfApi";
import type { Button } from "#engine/controls/Button";

/** Where there are no videos, a button that gives something for watching one says that it gives it at once. */
export function nameAdvert(button: Button, label = "领取"): void {
  if (!PfApi.getMe().hasVideos) button.label = label;
}
