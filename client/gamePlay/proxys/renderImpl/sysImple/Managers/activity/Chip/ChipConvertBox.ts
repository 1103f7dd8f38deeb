/*
 * Draws one cell of the curio window: the item itself, and badges for the camp and the job that it
 * favours.
 */
import { UITools } from "#client/game/acg/render/sysTools/utils/UITools";
import type { Container } from "#engine/Container";
import type { Picture } from "#engine/Picture";
import type { Chip } from "../../card/chip/chip";
import { CardCamp } from "../../card/type/CardCamp";
import { CardJob } from "../../card/type/CardJob";
import { showBasePicture } from "../../grid/basePicture";
import { QualityType } from "../../item/QualityType";
import { ListCell } from "../../Others/ListCell";

interface Parts {
  ctn: Container;
  campBg: Picture;
  camp: Picture;
  jobBg: Picture;
  job: Picture;
}

/** A curio that can be put in, and whom it is for. */
export class ChipConvertBox extends ListCell<Chip, Parts> {
  protected override render(chip: Chip): void {
    const { ctn, campBg, camp, jobBg, job } = this.parts;
    const { chipTpl2, baseInfo } = chip;
    // The item takes no mouse events of its own, so a press on it counts for the cell and selects
    // it.
    UITools.showItem(ctn, chip).mouseEnabled = false;
    // A camp of -1 means that the curio isn't tied to one, so badge and ground disappear together;
    // the job below works alike. Both outcomes are written each time, so a cell filled again keeps
    // nothing of its last curio.
    campBg.visible = camp.visible = chipTpl2.camp !== -1;
    jobBg.visible = job.visible = chipTpl2.job !== -1;
    const plate = QualityType.getCampBg(baseInfo.quality);
    for (const ground of [campBg, jobBg]) showBasePicture(ground, plate);
    showBasePicture(camp, CardCamp.getFlagRes(chipTpl2.camp));
    showBasePicture(job, CardJob.getIcon(chipTpl2.job));
  }
}
