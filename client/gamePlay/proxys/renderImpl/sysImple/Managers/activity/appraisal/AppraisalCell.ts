import { RwdItem } from "../../mail/RwdItem";

/** Something that an ore is worth. */
export class AppraisalCell extends RwdItem {}
