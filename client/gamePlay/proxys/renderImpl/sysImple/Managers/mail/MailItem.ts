/*
 * Fills one row of the mailbox list from a letter's summary. Whether the letter has been read
 * decides the envelope, the mark and all three text colours.
 */
import type { Container } from "#engine/Container";
import type { Picture } from "#engine/Picture";
import type { Label } from "#engine/text/Label";
import { ListCell } from "../Others/ListCell";
import { envelopeOf } from "./envelopes";
import { agoText, leftText } from "./mailTimes";
import { showTitle } from "./showTitle";

interface Parts {
  imgMail: Picture;
  /** The mark of a new letter. */
  imgTip: Container;
  labTitle: Label;
  labTime: Label;
  labExpire: Label;
}

const READ = "#878787";

/** A letter in the list. */
export class MailItem extends ListCell<netData.stMailSummary, Parts> {
  protected override render(mail: netData.stMailSummary): void {
    const { imgMail, imgTip, labTitle, labTime, labExpire } = this.parts;
    const { boRead, szTitle } = mail;
    imgMail.skin = envelopeOf(boRead);
    imgTip.visible = !boRead;
    labTitle.color = boRead ? READ : "#493333";
    // The check measures the label itself, so it sees each shortened title after showTitle has
    // written it.
    showTitle(labTitle, szTitle, () => labTitle.textWidth <= labTitle.width);
    Object.assign(labTime, { text: agoText(mail), color: boRead ? READ : "#3b9063" });
    // Times are cut to whole units: with 5400 seconds left the row says "1小时后过期".
    Object.assign(labExpire, { text: `${leftText(mail)}后过期`, color: boRead ? READ : "#87655e" });
  }
}
